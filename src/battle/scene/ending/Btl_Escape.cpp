/*
 * Asks whether to leave the battle and carries out the answer. Open picks the question from the
 * encounter's row, Proc handles keys and buttons frame by frame, and Answer acts on the page that
 * is up. A confirmed escape shows the report page in the same window, and a press there ends the
 * battle; a confirmed surrender leads to the defeat.
 */
#include "battle/scene/ending/Btl_Escape.h"

#include "app/locale/LocaleTextNames.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/command/BattleCommands.h"
#include "masterdata/LoadDataManager.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/GamePadController.h"

COMPONENT(Btl_Escape)

namespace {

using namespace LocaleTextNames;

constexpr Vec2 WINDOW_ADD{300, 280};
constexpr int CURSOR_ON_NO = 0, CURSOR_ON_DEFAULT = -1;

// -1 marks a text that the page doesn't have; ShowPage reads the answers just for a question.
struct sPage {
    int m_message, m_yes, m_no;
};
/// In the order of eMes. The report has a button of its own.
constexpr sPage PAGES[] = {
    {BATTLE_ESCAPE_SUCCESS_ID, -1, -1},
    {BATTLE_ESCAPE_TEXT_ID, BATTLE_ESCAPE_OK_BUTTON_ID, BATTLE_ESCAPE_CANCEL_BUTTON_ID},
    {BATTLE_GIVEUP_TEXT_ID, BATTLE_GIVEUP_YES_BTN_ID, BATTLE_GIVEUP_NO_BTN_ID},
    {BATTLE_QUEST_ENEMY_ESC_TEXT_ID, BATTLE_ESCAPE_OK_BUTTON_ID, BATTLE_ESCAPE_CANCEL_BUTTON_ID},
};

}  // namespace

void Btl_Escape::Open() {
    const LoadDataManager& data = *LoadDataManager::Instance();
    const int row = Btl().m_encnt_tbl_id;
    m_cvs->SetActive(true);
    // Sure success is looked at first, so it wins over a ban on escaping if a row has both.
    ShowPage(data.Encnt_Tbl_IsEscSuccess(row)   ? eMes::Esc_Scs
             : data.Encnt_Tbl_IsEscDisable(row) ? eMes::Giveup
                                                : eMes::Esc);
}

void Btl_Escape::ShowPage(eMes _page) {
    m_mes_e = _page;
    const sPage& page = PAGES[static_cast<int>(_page)];
    const bool is_question = _page != eMes::None;
    m_check_space->SetActive(is_question);
    m_result_space->SetActive(!is_question);
    if (is_question) {
        m_check_text_yes->Set(GetLocaleText(page.m_yes));
        m_check_text_no->Set(GetLocaleText(page.m_no));
    }
    SetText(GetLocaleText(page.m_message));
    // Two hasty presses may end in an escape, but not in a defeat.
    Cursor().Initialize(_page == eMes::Giveup ? CURSOR_ON_NO : CURSOR_ON_DEFAULT);
}

void Btl_Escape::SetText(std::u16string_view _text) {
    m_text->Set(_text);
    // Measured after the text is set, since the size follows from the new text.
    m_window->SetSizeDelta(Vec2{m_text->PreferredWidth(), m_text->PreferredHeight()} + WINDOW_ADD);
}

bool Btl_Escape::Proc() {
    if (!IsOpen()) return false;
    Cursor().KeyProc();
    // The pad's button clicks the back button, which then counts as a no below.
    if (GamePadController::PUSH_CROSS_ONE()) UIManager::RequestBtnClick(Btl().GetBackBtn());

    using enum eButtonUniqueType;
    const auto pressed = static_cast<eButtonUniqueType>(UIManager::Instance()->GetBtnEvt(eButtonActionType::Unique));
    if (pressed == Menu_Common_Yes || pressed == Menu_Common_No || pressed == Menu_Back)
        Answer(pressed == Menu_Common_Yes);
    // Also true in the frame in which the answer closes the window.
    return true;
}

void Btl_Escape::Answer(bool _is_yes) {
    if (_is_yes && (m_mes_e == eMes::Esc || m_mes_e == eMes::Esc_Scs)) return CalcEscape();
    BattleScene& btl = Btl();
    // On the report each of the three buttons has the same effect: the battle ends.
    if (m_mes_e == eMes::None) {
        if (BattleScene::IsRogueBoss()) SaveDataManager::Instance()->Rogue_AddEscapeCount();
        // The report stays until the fade has covered it. Without it, the battle would light up before that.
        return btl.RequestChangeProcBattleEnd();
    }
    btl.SetBackBtnEnable(false);
    if (!_is_yes) return m_cvs->SetActive(false);

    // Its darkness stays, and that of the defeat comes over it.
    m_window->Owner().SetActive(false);
    // Only a confirmed surrender gets this far.
    btl.Commands().Tgt_TurnStartPrevSetup();
    btl.TurnChange_Lose(false);
}
