#pragma once

#include "menu/MenuBaseController.h"

class JpnLineBreaker;
class MenuTabs;
class StoryScroll;

/// The story and quest log, a tab for each. Showing an entry marks it as seen.
class MenuStoryController : public MenuBaseController {
public:
    void Initialize();
    bool MainProc() override;

protected:
    void OnOpen() override { Initialize(); }

private:
    enum class eTab { Story, Qst };

    bool IsQstTab() const;
    void SetList();
    void SetDelta();

    Ref<MenuTabs> m_tabs;
    Ref<StoryScroll> m_scroll;
    Ref<Object> m_delta_space, m_clear;
    Ref<Text> m_title, m_sub_title;
    Ref<JpnLineBreaker> m_text;
    FIELDS(m_tabs, m_scroll, m_delta_space, m_clear, m_title, m_sub_title, m_text)
};
