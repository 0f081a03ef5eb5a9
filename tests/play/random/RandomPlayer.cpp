#include "play/random/RandomPlayer.h"

#include "app/base/Util_Game.h"
#include "app/scene/UserSceneManager.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/npc/NPCController.h"
#include "field/chara/trigger/EventController.h"
#include "field/map/MapScene.h"
#include "field/map/objects/WarpContlloer.h"
#include "platform/device/Device.h"
#include "platform/interface/Button.h"
#include "play/Elements.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

using eKey = Hands::eKey;

namespace {

constexpr size_t NOTES_KEPT = 40;
constexpr char PAD[] = "Random pad";
constexpr int CURIOSITY = 60;  // percent of its touches on buttons
// In percent of its actions. By chance alone it would hardly ever agree, since so many inputs dismiss a question.
constexpr int GOES_ON = 20, GOES_ON_WHEN_LOST = 60;
constexpr int OPENS_IN_HASTE = 6;

/// Returns what a player taps who wants to get on: the yes of a message, the first answer, at the dungeon's stairs the
/// way down, or on the title the way into the saved game. Returns null when there is no such thing.
const Object* WayOn() {
    const UIManager* ui = UIManager::Instance();
    if (!ui) return nullptr;
    if (UserSceneManager::Instance()->GetNowOpenScene() == eUserSceneKind::Title) {
        const Object* go_on = Elements::Find("btns/continue");
        return go_on && Elements::IsVisible(*go_on) ? go_on : Elements::Find("main/touch");
    }
    if (ui->Select_IsEnabled()) {
        const bool is_below = Game::Save().Rogue_IsEnable();
        return Elements::Find(is_below ? "Canvas_Select/group/layout/1" : "Canvas_Select/group/layout/0");
    }
    return ui->SysMes_IsEnabled() ? Elements::Find(Game::MESSAGE_YES) : nullptr;
}

/// Returns true in the seconds in which something may begin by itself on the field: a map comes up, a script runs
/// beside the player, the leader is near a trigger or a warp, or somebody who walks about is near a trigger.
bool MaySomethingBegin() {
    const MapScene* field = MapScene::Current();
    if (!field || field->Menu_IsEnable()) return false;
    if (field->GetTurnState() != MapScene::TURN_MAIN || Game::Events().GetPlayingCnt() > 0) return true;
    const CharacterManager& people = *CharacterManager::Instance();
    if (!people.MainPlayer_GetCtrl()) return false;
    constexpr float NEAR = 2 * Util_Game::CELL_SIZE;
    const auto grown = [](const Rect& rect) { return FieldGeometry::Grown(rect, {2 * NEAR, 2 * NEAR}); };
    const Rect leader = people.GetMainCollRect();
    for (const auto* warp : Elements::AllActive<WarpContlloer>()) {
        if (grown(warp->GetRect()).Overlaps(leader)) return true;
    }
    std::vector<NPCController*> walkers = Elements::AllActive<NPCController>();
    std::erase_if(walkers, [](const NPCController* npc) { return !npc->Move_IsMoving(); });
    return std::ranges::any_of(Elements::AllActive<EventController>(), [&](const EventController* trigger) {
        const Rect near = grown(trigger->GetCollRect());
        const auto comes_near = [&](const NPCController* npc) {
            return &npc->Owner() != &trigger->Owner() && near.Overlaps(npc->Coll_GetRect());
        };
        return near.Overlaps(leader) || std::ranges::any_of(walkers, comes_near);
    });
}

bool CanBeTapped(const Button& button) {
    const Object& element = button.Owner();
    return Elements::IsVisible(element) && Elements::InTheWay(element, Elements::Middle(element)).empty();
}

}  // namespace

const RandomPlayer::Action RandomPlayer::ACTIONS[] = {
    {"confirm key", eKind::Key, 50, 10, &RandomPlayer::Confirm},
    {"direction key", eKind::Key, 60, 30, &RandomPlayer::Direction},
    {"other key", eKind::Key, 24, 20, &RandomPlayer::OtherKey},
    {"menu key", eKind::Key, 0, 8, &RandomPlayer::MenuKey},
    {"stick", eKind::Key, 6, 15, &RandomPlayer::TiltStick},
    {"cancel key", eKind::Leaving, 8, 2, &RandomPlayer::Cancel},
    {"back key", eKind::Leaving, 2, 1, &RandomPlayer::BackKey},
    {"tap on a button", eKind::Finger, 100, 15, &RandomPlayer::TapButton},
    {"hold on a button", eKind::Finger, 6, 1, &RandomPlayer::HoldButton},
    {"tap anywhere", eKind::Finger, 25, 30, &RandomPlayer::TapAnywhere},
    {"hold anywhere", eKind::Finger, 2, 6, &RandomPlayer::HoldAnywhere},
    {"drag", eKind::Finger, 8, 10, &RandomPlayer::Drag},
    {"wheel", eKind::Finger, 3, 1, &RandomPlayer::TurnWheel},
    {"two at once", eKind::Other, 60, 40, &RandomPlayer::TwoAtOnce},
    {"lost focus", eKind::Other, 3, 3, &RandomPlayer::LoseFocus},
    {"pad plugged or pulled", eKind::Other, 1, 1, &RandomPlayer::PlugPad},
    {"errand", eKind::Errand, 0, 90, &RandomPlayer::BeginErrand},
};

void RandomPlayer::Act(InputFrame& input, bool is_lost) {
    ++m_frame;
    input.Wheel = 0;
    if (--m_mood.FramesLeft <= 0) ChangeMood(is_lost);
    if (is_lost && input.Controllers.empty()) input.Controllers = {PAD};
    if (m_frames_without_focus > 0) {
        if (--m_frames_without_focus == 0) World::TellFocus(true);
    } else if (--m_pause <= 0) {
        m_pause = m_dice.Between(1, m_mood.LongestPause);
        if (is_lost && Game::IsFree()) {
            // It opens nothing now: a leader who is stuck must not get away by a warp or a load.
            Note("tries to walk");
            Direction(input);
        } else if (m_dice.Percent(OPENS_IN_HASTE) && MaySomethingBegin()) {
            OpenInHaste();
        } else if (const Object* way = m_dice.Percent(is_lost ? GOES_ON_WHEN_LOST : GOES_ON) ? WayOn() : nullptr) {
            Note("goes on with " + way->Path());
            m_hands.Touch(Elements::Middle(*way), Elements::Middle(*way), 1);
        } else if (m_errand.IsUnderWay() && Game::IsFree() && m_dice.Percent(m_mood.KeepsToErrand)) {
            Note("on with the errand");
            m_pause = m_errand.Continue(m_hands, m_dice);
        } else {
            DoAnything(input);
        }
    }
    m_hands.Advance(input);
}

void RandomPlayer::SitDown() {
    m_hands = {};
    m_errand = {};
    m_frames_without_focus = 0;
}

void RandomPlayer::ChangeMood(bool is_lost) {
    constexpr int LONGEST_PAUSES[] = {2, 6, 15, 15, 30};
    constexpr std::pair<int, int> KEYS_AND_FINGERS[] = {{2, 2}, {2, 2}, {4, 0}, {0, 4}};
    constexpr std::pair<int, int> ERRANDS_AND_KEEPING[] = {{0, 80}, {2, 92}, {20, 98}, {200, 100}, {200, 100}};
    // Going back alone does not lead out of a lesson, a fight or the title.
    constexpr int LEAVING[] = {0, 1, 2, 12}, LEAVING_WHEN_LOST[] = {0, 2, 100, 100};
    m_mood.FramesLeft = is_lost ? m_dice.Between(60, 240) : m_dice.Between(120, 900);
    m_mood.LongestPause = m_dice.OneOf(LONGEST_PAUSES);
    std::tie(m_mood.Keys, m_mood.Fingers) = m_dice.OneOf(KEYS_AND_FINGERS);
    m_mood.Leaving = m_dice.OneOf(is_lost ? LEAVING_WHEN_LOST : LEAVING);
    std::tie(m_mood.Errands, m_mood.KeepsToErrand) = m_dice.OneOf(ERRANDS_AND_KEEPING);
}

int RandomPlayer::WeightOf(const Action& action, bool is_in_field) const {
    const int factors[] = {m_mood.Keys, m_mood.Fingers, m_mood.Leaving, m_mood.Errands, 1};  // in the order of eKind
    return (is_in_field ? action.WeightInField : action.Weight) * factors[static_cast<int>(action.Kind)];
}

void RandomPlayer::DoAnything(InputFrame& input) {
    const bool is_in_field = Game::IsFree();
    int sum = 0;
    for (const Action& action : ACTIONS) sum += WeightOf(action, is_in_field);
    int drawn = m_dice.Between(1, sum);
    for (const Action& action : ACTIONS) {
        if ((drawn -= WeightOf(action, is_in_field)) > 0) continue;
        ++m_counts[action.Name];
        Note(action.Name);
        return (this->*action.Do)(input);
    }
}

void RandomPlayer::Note(const std::string& action) {
    m_latest.push_back("frame " + std::to_string(m_frame) + ": " + action);
    if (m_latest.size() > NOTES_KEPT) m_latest.pop_front();
}

/// Returns how long a key stays down: mostly a moment, sometimes long enough to repeat.
int RandomPlayer::PressFrames() { return m_dice.Percent(6) ? m_dice.Between(20, 90) : m_dice.Between(1, 4); }

Vec2 RandomPlayer::AnyPoint() {
    const Vec2 window = Device::WindowSize();
    return {m_dice.Float(0, window.x - 1), m_dice.Float(0, window.y - 1)};
}

/// Returns the middle of a button that a finger can reach, usable or not. Without one it returns any point.
/// A curious player takes the one that it has touched least, and so gets into the far corners of the menus.
Vec2 RandomPlayer::AnyButton() {
    const bool is_curious = m_dice.Percent(CURIOSITY);
    std::multimap<std::pair<int, uint64_t>, const Button*> in_turn;
    for (const Button* button : Elements::AllActive<Button>()) {
        const int touches = is_curious ? m_touches[button->Owner().Path()] : 0;
        in_turn.emplace(std::pair(touches, m_dice.Seed()), button);
    }
    for (const auto& [turn, button] : in_turn) {
        if (!CanBeTapped(*button)) continue;
        const std::string path = button->Owner().Path();
        ++m_touches[path];
        m_latest.back() += " " + path;
        return Elements::Middle(button->Owner());
    }
    return AnyPoint();
}

void RandomPlayer::Confirm(InputFrame&) { m_hands.Hold(eKey::Circle, PressFrames()); }
void RandomPlayer::Cancel(InputFrame&) { m_hands.Hold(eKey::Cross, PressFrames()); }
void RandomPlayer::MenuKey(InputFrame&) { m_hands.Hold(eKey::Triangle, PressFrames()); }
void RandomPlayer::BackKey(InputFrame&) { m_hands.Hold(eKey::Back, PressFrames()); }

void RandomPlayer::OtherKey(InputFrame&) {
    constexpr std::pair<eKey, const char*> KEYS[] = {{eKey::Square, "square"}, {eKey::Triangle, "triangle"},
                                                     {eKey::L1, "L1"},         {eKey::R1, "R1"},
                                                     {eKey::L2, "L2"},         {eKey::R2, "R2"}};
    const auto [key, name] = m_dice.OneOf(KEYS);
    m_latest.back() += std::string(" ") + name;
    m_hands.Hold(key, PressFrames());
}

void RandomPlayer::Direction(InputFrame&) {
    const eKey axis = m_dice.Percent(50) ? eKey::PadX : eKey::PadY;
    const float tilt = m_dice.Percent(50) ? 1 : -1;
    m_hands.Hold(axis, Game::IsFree() ? m_dice.Between(1, 60) : PressFrames(), tilt);
}

void RandomPlayer::TiltStick(InputFrame&) {
    const bool is_left = m_dice.Percent(80);
    const int frames = m_dice.Between(2, 50);
    m_hands.Hold(is_left ? eKey::StickX : eKey::RightStickX, frames, m_dice.Float(-1, 1));
    m_hands.Hold(is_left ? eKey::StickY : eKey::RightStickY, frames, m_dice.Float(-1, 1));
}

void RandomPlayer::TapButton(InputFrame&) {
    const Vec2 point = AnyButton();
    m_hands.Touch(point, point, m_dice.Between(1, 3));
}

void RandomPlayer::HoldButton(InputFrame&) {
    const Vec2 point = AnyButton();
    const int frames = m_dice.Between(30, 90);
    m_hands.Touch(point, point, frames);
    if (m_dice.Percent(70)) m_pause = frames;
}

void RandomPlayer::TapAnywhere(InputFrame&) {
    const Vec2 point = AnyPoint();
    m_hands.Touch(point, point, m_dice.Between(1, 3));
}

void RandomPlayer::HoldAnywhere(InputFrame&) {
    const Vec2 point = AnyPoint();
    m_hands.Touch(point, point, m_dice.Between(20, 90));
}

void RandomPlayer::Drag(InputFrame&) {
    const Vec2 from = m_dice.Percent(50) ? AnyButton() : AnyPoint(), to = AnyPoint();
    const int frames = m_dice.Between(2, 40);
    m_hands.Touch(from, to, frames);
    if (m_dice.Percent(70)) m_pause = frames;
}

void RandomPlayer::TurnWheel(InputFrame& input) {
    input.WheelPos = AnyButton();
    input.Wheel = m_dice.Float(-5, 5);
}

void RandomPlayer::TwoAtOnce(InputFrame& input) {
    DoAnything(input);
    DoAnything(input);
}

/// Switches to another window for a while. Half of the time the game is minimised too, during which it has no frames.
void RandomPlayer::LoseFocus(InputFrame&) {
    m_hands.LetGo();
    m_frames_without_focus = m_dice.Between(1, 40);
    World::TellFocus(false);
    if (m_dice.Percent(50)) return;
    World::TellPause(true);
    World::TellPause(false);
}

/// The game ignores keys while no controller is connected, so the pad is plugged in more often than pulled out.
void RandomPlayer::PlugPad(InputFrame& input) {
    input.Controllers.clear();
    if (m_dice.Percent(85)) input.Controllers.push_back(PAD);
}

void RandomPlayer::BeginErrand(InputFrame&) { m_errand.Begin(m_dice); }

/// Presses a key that opens something, just when something else may begin, and walks on meanwhile.
void RandomPlayer::OpenInHaste() {
    constexpr int LATEST = 45;
    constexpr eKey KEYS[] = {eKey::Back, eKey::Back, eKey::Triangle, eKey::L1, eKey::Circle};
    Note("opens something in haste");
    ++m_counts["opens something in haste"];
    m_hands.Hold(m_dice.OneOf(KEYS), PressFrames(), 1, m_dice.Between(0, LATEST));
}
