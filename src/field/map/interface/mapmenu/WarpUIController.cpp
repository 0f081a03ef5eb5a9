/*
 * Opening fills the list with the currently unlocked rows. While it is open, each frame feeds the
 * pad to the back button and the list, then reads the button events those may have raised. A
 * repeated press on an entry registers a yes/no question with UIManager, and its Yes answer passes
 * the row to the warp callback. Initialize must come before any input, because calling an empty
 * std::function throws.
 */
#include "field/map/interface/mapmenu/WarpUIController.h"

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "field/map/FieldMessage.h"
#include "field/map/interface/mapmenu/WarpScroll.h"
#include "masterdata/LoadDataManager.h"
#include "platform/object/WeakCall.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/input/PadShortcuts.h"
#include "ui/list/Parent_BtnScroll.h"

COMPONENT(WarpUIController)

void WarpUIController::Initialize(std::function<void(int)> _func_warp, std::function<void()> _func_back) {
    m_func_warp = std::move(_func_warp);
    m_func_back = std::move(_func_back);
}

void WarpUIController::SetEnable(bool _enable) {
    Owner().SetActive(_enable);
    // Closing leaves the list as it is, since the next opening replaces its entries anyway.
    if (_enable) m_scroll->Rebuild(WarpScroll::GetUnlocked(), BTN_GP_LIST);
}

bool WarpUIController::InputProc() {
    if (!Owner().IsActive()) return false;
    PadShortcuts({{GamePadController::Key::Cross, m_back_btn}});
    m_scroll->KeyProc();
    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    if (uniq == eButtonUniqueType::Menu_Back) {
        // The list is closed before the callback runs, so a callback that opens it again has the
        // last word.
        SetEnable(false);
        m_func_back();
    } else if (m_scroll->Press(select, group) == EntryScroll::ePress::Same) {
        AudioManager::Instance()->SE_Play(ConstantName::SE_CURSOR_CONFIRM);
        Confirm(select);
    }
    return true;
}

void WarpUIController::ShowCursor(bool _show) { m_scroll->Get<Parent_BtnScroll>()->SetTgtEnable(_show); }

void WarpUIController::Confirm(int _warp_p) {
    using namespace LocaleTextNames;
    const std::u16string& name = LoadDataManager::Instance()->Warp_GetText(_warp_p);
    MessageOptions question = FieldMessage::AskYesNo(
        FillText(MENU_WARP_TEXT_ID, {{u"【マップ名】", name}}), MENU_WARP_YES_BTN_ID,
        std::bind_front(WeakCall(this, &WarpUIController::Warp), _warp_p), MENU_WARP_NO_BTN_ID, eSysMesScene::Menu);
    // With the cursor on No, one more confirm does not warp at once.
    question._overwrite_cur_no = MessageOptions::CURSOR_ON_NO;
    question._func_util = std::bind_front(WeakCall(this, &WarpUIController::ShowCursor), true);
    ShowCursor(false);
    // On a rogue floor only the text changes, and it names the current map instead of the target.
    // Yes still warps to the chosen row.
    if (SaveDataManager::Instance()->Rogue_IsEnable()) {
        const std::u16string cave = LoadDataManager::Instance()->Map_GetName(UserCacheManager::m_map_data_p);
        question._text = FillText(MENU_ESCAPE_ROGUELIKE_TEXT_ID, {{u"【マップ名】", cave}});
    }
    UIManager::Instance()->SysMes_Register(question);
}
