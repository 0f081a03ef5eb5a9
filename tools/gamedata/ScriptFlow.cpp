/*
 * Follows a script along its possible ways and reports what goes wrong on some of them. Each of
 * the three public checks picks its starting steps and hands Ahead a condition at which a way
 * ends, then judges the steps that come back. Steps and labels must have been added before, since
 * a label is only the index of the step behind it. The checks change nothing, so they can run in
 * whatever order.
 */
#include "gamedata/ScriptFlow.h"

#include <algorithm>
#include <optional>
#include <set>

#include "event/opcodes/EventNames.h"

using namespace EventNames;

namespace {

/// Returns the opcode that waits until the player has closed the window which this one opens, or EV_NULL.
int WaitFor(int opcode) {
    // Several opcodes that open a window share one wait. EV_NULL doubles as the sign that an
    // opcode opens no window, and WindowsLeftOpen relies on that.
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
    // A list replaces the last answer.
    const auto is_next = [](const Step& step) {
        // The search also stops at the next question, so labels are compared only with the nearest
        // question before them.
        return step.Answers > 0 || step.Labels > 0 || step.Opcode == EV_SELECT_LIST;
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
        // Say questions with 3 and with 4 answers both lead to a line with 4 labels. The second
        // fills the line, so the mismatch of the first is dropped. A question with 5 answers would
        // still be reported, as its last answer has no label.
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
            // The end of the script and the opening of another window end a way too. Reaching
            // either before the right wait means that this window was left open.
            return step.Opcode == wait || step.Opcode == EV_FINISH || WaitFor(step.Opcode) != EV_NULL;
        });
        // This is also true for an empty list, so a window whose ways reach none of these steps is
        // not reported.
        const bool is_closed = std::ranges::all_of(next, [wait](const Step* step) { return step->Opcode == wait; });
        if (!is_closed) found.push_back({m_steps[window].Line, wait});
    }
    return found;
}

std::vector<int> ScriptFlow::LinesCutOff() const {
    const auto is_end = [](const Step& step) { return step.Opcode == EV_FINISH; };
    std::vector<int> found;
    for (size_t line = 0; line < m_steps.size(); ++line) {
        if (!m_steps[line].Speaks || m_steps[line].Waits) continue;
        // A step that waits ends its way, so the end of the script is found only where nothing
        // waited in between.
        const std::vector<const Step*> next = Ahead(line, [&](const Step& step) { return step.Waits || is_end(step); });
        if (std::ranges::any_of(next, [&](const Step* step) { return is_end(*step); }))
            found.push_back(m_steps[line].Line);
    }
    return found;
}

// Searches depth first with a stack of places still to visit. The pointers it returns lead into
// m_steps and hold only until another step is added.
std::vector<const ScriptFlow::Step*> ScriptFlow::Ahead(size_t from,
                                                       const std::function<bool(const Step&)>& goal) const {
    struct Place {
        size_t At;
        // This is part of the place, so a block called from two steps is walked once for each of
        // them and each walk returns to its own caller.
        std::optional<size_t> Return = {};  // the step behind the last call, if its block has not ended yet
        auto operator<=>(const Place&) const = default;
    };
    std::vector<const Step*> found;
    std::set<Place> seen;
    std::vector<Place> ahead = {{from + 1}};
    while (!ahead.empty()) {
        const Place place = ahead.back();
        ahead.pop_back();
        // An index behind the last step ends the way, which also covers a label at the very end.
        // Places seen before are skipped, or a loop in the script would never finish.
        if (place.At >= m_steps.size() || !seen.insert(place).second) continue;
        const Step& step = m_steps[place.At];
        if (goal(step)) {
            if (std::ranges::count(found, &step) == 0) found.push_back(&step);
            continue;
        }
        if (step.GoesOn) ahead.push_back({place.At + 1, place.Return});
        if (step.Opcode == EV_BACK_BLOCK && place.Return) ahead.push_back({*place.Return});
        // A call at step 4 enters its block with 5 as the return, and EV_BACK_BLOCK goes on at 5
        // with no return left. A jump within the block keeps the 5. Only one return is remembered,
        // so a call inside a block replaces it.
        const std::optional<size_t> back = step.Opcode == EV_CALL_BLOCK ? place.At + 1 : place.Return;
        for (const std::string& label : step.Goals) {
            // A label that was never added is passed over without a report.
            if (const auto behind = m_labels.find(label); behind != m_labels.end())
                ahead.push_back({behind->second, back});
        }
    }
    return found;
}
