#pragma once

#include <cstdint>
#include <span>

class BtnSortChecker;

/// What an option of a filter asks of the panel that it stands on.
/// The options of a kind p1 and a group p2 are one set of bits; bit 0 stands for all of them.
class IFilterPanel {
public:
    virtual ~IFilterPanel() = default;
    virtual std::span<int32_t> FilterBits(int _p1, int _p2) = 0;
    /// Sets all options after "all" was toggled.
    virtual void ChildAllSet(BtnSortChecker& _btn, int _p1, int _p2, bool _enable) = 0;
    /// These update "all" after an option was toggled.
    virtual void RootEnable(BtnSortChecker& _btn, int _p1, int _p2) = 0;
    virtual void RootDisable(BtnSortChecker& _btn, int _p1, int _p2) = 0;
};
