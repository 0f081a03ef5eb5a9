#include "gamedata/ScriptFlow.h"

#include <algorithm>
#include <set>

#include "event/opcodes/EventNames.h"

using namespace EventNames;

namespace {

/// Returns the opcode that waits until the player has closed the window which this one opens, or EV_NULL.
int WaitFor(int opcode) {
    switch (opcode) {
        case EV_SYS_MES:
        case EV_SYS_MES_2:
        case EV_SYS_MES_3:
            return EV_SYS_MES_WAIT;
        case EV_SELECT:
        case EV_SELECT_2:
        case EV_SELECT_3:
        case EV_SELECT_4:
        case EV_SELECT_ITEM:
            return EV_SELECT_WAIT;
        default:
            return EV_NULL;
    }
}

}  // namespace

std::vector<ScriptFlow::Mismatch> ScriptFlow::Mismatches() const {
    // A list replaces the last answer, and so may a called block before it leads back.
    const auto is_next = [](const Step& step) {
        return step.Answers > 0 || step.Labels > 0 || step.Opcode == EV_SELECT_LIST || step.Opcode == EV_CALL_BLOCK;
    };
    std::vector<Mismatch> found;
    std::set<int> filled;  // lines whose labels are as many as the answers of some question
    for (size_t question = 0; question < m_steps.size(); ++question) {
        const size_t answers = m_steps[question].Answers;
        if (answers == 0) continue;
        for (const Step* next : Ahead(question, is_next)) {
            if (next->Labels == answers) {
                filled.insert(next->Line);
            } else if (next->Labels > 0) {
                found.push_back({m_steps[question], *next});
            }
        }
    }
    // A question that sometimes has one answer more can share its labels with the shorter one.
    std::erase_if(found, [&](const Mismatch& one) {
        return one.Question.Answers < one.Choice.Labels && filled.contains(one.Choice.Line);
    });
    return found;
}

std::vector<ScriptFlow::Window> ScriptFlow::WindowsLeftOpen() const {
    std::vector<Window> found;
    for (size_t window = 0; window < m_steps.size(); ++window) {
        const int wait = WaitFor(m_steps[window].Opcode);
        if (wait == EV_NULL) continue;
        const std::vector<const Step*> next = Ahead(window, [wait](const Step& step) {
            return step.Opcode == wait || step.Opcode == EV_FINISH || WaitFor(step.Opcode) != EV_NULL;
        });
        const bool is_closed = std::ranges::all_of(next, [wait](const Step* step) { return step->Opcode == wait; });
        if (!is_closed) found.push_back({m_steps[window].Line, wait});
    }
    return found;
}

std::vector<const ScriptFlow::Step*> ScriptFlow::Ahead(size_t from,
                                                       const std::function<bool(const Step&)>& goal) const {
    std::vector<const Step*> found;
    std::vector<bool> seen(m_steps.size());
    std::vector<size_t> ahead = {from + 1};
    while (!ahead.empty()) {
        const size_t at = ahead.back();
        ahead.pop_back();
        if (at >= m_steps.size() || seen[at]) continue;
        seen[at] = true;
        const Step& step = m_steps[at];
        if (goal(step)) {
            found.push_back(&step);
            continue;
        }
        if (step.GoesOn) ahead.push_back(at + 1);
        for (const std::string& label : step.Goals) {
            if (const auto behind = m_labels.find(label); behind != m_labels.end()) ahead.push_back(behind->second);
        }
    }
    return found;
}
