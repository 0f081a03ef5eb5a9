#pragma once

#include <initializer_list>
#include <set>

#include "play/BattleGame.h"

class Album;

/// A player who starts the program at its logo, reads everything that is shown, wins the battles on the way and takes
/// pictures. Any line in the log fails the running test, and so does a pictured text with a token left in it.
class Tourist : public BattleGame {
public:
    Tourist(Album& album, PlayOptions program);
    ~Tourist() override;

    /// Takes the next picture. The running test fails unless some text in it holds these words.
    void Look(const std::string& name, std::u16string_view words = {});
    /// Waits until an element shows and has come to rest, and takes a picture.
    void LookAt(std::string_view path, const std::string& name);
    /// Names the pictures of the balloons, captions and messages that follow. Each text is pictured once, and
    /// so are the first battle and the first result of a topic.
    void SetTopic(std::string topic) { m_topic = std::move(topic); }
    /// TalkThrough under a new topic.
    void Listen(std::string topic, std::vector<int> answers = {});
    /// Returns whether a balloon or window with these words has been read.
    bool HasRead(std::u16string_view words) const;
    /// Returns the lines of the log and forgets them, for a part that makes something go wrong on purpose.
    std::vector<std::string> TakeLog();

    /// Taps an element, and waits until what it opens has come to rest.
    void Choose(std::string_view path);
    /// The same for a step that a player with only a pad takes too, by these keys.
    void Choose(std::string_view path, std::initializer_list<Key> keys);
    /// Taps a row of a list once to select it, and again to confirm it, unless the first tap has shown `result`.
    void ChooseRow(std::string_view path, std::string_view result);
    /// Presses keys one after the other, each when the screen has come to rest.
    void PushKeys(std::initializer_list<Key> keys);
    /// Turns the page of a tutorial, or closes a message that has no button.
    void TurnPage();
    /// Taps the back button of the menu's present screen.
    void LeaveScreen();
    /// Drags a scrolling view upward until the element lies in it.
    void ScrollTo(std::string_view view, std::string_view path);
    void Settle();

    /// Waits for the title and leaves its prompt, so that its buttons take input.
    void OpenTitleMenu();
    /// Waits until a map has come up after the title or a warp. Its script may still have something to say.
    void Arrive(const std::u16string& map);
    /// Reads the sign in that cell, which must hold these words.
    void ReadSign(Cell sign, std::u16string_view words);
    /// Walks onto an exit, through whatever happens on the way, and waits for the map behind it.
    void Leave(Cell exit, const std::u16string& next_map);
    /// Opens the map menu by the minimap.
    void OpenMap();

    /// Walks to and fro until a battle has begun and waits for a command.
    void LookForTrouble(Cell one, Cell other);
    /// Wins the battle that has begun in auto mode, and reads its tutorial and its result.
    void Fight();
    void Resume() override;

private:
    void Read() override;
    void ReadOnce(const std::string& kind, std::string_view window, int frames_to_appear);
    void ReadBattleTutorial();
    void CheckLog();

    Album& m_album;
    std::string m_topic = "talk", m_last_picture = "the start";
    std::set<std::u16string> m_read;
};
