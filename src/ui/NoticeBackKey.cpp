/*
 * Shows a toast once per press of Android's back key.
 */
#include "ui/NoticeBackKey.h"

#include "app/LocaleTextNames.h"
#include "app/Util.h"
#include "ui/GamePadController.h"

void NoticeBackKey(bool& _repeat_cancel) {
    const bool is_held = GamePadController::GetNowKey_Android_Back();
    if (is_held && !_repeat_cancel) {
        Util::ShowToast(LocaleTextNames::GetLocaleText(LocaleTextNames::ANDROID_NON_BACKKEY_ID));
    }
    // Releasing the key clears the flag, so the next press shows the toast again.
    _repeat_cancel = is_held;
}
