#pragma once

#include "menu/MenuBaseController.h"

class ButtonColumn;
class ScrollRectCustom;

/// The help screen: a list of topics, each of which opens a page of Prefabs/Help/. The first press selects a topic and
/// the second opens it. The page that was opened last is kept as it was left.
class MenuHelpController : public MenuBaseController {
public:
    /// The topics, by the select indexes of their buttons.
    enum class eHelp {
        Non = -1,
        Field,
        Menu,
        Sts_1,
        Sts_2,
        Btl_1,
        Btl_2,
        Btl_3,
        Buf,
        Eqp,
        Quartz_1,
        Quartz_2,
        Quartz_3
    };

    void Initialize();
    bool MainProc() override;

protected:
    void OnOpen() override { Initialize(); }

private:
    void Proc_Btn();
    void Proc_Page();
    void ChangeProc_Btn();
    void ChangeProc_Page();
    void BuildPage(std::string_view _name);

    Ref<ButtonColumn> m_btn_space;
    Ref<Object> m_page_space;
    Ref<ScrollRectCustom> m_page_scroll;
    FIELDS(m_btn_space, m_page_space, m_page_scroll)
    Ref<Object> m_page;
    eHelp m_btn_sel = eHelp::Field;
    eHelp m_btn_prev_sel = eHelp::Non;  // the topic of m_page
};
