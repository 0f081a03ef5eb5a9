#pragma once

/// What happened to a touch in this frame; may be combined.
enum class eTouch {
    None = 0,
    Began = 1,
    Touch_Move = 2,
    Touch_Stop = 4,
    Ended = 8,
    Click = 16,  ///< ended soon after it began, and near that place
    Cancel = 32,
    Touch = 64,    ///< for queries only: Touch_Move or Touch_Stop
    Release = 128  ///< for queries only: Ended or Cancel
};
constexpr eTouch operator|(eTouch a, eTouch b) {
    return static_cast<eTouch>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr eTouch operator&(eTouch a, eTouch b) {
    return static_cast<eTouch>(static_cast<int>(a) & static_cast<int>(b));
}
constexpr eTouch operator~(eTouch a) { return static_cast<eTouch>(~static_cast<int>(a)); }
