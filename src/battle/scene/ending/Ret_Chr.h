#pragma once

#include "platform/object/Component.h"

class Image;
class Text;

/// An ally on the result screen: its experience counts up, and a new level is announced.
class Ret_Chr : public Component {
public:
    void Register(int _id);
    /// Shows the character with so much of the battle's experience. Returns true when that raises the shown level.
    bool UpdUI(int _exp);

    Ref<Object> m_anim_root;
    Ref<Text> m_name, m_lv_text, m_exp;
    Ref<Image> m_exp_gauge, m_lv_up;
    FIELDS(m_anim_root, m_name, m_lv_text, m_exp, m_exp_gauge, m_lv_up)

private:
    void Show(int _exp);
    Task LevelUpStaging();

    int m_id = -1;
    int m_lv_prev = -1;
    float m_lv_pos_init_y = 0, m_lv_up_pos_init_y = 0;
    Ref<Object> m_create;
    TaskRef m_lv_up_task;
};
