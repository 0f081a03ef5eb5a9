#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "platform/object/Types.h"

class Texture;

namespace Tw_XmlAnim {

/// A frame animation: a sheet cut into modules, frames put together from them, and for each action the frame that shows
/// at each tick. Characters, portraits, balloons and vehicles are such animations.
/// Pixels count from the sheet's upper left. Getters return empty values for invalid indices.
class Tw_XmlAnim_Data {
public:
    static constexpr float TEXTURE_PER_UNIT = 100;
    static constexpr int EIGHT_DIRECTIONS = 0, FOUR_DIRECTIONS = 1, NO_DIRECTIONS = -1;

    static constexpr int INVERT_X = 1, INVERT_Y = 2;

    struct sModule {
        int16_t X, Y, W, H;
    };
    /// A module in a frame: its upper left corner from the animation's origin, y downward.
    struct sSprite {
        int16_t Module, X, Y;
        int16_t Invert = 0;  ///< bits
    };
    struct sFrame {
        std::vector<sSprite> Sprites;
        int16_t CY = 0;  ///< if not 0 in its first frame, a character casts no shadow
    };
    struct sStep {
        int16_t Frame, Ticks;
    };
    using Action = std::vector<sStep>;

    /// A sprite of a frame as it is drawn.
    struct sQuad {
        sSprite Sprite;
        Rect Place;  ///< in units, y upward
        Rect Tex;    ///< reversed for a mirrored sprite
    };

    void EntryInitialize(std::vector<sModule> _modules, std::vector<sFrame> _frames,
                         const std::vector<Action>& _actions, std::shared_ptr<Texture> _texture);
    /// Sets the facing layout from the sheet's path: "8_dir" or "4_dir".
    void User_EntryInitialize(std::string_view _root_path);

    /// Returns the first tick to show.
    int GetAnimStartTime(int _action, bool _reverse) const { return _reverse ? GetAnimLength(_action) - 1 : 0; }
    /// Returns an action's length in ticks.
    int GetAnimLength(int _action) const;
    bool CheckAnimEnd(int _action, int _timer, bool _reverse) const;
    /// Returns the frame at a tick, clamped to the action's length, or -1 if the action is empty.
    int GetFrameID(int _action, int _timer) const;
    /// Returns a module's rectangle in pixels, y upward.
    Rect GetModule(int _module) const;
    /// Returns the sheet and a module's texture coordinates in it.
    std::pair<std::shared_ptr<Texture>, Rect> GetRawImageData(int _module) const;
    int GetFrameCY(int _frame) const;
    void GetQuads(int _frame, std::vector<sQuad>& _out) const;
    const std::shared_ptr<Texture>& GetTexture() const { return m_texture; }
    /// Returns the facing layout.
    int UserVal_1() const { return m_user_val_1; }

    std::string Name;

private:
    struct sTicks {
        size_t Start, Count;
    };
    std::vector<sModule> m_modules;
    std::vector<sFrame> m_frames;
    std::vector<sTicks> m_actions;
    std::vector<int16_t> m_sequences;  // a frame for each tick
    std::shared_ptr<Texture> m_texture;
    int m_user_val_1 = NO_DIRECTIONS;
};

}  // namespace Tw_XmlAnim
