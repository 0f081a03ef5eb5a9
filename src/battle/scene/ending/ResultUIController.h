#pragma once

#include <functional>
#include <string>
#include <vector>

#include "battle/scene/BattlePart.h"
#include "battle/scene/ending/BattleRewards.h"

class CanvasGroup;
class DirectionalLayoutGroupCustom;
class Ret_Chr;
class Ret_ItemScroll;
class Text;
enum class eSysMesScene;

/// The screen after a victory. Gold, points and experience count up over the list of drops; then each newly learned
/// skill has its message, and the battle ends. A tap or the confirm key hurries every step.
class ResultUIController : public BattlePart {
public:
    /// Runs the end scripts. With `_skip_ui` the rewards are going to be granted unseen.
    void ProcStart(bool _skip_ui);
    /// Starts the screen unless it is running. The scene calls it once the end scripts have been heard.
    void MainProc();

    Ref<Object> m_canvas;
    Ref<CanvasGroup> m_cvs_group;
    Ref<Text> m_gold_text, m_bill_point_text;
    Ref<DirectionalLayoutGroupCustom> m_chr_layout;
    std::vector<Ref<Ret_Chr>> m_chrs;
    Ref<Ret_ItemScroll> m_item_scroll;
    FIELDS(m_canvas, m_cvs_group, m_gold_text, m_bill_point_text, m_chr_layout, m_chrs, m_item_scroll)

private:
    Task Proc_Async();
    void Open();
    void ChrUISetting();
    /// Calls `_show` each frame with a rate from 0 to 1; a click jumps to the end.
    Task Hurried_Async(float _time, std::function<void(float)> _show);
    Task Message_Async(std::u16string _text, eSysMesScene _style, int _btn_text_id);
    Task Learned_Async(BattleRewards::sLearned _learned);
    /// Grants the experience and ends the battle.
    Task RequestFinish();
    /// Lets the pad scroll the drops, and returns true at a click.
    bool InputProc();
    void UpdUIAtRate(float _rate);
    void ChrUpdUIAtRate(float _rate);

    BattleRewards m_rewards;
    bool m_skip_ui = false, m_is_started = false;
};
