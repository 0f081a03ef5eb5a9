/*
 * Ties a check mark to one bit of the filter kept by the panel above. The two bit indices choose
 * the panel's bits and SelectIndex chooses the bit among them, so the button holds no checked
 * state of its own. A press flips the bit, redraws the mark and lets the panel adjust the related
 * options.
 */
#include "ui/button/BtnSortChecker.h"

#include "app/base/Util.h"
#include "app/cache/UserCacheManager.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "ui/UIManager.h"
#include "ui/button/IFilterPanel.h"

COMPONENT(BtnSortChecker)

void BtnSortChecker::OnCreate() {
    Btn_Default::OnCreate();
    m_panel = Owner().GetAbove<IFilterPanel>();
}

void BtnSortChecker::Setup(const std::u16string& _name, int _group, int _select, int _bit_p_1, int _bit_p_2) {
    m_name->Set(_name);
    GroupIndex = _group;
    SelectIndex = _select;
    // The indices must be in place before SwitchOnSprite uses them to find the bit.
    RegisterBitIndex(_bit_p_1, _bit_p_2);
    SwitchOnSprite();
}

void BtnSortChecker::RegisterBitIndex(int _p_1, int _p_2) {
    m_bit_p_1 = _p_1;
    m_bit_p_2 = _p_2;
}

void BtnSortChecker::ButtonProc() {
    UIManager::ClearSelectedObject();
    if (!SelfEvent) return;
    PlaySE();
    // Runs before the bit is flipped, so the event still sees the old filter.
    SelfEvent();
    SwitchSprite();
}

bool BtnSortChecker::IsOn() const {
    return m_panel && Util::CheckFlg_PlusOnly(SelectIndex, m_panel->FilterBits(m_bit_p_1, m_bit_p_2));
}

void BtnSortChecker::SwitchOnSprite() {
    if (m_panel) Util::BitOn(SelectIndex, m_panel->FilterBits(m_bit_p_1, m_bit_p_2));
    SetSprite();
}

void BtnSortChecker::SwitchSprite() {
    if (!m_panel) return;
    Util::BitSwitch(SelectIndex, m_panel->FilterBits(m_bit_p_1, m_bit_p_2));
    SetSprite();
    // Index 0 is the "all" option and hands its new state to the panel for the other options. The
    // others report only that they went on or off, so that the panel can update the "all" option.
    if (SelectIndex == 0) {
        m_panel->ChildAllSet(*this, m_bit_p_1, m_bit_p_2, IsOn());
    } else if (IsOn()) {
        m_panel->RootEnable(*this, m_bit_p_1, m_bit_p_2);
    } else {
        m_panel->RootDisable(*this, m_bit_p_1, m_bit_p_2);
    }
}

void BtnSortChecker::SetSprite() {
    const UserCacheManager* const cache = UserCacheManager::Instance();
    if (!cache) return;
    m_check_img->SetSprite(!IsOn()            ? cache->GetSortChecker_None()
                           : SelectIndex == 0 ? cache->GetSortChecker_Yellow()
                                              : cache->GetSortChecker_Red());
}
