/*
 * Fills a popup with up to four titled groups of set bonuses and closes it again. SetEnable builds
 * the groups anew each time, and the last group takes the listed bonuses that none of the three
 * given lists names. While the popup is open, MainProc handles its scrolling and its back button,
 * which leads to Release.
 */
#include "quartz/bonus/Quartz_BonusController.h"

#include "app/base/ConstantName.h"
#include "app/base/Util_Extension.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/AlbumOrder.h"
#include "platform/asset/Template.h"
#include "platform/interface/UIRect.h"
#include "quartz/TutorialFlags.h"
#include "quartz/bonus/Quartz_BonusGroup.h"
#include "ui/UIManager.h"
#include "ui/input/PadShortcuts.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"
#include "ui/list/ScrollRectCustom.h"

COMPONENT(Quartz_BonusController)

using namespace LocaleTextNames;

namespace {

constexpr float SCROLL_A_FRAME = 25;

/// Returns the bonuses that have an album number, in album order.
std::vector<int> GetListedBonuses() {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    return AlbumOrder::GetNumberedRows(load_m.QuartzBonus_GetLength(),
                                       [&](int id) { return load_m.QuartzBonus_GetAlbum(id); });
}

}  // namespace

void Quartz_BonusController::Initialize() {
    m_func_back = nullptr;
    SetEnable(false, {}, {}, {});
}

// The old groups go even when the popup is being closed. They are destroyed at once, since the
// loop ends only when there is no first child left.
void Quartz_BonusController::SetEnable(bool _enable, const std::vector<int>& _active, const std::vector<int>& _new,
                                       const std::vector<int>& _lost) {
    while (Object* group = m_layout->Owner().ChildAt(0)) group->DestroyNow();
    Owner().SetActive(_enable);
    if (!_enable) return;

    std::vector<int> others = GetListedBonuses();
    for (const std::vector<int>* list : {&_active, &_new, &_lost}) {
        // With 1, 2, 3 and 4 listed, 2 active and 4 new, the group of the others keeps 1 and 3.
        for (const int id : *list) std::erase(others, id);
    }
    Create(M_QUARTZ_BONUS_LIST_NEW_ID, _new);
    Create(M_QUARTZ_BONUS_LIST_LOST_ID, _lost);
    Create(M_QUARTZ_BONUS_LIST_ACTIVATE_ID, _active);
    Create(M_QUARTZ_BONUS_LIST_OTHER_ID, others);
    m_layout->RunLayout();
    // The popup may have been left scrolled or still moving, so the list is stopped and put back
    // to its start.
    m_scroll_rect->StopInertia();
    Util_Extension::SetAnchoredPositionY(*m_scroll_rect->Content, 0);
    m_scroll_rect->SetVerticalScrollBarActive();
}

void Quartz_BonusController::Create(int _title_id, const std::vector<int>& _bonuses) {
    // An empty list gets no group, so no title stands alone.
    if (_bonuses.empty()) return;
    m_group_prefab->Make(&m_layout->Owner()).Get<Quartz_BonusGroup>()->Setup(_title_id, _bonuses, *m_node_prefab);
}

bool Quartz_BonusController::MainProc() {
    if (!IsEnable()) return false;
    PadShortcuts({{GamePadController::Key::Cross, m_back_btn}});
    m_scroll_rect->HardkeyScroll(false, 0, true, SCROLL_A_FRAME, ScrollRectCustom::eKeyAxis::Both);
    if (UIManager::Instance()->GetAllBtnEvt().m_uniq == eButtonUniqueType::Menu_Back) Release();
    return true;
}

void Quartz_BonusController::Release() {
    // Changes nothing unless the tutorial has set the first of these flags.
    TutorialFlags::Advance(ConstantName::FLG_TUTO_QUARTZ_EQP_BONUS_OPEN, ConstantName::FLG_TUTO_QUARTZ_EQP_BONUS_CLOSE);
    // Initialize clears the member, so the callback is copied first. It runs last, when the popup
    // is already closed, so that it can open the popup again or set a new callback without losing
    // either.
    const std::function<void()> func_back = m_func_back;
    Initialize();
    if (func_back) func_back();
}
