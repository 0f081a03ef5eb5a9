#pragma once

#include <vector>

#include "app/scene/BaseScene.h"
#include "app/start/PromptPanel.h"

class Canvas;
class Text;
class UIRect;

/// Makes sure that all downloadable groups are in the cache, asks before it downloads what is missing, and goes on to
/// the start-up scene. Declining and failing quit the game.
class DLScene : public BaseScene {
public:
    Ref<Canvas> m_canvas;  ///< on another object, which is inactive until needed
    PromptPanel m_check, m_exit, m_failed;
    Ref<Text> m_check_text;
    Ref<CanvasGroup> m_load_space;
    Ref<Text> m_load_text;
    Ref<UIRect> m_load_gauge;  ///< its parent is as wide as the full bar
    FIELDS(m_canvas, m_check, m_exit, m_failed, m_check_text, m_load_space, m_load_text, m_load_gauge)

protected:
    void OnCreate() override;
    void OnStart() override { Start(Proc_Async()); }

private:
    Task Proc_Async();
    Task CheckNeedDownLoad_Async();
    static bool IsCached(int _group);
    Task AskForDownLoad_Async();
    Task DownLoad_Async();
    Task Failed_Async();
    std::u16string CheckText() const;
    void SetProgress(float _rate) const;

    std::vector<int> m_dl_index_list;  // the groups that are missing
    bool m_load_success = false;
};
