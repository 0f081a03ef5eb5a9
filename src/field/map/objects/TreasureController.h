#pragma once

#include <memory>
#include <vector>

#include "masterdata/MasterEnums.h"
#include "platform/object/Component.h"

class Chara_Xml;
class CharacterManager;
class EmotionController;
class MainPlayerController;
class MapScene;
class Sprite;
namespace Tw_XmlAnim {
class Tw_XmlAnim_Data;
}

/// A chest on the field: a row of the treasure table, or an object slot of the dungeon floor. Whether it is open stands
/// in the save data. A chest that has neither id blocks nothing and can't be opened.
class TreasureController : public Component {
public:
    /// `_new_entry` is for an object that served the previous map and has to enter the list of chests again.
    void Register(int _id, int _rogue_id, std::shared_ptr<Tw_XmlAnim::Tw_XmlAnim_Data> _xml,
                  const std::vector<std::shared_ptr<Sprite>>& _emo_sprites, bool _new_entry, float _anim_spd);

    /// Opens the chest and gives its contents. Without room in the bag it stays closed and a message says why.
    void SetOpen();
    void SetClose();
    bool IsClosed() const { return m_is_free; }
    bool CheckCanOpen() const;
    /// Gives contents without a chest. Gold and points have their amount in `_id`. Returns the result of adding an
    /// item, or -1 for every other kind.
    static int ItemGetProc(eTrsr _trsr, int _id, int _val);

    /// Returns true when the chest blocks the rectangle. With `_skip_disable` an inactive chest never does.
    bool Coll_IsMove(const Rect& _rect, bool _skip_disable) const;
    /// Returns true when the chest is registered, active and stands in the way of those who walk.
    bool Coll_IsBlocking() const;
    /// Returns the chest's rectangle in the world.
    Rect Coll_GetRect() const;
    bool IsOverlaped(const Rect& _rect) const { return Coll_GetRect().Overlaps(_rect); }
    /// Shows the icon by the leader's reach, and handles the check button. Returns true when it has used the press.
    bool Coll_IsSearch(const Rect& _check_rect, const Rect& _around_rect, CharacterManager& _chr_m,
                       bool _is_front_check, int _index);

    void Emo_Hide();
    bool Emo_IsTouch(Vec3 _touch_pos) const;
    /// Opens the chest when it is in front of the leader; otherwise, and with `_dir_only`, the leader only turns.
    void Emo_TouchFuncStart(MainPlayerController& _player, bool _dir_only);
    void SetVisual(bool _show);

    void Minmap_Create(MapScene& _map) const;
    void Minmap_Upd(MapScene& _map) const;
    int Minmap_GetIconID() const;

    eTrsr GetItemType() const;
    int GetItemID() const;
    int GetItemCnt() const;
    int GetIconType() const;  ///< -1 for no icon on the minimap
    int GetItemEqpLv() const;
    int GetMapID() const;
    int GetMapX() const;
    int GetMapY() const;
    Chara_Xml* Get_AnimCtrl() const { return m_anim_ctrl.Get(); }

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    bool IsRegistered() const { return m_self_id != -1 || m_rogue_id != -1; }
    bool IsInDungeon() const { return m_rogue_id != -1; }
    void SetFree(bool _is_free);
    void SetAnim();
    void GetItem();
    void TellBagIsFull() const;

    Ref<Chara_Xml> m_anim_ctrl;
    Ref<EmotionController> m_emo_ctrl;
    int m_self_id = -1, m_rogue_id = -1;
    bool m_is_free = true;  // not opened yet
    bool m_invisible = false, m_coll_skip = false;
    Vec2 m_size;    // in world units
    Vec2 m_middle;  // from the middle of its first cell to the middle of all its cells
};
