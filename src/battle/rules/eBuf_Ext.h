#pragma once

#include <string>

#include "app/base/Util_Game.h"

/// The rules of each buff kind. Kinds from `None` on have no slot and no group.
class eBuf_Ext {
public:
    using eBuf = Util_Game::eBuf;

    static bool IsKind(eBuf _e) { return _e >= eBuf::Buf_Atk && _e < eBuf::None; }
    /// The array that holds the kind: BUF_TYPE_GOOD, BUF_TYPE_BAD, or -1.
    static int GetArrayIndex(eBuf _e);
    static bool IsMinus(eBuf _e) { return GetArrayIndex(_e) == Util_Game::BUF_TYPE_BAD; }
    /// Acts at the start of its owner's turn: bomb, auto-heal and poison. Such a kind may lie on a combatant several
    /// times and counts down before the owner's action; any other one is refreshed and counts down after it.
    static bool IsTick(eBuf _e);
    /// Whether its bearer can't act.
    static bool IsStop(eBuf _e) { return _e == eBuf::Bad_Sleep; }
    /// The lasting status that resists this kind alone.
    static Util_Game::eSkl_Eff_FlgSts GetRstType(eBuf _e);
    /// The effect that shows the kind at work, -1 for none.
    static int GetEffID(eBuf _e);
    static int GetIconP(eBuf _e);
    static std::u16string GetName(eBuf _e);
    static std::u16string GetHelpText(eBuf _e);
};
