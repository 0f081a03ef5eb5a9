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
    /// What a number in a table names, as a set with a bit for each kind; empty for a number that names nothing.
    static uint32_t GetKinds(int _selector);
    static uint32_t GetKinds(eBuf _e) { return GetKinds(static_cast<int>(_e)); }
    static uint32_t GetKinds(eBuf_Ext _e) { return GetKinds(static_cast<int>(_e)); }
    static bool IsEnable(eBuf_Ext _group, eBuf _e) { return (GetKinds(_group) & GetKinds(_e)) != 0; }
    static std::u16string GetName(eBuf_Ext _e);
};
