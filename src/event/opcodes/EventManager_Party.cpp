/*
 * Translates the party opcodes of a script into calls on SaveDataManager, which holds the party.
 * The check opcodes change no member but jump within the script when their condition holds. Some
 * opcodes close gaps in the party order afterwards, and all finish in one pass.
 */
#include "event/EventManager.h"
#include "event/opcodes/EventNames.h"
#include "event/opcodes/Operands.h"
#include "savedata/SaveDataManager.h"

EventManager::eAfter EventManager::Party_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    // Set before the opcode is looked at, so the checks mark the party as changed too.
    m_party_changed = true;
    SaveDataManager& save = *SaveDataManager::Instance();
    // The meaning depends on the opcode. For the character checks the first operand is the jump
    // target, while EV_PARTY_NUM_CHECK has its target in the second.
    const int a = _op.Int(0), b = _op.Int(1);
    switch (_evt) {
        case EV_PARTY_ADD:
        case EV_PARTY_ADD_2:
            save.Party_Entry(a, _evt == EV_PARTY_ADD_2);
            break;
        case EV_PARTY_ADD_3:
            save.Party_EntryByPos(a, b);
            break;
        case EV_PARTY_ADD_4:
            save.Party_EntryByInterrupt(a, b);
            break;
        case EV_PARTY_ADD_5:
            save.Party_EntryAndSort(a);
            break;
        case EV_PARTY_CHANGE:
            save.Party_ReplacePos(a, b);
            break;
        case EV_PARTY_RELEASE:
            save.Party_Release(a, false);
            break;
        case EV_PARTY_RELEASE_2:
            save.Party_SpecChrIfRelease(a);
            break;
        case EV_PARTY_CHARA_ENTRY:
            save.Chr_SetEntry(a, false);
            break;
        case EV_PARTY_CHARA_REMOVE:
            save.Chr_Release(a, false, true, false);
            break;
        case EV_PARTY_CHARA_ON:
        case EV_PARTY_CHARA_OFF:
            save.Chr_SetEnable(a, _evt == EV_PARTY_CHARA_ON);
            break;
        case EV_PARTY_CHARA_LOCK_ON:
        case EV_PARTY_CHARA_LOCK_OFF:
            save.Chr_SetPartyLock(a, _evt == EV_PARTY_CHARA_LOCK_ON);
            break;
        case EV_PARTY_CHARA_LOCK_ON_2:
            save.Party_LockingAllChr();
            break;
        case EV_PARTY_CHARA_LOCK_OFF_2:
            save.Chr_AllPartyLockOFF();
            break;
        case EV_PARTY_CHARA_CHECK:
            if (save.Party_IsEntrySpecChr(b, -1) != -1) ms_EV_JUMP(a);
            break;
        case EV_PARTY_CHARA_CHECK_2:
            if (save.Party_IsEntrySpecChr(b, _op.Int(2)) != -1) ms_EV_JUMP(a);
            break;
        case EV_PARTY_NUM_CHECK: {
            const int count = save.Party_GetEntryCnt();
            // The sign picks the comparison: 3 jumps with three or more members, -2 with two or
            // fewer, and 0 only with an empty party.
            if (a > 0 ? count >= a : count <= -a) ms_EV_JUMP(b);
            break;
        }
        // EV_PARTY_ALIGN has no case, as the Party_Align call below is its whole work. That
        // condition also compares opcode numbers, so renumbering the opcodes in EventNames changes
        // which of them align the party.
        default:
            break;
    }
    // A new member may have left a gap before it.
    if (_evt <= EV_PARTY_ADD_4 || _evt == EV_PARTY_ALIGN) save.Party_Align();
    return eAfter::Done;
}
