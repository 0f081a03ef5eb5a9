#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

/// An object on the platform's side, known by its number.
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

/// Calls into components of the platform that lie outside the program.
/// On a desktop each call is recorded and answers none, false, 0 or an empty text, unless an answer was registered.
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
