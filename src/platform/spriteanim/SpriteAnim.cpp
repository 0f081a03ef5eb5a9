/*
 * Reads an animation from XML and tells which cell and which pose an action shows at a given
 * frame, and where a cell lies on the sheet. The sheet and the cell size come first, because the
 * number of cells follows from them and the actions' cells are checked against it. Keys are sorted
 * on reading, which At relies on when it looks for the two around a frame.
 */
#include "platform/spriteanim/SpriteAnim.h"

#include "platform/asset/Assets.h"
#include "platform/asset/XmlElement.h"
#include "platform/draw/Texture.h"

namespace {

constexpr int LONGEST_HOLD = 10000, LARGEST_CELL = 2048, HIGHEST_RATE = 1000;

/// Parses numbers and ranges such as "0-7 7 7"; a range may count down. Returns an empty list for invalid text.
std::vector<int> ReadCells(std::string_view text, int count) {
    std::vector<int> cells;
    for (const std::string_view piece : SplitList(text)) {
        const size_t dash = piece.find('-');
        int first = 0, last = 0;
        if (!ParseField(piece.substr(0, dash), first)) return {};
        if (dash == std::string_view::npos) {
            last = first;
        } else if (!ParseField(piece.substr(dash + 1), last)) {
            return {};
        }
        // With 8 cells, 0 to 7 are valid. A single bad piece discards the whole list.
        if (std::min(first, last) < 0 || std::max(first, last) >= count) return {};
        // The last cell is added after the loop, which lets one loop count both ways: "2-5" gives
        // 2 3 4 and then 5, "5-2" gives 5 4 3 and then 2, and a single number skips the loop.
        for (int cell = first; cell != last; cell += first < last ? 1 : -1) cells.push_back(cell);
        cells.push_back(last);
    }
    return cells;
}

SpriteAnim::Key ReadKey(const XmlElement& e) {
    return {e.Value("frame", 0),
            {e.Value("x", 0.0f), e.Value("y", 0.0f)},
            e.Value("scale", 1.0f),
            e.Value("angle", 0.0f),
            e.Value("alpha", 1.0f)};
}

SpriteAnimData ReadData(const XmlElement& e) {
    SpriteAnimData data;
    data.Frame = e.Value("frame", 0);
    // Whether a value was given is kept apart from the value, since a missing number also reads as
    // 0. For the position, x or y alone is enough.
    data.HasInt = e.Find("int");
    data.HasText = e.Find("text");
    data.HasPos = e.Find("x") || e.Find("y");
    data.Int = e.Value("int", 0);
    data.Text = e.Get("text");
    data.Pos = {e.Value("x", 0.0f), e.Value("y", 0.0f)};
    return data;
}

SpriteAnim::Action ReadAction(const XmlElement& element, int cell_count) {
    SpriteAnim::Action action;
    action.Name = element.Get("name");
    action.Cells = ReadCells(element.Get("cells"), cell_count);
    action.Hold = element.Value("hold", Limited<int, 1, LONGEST_HOLD>(1));
    if (action.Cells.empty()) element.Source.Complain("an action needs cells of its sheet");
    for (const XmlElement& child : element.Children) {
        const int frame = child.Value("frame", 0);
        if (frame < 0 || frame >= action.Length()) child.Source.Complain("the action has no such frame");
        if (child.Name == "key") {
            action.Keys.push_back(ReadKey(child));
        } else if (child.Name == "data") {
            action.Data.push_back(ReadData(child));
        } else {
            child.Source.Complain("an action has no " + child.Name);
        }
    }
    // Stable, so keys of the same frame stay in the file's order. With two keys at frame 5, At
    // blends towards the first and jumps to the second at 5.
    std::ranges::stable_sort(action.Keys, {}, &SpriteAnim::Key::Frame);
    std::ranges::stable_sort(action.Data, {}, &SpriteAnimData::Frame);
    return action;
}

std::shared_ptr<SpriteAnim> ReadSpriteAnim(const AssetBytes& bytes, const std::string& path) {
    const XmlElement element = XmlElement::Read(bytes, path);
    const auto beside = [&](std::string_view file) {
        // Looks in the animation's own folder and drops the file's extension: "walk.png" named in
        // "a/b/hero.xml" becomes "a/b/walk".
        return Assets::Get<Texture>(path.substr(0, path.rfind('/') + 1) + std::string(file.substr(0, file.rfind('.'))));
    };
    auto anim = std::make_shared<SpriteAnim>();
    anim->Sheet = beside(element.Get("sheet"));
    if (element.Find("next-sheet")) anim->NextSheet = beside(element.Get("next-sheet"));
    anim->CellSize = element.Value("cell", Limited<Vec2, 1, LARGEST_CELL>());
    // Must come before the actions are read, as CellCount uses the sheet and divides by the cell
    // size.
    if (!anim->Sheet || anim->CellSize.x < 1 || anim->CellSize.y < 1) {
        element.Source.Complain("an animation needs its sheet and the size of a cell");
        return nullptr;
    }
    anim->Sheet->SetSmooth(false);
    // The member's own default is passed in and stays if the attribute is missing.
    anim->Pivot = element.Value("pivot", anim->Pivot);
    anim->Rate = element.Value("rate", Limited<float, 1, HIGHEST_RATE>(anim->Rate));
    for (const XmlElement& child : element.Children) anim->Actions.push_back(ReadAction(child, anim->CellCount()));
    return anim;
}
ASSET_KIND(SpriteAnim, "xml", ReadSpriteAnim)

}  // namespace

// Each cell stays for Hold frames. With cells 4 5 6 and a Hold of 3, frame 7.5 gives index 2 and
// so cell 6. Later frames keep the last cell, so a caller that wants a loop has to wrap the frame
// itself. Without cells the result is -1.
int SpriteAnim::Action::CellAt(float frame) const {
    if (Cells.empty()) return -1;
    const int index = std::clamp(static_cast<int>(frame) / Hold, 0, static_cast<int>(Cells.size()) - 1);
    return Cells[static_cast<size_t>(index)];
}

// Blends evenly between the keys around the frame: with x 0 at frame 10 and x 100 at frame 20,
// frame 15 gives 50. Before the first key and after the last, that key holds; without keys the
// result is a default Key.
SpriteAnim::Key SpriteAnim::Action::At(float frame) const {
    if (Keys.empty()) return {};
    const auto next =
        std::ranges::find_if(Keys, [frame](const Key& key) { return static_cast<float>(key.Frame) > frame; });
    if (next == Keys.begin()) return Keys.front();
    if (next == Keys.end()) return Keys.back();
    const Key &a = *(next - 1), &b = *next;
    // The divisor is never 0, since a lies at or before the frame and b behind it.
    const float t = (frame - static_cast<float>(a.Frame)) / static_cast<float>(b.Frame - a.Frame);
    return {a.Frame, Lerp(a.Pos, b.Pos, {t, t}), Lerp(a.Scale, b.Scale, t), Lerp(a.Angle, b.Angle, t),
            Lerp(a.Alpha, b.Alpha, t)};
}

// Each side is rounded down first, so a strip too narrow for a cell doesn't count: a sheet of 100
// by 64 with cells of 32 by 32 has 3 * 2 = 6.
int SpriteAnim::CellCount() const {
    return Sheet->Width() / static_cast<int>(CellSize.x) * (Sheet->Height() / static_cast<int>(CellSize.y));
}

Rect SpriteAnim::CellArea(int cell) const {
    const Vec2 sheet{static_cast<float>(Sheet->Width()), static_cast<float>(Sheet->Height())};
    // A sheet narrower than one cell would give 0 columns and a division by zero below.
    const int columns = std::max(1, Sheet->Width() / static_cast<int>(CellSize.x));
    const auto column = static_cast<float>(cell % columns), row = static_cast<float>(cell / columns);
    const Vec2 size = CellSize / sheet;
    // In fractions of the sheet, with row 0 at the highest y. On a sheet of 128 by 64 with cells
    // of 32 by 32, cell 5 is in column 1 of row 1 and gives 0.25, 0, 0.25, 0.5.
    return {column * size.x, 1 - (row + 1) * size.y, size.x, size.y};
}

// Actions are numbered from 0 in the order of the file. The pointer leads into Actions and holds
// only while that list is unchanged.
const SpriteAnim::Action* SpriteAnim::FindAction(int number) const {
    return number < 0 || number >= static_cast<int>(Actions.size()) ? nullptr : &Actions[static_cast<size_t>(number)];
}
