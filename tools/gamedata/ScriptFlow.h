#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

/// The steps of a script and where each can lead, to find what only shows when somebody follows it.
class ScriptFlow {
public:
    struct Step {
        int Opcode, Line;
        size_t Answers = 0;                   ///< of a question, or 0
        size_t Labels = 0;                    ///< for the answers to the last question, or 0
        std::vector<std::string> Goals = {};  ///< labels at which the script may go on
        bool GoesOn = true;                   ///< the next step can follow
        bool Speaks = false;                  ///< a balloon opens
        bool Waits = false;                   ///< the player has time to read what is shown
    };
    void AddStep(Step step) { m_steps.push_back(std::move(step)); }
    void AddLabel(const std::string& name) { m_labels.emplace(name, m_steps.size()); }

    struct Mismatch {
        Step Question, Choice;
    };
    /// Returns the questions whose answers are more or fewer than the labels that follow.
    std::vector<Mismatch> Mismatches() const;

    struct Window {
        int Line, Wait;  ///< the opcode that waits for it
    };
    /// Returns the windows for which the script doesn't wait on each of its ways. They would never close, and the
    /// player would be stuck before them.
    std::vector<Window> WindowsLeftOpen() const;
    /// Returns the lines of balloons that the end of the script takes away as soon as they are typed.
    std::vector<int> LinesCutOff() const;

private:
    /// Goes on from a step on all ways, up to the first `goal` on each, and returns these.
    std::vector<const Step*> Ahead(size_t from, const std::function<bool(const Step&)>& goal) const;

    std::vector<Step> m_steps;
    std::map<std::string, size_t> m_labels;  // the step behind each
};
