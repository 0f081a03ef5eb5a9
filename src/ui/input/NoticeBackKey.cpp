/*
 * Shows the toast when the back key goes from up to held; the flag then copies the held state, so
 * releasing the key arms the notice again.
 */
#include "ui/input/NoticeBackKey.h"

#include "app/base/Util.h"
#include "app/locale/LocaleTextNames.h"
#include "ui/input/GamePadController.h"

void NoticeBackKey(bool& _repeat_cancel) {
    const bool is_held = GamePadController::GetNowKey_Android_Back();
    if (is_held && !_repeat_cancel) {
        Util::ShowToast(LocaleTextNames::GetLocaleText(LocaleTextNames::ANDROID_NON_BACKKEY_ID));
    }
    _repeat_cancel = is_held;
}
