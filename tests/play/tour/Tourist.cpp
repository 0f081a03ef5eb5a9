/*
 * Plays the program by taps and keys and pictures each text when it first comes up. m_read
 * remembers what has been read, and Read, ReadOnce and Fight ask it whether a picture is due. Look
 * takes the picture and then judges both the log and the words on the screen. The steps through
 * menus settle before they return, so that the next one meets a screen at rest.
 */
#include "play/tour/Tourist.h"

#include <gmock/gmock.h>

#include <algorithm>

#include "app/base/ConstantName.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/command/Btl_Tutorial.h"
#include "event/talk/HukidashiManager.h"
#include "field/map/MapScene.h"
#include "menu/MenuScene.h"
#include "platform/device/Device.h"
#include "platform/device/Log.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Text.h"
#include "platform/object/Utf.h"
#include "play/Elements.h"
#include "play/tour/Album.h"
#include "sample/Story.h"
#include "ui/UIManager.h"

using testing::AllOf;
using testing::HasSubstr;
using testing::Not;

namespace {

constexpr int SETTLE_FRAMES = 25;  // a button answers after it has moved, and a window fades in

PlayOptions InWindowOf(const Album& album, PlayOptions program) {
    program.Window = album.Window();
    return program;
}

// Joins the texts without separators. The result is the key by which m_read knows a window again.
std::u16string WordsIn(const Object& window) {
    std::u16string words;
    for (const Text* text : window.AllBelow<Text>(false)) words += text->Get();
    return words;
}

// Each text ends its own line, so Look can't find words that are spread over two elements.
std::string WordsOnScreen() {
    std::string words;
    for (const Text* text : Elements::AllActive<Text>()) {
        if (!Elements::IsVisible(text->Owner())) continue;
        // This is a copy, so the erasing leaves the element alone. 【Guard】 becomes Guard】, which
        // passes because Look searches for the opening bracket.
        std::u16string own = text->Get();
        // The battle's tutorial has the brackets of a token around its headings.
        if (own.starts_with(u"【") && text->Owner().GetAbove<Btl_Tutorial>()) own.erase(0, 1);
        words += Utf8(own) + "\n";
    }
    return words;
}

// Without a current map nothing counts as moving, and Settle then waits for its fixed frames
// alone.
bool IsMenuMoving() {
    const MenuScene* menu = MapScene::Current() ? MapScene::Current()->Menu_GetCtrl() : nullptr;
    return menu && !menu->IsSettled();
}

}  // namespace

Tourist::Tourist(Album& album, PlayOptions program)
    : BattleGame(AtTheLogo{}, InWindowOf(album, std::move(program))), m_album(album) {}

// Catches what was logged after the last picture.
Tourist::~Tourist() { CheckLog(); }

void Tourist::CheckLog() { EXPECT_THAT(TakeLog(), testing::IsEmpty()) << "after " << m_last_picture; }

std::vector<std::string> Tourist::TakeLog() {
    std::vector<std::string> lines = Log();
    ::Log::Clear();
    return lines;
}

// Looking

void Tourist::Look(const std::string& name, std::u16string_view words) {
    const std::filesystem::path picture = m_album.NextPicture(name);
    Picture(picture);
    // Must come before m_last_picture changes: the lines were logged after the previous picture,
    // and the failure names that one.
    CheckLog();
    m_last_picture = picture.string();
    EXPECT_THAT(WordsOnScreen(), AllOf(HasSubstr(Utf8(words)), Not(HasSubstr("【")))) << "in " << m_last_picture;
}

void Tourist::LookAt(std::string_view path, const std::string& name) {
    WaitFor(std::string(path), [&] { return Shows(path); });
    Settle();
    Look(name);
}

void Tourist::Listen(std::string topic, std::vector<int> answers) {
    SetTopic(std::move(topic));
    TalkThrough(std::move(answers));
}

bool Tourist::HasRead(std::u16string_view words) const {
    return std::ranges::any_of(m_read, [words](const std::u16string& text) { return text.find(words) != text.npos; });
}

// The first window found in this order ends the call, even if its text is known already, so a call
// takes one picture at most.
void Tourist::Read() {
    const auto is_written = [] { return !HukidashiManager::Instance()->m_now_analyzing || !WaitingLine().empty(); };
    if (UIManager::Instance()->Select_IsEnabled()) return ReadOnce("choice", "Canvas_Select/group", SETTLE_FRAMES);
    if (UIManager::Instance()->SysMes_IsEnabled()) {
        return ReadOnce("message", "Canvas_SysMes/cvs_group/window", SETTLE_FRAMES);
    }
    if (Shows("item_ctrl/quick_space")) return ReadOnce("gift", "item_ctrl/quick_space", SETTLE_FRAMES);
    if (Shows("Canvas_Telop/Window")) return ReadOnce("caption", "Canvas_Telop/Window", 60);
    // The analysis can also end without a waiting line, which is why the line is asked for again
    // below.
    Until(is_written, 600);
    if (!WaitingLine().empty()) {
        // insert reports whether the text is new. A result goes by its topic instead, so two wins
        // under one topic leave one picture whatever their numbers are.
        if (m_read.insert(WordsIn(HukidashiManager::Instance()->Owner())).second) Look(m_topic + "_balloon");
    } else if (Shows("gold/value") && m_read.insert(*Utf16(m_topic + "_result")).second) {
        Step(65);  // the gauges fill
        Look(m_topic + "_result");
    }
}

void Tourist::ReadOnce(const std::string& kind, std::string_view window, int frames_to_appear) {
    if (!Shows(window) || !m_read.insert(WordsIn(Find(window))).second) return;
    Step(frames_to_appear);
    Look(m_topic + "_" + kind);
}

// Screens

void Tourist::Settle() {
    // The fixed frames come first, since a menu that hasn't begun to move yet would pass for a
    // settled one.
    Step(SETTLE_FRAMES);
    WaitFor("the menu to come to rest", [] { return !IsMenuMoving(); });
}

void Tourist::Choose(std::string_view path) {
    Tap(path);
    Settle();
}

void Tourist::Choose(std::string_view path, std::initializer_list<Key> keys) {
    // Pushing keys wouldn't notice a missing element, so the pad player has to see it too before
    // going on.
    WaitFor(std::string(path), [&] { return Shows(path); }, 60);
    IsPadAlone() ? PushKeys(keys) : Choose(path);
}

void Tourist::ChooseRow(std::string_view path, std::string_view result) {
    Choose(path);
    if (!Shows(result)) Choose(path);
}

void Tourist::PushKeys(std::initializer_list<Key> keys) {
    for (const Key key : keys) {
        PushKey(key);
        Settle();
    }
}

void Tourist::TurnPage() {
    constexpr Vec2 NO_BUTTON = {0.73f, 0.05f};  // as fractions of the window
    IsPadAlone() ? Push(CIRCLE) : TapAt(Device::WindowSize() * NO_BUTTON);
    Settle();
}

void Tourist::LeaveScreen() {
    Choose(Field().Menu_GetCtrl()->GetNowCanvas()->Path() + "/root/panel_back_btn/back_btn", {Key::Cross});
}

void Tourist::ScrollTo(std::string_view view, std::string_view path) {
    // The element is looked up anew at each call, because the drags move it. It is reached when
    // nothing covers its middle.
    const auto is_reached = [&] { return Elements::InTheWay(Find(path), Elements::Middle(Find(path))).empty(); };
    const Vec2 window = Device::WindowSize();
    // A window of 1280 by 720 gives 720 and a drag of 144 pixels; an upright one of 720 by 1280
    // gives 405 and a drag of 81.
    const float height = std::min(window.y, window.x * 9 / 16);  // of the interface, also in an upright window
    // After 30 drags the method returns without an error, and the caller's next step has to
    // notice.
    for (int drags = 0; drags < 30 && !is_reached(); ++drags) {
        DragFrom(Elements::Middle(Find(view)), {0, height / 5}, 20);
        Step(60);  // it rolls on
    }
}

// Travelling

void Tourist::OpenTitleMenu() {
    WaitFor("the title", [this] { return Shows("main/touch"); });
    Step(40);  // touches before are ignored
    TapAnywhere();
    WaitFor("the title's menu", [this] { return Get<CanvasGroup>("main/menu").Interactable; }, 60);
    Settle();
}

void Tourist::Arrive(const std::u16string& map) {
    WaitFor("the map " + Utf8(map), [&] { return MapScene::Current() && MapName() == map; });
    WaitUntilMapShows();
}

void Tourist::ReadSign(Cell sign, std::u16string_view words) {
    Examine(sign);
    Listen("sign");
    EXPECT_TRUE(HasRead(words)) << "at " << sign;
}

void Tourist::Leave(Cell exit, const std::u16string& next_map) {
    const std::u16string map = MapName();
    // Resume ends the talk or battle that stopped the walk, and the next pass walks on. The loop
    // watches for a change of name, so the next map must be called differently from this one.
    for (int tries = 0; tries < 100 && MapName() == map; ++tries) {
        WalkTo(exit);
        Step(2);
        if (!IsFree()) Resume();
    }
    Arrive(next_map);
}

void Tourist::OpenMap() {
    Step(30);  // the minimap fades in
    Choose("minimap_ctrl", {Key::L1});
}

// Battles

void Tourist::LookForTrouble(Cell one, Cell other) {
    for (int turn = 0; turn < 100 && MapScene::Current(); ++turn) {
        WalkTo(turn % 2 == 0 ? one : other);
        // TalkThrough and not Resume, which would also fight the battle that the caller wants to
        // find at its first command.
        if (!IsFree()) TalkThrough();
    }
    WaitForCommand();
}

void Tourist::Resume() {
    // The talk comes first because it may lead into a battle, which is recognised by the missing
    // map.
    TalkThrough();
    if (!MapScene::Current()) Fight();
}

void Tourist::Fight() {
    if (!Story::IsOn(ConstantName::FLG_TUTO_BTL)) ReadBattleTutorial();
    if (m_read.insert(*Utf16(m_topic + "_battle")).second) {
        WaitForState(BattleCycle::TURN_CALC_PROC_GET_TURN);
        Look(m_topic + "_battle");
    }
    Win();
}

void Tourist::ReadBattleTutorial() {
    constexpr const char* OK = "tuto_ctrl/cvs/window/btn";
    constexpr int PAGES = 4, LOCKED_FRAMES = 60;
    // The number of pages is fixed: with fewer the loop would wait for a button in vain, and with
    // more a page would stay unread. Each page stands for 60 + 25 = 85 frames before its picture.
    for (int page = 0; page < PAGES; ++page) {
        WaitFor("the battle's tutorial", [&] { return Shows(OK); });
        Step(LOCKED_FRAMES + SETTLE_FRAMES);
        Look("battle_tutorial");
        Choose(OK, {Key::Circle});
    }
}
