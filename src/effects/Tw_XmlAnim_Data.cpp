/*
 * Builds frame animations from XML and answers what to draw for an action at a tick. ReadXmlAnim
 * cuts the sheet into cells, makes frames and actions from them and passes them to
 * EntryInitialize, which writes each action out as one frame number per tick. GetFrameID looks
 * such a number up, and GetQuads turns the frame into rectangles through GetModule and
 * GetRawImageData. Until EntryInitialize has run, the getters find nothing.
 */
#include "effects/Tw_XmlAnim_Data.h"

#include <algorithm>

#include "platform/asset/Assets.h"
#include "platform/asset/XmlElement.h"
#include "platform/draw/Texture.h"

namespace Tw_XmlAnim {

namespace {

// Gives null for a negative or too large index. The pointer leads into the list and lasts only
// until the list changes.
template <class T>
const T* At(const std::vector<T>& list, int index) {
    return index >= 0 && index < static_cast<int>(list.size()) ? &list[static_cast<size_t>(index)] : nullptr;
}

using sModule = Tw_XmlAnim_Data::sModule;
using sSprite = Tw_XmlAnim_Data::sSprite;
using sFrame = Tw_XmlAnim_Data::sFrame;

constexpr int LARGEST = 2048;  // pixels of a sheet's side

int16_t Short(float value) { return static_cast<int16_t>(value); }

int16_t ReadShort(const XmlElement& element, std::string_view name) {
    return Short(element.Value(name, Limited<float, INT16_MIN, INT16_MAX>()));
}

/// Parses steps such as "0*4 1*2 5": frames, and for how many ticks each is shown.
Tw_XmlAnim_Data::Action ReadSteps(const XmlElement& element, size_t frame_count) {
    Tw_XmlAnim_Data::Action steps;
    for (const std::string_view piece : SplitList(element.Get("frames"))) {
        const size_t star = piece.find('*');
        int frame = -1, ticks = 1;
        // The test for npos has to come first: npos + 1 wraps to 0, and a lone "5" would be read
        // as 5 ticks instead of 1.
        const bool fine = ParseField(piece.substr(0, star), frame) &&
                          (star == piece.npos || ParseField(piece.substr(star + 1), ticks));
        if (fine && frame >= 0 && frame < static_cast<int>(frame_count) && ticks > 0 && ticks <= INT16_MAX) {
            steps.push_back({static_cast<int16_t>(frame), static_cast<int16_t>(ticks)});
        } else {
            element.Source.Complain("'" + std::string(piece) + "' is no frame with its ticks");
        }
    }
    return steps;
}

/// The sheet is cut into equal cells. Each is a frame by itself, standing on `origin`, which counts from the cell's
/// upper left. Frames put together from several cells follow them. A `cy` other than 0 on the root switches the
/// character's shadow off.
///
///     <xmlanim sheet="hero.png" cell="24 36" origin="12 34" layout="8_dir">
///       <frame><sprite cell="3" x="-12" y="-34"/><sprite cell="9" x="0" y="-40" invert="1"/></frame>
///       <action frames="0*3 1*3"/>
///     </xmlanim>
std::shared_ptr<Tw_XmlAnim_Data> ReadXmlAnim(const AssetBytes& bytes, const std::string& path) {
    const XmlElement root = XmlElement::Read(bytes, path);
    const std::string_view name = root.Get("sheet");
    // The sheet lies in the XML's own folder and is asked for without its extension: "hero.png"
    // named in "fx/a.xml" gives "fx/hero".
    const auto sheet =
        Assets::Get<Texture>(path.substr(0, path.rfind('/') + 1) + std::string(name.substr(0, name.rfind('.'))));
    const Vec2 cell = root.Value("cell", Limited<Vec2, 1, LARGEST>()),
               origin = root.Value("origin", Limited<Vec2, -LARGEST, LARGEST>());
    const int16_t cy = ReadShort(root, "cy");
    // A cell under one pixel would make the loops below step by 0 and never end.
    if (!sheet || cell.x < 1 || cell.y < 1) {
        root.Source.Complain("an animation needs its sheet and the size of a cell");
        return nullptr;
    }
    sheet->SetSmooth(false);

    std::vector<sModule> modules;
    std::vector<sFrame> frames;
    // Only whole cells count, row by row: a sheet 100 wide with cells 24 wide has four in a row,
    // and the last 4 pixels are unused.
    for (int y = 0; y + Short(cell.y) <= sheet->Height(); y += Short(cell.y)) {
        for (int x = 0; x + Short(cell.x) <= sheet->Width(); x += Short(cell.x)) {
            // Frame n shows module n, so the number is taken before the module is added. The
            // negated origin puts that pixel of the cell on the animation's origin.
            frames.push_back({{{static_cast<int16_t>(modules.size()), Short(-origin.x), Short(-origin.y)}}, cy});
            modules.push_back({static_cast<int16_t>(x), static_cast<int16_t>(y), Short(cell.x), Short(cell.y)});
        }
    }
    std::vector<Tw_XmlAnim_Data::Action> actions;
    for (const XmlElement& child : root.Children) {
        if (child.Name == "action") {
            // Only the frames made so far are counted, so an action has to stand below the
            // composed frames it uses.
            actions.push_back(ReadSteps(child, frames.size()));
            continue;
        }
        sFrame& frame = frames.emplace_back();
        frame.CY = ReadShort(child, "cy");
        for (const XmlElement& sprite : child.Children) {
            const int16_t module = ReadShort(sprite, "cell");
            if (!At(modules, module)) sprite.Source.Complain("the sheet has no cell " + std::to_string(module));
            frame.Sprites.push_back(
                {module, ReadShort(sprite, "x"), ReadShort(sprite, "y"), ReadShort(sprite, "invert")});
        }
    }
    auto anim = std::make_shared<Tw_XmlAnim_Data>();
    anim->EntryInitialize(std::move(modules), std::move(frames), actions, sheet);
    anim->User_EntryInitialize(root.Get("layout"));
    return anim;
}
ASSET_KIND(Tw_XmlAnim_Data, "xml", ReadXmlAnim)
ASSET_ROOT(Tw_XmlAnim_Data, "xmlanim")

}  // namespace

void Tw_XmlAnim_Data::EntryInitialize(std::vector<sModule> _modules, std::vector<sFrame> _frames,
                                      const std::vector<Action>& _actions, std::shared_ptr<Texture> _texture) {
    m_modules = std::move(_modules);
    m_frames = std::move(_frames);
    m_texture = std::move(_texture);
    m_actions.clear();
    m_sequences.clear();
    // The steps 0*4 1*2 5 become 0 0 0 0 1 1 5, with Count 7. An empty action still gets an entry,
    // so later actions keep their numbers.
    for (const Action& action : _actions) {
        const size_t start = m_sequences.size();
        for (const sStep& step : action) {
            m_sequences.insert(m_sequences.end(), static_cast<size_t>(std::max<int16_t>(step.Ticks, 0)), step.Frame);
        }
        m_actions.push_back({start, m_sequences.size() - start});
    }
}

void Tw_XmlAnim_Data::User_EntryInitialize(std::string_view _root_path) {
    const auto contains = [_root_path](std::string_view layout) { return _root_path.find(layout) != _root_path.npos; };
    m_user_val_1 = contains("8_dir") ? EIGHT_DIRECTIONS : contains("4_dir") ? FOUR_DIRECTIONS : NO_DIRECTIONS;
}

int Tw_XmlAnim_Data::GetAnimLength(int _action) const {
    const sTicks* action = At(m_actions, _action);
    return action ? static_cast<int>(action->Count) : 0;
}

// An action of 7 ticks shows 0 to 6. Forward it ends at 7, in reverse as soon as the timer reaches
// 0. An unknown action has length 0 and is over at once.
bool Tw_XmlAnim_Data::CheckAnimEnd(int _action, int _timer, bool _reverse) const {
    return _reverse ? _timer <= 0 : _timer >= GetAnimLength(_action);
}

int Tw_XmlAnim_Data::GetFrameID(int _action, int _timer) const {
    const int length = GetAnimLength(_action);
    // This also catches unknown actions, so the index below is valid, and it keeps the upper bound
    // of std::clamp from falling under the lower one.
    if (length == 0) return -1;
    const auto tick = static_cast<size_t>(std::clamp(_timer, 0, length - 1));
    return m_sequences[m_actions[static_cast<size_t>(_action)].Start + tick];
}

Rect Tw_XmlAnim_Data::GetModule(int _module) const {
    const sModule* module = At(m_modules, _module);
    if (!module || !m_texture) return {};
    // Y is turned over: on a sheet 72 high, a cell at Y 0 that is 36 high begins 72 - 0 - 36 = 36
    // pixels from the bottom.
    return {static_cast<float>(module->X), static_cast<float>(m_texture->Height() - module->Y - module->H),
            static_cast<float>(module->W), static_cast<float>(module->H)};
}

std::pair<std::shared_ptr<Texture>, Rect> Tw_XmlAnim_Data::GetRawImageData(int _module) const {
    if (!m_texture) return {};
    const Vec2 sheet{static_cast<float>(m_texture->Width()), static_cast<float>(m_texture->Height())};
    const Rect module = GetModule(_module);
    return {m_texture, {module.x / sheet.x, module.y / sheet.y, module.width / sheet.x, module.height / sheet.y}};
}

int Tw_XmlAnim_Data::GetFrameCY(int _frame) const {
    const sFrame* frame = At(m_frames, _frame);
    return frame ? frame->CY : 0;
}

void Tw_XmlAnim_Data::GetQuads(int _frame, std::vector<sQuad>& _out) const {
    _out.clear();
    const sFrame* frame = At(m_frames, _frame);
    if (!frame) return;
    for (const sSprite& sprite : frame->Sprites) {
        const Vec2 size = GetModule(sprite.Module).Size() / TEXTURE_PER_UNIT;
        // The sprite's Y is its upper edge, while Place needs the lower one: Y -34 with a height
        // of 36 gives 0.34 - 0.36 = -0.02.
        Rect place{sprite.X / TEXTURE_PER_UNIT, -sprite.Y / TEXTURE_PER_UNIT - size.y, size.x, size.y};
        Rect tex = GetRawImageData(sprite.Module).second;
        // Mirroring turns the sprite about its corner, not its middle: at X 0 and 24 wide it
        // covers -0.24 to 0. The texture then runs from its right edge with a negative width.
        if (sprite.Invert & INVERT_X) {
            place.x -= size.x;
            tex = {tex.Right(), tex.y, -tex.width, tex.height};
        }
        // Likewise the quad now stands above its corner instead of hanging below it.
        if (sprite.Invert & INVERT_Y) {
            place.y += size.y;
            tex = {tex.x, tex.Top(), tex.width, -tex.height};
        }
        _out.push_back({sprite, place, tex});
    }
}

}  // namespace Tw_XmlAnim
