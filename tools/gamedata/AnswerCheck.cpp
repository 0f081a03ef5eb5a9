#include "gamedata/AnswerCheck.h"

#include <set>

std::vector<AnswerCheck::Mismatch> AnswerCheck::Mismatches() const {
    std::vector<Mismatch> found;
    std::set<int> filled;  // lines whose labels are as many as the answers of some question
    for (size_t question = 0; question < m_steps.size(); ++question) {
        if (m_steps[question].Answers == 0) continue;
        std::vector<bool> seen(m_steps.size());
        std::vector<size_t> ahead = {question + 1};
        while (!ahead.empty()) {
            const size_t at = ahead.back();
            ahead.pop_back();
            if (at >= m_steps.size() || seen[at]) continue;
            seen[at] = true;
            const Step& step = m_steps[at];
            if (step.Answers > 0) continue;  // another question
            if (step.Labels > 0) {
                if (step.Labels == m_steps[question].Answers) {
                    filled.insert(step.Line);
                } else {
                    found.push_back({m_steps[question], step});
                }
                continue;
            }
            if (step.GoesOn) ahead.push_back(at + 1);
            for (const std::string& goal : step.Goals) {
                if (const auto label = m_labels.find(goal); label != m_labels.end()) ahead.push_back(label->second);
            }
        }
    }
    // A question that sometimes has one answer more can share its labels with the shorter one.
    std::erase_if(found, [&](const Mismatch& one) {
        return one.Question.Answers < one.Choice.Labels && filled.contains(one.Choice.Line);
    });
    return found;
}
