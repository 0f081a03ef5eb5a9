#pragma once

#include <map>
#include <string>
#include <vector>

/// Follows a script from each question to the labels for its answers, past whatever stands in between, and compares
/// their numbers.
class AnswerCheck {
public:
    struct Step {
        int Line;
        size_t Answers = 0;                   ///< of a question, or 0
        size_t Labels = 0;                    ///< for the answers to the last question, or 0
        std::vector<std::string> Goals = {};  ///< labels at which the script may go on
        bool GoesOn = true;                   ///< the next step can follow
    };
    void AddStep(Step step) { m_steps.push_back(std::move(step)); }
    void AddLabel(const std::string& name) { m_labels.emplace(name, m_steps.size()); }

    struct Mismatch {
        Step Question, Choice;
    };
    std::vector<Mismatch> Mismatches() const;

private:
    std::vector<Step> m_steps;
    std::map<std::string, size_t> m_labels;  // the step behind each
};
