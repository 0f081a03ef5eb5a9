#pragma once

#include <cstdint>
#include <string>

#include "app/base/Util_Game.h"

/// Groups of buff kinds. Wherever a table names a buff, a number from 130 on stands for any kind of a group.
class eBuf_Ext_Ext {
public:
    using eBuf = Util_Game::eBuf;
    using eBuf_Ext = Util_Game::eBuf_Ext;

    static constexpr int GROUP_FIRST = 130, GROUP_LAST = 138;

    static bool IsGroup(int _selector) { return _selector >= GROUP_FIRST && _selector <= GROUP_LAST; }
    /// Returns the kinds that a number from a table stands for, one bit each; 0 for an invalid number.
    static uint32_t GetKinds(int _selector);
    static uint32_t GetKinds(eBuf _e) { return GetKinds(static_cast<int>(_e)); }
    static uint32_t GetKinds(eBuf_Ext _e) { return GetKinds(static_cast<int>(_e)); }
    static bool IsEnable(eBuf_Ext _group, eBuf _e) { return (GetKinds(_group) & GetKinds(_e)) != 0; }
    static std::u16string GetName(eBuf_Ext _e);
};
