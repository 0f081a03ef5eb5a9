#pragma once

#include <deque>
#include <map>
#include <string>

#include "play/random/Dice.h"
#include "play/random/Errand.h"
#include "play/random/Hands.h"

struct InputFrame;

/// A player who does anything. It acts only through input, and looks at the game only to find buttons and ways.
/// Its mood changes every few seconds: how fast it acts, whether with keys or fingers, how soon it goes back, and
/// how much it wants to get somewhere.
class RandomPlayer {
public:
    explicit RandomPlayer(uint64_t seed) : m_dice(seed) {}

    /// Writes the input of the next frame. A player who is lost tries to get back to the field and to walk there.
    void Act(InputFrame& input, bool is_lost);
    /// Lets go of everything, for a program that has just started.
    void SitDown();
    /// Returns the latest actions, the oldest first.
    const std::deque<std::string>& Latest() const { return m_latest; }
    /// Returns how often it has done each kind of action.
    const std::map<std::string, long>& Counts() const { return m_counts; }

private:
    enum class eKind { Key, Finger, Leaving, Errand, Other };
    struct Action {
        const char* Name;
        eKind Kind;
        int Weight, WeightInField;
        void (RandomPlayer::*Do)(InputFrame&);
    };
    struct Mood {
        int FramesLeft = 0, LongestPause = 1;
        int KeepsToErrand = 0;                                // percent of its actions
        int Keys = 1, Fingers = 1, Leaving = 1, Errands = 1;  // factors on the weights of those actions
    };
    static const Action ACTIONS[];

    void ChangeMood(bool is_lost);
    int WeightOf(const Action& action, bool is_in_field) const;
    void DoAnything(InputFrame& input);
    void Note(const std::string& action);
    int PressFrames();
    Vec2 AnyPoint();
    Vec2 AnyButton();

    void Confirm(InputFrame&);
    void Cancel(InputFrame&);
    void MenuKey(InputFrame&);
    void BackKey(InputFrame&);
    void OtherKey(InputFrame&);
    void Direction(InputFrame&);
    void TiltStick(InputFrame&);
    void TapButton(InputFrame&);
    void HoldButton(InputFrame&);
    void TapAnywhere(InputFrame&);
    void HoldAnywhere(InputFrame&);
    void Drag(InputFrame&);
    void TurnWheel(InputFrame& input);
    void TwoAtOnce(InputFrame& input);
    void LoseFocus(InputFrame&);
    void PlugPad(InputFrame& input);
    void BeginErrand(InputFrame&);
    void OpenInHaste();

    Dice m_dice;
    Hands m_hands;
    Errand m_errand;
    Mood m_mood;
    int m_pause = 0, m_frames_without_focus = 0;
    long m_frame = 0;
    std::deque<std::string> m_latest;
    std::map<std::string, long> m_counts;
    std::map<std::string, int> m_touches;  // by the path of a button
};
