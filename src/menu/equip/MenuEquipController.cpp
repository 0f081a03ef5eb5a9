/*
 * Runs the change of one gear slot. Initialize fills the list and the panel of the worn piece, and
 * MainProc then answers the input. A press on another entry leads to SetDelta, which previews it;
 * a press on the same entry leads through CheckCanEquip to SaveEqp, which writes the save data and
 * leaves the screen. If someone else wears the piece, a question comes in between.
 */
#include "menu/equip/MenuEquipController.h"

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuScene.h"
#include "menu/common/MenuMessage.h"
#include "menu/detail/UI_EquipData.h"
#include "menu/equip/EquipScroll.h"
#include "menu/equip/SkillComparison.h"
#include "menu/status/Chara_Delta.h"
#include "platform/object/WeakCall.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(MenuEquipController)

using namespace LocaleTextNames;
using Key = GamePadController::Key;

void MenuEquipController::OnOpen() {
    // The request is read from members of the scene, so they have to be set before this screen
    // opens.
    Initialize(m_menu->m_equ_prev_state, m_menu->m_equ_type, m_menu->m_list_p, m_menu->m_func_enable);
}

void MenuEquipController::Initialize(eMenu _prev_state, eItem_Type _type, int _chr_id,
                                     std::function<void(bool)> _func_enable) {
    MenuBaseController::Initialize(M_EQU_TOP_ID, LocaleFontNames::UTIL_COLOR_WHITE_ID);
    m_prev_state = _prev_state;
    m_item_type = _type;
    m_chr_id = _chr_id;
    m_func_enable = std::move(_func_enable);
    m_equ_scroll->Register(_type, _chr_id);
    m_prev_space->Setup(_type, GetWorn());
    m_chr_delta->Setup(_chr_id);
    // Comes last because it reads the list's selection as well as the kind and the character.
    SetDelta();
}

int MenuEquipController::GetWorn() const {
    return SaveDataManager::Instance()->Chr_Eqp_GetID(m_chr_id, static_cast<int>(m_item_type));
}

void MenuEquipController::SetDelta() {
    // Indexed by the number of the kind, from Wpn at 0 to Boots at 3. A kind such as Quartz, 4,
    // would read past the end.
    constexpr int sEqpSet::* SLOTS[] = {&sEqpSet::m_wpn, &sEqpSet::m_armr, &sEqpSet::m_ring, &sEqpSet::m_boots};
    const bool has_choice = m_equ_scroll->GetListLength() > 0;
    // With an empty list the worn piece stands in as the candidate, so both panels show the same.
    const int candidate = has_choice ? m_equ_scroll->GetSelected().m_index : GetWorn();
    m_next_space->Setup(m_item_type, candidate);
    sEqpSet gear;
    gear.*SLOTS[static_cast<int>(m_item_type)] = candidate;
    m_chr_delta->Setup_Sts(gear);
}

bool MenuEquipController::MainProc() {
    if (MenuMessage::MainProc() || m_skl_root->MainProc()) return true;
    Object* const worn_detail = m_prev_space->GetDeltaBtn();
    // One key serves both panels: the worn weapon's button has priority, and the candidate's is
    // used when the worn one shows none.
    PadShortcuts({{Key::Cross, m_back_btn}, {Key::Triangle, worn_detail ? worn_detail : m_next_space->GetDeltaBtn()}});
    m_equ_scroll->KeyProc();

    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    // The latch can hold a cell and a button at once. The selection follows the cursor, but only one of them acts.
    const EntryScroll::ePress press = m_equ_scroll->Press(select, group);
    if (press == EntryScroll::ePress::Other) SetDelta();
    if (uniq == eButtonUniqueType::Menu_Back) {
        m_menu->ChangeMenu(m_prev_state);
    } else if (uniq == eButtonUniqueType::Menu_Item_Detail) {
        m_skl_root->Setup(GetWorn(), m_equ_scroll->GetSelected().m_index);
    } else if (press == EntryScroll::ePress::Same) {
        // Last in the chain, so going back or opening the details wins over equipping when both
        // arrive together.
        CheckCanEquip();
    }
    return true;
}

void MenuEquipController::CheckCanEquip() {
    AudioManager::Instance()->SE_Play(ConstantName::SE_CURSOR_CONFIRM);
    const int wearer = EquipScroll::GetWearer(m_equ_scroll->GetSelected());
    // A free piece and the "take off" entry concern nobody else and are saved without a question.
    if (wearer < 0) return SaveEqp();

    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const std::u16string text = FillText(
        M_EQU_CHECK_SWAP_ID, {{u"【A】", load_m.Chr_GetName(wearer)}, {u"【B】", load_m.Chr_GetName(m_chr_id)}});
    // SaveEqp reads the selection again when the answer comes, so it must still be the entry that
    // was asked about.
    UIManager::Instance()->SysMes_Register(
        MenuMessage::Question(text, UTIL_OK_ID, WeakCall(this, &MenuEquipController::SaveEqp)));
}

/// Puts the selected piece on. Whoever wore it gets the old one in exchange.
void MenuEquipController::SaveEqp() {
    SaveDataManager& save_m = *SaveDataManager::Instance();
    const sListEntry selected = m_equ_scroll->GetSelected();
    // The old piece has to be read before the first Chr_SetEqp, which overwrites it. If character
    // 0 wears ring 3 and picks ring 7 from character 1, then 0 ends with 7 and 1 with 3.
    const int slot = static_cast<int>(m_item_type), old_piece = GetWorn(), wearer = EquipScroll::GetWearer(selected);
    save_m.Chr_SetEqp(m_chr_id, slot, selected.m_index);
    if (wearer >= 0) save_m.Chr_SetEqp(wearer, slot, old_piece < 0 ? sEqpSet::EQP_NONE : old_piece);
    m_menu->SetAutoSaveEnable();
    // Calling an empty std::function would throw.
    if (m_func_enable) m_func_enable(true);
    m_menu->ChangeMenu(m_prev_state);
}
