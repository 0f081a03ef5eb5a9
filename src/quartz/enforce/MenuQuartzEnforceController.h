#pragma once

#include <functional>

#include "platform/object/Clock.h"
#include "quartz/QuartzScreen.h"
#include "quartz/enforce/EnforceMaterials.h"

class EnforcePreview;
class EnforceStaging;
class MenuQuartzEnforce_Delta;
class QuartzList;
class TutorialPages;

/// The screen that feeds pieces to one other, the base. Three panels take turns: the selection, the preview and the
/// animation. The data changes when the player confirms, before the animation begins.
class MenuQuartzEnforceController : public QuartzScreen {
public:
    /// `_index` is the record of the base. `_func_back` runs when the screen is left.
    void Initialize(int _index, std::function<void()> _func_back);
    bool MainProc() override;
    void Destroy() override;

protected:
    void OnOpen() override;

private:
    enum class eProc { Select, Preview_Tuto_Wait, Preview, Enforce };
    static constexpr int OPEN_SELECT = 0, OPEN_PREVIEW = 1;

    void Select_SetList();
    void Select_SetDelta();
    void Select_Filtered();
    void Select_LockChanged();
    void Sel_Key_Proc();
    void Select_Pick(int _index);
    void Back();

    void Preview_Initialize();
    void Preview_Key_Proc();
    void Move_Panel(bool _is_back);
    Task Move_Panel_Staging(bool _is_back);

    void Enforce();
    void EnforceAfter();
    void EnforceClosed();

    void Tuto_Begin(TutorialPages& _pages);
    void Tuto_Proc();
    void Tuto_Lift();

    Ref<Object> m_select_root, m_note, m_tuto_root;
    Ref<QuartzList> m_list;
    Ref<Text> m_sel_name;
    Ref<MenuQuartzEnforce_Delta> m_sel_before, m_sel_after;
    Ref<Canvas> m_sel_confirm_cvs;
    Ref<EnforcePreview> m_preview_root;
    Ref<EnforceStaging> m_staging;
    Ref<TutorialPages> m_tuto_first, m_tuto_confirm, m_tuto_preview;
    FIELDS(m_select_root, m_note, m_tuto_root, m_list, m_sel_name, m_sel_before, m_sel_after, m_sel_confirm_cvs,
           m_preview_root, m_staging, m_tuto_first, m_tuto_confirm, m_tuto_preview)

    eProc m_proc = eProc::Select;
    EnforceMaterials m_materials;
    std::function<void()> m_func_back;
    TaskRef m_slide;
    bool m_is_tutorial = false;
    Ref<TutorialPages> m_tuto_active;  // the pages that are shown, if any
    Ramp m_tuto_wait;
};
