/*
 * Runs the gacha's screen from the offer to the results. A press on an offer passes Gacha_Check,
 * whose question leads to Gacha_Draw; that changes and saves the data, then hands m_draw to the
 * staging. When the staging ends, the same m_draw fills the results, and closing those brings the
 * main view back with fresh numbers. MainProc gives each frame to the first panel that wants it,
 * so the main buttons react only when nothing lies above them.
 */
#include "menu/gacha/MenuGachaController.h"

#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "menu/MenuScene.h"
#include "menu/common/ItemDetail.h"
#include "menu/common/MenuMessage.h"
#include "menu/common/MenuTexts.h"
#include "menu/gacha/GachaBackground.h"
#include "menu/gacha/GachaBoxList.h"
#include "menu/gacha/GachaResults.h"
#include "menu/gacha/GachaStaging.h"
#include "menu/gacha/MenuGachaCtrl_Ext.h"
#include "menu/gacha/MenuGacha_TopNode.h"
#include "platform/interface/Text.h"
#include "platform/object/WeakCall.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/PadShortcuts.h"
#include "ui/list/ScrollRectCustom.h"

COMPONENT(MenuGachaController)

using namespace LocaleTextNames;
using Util::ReplaceText;

namespace {

constexpr int NO_REFUSAL = -1;

/// Returns a text with the names of the gacha and of its points filled in.
std::u16string GetNamedText(int _text_id) {
    return FillText(_text_id, {{u"【ガチャ】", GetLocaleText(M_GACHA_TOP_ID)},
                               {u"【ポイント名】", GetLocaleText(UTIL_POINT_NAME_ID)}});
}

// The first reason that applies is the one shown. With 1200 points and 6 prizes left, the offer of
// 11 for 1000 passes the test of the points and is refused for its stock. Quartz is tested last,
// when the number of prizes is known to be there.
int GetRefusalTextID(int _cnt, int _price) {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    const int stock = save_m.GachaList_GetTotalStock();
    if (save_m.Sys_GetBillPoint() < _price) return SHOP_MSG_NG_POINT_ID;
    if (stock <= 0) return M_GACHA_MSG_DRAW_NG_STOCK_EMPTY_ID;
    if (stock < _cnt) return M_GACHA_MSG_DRAW_NG_STOCK_NOT_ENOUGH_ID;
    return save_m.Gacha_CanDrawQuartz(_cnt) ? NO_REFUSAL : M_GACHA_MSG_DRAW_NG_QUARTZ_MAX_ID;
}

/// Returns a line that names the player's own save which a draw overwrites, or nothing if the game has none.
std::u16string GetOverwriteNote() {
    const int slot = SaveDataManager::Instance()->Sys_GetSaveSlotP();
    if (slot == 0) return u"";
    return u"\n" + FillText(M_GACHA_MSG_OVERWRITE_ID, {{u"【スロット】", MenuSaveController::GetSlotName(slot)}});
}

void Refuse(int _text_id) { MenuMessage::Refuse(MenuMessage::Notice(GetNamedText(_text_id))); }

}  // namespace

void MenuGachaController::Initialize() {
    MenuBaseController::Initialize(M_GACHA_TOP_ID, LocaleFontNames::UTIL_COLOR_WHITE_ID);
    m_point_name->Set(GetNamedText(UTIL_POINT_HAVE_ID));
    m_price_once->Set(MenuTexts::Points(OFFER_ONCE.m_price));
    m_price_max->Set(MenuTexts::Points(OFFER_MAX.m_price));
    m_desc_btn_text->Set(GetNamedText(M_GACHA_TOP_BTN_DESC_ID));
    BillPoint_Update();
    Node_Update();
    m_detail->Initialize(m_map, ItemDetail::ORDER_ABOVE_EFFECTS);
    m_background->Setup();
    m_staging->Gacha_Initialize();
    m_hk_main->Initialize();
}

void MenuGachaController::BillPoint_Update() {
    m_point_value->Set(MenuTexts::Points(SaveDataManager::Instance()->Sys_GetBillPoint()));
}

void MenuGachaController::Node_Update() {
    const int tbl = SaveDataManager::Instance()->Gacha_GetTbl();
    int rarity = static_cast<int>(eRarity::UR);
    // The nodes are served from UR downwards, so there may be no more of them than ranks.
    for (const Ref<MenuGacha_TopNode>& node : m_top_rarity_nodes) node->Setup(static_cast<eRarity>(rarity--), tbl);
}

// Input

bool MenuGachaController::MainProc() {
    // Until the background is shown and faded in, no panel gets any input.
    if (m_background->LoadProc()) return true;
    // The order is the priority: the details lie over the staging and the results, and a message
    // waits until both of those are finished.
    if (m_detail->MainProc() || Draw_InputProc() || MenuMessage::MainProc()) return true;
    if (!m_box_list->InputProc(*m_detail) && !Desc_InputProc()) Main_InputProc();
    return true;
}

/// Returns true while the prizes of a draw are shown.
bool MenuGachaController::Draw_InputProc() {
    if (m_staging->IsEnable()) {
        // The results open in the frame in which the staging ends, so the main buttons get no
        // frame in between.
        if (m_staging->GachaDrawProc(*m_detail, m_back_btn)) m_results->Open(m_draw);
        return true;
    }
    if (!m_results->IsEnable()) return false;
    if (m_results->ResultProc(*m_detail)) Result_FuncBack();
    return true;
}

void MenuGachaController::Main_InputProc() {
    m_hk_main->KeyProc();
    PadShortcuts({{GamePadController::Key::Cross, m_back_btn}});
    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    if (uniq == eButtonUniqueType::Menu_Back) return m_menu->ChangeMenu(eMenu::Top);
    // Button numbers must follow the order of eBtn: 0 draws eleven prizes and 1 draws one.
    if (group == BTN_GRP_PROC) Press(static_cast<eBtn>(select));
}

void MenuGachaController::Press(eBtn _btn) {
    switch (_btn) {
        case eBtn::Draw_Max:
            return Gacha_Check(OFFER_MAX);
        case eBtn::Draw_Once:
            return Gacha_Check(OFFER_ONCE);
        case eBtn::Box_Reset:
            return BoxReset_Check();
        case eBtn::Box_List:
            return m_box_list->Open();
        case eBtn::Desc:
            return Desc_Open();
    }
}

// Drawing

void MenuGachaController::Gacha_Check(sOffer _offer) {
    const int refusal = GetRefusalTextID(_offer.m_cnt, _offer.m_price);
    if (refusal != NO_REFUSAL) return Refuse(refusal);

    // A full inventory is no refusal, since pieces that don't fit are sold. The player is warned
    // instead, and the cursor starts on No.
    const bool may_overflow = !SaveDataManager::Instance()->Gacha_CanDraw();
    // Filled from the inside out: the number goes into the points format, and the result into the
    // question.
    const std::u16string price = ReplaceText(GetNamedText(UTIL_POINT_FORMAT_REPLACE_ID), u"【ポイント数】",
                                             Util::ConvSeparator_1000(_offer.m_price));
    std::u16string text = GetNamedText(may_overflow ? M_GACHA_MSG_DRAW_WARN_ITEM_OVER_ID : M_GACHA_MSG_DRAW_CHECK_ID);
    text = ReplaceText(ReplaceText(text, u"【ポイント】", price), u"【回数】", Util::ToText(_offer.m_cnt));
    text += GetOverwriteNote();
    // The answer comes in a later frame, so the offer is copied and the screen is checked again.
    MessageOptions question = MenuMessage::Question(text, M_GACHA_MSG_GACHA_BTN_DO_ID, [self = Ref(this), _offer] {
        if (self) self->Gacha_Draw(_offer);
    });
    if (may_overflow) question._overwrite_cur_no = MessageOptions::CURSOR_ON_NO;
    UIManager::Instance()->SysMes_Register(question);
}

void MenuGachaController::Gacha_Draw(sOffer _offer) {
    SaveDataManager& save_m = *SaveDataManager::Instance();
    // The backup has to be taken before the draw changes the save data, or the rollback would have
    // nothing to return to.
    save_m.Priv_CreateBackup();
    m_draw.m_tbl = save_m.Gacha_GetTbl();
    m_draw.m_result_auto_sell = save_m.Gacha_DrawGacha(m_draw.m_result_list, m_draw.m_result_list_over, _offer.m_cnt);
    const bool is_saved = save_m.Gacha_Save();
    // A failed save takes back the prizes and the stock, and the return below comes before any
    // points are spent. The backup is released in both cases, after its last use.
    if (!is_saved) save_m.Priv_Rollback();
    save_m.Priv_ReleaseBackup();
    if (!is_saved) return Refuse(M_GACHA_MSG_DRAW_NG_SAVE_ERR_ID);

    // The points go last, so that a crash in between never costs them without giving the prizes.
    save_m.Sys_UseBillPoint(_offer.m_price);
    // Gacha_Save ran before the points were taken, so they need a write of their own.
    save_m.SaveLoadProc(true, SaveDataManager::FILE_SHARE);
    // The main view stays hidden through the staging and the results, until Result_FuncBack.
    m_body->SetActive(false);
    m_staging->Begin(m_draw);
}

void MenuGachaController::Result_FuncBack() {
    m_body->SetActive(true);
    // The draw changed points and stock while the main view was hidden, so both are read again.
    BillPoint_Update();
    Node_Update();
    // The box is replaced here only when its last prize has been drawn; otherwise the player goes
    // on with what is left.
    if (SaveDataManager::Instance()->GachaList_GetTotalStock() > 0) return;

    MessageOptions message = MenuMessage::Notice(GetLocaleText(M_GACHA_MSG_NEW_BOX_ID));
    message._func_util = [self = Ref(this)] {
        // The new box is set even if this screen is gone by then; only the refresh of the nodes
        // depends on it.
        SaveDataManager::Instance()->Gacha_SetRandomTbl(-1);
        if (self) self->Node_Update();
    };
    UIManager::Instance()->SysMes_Register(message);
}

// Refilling the box

void MenuGachaController::BoxReset_Check() {
    // A refill discards the present stock, so it waits for a confirmed question, and WeakCall ties
    // the answer to this screen.
    UIManager::Instance()->SysMes_Register(MenuMessage::CautiousQuestion(
        GetLocaleText(M_GACHA_MSG_BOX_RESET_ID), UTIL_OK_ID, WeakCall(this, &MenuGachaController::BoxReset)));
}

void MenuGachaController::BoxReset() {
    SaveDataManager& save_m = *SaveDataManager::Instance();
    save_m.Gacha_SetRandomTbl(-1);
    // The nodes look up the present table, so they are refreshed after it has changed.
    Node_Update();
    save_m.Auto_All(false, true);
    MessageOptions message = MenuMessage::Notice(GetLocaleText(M_GACHA_MSG_BOX_RESET_OK_ID));
    message._filter_touch_cancel = false;
    UIManager::Instance()->SysMes_Register(message);
}

// The description

void MenuGachaController::Desc_Open() {
    m_desc->SetEnable(true);
    m_desc_title->Set(GetNamedText(M_GACHA_DESC_TOP_ID));
    m_desc_text->Set(GetNamedText(M_GACHA_DESC_TEXT_ID));
    // The size follows from the text and the scroll bar from the size, which fixes the order of
    // these steps.
    Util_Extension::UpdatePreferredSize(*m_desc_text, false, true);
    // Back to the start, in case the text was scrolled when it was last closed.
    m_desc_text->Place().SetAnchored({});
    m_desc_scroll->SetVerticalScrollBarActive();
}

/// Returns true while the description is open.
bool MenuGachaController::Desc_InputProc() {
    constexpr float SCROLL_STEP = 5;
    if (m_desc->IsEnable())
        m_desc_scroll->HardkeyScroll(false, 0, true, SCROLL_STEP, ScrollRectCustom::eKeyAxis::Vertical);
    // A closed panel gives false, which lets MainProc go on to the main buttons.
    return m_desc->MainProc();
}
