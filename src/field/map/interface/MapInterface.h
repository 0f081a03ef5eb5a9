#pragma once

#include "platform/object/Component.h"

class CanvasGroup;
class FieldSaveScreen;
class Map_CheckBtn;
class Map_Item;
class Map_Log;
class Map_MapMenu;
class Map_MenuBtn;
class Map_Minimap;
class Map_Tag;

/// The root of the field's interface (fragment FieldInterface). It holds the widgets, and hides and shows as a whole
/// those that lie over the map. Others reach it through MapScene.
class MapInterface : public Component {
public:
    static constexpr float UI_HIDE_TIME = 0.15f, UI_SHOW_TIME = 0.25f;

    /// Takes input away at once and fades out from the present alpha. Does nothing while that fade runs.
    void Hide(bool _fade_skip);
    /// Fades in from the present alpha, or from 0 if it is switched off, then takes input again. Does nothing while
    /// that fade runs.
    void Show(bool _fade_skip);
    /// Shows it with input, or switches it off, at once. Running fades end.
    void Switch(bool _active);
    /// Switches the object of the group and leaves its alpha alone.
    void SetActive(bool _active);
    bool IsActive() const;
    /// Ends what the widgets are playing.
    void StopWidgets();

    Ref<Map_MenuBtn> m_menu_btn_ctrl;
    Ref<Map_CheckBtn> m_check_btn_ctrl;
    Ref<Map_Minimap> m_minimap_ctrl;
    Ref<Map_MapMenu> m_mapmenu_ctrl;
    Ref<Map_Tag> m_tag_ctrl;
    Ref<Map_Log> m_log_ctrl;
    Ref<Map_Item> m_item_ctrl;
    Ref<FieldSaveScreen> m_save_ctrl;

protected:
    void OnStep() override;

private:
    Task Hide_Async(float _time);
    Task Show_Async(float _time);
    void SetInputActive(bool _enable);

    Ref<CanvasGroup> m_map_ui_group;
    FIELDS(m_map_ui_group, m_menu_btn_ctrl, m_check_btn_ctrl, m_minimap_ctrl, m_mapmenu_ctrl, m_tag_ctrl, m_log_ctrl,
           m_item_ctrl, m_save_ctrl)
    TaskRef m_hide_task, m_show_task;
};
