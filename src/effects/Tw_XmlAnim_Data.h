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

/// A frame animation: a sheet cut into modules, frames put together from them, and for each action the frame that
/// shows at each tick. Characters, portraits, balloons and vehicles are such animations.
///
/// Pixels count from the sheet's upper left. Whoever asks for what is not there gets an empty answer.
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
        int16_t CY = 0;  ///< a character whose first frame has another one than 0 casts no shadow
    };
    struct sStep {
        int16_t Frame, Ticks;
    };
    using Action = std::vector<sStep>;

    /// A sprite of a frame as it is drawn.
    struct sQuad {
        sSprite Sprite;
        Rect Place;  ///< in units, y upward
        Rect Tex;    ///< mirrored ones run backwards
    };

    void EntryInitialize(std::vector<sModule> _modules, std::vector<sFrame> _frames,
                         const std::vector<Action>& _actions, std::shared_ptr<Texture> _texture);
    /// Takes the facing layout from where the sheet comes from: "8_dir" or "4_dir".
    void User_EntryInitialize(std::string_view _root_path);

    /// The first tick to show.
    int GetAnimStartTime(int _action, bool _reverse) const { return _reverse ? GetAnimLength(_action) - 1 : 0; }
    int GetAnimLength(int _action) const;  ///< in ticks
    bool CheckAnimEnd(int _action, int _timer, bool _reverse) const;
    /// Of the nearest tick that the action has; -1 without any.
    int GetFrameID(int _action, int _timer) const;
    Rect GetModule(int _module) const;  ///< in pixels, y upward
    /// The sheet and a module's part of it, 0 to 1.
    std::pair<std::shared_ptr<Texture>, Rect> GetRawImageData(int _module) const;
    int GetFrameCY(int _frame) const;
    void GetQuads(int _frame, std::vector<sQuad>& _out) const;
    const std::shared_ptr<Texture>& GetTexture() const { return m_texture; }
    int UserVal_1() const { return m_user_val_1; }  ///< the facing layout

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
