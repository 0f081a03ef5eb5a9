#pragma once

#include <string_view>
#include <vector>

class EventManager;

/// A condition over event flags. Without any flags it never holds.
class FlagChecker {
public:
    enum class eCheckType { And = 0, Or = 1 };

    void Register(eCheckType _type, std::vector<int> _nums);
    bool Check() const;
    bool Check(const EventManager* _evt_m) const;
    bool operator==(const FlagChecker&) const = default;

private:
    std::vector<int> m_flags;
    eCheckType m_check_type = eCheckType::And;
};

/// Reads "And 51 -52" or "Or 51 52".
bool ParseField(std::string_view text, FlagChecker& value);
