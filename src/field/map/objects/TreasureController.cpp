/*
 * Runs a chest from its placing on the map to its opening. Register takes its state, size and
 * place from the treasure table or, when m_rogue_id is set, from the dungeon run in the save data.
 * Coll_IsSearch shows the icon near the leader and passes a press on to CharacterManager, while
 * Emo_TouchFuncStart calls SetOpen itself. SetOpen checks the room, marks the chest, then hands
 * out the contents. m_is_free means not opened yet, and SetFree keeps it, the picture and the save
 * data in step.
 */
#include "field/map/objects/TreasureController.h"

#include "app/base/Util.h"
#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "event/EventManager.h"
#include "field/chara/CharaLayerManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/graphic/Chara_Xml.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/chara/trigger/EmotionController.h"
#include "field/map/FieldMessage.h"
#include "field/map/MapScene.h"
#include "field/map/interface/minimap/Map_Minimap.h"
#include "masterdata/LoadDataManager.h"
#include "platform/draw/SpriteRenderer.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

COMPONENT(TreasureController)

using Util_Game::CELL_SIZE;

namespace {

constexpr size_t ICON_QUESTION = 1;
/// The pictures of those objects of a dungeon floor that hold no item.
constexpr int ANIM_ALLY = 3, ANIM_JOB = 4;

const LoadDataManager& Data() { return *LoadDataManager::Instance(); }
SaveDataManager& Save() { return *SaveDataManager::Instance(); }

int KindNameID(eItem_Type kind) {
    using namespace LocaleTextNames;
    // The kind's value is the index, so the order follows eItem_Type and only the values 0 to 5
    // may come here.
    constexpr int IDS[] = {ITEM_WPN_ID, ITEM_ARMR_ID, ITEM_RING_ID, ITEM_BOOTS_ID, ITEM_QUARTZ_ID, ITEM_MATL_ID};
    return IDS[static_cast<size_t>(kind)];
}

}  // namespace

void TreasureController::OnCreate() {
    m_anim_ctrl = Get<Chara_Xml>();
    // There must be an EmotionController below the object, as the other methods use m_emo_ctrl
    // without a check.
    m_emo_ctrl = Owner().AllBelow<EmotionController>(true).at(0);
    if (CharacterManager* chr_m = CharacterManager::Instance()) chr_m->Trsr_Entry(*this);
}

void TreasureController::OnDestroy() {
    if (CharacterManager* chr_m = CharacterManager::Instance()) chr_m->Trsr_Remove(*this);
    if (CharaLayerManager* layers = CharaLayerManager::Instance()) layers->RemoveList(Owner());
}

void TreasureController::Register(int _id, int _rogue_id, std::shared_ptr<Tw_XmlAnim::Tw_XmlAnim_Data> _xml,
                                  const std::vector<std::shared_ptr<Sprite>>& _emo_sprites, bool _new_entry,
                                  float _anim_spd) {
    m_self_id = _id;
    m_rogue_id = _rogue_id;
    if (_new_entry) CharacterManager::Instance()->Trsr_Entry(*this);
    // Without either id the object stays in the list of chests, and the methods that block, search
    // or open turn it down through IsRegistered.
    if (!IsRegistered()) return;

    m_is_free = IsInDungeon() ? Save().Rogue_TrsrCheckClose(m_rogue_id) : Save().Trsr_IsFree(m_self_id);
    const Vec2 one_cell = {CELL_SIZE, CELL_SIZE};
    m_size = IsInDungeon() ? one_cell
                           : one_cell * Vec2{static_cast<float>(Data().Trsr_GetSizeW(_id)),
                                             static_cast<float>(Data().Trsr_GetSizeH(_id))};
    // A chest of 3 by 2 cells has its middle 1 cell to the right of the first cell's middle and
    // half a cell below it, as rows grow downward. A single cell gives zero.
    m_middle = (m_size - one_cell) * Vec2{0.5f, -0.5f};
    Owner().Place.SetWorld(IsInDungeon() ? Save().Rogue_TrsrGetPos(m_rogue_id)
                                         : Util_Game::ConvertGridToMapCoordinate(GetMapX(), GetMapY()));

    m_anim_ctrl->Initialize(std::move(_xml), 0, _anim_spd);
    m_anim_ctrl->SetChildObjectPosition(m_middle.x, m_middle.y);
    SetAnim();
    // A reused object entered the layer list when it was first registered, and this class takes it
    // out only in OnDestroy, so it doesn't enter again.
    if (!_new_entry) CharaLayerManager::Instance()->EntryList(Owner(), {}, m_anim_ctrl->GetMeshRenderer());

    Emo_Hide();
    if (_emo_sprites.size() > ICON_QUESTION) m_emo_ctrl->GetSpriteRenderer().Picture = _emo_sprites[ICON_QUESTION];
    m_emo_ctrl->SetPosition(1, m_middle, false);
}

/// Shows the chest as its state asks. A hidden one that appears when it is opened blocks the way from the start.
void TreasureController::SetAnim() {
    if (IsInDungeon()) {
        if (m_is_free) m_anim_ctrl->SetAnimationNumber(Save().Rogue_TrsrGetAnim(m_rogue_id), true);
        m_invisible = m_coll_skip = !m_is_free;
    } else {
        m_anim_ctrl->SetAnimationNumber(Data().Trsr_GetAnim(m_self_id, m_is_free), true);
        m_invisible = Data().Trsr_IsInvisible(m_self_id, m_is_free);
        // A chest that is invisible both now and once opened is no obstacle. One that is invisible
        // only until it opens gives true and then false here, so it blocks.
        m_coll_skip = m_invisible && Data().Trsr_IsInvisible(m_self_id, false);
    }
    SetVisual(true);
}

void TreasureController::SetVisual(bool _show) { m_anim_ctrl->SetViewEnable(_show && !m_invisible); }

// Opening

void TreasureController::SetOpen() {
    if (!IsRegistered() || !m_is_free) return;
    if (!CheckCanOpen()) return TellBagIsFull();
    // The mark has to come before GetItem, which may write the save data at once: a save with the
    // chest still full would give the contents again after loading.
    SetFree(false);
    GetItem();
    if (MapScene* map = MapScene::Current()) map->Minimap_IconDelete(Minmap_GetIconID());
    m_emo_ctrl->RequestHideProc(false);
}

void TreasureController::SetClose() {
    if (m_is_free) return;
    SetFree(true);
    if (MapScene* map = MapScene::Current()) Minmap_Upd(*map);
}

void TreasureController::SetFree(bool _is_free) {
    m_is_free = _is_free;
    SetAnim();
    // The two sets of calls use their words differently: a full chest is Rogue_TrsrSetClose in a
    // dungeon but Trsr_SetFree on a map, where Trsr_SetClose marks the opened one.
    if (IsInDungeon()) {
        _is_free ? Save().Rogue_TrsrSetClose(m_rogue_id) : Save().Rogue_TrsrSetOpen(m_rogue_id);
    } else {
        _is_free ? Save().Trsr_SetFree(m_self_id) : Save().Trsr_SetClose(m_self_id);
    }
}

/// One piece must fit; the chest then gives all that it holds.
bool TreasureController::CheckCanOpen() const {
    // Only the Item kind is tested for room. Gold, points, Psv, enemies and empty chests can be
    // opened with a full bag.
    if (GetItemType() != eTrsr::Item) return true;
    const int id = GetItemID();
    const eItem_Type kind = LoadDataManager::Item_GetArrType(id);
    return Save().Item_IsFreeSpace(kind, 1, id) && !Save().Item_IsHaveCntLimitOver(kind, id);
}

void TreasureController::TellBagIsFull() const {
    using namespace LocaleTextNames;
    const int id = GetItemID();
    const eItem_Type kind = LoadDataManager::Item_GetArrType(id);
    std::u16string text = FillText(MAP_TRSR_CANT_GET_TEXT_ID, {{u"【置換：種別】", GetLocaleText(KindNameID(kind))},
                                                               {u"【置換：アイテム】", Data().Item_GetName(id)}});
    // Quartz has a text of its own for lack of space. When the space would do and the count limit
    // refused the item, the general text stays.
    if (kind == eItem_Type::Quartz && !Save().Item_IsFreeSpace(kind, GetItemCnt(), id)) {
        text = GetLocaleText(MAP_TRSR_MSG_QUARTZ_NOT_EMPTY_ID);
    }
    MessageOptions message = FieldMessage::Tell(std::move(text), eSysMesScene::Field);
    message._text_yes = GetLocaleText(MAP_TRSR_CANT_GET_BTN_ID);
    message._wait_cancel = message._use_back_btn = false;
    UIManager::Instance()->SysMes_Fad_Register(true, true);
    UIManager::Instance()->SysMes_Register(message);
}

void TreasureController::GetItem() {
    const eTrsr kind = GetItemType();
    const int id = GetItemID();
    // For an ally the id is a character's, and GetItemType says None, so ItemGetProc below adds
    // nothing and the method ends before the log.
    if (IsInDungeon() && id != -1 && Save().Rogue_TrsrGetAnim(m_rogue_id) == ANIM_ALLY) {
        Save().Chr_SetEntry(id, true);
        Save().Party_Entry(id, false);
        // Says who has joined. Each ally has a script of their own.
        EventManager::Instance()->StartAtOnce(u"ev_RogueLike", u"EV_ALLY_" + Util::ToText(id));
    }
    ItemGetProc(kind, id, GetItemCnt());
    if (kind == eTrsr::Bill_Point) {
        // The points outlast a game that ends unsaved, and the chest would give them again. They are written first, so
        // that a crash between the files never costs them.
        Save().Auto_All(false, true);
        Save().Auto_All(true, true);
    }

    MapScene* map = MapScene::Current();
    // Without a map scene, items, gold and points have still been given; only the log entry or the
    // battle falls away.
    if (!map || kind == eTrsr::None) return;
    if (kind != eTrsr::Eny) return map->Log_Register(kind, id, GetItemCnt());
    UserCacheManager::SetEncntTbl(-1, id, false);
    map->Btl_StartProc(false, false);
}

int TreasureController::ItemGetProc(eTrsr _trsr, int _id, int _val) {
    if (_trsr == eTrsr::Item) return Save().Item_Add(LoadDataManager::Item_GetArrType(_id), _id, _val);
    if (_trsr == eTrsr::Gold) Save().User_AddGold(_id);
    if (_trsr == eTrsr::Bill_Point) Save().Sys_AddBillPoint(_id);
    if (_trsr == eTrsr::Psv) Save().Item_Add(eItem_Type::Psv, _id, _val);
    return -1;
}

// Standing in the way, and being found

Rect TreasureController::Coll_GetRect() const {
    // The object stands on the lower edge of its first cell, so the centre lies half a cell
    // higher. A chest 2 cells wide and 1 high reaches from half a cell left of the object to one
    // and a half cells right of it.
    const Vec2 centre = Owner().Place.World().xy() + m_middle + Vec2{0, CELL_SIZE / 2};
    return FieldGeometry::Around(centre, m_size);
}

bool TreasureController::Coll_IsBlocking() const { return IsRegistered() && !m_coll_skip && Owner().IsActiveInScene(); }

bool TreasureController::Coll_IsMove(const Rect& _rect, bool _skip_disable) const {
    // An inactive chest still blocks here when _skip_disable is false, unlike in Coll_IsBlocking.
    if (!IsRegistered() || m_coll_skip || (_skip_disable && !Owner().IsActiveInScene())) return false;
    return IsOverlaped(_rect);
}

bool TreasureController::Coll_IsSearch(const Rect& _check_rect, const Rect& _around_rect, CharacterManager& _chr_m,
                                       bool _is_front_check, int _index) {
    if (!IsRegistered() || !m_is_free || !Owner().IsActiveInScene()) return false;
    const bool is_in_front = IsOverlaped(_check_rect);
    if (!is_in_front && !IsOverlaped(_around_rect)) {
        m_emo_ctrl->RequestHideProc(false);
        return false;
    }
    _chr_m.m_trsr_around_alive |= is_in_front;
    _chr_m.m_player_can_check = true;
    if (_chr_m.Emo_CanShow()) {
        m_emo_ctrl->RequestShowProc(is_in_front ? 1 : EmotionController::HALF_ALPHA);
    }
    if (!_is_front_check) return false;
    if (is_in_front) {
        _chr_m.Player_Stop();
        _chr_m.Trsr_Open(_index);
    } else {
        // The chest is near but not in front: the press only turns the leader, and still counts as
        // used.
        _chr_m.MainPlayer_GetCtrl()->TurnTo(Owner().Place.World().xy() + m_middle);
    }
    return true;
}

void TreasureController::Emo_Hide() { m_emo_ctrl->RequestHideProc(true); }

bool TreasureController::Emo_IsTouch(Vec3 _touch_pos) const { return m_emo_ctrl->IsTouch(_touch_pos.xy()); }

void TreasureController::Emo_TouchFuncStart(MainPlayerController& _player, bool _dir_only) {
    if (!m_emo_ctrl->IsNowShow()) return;
    // Full strength stands for being in front: Coll_IsSearch asks for 1 there and for HALF_ALPHA
    // when the chest is only near.
    if (_dir_only || !m_emo_ctrl->IsFullStrength()) return _player.TurnTo(Owner().Place.World().xy());
    SetOpen();
}

// The minimap

int TreasureController::Minmap_GetIconID() const {
    // Slot 3 gets ICON_ID_TRSR_ROGUE + 3 and row 3 gets ICON_ID_TRSR_DEF + 3, so each kind counts
    // from a base of its own.
    return IsInDungeon() ? Map_Minimap::ICON_ID_TRSR_ROGUE + m_rogue_id : Map_Minimap::ICON_ID_TRSR_DEF + m_self_id;
}

void TreasureController::Minmap_Create(MapScene& _map) const {
    if (!m_is_free || GetIconType() == -1) return;
    _map.Minimap_IconDelete(Minmap_GetIconID());
    _map.Minimap_IconCreate(Minmap_GetIconID(), Owner().Place.World(), {}, GetIconType(), {}, 0, 0);
}

void TreasureController::Minmap_Upd(MapScene& _map) const {
    if (_map.Minimap_IconSearchP(Minmap_GetIconID()) == -1) return Minmap_Create(_map);
    _map.Minimap_IconUpd(Minmap_GetIconID(), Owner().Place.World().xy(), {}, GetIconType(), false);
}

// What the table or the dungeon run says

eTrsr TreasureController::GetItemType() const {
    if (!IsInDungeon()) return IsRegistered() ? Data().Trsr_GetItemType(m_self_id) : eTrsr::None;
    const int anim = Save().Rogue_TrsrGetAnim(m_rogue_id);
    // Ally and job objects count as None whatever their id is, and so does a slot whose item id is
    // -1.
    if (anim == ANIM_ALLY || anim == ANIM_JOB || GetItemID() == -1) return eTrsr::None;
    return static_cast<eTrsr>(Save().Rogue_TrsrGetItemType(m_rogue_id));
}

int TreasureController::GetItemID() const {
    if (IsInDungeon()) return Save().Rogue_TrsrGetItemID(m_rogue_id);
    return IsRegistered() ? Data().Trsr_GetItemID(m_self_id) : -1;
}

// This and the getters for icon and map place look at m_self_id alone, so a dungeon slot without a
// table row counts one piece and has no minimap icon.
int TreasureController::GetItemCnt() const { return m_self_id == -1 ? 1 : Data().Trsr_GetItemCnt(m_self_id); }
int TreasureController::GetIconType() const { return m_self_id == -1 ? -1 : Data().Trsr_GetIcon(m_self_id); }
int TreasureController::GetItemEqpLv() const { return IsInDungeon() ? Save().Rogue_TrsrEqpLv(m_rogue_id) : 0; }
int TreasureController::GetMapID() const { return m_self_id == -1 ? 0 : Data().Trsr_GetManageID(m_self_id); }
int TreasureController::GetMapX() const { return m_self_id == -1 ? 0 : Data().Trsr_GetX(m_self_id); }
int TreasureController::GetMapY() const { return m_self_id == -1 ? 0 : Data().Trsr_GetY(m_self_id); }
