#pragma once

#include <memory>
#include <optional>
#include <string>

#include "battle/scene/panel/sLogEntry.h"

class Sprite;
enum class eBtl_ActView : int;

/// What each kind of label shows and what it writes into the battle log. `_val` is an id, a buff kind or an amount, by
/// the kind.
class eActView_Ext {
public:
    /// Icon numbers from here on stand for a buff kind.
    static constexpr int ACTION_VIEW_ICON_BUFF_KIND = 10000;

    static std::u16string GetName(eBtl_ActView _e, int _val, int _val2);
    /// Returns -1 for a label without an icon.
    static int GetIcon(eBtl_ActView _e, int _val);
    static Color GetColor(eBtl_ActView _e, int _val);
    /// Returns the element of an attack, or null.
    static std::shared_ptr<Sprite> GetSubIcon(eBtl_ActView _e, int _val, int _val2);
    /// Returns nothing for a label that the log leaves out.
    static std::optional<sLogEntry> GetLogEntry(eBtl_ActView _e, int _val, bool _is_aly, int _p);
};
