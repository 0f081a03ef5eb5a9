/*
 * Reads and sets single event flags, and moves a tutorial on by exchanging the flag of one step
 * for the next.
 */
#include "quartz/TutorialFlags.h"

#include "event/EventManager.h"

bool TutorialFlags::IsOn(int _flg) { return EventManager::Instance()->CheckFlg(_flg); }

void TutorialFlags::Set(int _flg) { EventManager::Instance()->ms_EV_EF_ON(_flg); }

bool TutorialFlags::Advance(int _from, int _to) {
    if (!IsOn(_from)) return false;
    EventManager::Instance()->ms_EV_EF_OFF(_from);
    Set(_to);
    return true;
}
