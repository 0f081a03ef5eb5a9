#pragma once

#include <string>

#include "app/base/Util_Game.h"

/// The rules of each buff kind. Kinds from `None` on have no slot and no group.
class eBuf_Ext {
public:
    using eBuf = Util_Game::eBuf;

    static bool IsKind(eBuf _e) { return _e >= eBuf::Buf_Atk && _e < eBuf::None; }
    /// Returns the array that holds the kind: BUF_TYPE_GOOD, BUF_TYPE_BAD, or -1.
    static int GetArrayIndex(eBuf _e);
    static bool IsMinus(eBuf _e) { return GetArrayIndex(_e) == Util_Game::BUF_TYPE_BAD; }
    /// Returns true for kinds that act at the start of their owner's turn: bomb, auto-heal and poison. These stack and
    /// count down before the owner's action; all others are refreshed and count down after it.
    static bool IsTick(eBuf _e);
    /// Returns true if the buff keeps its owner from acting.
    static bool IsStop(eBuf _e) { return _e == eBuf::Bad_Sleep; }
    /// Returns the lasting status that resists only this kind.
    static Util_Game::eSkl_Eff_FlgSts GetRstType(eBuf _e);
    /// Returns the effect that shows the kind at work, or -1.
    static int GetEffID(eBuf _e);
    static int GetIconP(eBuf _e);
    static std::u16string GetName(eBuf _e);
    static std::u16string GetHelpText(eBuf _e);
};
