#pragma once

#include "app/cache/UserCacheManager.h"
#include "platform/object/Types.h"

class RawImage;
enum class eItem_Type : int;

/// What an icon stands for: the kinds of the inventory, and some that are no items.
enum class eIconKind : int { None = -1, Wpn, Armr, Ring, Boots, Quartz, Matl, Skl, Psv, Gold, Bill_Point };

/// Draws the icons of items, skills and passive skills, which lie on sheets of 8 x 8 cells.
class ItemUIDataView {
public:
    using eItemType = eIconKind;

    static constexpr int EQP_RELEASE_ID = 9999;  ///< the list entry that takes gear off
    static constexpr int EQP_LOCK_ID = -9999;    ///< a socket that has not been opened yet
    static constexpr int EQP_ICON_MAX_LEN = 64, EQP_ICON_LINE_LEN = 8;
    static constexpr Color ICON_DARK = {0.5f, 0.5f, 0.5f, 1};

    /// `_id` is a master row or a skill id. The image turns invisible for no kind, for the ids -1 and EQP_RELEASE_ID
    /// and for a count below 1. Gold and points leave its picture as it is.
    static void SetIcon(RawImage& _image, eItemType _type, int _id, int _cnt = 1, bool _use_dark = false);
    static void SetIcon(RawImage& _image, eItem_Type _type, int _id, int _cnt = 1, bool _use_dark = false) {
        SetIcon(_image, GetItemType(_type), _id, _cnt, _use_dark);
    }
    /// Shows one cell of a set of sheets.
    static void SetIconDataAtTexture(RawImage& _image, int _icon, Color _color, UserCacheManager::eIconType _set);

    // Between the kinds of the inventory and those of icons; None where the other side has no such kind
    static eItemType GetItemType(eItem_Type _type);
    static eItem_Type GetSavType(eItemType _type);
};
