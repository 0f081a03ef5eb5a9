#pragma once

#include <functional>
#include <string>

/// Where a system message opens. Field stops the leader and hides the field's interface; Field_UI_Skip only stops him.
enum class eSysMesScene { Field, Field_UI_Skip, Battle, Menu, Other };
enum class eSysMesAlign { Left, Center, Right };

/// What a system message shows and how it is answered. Without buttons a tap closes it.
struct MessageOptions {
    static constexpr int CURSOR_ON_NO = 1;  ///< for `_overwrite_cur_no`: the cancelling button of a question

    std::u16string _text = {};
    eSysMesScene _type = eSysMesScene::Other;
    int _btn_cnt = 0;
    std::u16string _text_yes = {};
    std::function<void()> _func_yes = {};
    std::u16string _text_no = {};
    std::function<void()> _func_no = {};
    std::function<void()> _func_util = {};  ///< after either of them
    bool _wait_cancel = false;              ///< accept answers without the half-second delay
    bool _use_back_filter = false;          ///< darkens the screen behind the window
    bool _filter_touch_cancel = false;      ///< touches on that backdrop are ignored
    bool _use_back_btn = false;
    int _overwrite_cur_no = -1;       ///< the cursor's first button; -1 keeps the template's
    bool _is_fad_overlay = false;     ///< above the fades of the screen
    bool _is_no_unique_func = false;  ///< the back button runs only the common function
};
