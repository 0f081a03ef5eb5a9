#pragma once

#include <functional>

#include "menu/MenuBaseController.h"
#include "menu/eMenu.h"
#include "savedata/SaveEnums.h"

class Chara_Delta;
class EquipScroll;
class SkillComparison;
class UI_EquipData;

/// The equipment screen: changes what one character wears in one gear slot. The first press on a candidate compares it
/// with the worn piece; a second one puts it on and leaves the screen.
class MenuEquipController : public MenuBaseController {
public:
    /// `_func_enable` is called with true after a change.
    void Initialize(eMenu _prev_state, eItem_Type _type, int _chr_id, std::function<void(bool)> _func_enable);
    bool MainProc() override;

protected:
    void OnOpen() override;

private:
    int GetWorn() const;
    void SetDelta();
    void CheckCanEquip();
    void SaveEqp();

    Ref<Chara_Delta> m_chr_delta;
    Ref<EquipScroll> m_equ_scroll;
    Ref<UI_EquipData> m_prev_space, m_next_space;
    Ref<SkillComparison> m_skl_root;
    FIELDS(m_chr_delta, m_equ_scroll, m_prev_space, m_next_space, m_skl_root)

    eMenu m_prev_state = eMenu::Item;
    eItem_Type m_item_type = eItem_Type::Wpn;
    int m_chr_id = -1;
    std::function<void(bool)> m_func_enable;
};
