/*
 * Plays the operating system's side on a desktop: it records calls and replies with registered
 * answers. New hands out numbered handles that stand for a class name, and Call turns a handle
 * back into that name and goes on as CallStatic. All of it shares one Desktop, which is not locked
 * against use from several threads.
 */
#include "platform/device/Bridge.h"

#include <map>
#include <utility>

namespace {

// Zero means no object, so handles begin at 1 and the first one from New is 2.
constexpr BridgeObject ACTIVITY{1};

struct Desktop {
    std::vector<BridgeCall> Calls;
    std::map<std::pair<std::string, std::string>, Bridge::Answer, std::less<>> Answers;
    std::map<int, std::string> Objects{{ACTIVITY.Id, "Activity"}};
    int LastId = ACTIVITY.Id;
};

// Created on first use, so it is ready even for calls made while other statics are being set up.
Desktop& Now() {
    static Desktop s_desktop;
    return s_desktop;
}

// Converts nothing: a value that holds another type, such as the integer 1 where a bool is asked
// for, gives `otherwise`.
template <class T>
T ValueOr(const BridgeValue& value, T otherwise) {
    const T* held = std::get_if<T>(&value);
    return held ? *held : std::move(otherwise);
}

}  // namespace

BridgeObject Bridge::Activity() { return ACTIVITY; }

BridgeObject Bridge::New(std::string_view class_name, BridgeValues arguments) {
    Desktop& desktop = Now();
    desktop.Calls.push_back({std::string(class_name), "<new>", std::move(arguments)});
    desktop.Objects[++desktop.LastId] = class_name;
    return {desktop.LastId};
}

BridgeValue Bridge::Call(BridgeObject object, std::string_view method, BridgeValues arguments) {
    const auto found = Now().Objects.find(object.Id);
    // A call on an unknown or released handle is not recorded and returns an empty value.
    if (found == Now().Objects.end()) return {};
    return CallStatic(std::string(found->second), method, std::move(arguments));
}

BridgeValue Bridge::CallStatic(std::string_view class_name, std::string_view method, BridgeValues arguments) {
    BridgeCall call{std::string(class_name), std::string(method), std::move(arguments)};
    // Recorded before the answer runs, so calls made by the answer come later in the list. The
    // answer reads the local copy, because the list may grow meanwhile.
    Now().Calls.push_back(call);
    const auto found = Now().Answers.find(std::pair(call.Class, call.Method));
    if (found == Now().Answers.end()) return {};
    const Answer answer = found->second;  // a copy, since the call may register another answer
    return answer(call.Arguments);
}

void Bridge::Release(BridgeObject object) {
    // The activity's handle outlives a release, so later calls on it still work.
    if (object != ACTIVITY) Now().Objects.erase(object.Id);
}

void Bridge::SetAnswer(std::string_view class_name, std::string_view method, Answer answer) {
    Now().Answers[{std::string(class_name), std::string(method)}] = std::move(answer);
}

const std::vector<BridgeCall>& Bridge::Calls() { return Now().Calls; }
// Also drops the answers and restarts the handles, so handles from before must not be used any
// more.
void Bridge::Clear() { Now() = {}; }

bool Bridge::AsBool(const BridgeValue& value) { return ValueOr(value, false); }
int64_t Bridge::AsInt(const BridgeValue& value) { return ValueOr<int64_t>(value, 0); }
std::u16string Bridge::AsText(const BridgeValue& value) { return ValueOr(value, std::u16string()); }
