/*
 * Lays out one speech balloon beside its speaker, keeps it within the camera's view and animates
 * its size. Resister first shrinks away a line that is still shown, then VariousSetting measures
 * the new message and picks the side, and StagingProc grows the window before it runs the caller's
 * function. The window's pivot and the corner both depend on the anchors and m_aside, so a change
 * to these calls for PlaceWindow and SetupCorner. Shrinking ends in Reset, which frees the balloon
 * for another line.
 */
#include "event/talk/HukidashiController.h"

#include <algorithm>

#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "battle/scene/IBattleScene.h"
#include "event/talk/HukidashiManager.h"
#include "event/talk/Quillpen.h"
#include "field/chara/camera/MoveCamera.h"
#include "platform/draw/Camera.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"

COMPONENT(HukidashiController)

namespace {

constexpr std::u16string_view NAME_ADD_TEXT = u"：";
constexpr int NAME_FONT_SIZE = 18, NAME_FONT_SIZE_BTL = 24, MES_FONT_SIZE = 22, MES_FONT_SIZE_BTL = 28;
constexpr float MES_SPACE_SIZE = 1.15f;  // any closer, and the lines touch
constexpr float NAME_SPACE = 4;          // between the name and the message
constexpr float WIN_MIN_SIZE = 60, TAP_MARGIN_W = 0.5f, CORNER_POS_X = 14;
// From the speaker. In a battle an enemy's name and health stand between the two.
constexpr float WIN_POS_TOP = 120, WIN_POS_BOTTOM = -10, WIN_POS_BOTTOM_BTL = -75;
constexpr float WIN_MOST_LOWERED = 30;  // any further, and the window covers the speaker's face
constexpr float STAGING_UP_TIME = 0.13f, STAGING_DOWN_TIME = 0.09f;
// The first placement and at most two turns by TurnInward.
constexpr int PLACEMENTS = 3;
constexpr float MOST_ASIDE = 0.4f;  // so that the corner stays on the window
constexpr float VIEW_EDGE = 0.02f;  // what a narrow view keeps free at each side, as a fraction of its width

/// Returns the message without its codes, page by page.
std::vector<std::u16string> PagesOf(const std::u16string& _mes) {
    std::vector<std::u16string> pages(1);
    for (size_t i = 0; i < _mes.size(); ++i) {
        const char16_t code = Quillpen::CodeAt(_mes, i);
        if (!code) {
            pages.back() += _mes[i];
            continue;
        }
        if (code == u'c') pages.emplace_back();
        if (code == u'r') pages.back() += u'\n';
        // A code takes two characters, like %w; this skips the second.
        ++i;
    }
    return pages;
}

}  // namespace

/// The sprites and measures of one kind of window, in the balloon's own units.
struct HukidashiController::Frame {
    int WindowSprite;
    eImageKind WindowKind;
    // The sum of both sides: the name starts half of it in from the window's edge.
    Vec2 Margin;
    float MaskSize;
    Vec2 TapPos;
    float CornerPosY;
    // The size at which growing starts and shrinking ends.
    Vec2 StagingMin;
};

// A mind voice shares the speech frame; only its corner sprite differs, see SetupCorner.
const HukidashiController::Frame& HukidashiController::FrameOf() const {
    static constexpr Frame SPEECH = {0, eImageKind::Sliced, {30, 20}, 10, {-7.5f, 3.5f}, 6.066895f, {75, 25}};
    static constexpr Frame SHOUT = {1, eImageKind::Tiled, {60, 40}, 25, {-15, 11}, 15.6f, {75, 55}};
    return m_frame_type == eFrameType::Shout ? SHOUT : SPEECH;
}

void HukidashiController::OnCreate() {
    m_mes->SetLineSpacing(MES_SPACE_SIZE);
    m_mes->Place().SetAnchored({0, -NAME_SPACE});
    m_tap_wait->SetNativeSize();
    Reset();
}

// Stopping the task also drops the function it would have called at its end, so a balloon that is
// reset while growing never reports that it has grown.
void HukidashiController::Reset() {
    m_staging_task.Stop();
    m_active = m_show = false;
    m_target_id = -1;
    m_traking_target = nullptr;
    m_frame_type = eFrameType::None;
    m_group->SetAlpha(0);
    SetTapWaitEnable(false);
    m_name->Set(u"");
    m_mes->Set(u"");
}

void HukidashiController::SetScene(HukidashiLine::eSceneType _scene) {
    const bool is_battle = _scene == HukidashiLine::eSceneType::Battle;
    m_name->SetSize(is_battle ? NAME_FONT_SIZE_BTL : NAME_FONT_SIZE);
    m_mes->SetSize(is_battle ? MES_FONT_SIZE_BTL : MES_FONT_SIZE);
}

// A hidden balloon stays active and keeps its target, so it can be shown again. Its next line or
// its removal skips the shrinking, since nobody would see it.
void HukidashiController::ChangeShowState(bool _show) {
    if (!m_active) return;
    m_show = _show;
    m_group->SetAlpha(_show ? 1 : 0);
}

void HukidashiController::UpdatePosition() {
    if (!m_active || !m_traking_target) return;
    Util_Extension::SetPositionXY(Owner().Place, m_traking_target->Place.World().xy());
    // While the window changes size its measures are not final, and a window with the speaker at
    // its left or right edge keeps the place it was given.
    if (!m_show || CheckStaging() || m_anchor_x != eAnchorX::Center) return;
    const float aside = m_aside;
    MoveInside();  // the speaker may glide on, and the camera behind them
    // The corner is anchored at WindowPoint, which moves with m_aside.
    if (m_aside != aside) SetupCorner();
}

void HukidashiController::SetTapWaitEnable(bool _enable) {
    m_tap_wait_enable = _enable;
    if (!_enable) Util_Extension::SetAlpha(*m_tap_wait, 0);
}

void HukidashiController::SetTapWaitAlpha(float _alpha) {
    if (m_tap_wait_enable) Util_Extension::SetAlpha(*m_tap_wait, _alpha);
}

// A new line

Task HukidashiController::Resister(HukidashiLine _line, std::function<void()> _grown) {
    if (m_active && m_show) {
        // If the balloon is still growing, this completes the growth at once and shrinks from
        // there. The new line has to wait, because the end of the shrinking resets every field
        // that VariousSetting fills.
        ShrinkShown();
        while (CheckStaging()) co_yield -1;
    }
    VariousSetting(_line);
    StagingStart(true, _grown);
}

// The order matters: the frame type selects the margins, SetupTexts gives the name its size,
// WindowSize needs both, and PlaceInView needs the full window size. The corner comes last, as it
// uses the anchors that PlaceInView settles on.
void HukidashiController::VariousSetting(const HukidashiLine& _line) {
    Reset();
    m_active = m_show = true;
    m_target_id = _line.m_target_id;
    m_traking_target = _line.m_target;
    m_frame_type = static_cast<eFrameType>(_line.m_frame_type);
    m_group->SetAlpha(1);
    Owner().SetLast();
    Util_Extension::SetPositionXY(Owner().Place, _line.m_pos);
    // With a target, its position replaces m_pos straight away.
    UpdatePosition();

    static constexpr eAnchorX SIDES[] = {eAnchorX::Right, eAnchorX::Center, eAnchorX::Left};
    const int anchor = _line.m_anchor >= 0 && _line.m_anchor <= 5 ? _line.m_anchor : 0;
    // Anchor 4, for example, gives 4 % 3 = 1, the centre, and as it is not below 3 the window goes
    // under the speaker. Numbers outside 0 to 5 count as 0.
    m_anchor_x = SIDES[anchor % 3];
    m_anchor_y = anchor < 3 ? eAnchorY::Top : eAnchorY::Bottom;

    SetupTexts(_line);
    m_staging_target_size = WindowSize(MeasureMessage(_line.m_mes));
    // Full size only for the placement, so that the view is checked against the grown window; the
    // smallest size is set again before growing starts.
    m_window->Place().SetSizeDelta(m_staging_target_size);
    PlaceInView(_line.m_stays_above);
    m_window->Place().SetSizeDelta(FrameOf().StagingMin);

    const auto& sprites = HukidashiManager::Instance()->m_window_sprites;
    m_window->SetSprite(sprites.at(static_cast<size_t>(FrameOf().WindowSprite)));
    m_window->SetKind(FrameOf().WindowKind);
    SetupCorner();
}

void HukidashiController::SetupTexts(const HukidashiLine& _line) {
    const Frame& frame = FrameOf();
    const float inset = frame.MaskSize;
    // The name's position is reckoned from the inset mask, so the inset is taken off again. For
    // speech, 30 / 2 - 10 = 5 inside the mask is 15 inside the window.
    m_mask->SetEnabled(false);
    Util_Extension::SetOffset(*m_mask->Get<UIRect>(), inset, inset, inset, inset);

    m_name->Set(_line.m_name + std::u16string(NAME_ADD_TEXT));
    Util_Extension::UpdatePreferredSize(*m_name, true, true);
    Util_Extension::SetAnchorBoth(m_name->Place(), {0, 1});
    m_name->Place().SetAnchored({frame.Margin.x / 2 - inset, inset - frame.Margin.y / 2});
    // Stays invisible until StagingAfter, when the window is large enough to hold it.
    Util_Extension::SetAlpha(*m_name, 0);
    m_tap_wait->Place().SetAnchored(frame.TapPos);
}

/// Returns the width of the widest page and the height of the tallest.
Vec2 HukidashiController::MeasureMessage(const std::u16string& _mes) {
    // One size for all pages keeps the window still when the page turns: pages of 200 x 30 and 120
    // x 90 need 200 x 90.
    Vec2 size;
    for (const std::u16string& page : PagesOf(_mes)) {
        size.x = std::max(size.x, m_mes->PreferredWidth(page));
        size.y = std::max(size.y, m_mes->PreferredHeight(page));
    }
    m_mes->Place().SetSizeDelta(size);
    return size;
}

Vec2 HukidashiController::WindowSize(Vec2 _mes_size) const {
    const Frame& frame = FrameOf();
    const Vec2 name = m_name->Place().Size();
    // TapPos.x is negative and so adds room for the mark. In the speech frame a message of 200 x
    // 50, a name of 80 x 20 and a mark 20 wide give 30 + 200 + 28 = 258 by 20 + 50 + 4 + 20 = 94.
    const float tap_width = m_tap_wait->Place().Size().x + TAP_MARGIN_W - frame.TapPos.x;
    return {frame.Margin.x + std::max({_mes_size.x, name.x, WIN_MIN_SIZE}) + tap_width,
            frame.Margin.y + _mes_size.y + NAME_SPACE + name.y};
}

// The window's position

/// Returns the point of the window that the speaker stands at, as a fraction of its size.
Vec2 HukidashiController::WindowPoint() const {
    // Left, Center and Right give 0, 0.5 and 1, so with Right the window extends to the left of
    // the speaker. Top gives the lower edge, which means that the window stands above them.
    return {static_cast<float>(m_anchor_x) / 2 + m_aside, m_anchor_y == eAnchorY::Top ? 0.0f : 1.0f};
}

void HukidashiController::PlaceInView(bool _stays_above) {
    m_lowered = m_aside = 0;
    // A reused balloon may still have the scale of its last line, which would falsify the width
    // measured below.
    m_window->Owner().Place.SetScale(1);
    PlaceWindow();
    const Rect view = View();
    // Without a view there is nothing to fit into, and the requested side stays.
    if (view.width <= 0) return;
    const float room = view.width * (1 - 2 * VIEW_EDGE);
    // Only ever makes the window smaller: in a view 10 wide the room is 9.6, so a window 12 wide
    // is scaled by 0.8.
    m_window->Owner().Place.SetScale(std::min(1.0f, room / m_window->Place().InWorld().width));
    // The division turns world units into the balloon's own, in which WIN_MOST_LOWERED and the
    // anchored position are given.
    const float too_high = (m_window->Place().InWorld().Top() - view.Top()) / Owner().Place.WorldScale().y;
    if (_stays_above && m_anchor_y == eAnchorY::Top && too_high > 0 && too_high <= WIN_MOST_LOWERED) {
        m_lowered = too_high + 1;  // 1 for rounding
        PlaceWindow();
    }
    // The first turn tries the speaker's other side; if the window still sticks out sideways, the
    // second centres it. A turn that changes nothing ends the loop.
    for (int i = 1; i < PLACEMENTS && TurnInward(view, i == 1); ++i) PlaceWindow();

    if (m_anchor_x == eAnchorX::Center) MoveInside();
}

/// Returns what the camera shows of the world; nothing without one.
Rect HukidashiController::View() {
    if (IBattleScene::Current()) return Camera::Main() ? Camera::Main()->ViewInWorld() : Rect();
    return MoveCamera::Main() ? MoveCamera::Main()->GetCameraRect() : Rect();
}

/// In a narrow view no side may have room for the window. It then stands inside, and only its corner at the speaker.
void HukidashiController::MoveInside() {
    const Rect view = View();
    if (view.width <= 0) return;
    // Measure from the centred position, or the last shift would be counted in.
    m_aside = 0;
    PlaceWindow();
    const Rect window = m_window->Place().InWorld();
    const float left = view.x + view.width * VIEW_EDGE, right = view.Right() - view.width * VIEW_EDGE;
    // The inner max keeps the bounds in order for clamp when the window is wider than the room; it
    // then lines up with the left one.
    const float inside = std::clamp(window.x, left, std::max(left, right - window.width));
    // A window 10 wide at x = -1 that should start at 1 gives -0.2. The pivot moves from 0.5 to
    // 0.3 and the window 2 to the right.
    m_aside = std::clamp((window.x - inside) / window.width, -MOST_ASIDE, MOST_ASIDE);
    PlaceWindow();
}

void HukidashiController::PlaceWindow() {
    const float below = IBattleScene::Current() ? WIN_POS_BOTTOM_BTL : WIN_POS_BOTTOM;
    // With the pivot at the speaker's point, the offset below is the distance from the speaker to
    // the window's near edge.
    m_window->Place().SetPivot(WindowPoint());
    m_window->Place().SetAnchored({0, m_anchor_y == eAnchorY::Top ? WIN_POS_TOP - m_lowered : below});
}

bool HukidashiController::TurnInward(const Rect& _view, bool _is_first) {
    const Rect window = m_window->Place().InWorld();
    const bool is_left = window.x < _view.x;
    const bool is_right = window.Right() > _view.Right();
    eAnchorX x = m_anchor_x;
    // A window that sticks out on the left gets the speaker at its left edge, and so extends to
    // the right.
    if (is_left || is_right) x = !_is_first ? eAnchorX::Center : is_left ? eAnchorX::Left : eAnchorX::Right;
    eAnchorY y = m_anchor_y;
    if (window.y < _view.y) {
        y = eAnchorY::Top;
    } else if (window.Top() > _view.Top()) {
        y = eAnchorY::Bottom;
    }
    const bool is_changed = x != m_anchor_x || y != m_anchor_y;
    m_anchor_x = x;
    m_anchor_y = y;
    return is_changed;
}

void HukidashiController::SetupCorner() {
    const bool is_center = m_anchor_x == eAnchorX::Center;
    // The sprites are ordered side, centre, then the same two for a mind voice, so a centred mind
    // voice takes number 3.
    const int sprite = (is_center ? 1 : 0) + (m_frame_type == eFrameType::MindVoice ? 2 : 0);
    m_corner->SetSprite(HukidashiManager::Instance()->m_corner_sprites.at(static_cast<size_t>(sprite)));
    m_corner->SetNativeSize();

    // The sprite is drawn for a window above the speaker with the speaker at its left; the other
    // cases mirror it, and the offsets change sign with it.
    const Vec2 mirror = {m_anchor_x == eAnchorX::Right ? -1.0f : 1.0f, m_anchor_y == eAnchorY::Top ? 1.0f : -1.0f};
    UIRect& place = m_corner->Place();
    m_corner->Owner().Place.SetScale({mirror.x, mirror.y, 1});
    place.SetPivot({is_center ? 0.5f : 0.0f, 1});
    Util_Extension::SetAnchorBoth(place, WindowPoint());
    place.SetAnchored({is_center ? 0 : CORNER_POS_X * mirror.x, FrameOf().CornerPosY * mirror.y});
}

// Growing and shrinking

void HukidashiController::StagingStart(bool _is_up, std::function<void()> _func) {
    // Set before the task starts, which takes its target size and duration from it.
    m_staging_up = _is_up;
    if (!_is_up) {
        // Anchor the texts at the point that the window shrinks to.
        Util_Extension::SetAnchorWithKeepPosition(m_name->Place(), WindowPoint());
        SetTapWaitEnable(false);
        m_mask->SetEnabled(true);
    }
    Start(m_staging_task, StagingProc(std::move(_func)));
}

Task HukidashiController::StagingProc(std::function<void()> _func) {
    UIRect& window = m_window->Place();
    const Vec2 start = window.SizeDelta(), end = m_staging_up ? m_staging_target_size : FrameOf().StagingMin;
    const Ramp ramp(Clock::Now(), m_staging_up ? STAGING_UP_TIME : STAGING_DOWN_TIME);
    while (!ramp.Done(Clock::Now())) {
        const float rate = ramp.Rate(Clock::Now());
        window.SetSizeDelta(Lerp(start, end, Vec2{rate, rate}));
        co_yield -1;
    }
    // Cleared before the calls below, so that Reset does not stop the task it is running in and
    // _func finds the staging finished.
    m_staging_task = nullptr;
    StagingAfter();
    if (_func) _func();
}

void HukidashiController::StagingAfter() {
    if (!m_staging_up) return Reset();
    // The loop ends without a step at the full rate, so the exact size is set here.
    m_window->Place().SetSizeDelta(m_staging_target_size);
    Util_Extension::SetAlpha(*m_name, 1);
}

// A shrinking balloon is left to finish. For a growing one the task is stopped, so its function is
// not called, and StagingAfter sets the full state to shrink from.
void HukidashiController::ShrinkShown() {
    if (CheckStaging() && !m_staging_up) return;
    if (CheckStaging()) {
        m_staging_task.Stop();
        StagingAfter();
    }
    StagingStart(false);
}

void HukidashiController::RequestStagingDown() {
    if (m_active && m_show) return ShrinkShown();
    // A hidden balloon has nothing to animate and is freed at once.
    Reset();
}
