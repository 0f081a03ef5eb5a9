#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

/// A handle to an object of the operating system's side.
struct BridgeObject {
    int Id = 0;
    explicit operator bool() const { return Id != 0; }
    bool operator==(const BridgeObject&) const = default;
};
using BridgeValue = std::variant<std::monostate, bool, int64_t, std::u16string, BridgeObject>;
using BridgeValues = std::vector<BridgeValue>;

struct BridgeCall {
    std::string Class, Method;  // "<new>" for a constructor
    BridgeValues Arguments;
};

/// Calls services of the operating system that live outside the program.
/// On a desktop each call is only recorded and returns null, false, 0 or "", unless an answer was registered.
class Bridge {
public:
    static BridgeObject Activity();
    static BridgeObject New(std::string_view class_name, BridgeValues arguments = {});
    static BridgeValue Call(BridgeObject object, std::string_view method, BridgeValues arguments = {});
    static BridgeValue CallStatic(std::string_view class_name, std::string_view method, BridgeValues arguments = {});
    static void Release(BridgeObject object);

    using Answer = std::function<BridgeValue(const BridgeValues&)>;
    static void SetAnswer(std::string_view class_name, std::string_view method, Answer answer);
    static const std::vector<BridgeCall>& Calls();
    static void Clear();

    static bool AsBool(const BridgeValue& value);
    static int64_t AsInt(const BridgeValue& value);
    static std::u16string AsText(const BridgeValue& value);
};
