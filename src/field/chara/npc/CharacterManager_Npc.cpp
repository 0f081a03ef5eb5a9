/*
 * Turns calls that name an NPC by its id into calls on the NPCController that has it. m_npcs is
 * the shared list: controllers enter and leave it themselves, and the lookups search it. Setters
 * that go through NPC_ForEach take a negative id for all NPCs, the others address one, and an id
 * that nobody has does nothing or gives a neutral answer. NPC_Create loads a picture, makes the
 * object and registers it. NPC_EvtAfter destroys those made for an event, and NPC_DeletedUntilWait
 * is then asked until it returns false. The Temp methods must save a state before their Reverse
 * counterparts bring it back.
 */
#include "app/base/AssetAddress_Porting.h"
#include "app/base/ConstantName.h"
#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "effects/Tw_XmlAnim_Data.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/graphic/Chara_GraphicInterface.h"
#include "field/chara/graphic/eAnimDirExtension.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/npc/NPCController.h"
#include "field/map/data/MapDataObject.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Template.h"
#include "platform/object/Utf.h"
#include "savedata/SaveDataManager.h"

using namespace Use_Tools_MapTool;

namespace {

constexpr int LARGE_SHADOW_NPC_ID = 104;

/// On the diagonal itself, up and down win.
Vec2 NearestOfFour(Vec2 _v) {
    // Equal parts also end here, so {0, 0} gives {0, -1} and {0.5, 0.5} gives {0, 1}. The result
    // has length 1 even for a zero vector.
    if (std::abs(_v.y) >= std::abs(_v.x)) return {0, _v.y > 0 ? 1.0f : -1.0f};
    return {_v.x >= 0 ? 1.0f : -1.0f, 0};
}

}  // namespace

// Who is who

void CharacterManager::NPC_Entry(NPCController& _ctrl) { m_npcs.Entry(_ctrl); }
void CharacterManager::NPC_Remove(NPCController& _ctrl) { m_npcs.Remove(_ctrl); }

// Returns the place in m_npcs, not the id. A negative id is turned away first, because an NPC that
// is not registered yet answers -1 to GetID and would match it.
int CharacterManager::NPC_SerachID(int _id) const {
    return _id < 0 ? -1 : m_npcs.Find([_id](const NPCController& npc) { return npc.GetID() == _id; });
}

/// Calls with the NPC that has the id, or for a negative id with every NPC.
template <class Call>
void CharacterManager::NPC_ForEach(int _id, Call _call) const {
    // The calls run while m_npcs is being walked, so they must not add or remove an NPC.
    if (_id < 0) {
        for (const auto& npc : m_npcs) _call(*npc);
    } else if (NPCController* npc = NPC_GetCtrl(_id)) {
        _call(*npc);
    }
}

Chara_GraphicInterface* CharacterManager::NPC_GetAnimCtrl(int _id) const {
    const NPCController* npc = NPC_GetCtrl(_id);
    return npc ? npc->Anim_GetCtrl() : nullptr;
}

Object* CharacterManager::NPC_GetTransform(int _id) const {
    const NPCController* npc = NPC_GetCtrl(_id);
    return npc ? &npc->Owner() : nullptr;
}

Rect CharacterManager::NPC_GetCollRect(int _id) const {
    const NPCController* npc = NPC_GetCtrl(_id);
    // An unknown id gives the same rectangle as an NPC that is hidden or has its collision off, so
    // callers need no case of their own for it.
    return npc ? npc->Coll_GetRect() : FieldGeometry::FAR_AWAY;
}

std::pair<std::shared_ptr<Texture>, Rect> CharacterManager::NPC_GetRawImageData(int _id, int _get_id) const {
    const Chara_GraphicInterface* graphic = NPC_GetAnimCtrl(_id);
    if (!graphic) return {};
    return graphic->GetRawImageData(_get_id);
}

// Coming and going

Task CharacterManager::NPC_Create(int _id, int _list_id, int _pos_x, int _pos_y, int _action_index,
                                  bool _evt_after_destroy) {
    // The work is spread over frames: the checks and the start of the load run first, then it
    // waits, and only then is the object made. Until that moment no lookup finds the id. An
    // unsupported type, a missing root or a failed load ends it without an NPC.
    const LoadDataManager& table = *LoadDataManager::Instance();
    const auto kind = static_cast<eNPC_AnimType>(table.NPC_GetType(_list_id));
    const bool is_sheet = kind == eNPC_AnimType::Xml;
    const Ref<Object> root = Object::FindTag("Map/NpcData");
    if (!root || (!is_sheet && kind != eNPC_AnimType::Effect)) co_return;

    // Stands in for the record that a map would supply. It is local to this task, which is enough
    // because Register keeps a copy.
    MapDataNPC record;
    const Vec2 scale = table.NPC_GetScale(_list_id);
    record.CreateNewDataDuringPlayMode(_id, _pos_x, _pos_y, kind, table.NPC_GetRes(_list_id), _action_index,
                                       eLayerType::Default, scale.x, scale.y, table.NPC_GetPlaySpd(_list_id), 0);
    const std::string address = Utf8(table.NPC_GetRes(_list_id));
    AssetLoad<Tw_XmlAnim::Tw_XmlAnim_Data> sheet;
    AssetLoad<Template> effect;
    // Only one of the two loads is ever started, so the wait below ends as soon as either is done,
    // and the other result stays empty.
    if (is_sheet) {
        sheet = AssetAddress_Porting::LoadAsset<Tw_XmlAnim::Tw_XmlAnim_Data>(address);
    } else {
        effect = AssetAddress_Porting::LoadAsset<Template>(address);
    }
    while (!sheet.Done() && !effect.Done()) co_yield -1;
    // The root is tested again because the map may have been torn down during the wait. The new
    // object would have no parent then.
    if (!root || (!sheet.Result() && !effect.Result())) co_return;

    const Template& source = is_sheet ? GetTemplate_NpcXml() : GetTemplate_NpcEffect();
    NPCController& npc = *source.Make(root.Get()).Get<NPCController>();
    // With false for the map load, Register asks for the minimap to be redrawn itself, which
    // nobody else would do for an NPC that appears during play.
    npc.Register(record, sheet.Result(), effect.Result(), false, _evt_after_destroy);
    // Has to follow Register, which sets the shadow up anew. The doubling starts from the size
    // that it has then.
    if (_id == LARGE_SHADOW_NPC_ID) npc.Shadow_SetSize(npc.Shadow_GetSize() * 2);
}

// Notes the ids before the objects go, since NPC_DeletedUntilWait compares them with the NPCs that
// are still in the list. NPCs of the map itself are passed over.
void CharacterManager::NPC_EvtAfter() {
    for (const auto& npc : m_npcs) {
        if (!npc->GetEvtAfterDestroy()) continue;
        m_npc_remove_ids.push_back(npc->GetID());
        npc->Owner().Destroy();
    }
}

bool CharacterManager::NPC_DeletedUntilWait() {
    // An NPC of the map may have the same id as one that was made for an event. It never goes, so it doesn't count.
    const auto is_leaving = [this](const NPCController& npc) {
        return npc.GetEvtAfterDestroy() && std::ranges::count(m_npc_remove_ids, npc.GetID()) > 0;
    };
    // True means that the caller has to ask again later. The ids are dropped only once none of
    // these NPCs is left, so the next event starts with an empty list. With no ids noted it
    // returns false at once.
    if (m_npcs.Any(is_leaving)) return true;
    m_npc_remove_ids.clear();
    return false;
}

// Shows either the boss or the exit and sets the event flags to match. A living boss gives exit
// off and alive on; a beaten one gives exit on and alive off. It does not hide the other NPC of
// the two.
void CharacterManager::NPC_SetRogueLikeActiveON() {
    using namespace ConstantName;
    const SaveDataManager& save = *SaveDataManager::Instance();
    const bool has_boss = save.Rogue_CheckBoss() && save.Rogue_AliveBoss();
    NPC_SetEnable(has_boss ? ROGUE_NPC_ID_BOSS : ROGUE_NPC_ID_EXIT, true, false);
    EventManager& evt = *EventManager::Instance();
    evt.ms_EV_EF_SET(FLG_ROGUE_EXIT, !has_boss);
    evt.ms_EV_EF_SET(FLG_ROGUE_BOSS_ALIVE, has_boss);
    // Cleared only where there is no boss at all. After a boss has been beaten the flag keeps its
    // value.
    if (!save.Rogue_CheckBoss()) evt.ms_EV_EF_OFF(FLG_ROGUE_BOSS_DEAD);
}

void CharacterManager::NPC_SetRogueBossDeadAfter() {
    SaveDataManager& save = *SaveDataManager::Instance();
    // Without the test a floor that has no boss would be recorded as having a dead one.
    if (save.Rogue_CheckBoss()) save.Rogue_SetBossDead();
}

// Showing and hiding

void CharacterManager::NPC_SetEnable(int _id, bool _enable, bool _emo_set) {
    NPC_ForEach(_id, [=](NPCController& npc) { npc.SetActive(_enable, _emo_set); });
}

void CharacterManager::NPC_SetImgEnable(int _id, bool _enable) {
    NPC_ForEach(_id, [=](NPCController& npc) { npc.Anim_SetViewEnable(_enable); });
}

void CharacterManager::NPC_SetEnableTemp() {
    // Overwrites what was saved before, so a second save ahead of the Reverse call loses the first
    // state.
    for (const auto& npc : m_npcs) npc->SetActiveTemp();
}

void CharacterManager::NPC_EnableTempReverse() {
    // Goes through SetActive with no change to the trigger icons. An NPC registered since the save
    // comes back as shown, because Register sets the saved state too.
    for (const auto& npc : m_npcs) npc->ActiveTempReverse();
}

// Collision

void CharacterManager::NPC_SetCollProc(int _id, bool _enable) {
    NPC_ForEach(_id, [=](NPCController& npc) { npc.Coll_SetProcActive(_enable); });
}

// Off saves each NPC's own setting and then switches all off; on brings the saved settings back
// instead of switching all on. An NPC that was already without collision therefore stays so. Calls
// have to alternate, as a second off in a row would save the off state.
void CharacterManager::NPC_SetAllCollProc(bool _enable) {
    if (_enable) return NPC_CollProcTempReverse();
    NPC_SetCollProcTemp();
    NPC_SetCollProc(ALL_NPCS, false);
}

void CharacterManager::NPC_SetCollProcTemp() {
    for (const auto& npc : m_npcs) npc->Coll_SetProcActiveTemp();
}

void CharacterManager::NPC_CollProcTempReverse() {
    for (const auto& npc : m_npcs) npc->Coll_ProcTempReverse();
}

void CharacterManager::NPC_AlwaysPassable_Add(FieldTileMap& _map) const {
    for (const auto& npc : m_npcs) npc->Coll_RegisterAlwaysPassable(_map);
}

// Walking and placing

void CharacterManager::NPC_Stop(int _id) {
    // Stops without the pause that an NPC takes after bumping into something.
    NPC_ForEach(_id, [](NPCController& npc) { npc.Move_Stop(false, true); });
}

void CharacterManager::Npc_SetAutoCancel(int _id, bool _enable) {
    NPC_ForEach(_id, [=](NPCController& npc) { npc.Move_SetAutoCancel(_enable); });
}

void CharacterManager::Npc_AllEvtAfterWait() {
    for (const auto& npc : m_npcs) npc->Move_EnableEvtAfterWait();
}

void CharacterManager::NPC_SetPos(int _id, int _x, int _y) {
    // Placing skips the collision test, so the caller has to choose a free cell.
    if (NPCController* npc = NPC_GetCtrl(_id)) npc->Move_SetPosition(Util_Game::ConvertGridToMapCoordinate(_x, _y));
}

void CharacterManager::NPC_SetPosAtNPCPos(int _id, int _tgt_id) {
    NPCController* npc = NPC_GetCtrl(_id);
    const NPCController* target = NPC_GetCtrl(_tgt_id);
    if (npc && target) npc->Move_SetPosition(target->GetPosition());
}

void CharacterManager::NPC_SetMoveToPos(int _id, int _x, int _y, int _dir_fix, bool _evt) {
    NPCController* npc = NPC_GetCtrl(_id);
    if (npc) npc->Move_SetTargetPosition(Util_Game::ConvertGridToMapCoordinate(_x, _y), _dir_fix, _evt);
}

void CharacterManager::Npc_SetMoveToDirection(int _id, int _dir, int _len, int _dir_fix, bool _evt) {
    // The length counts in cells: with 3 the target lies three times CELL_SIZE along the
    // direction's vector. It is measured from the present position, so an NPC that stands between
    // two cells keeps that offset.
    const Vec2 way = eAnimDirExtension::GetVector(_dir) * (static_cast<float>(_len) * Util_Game::CELL_SIZE);
    if (NPCController* npc = NPC_GetCtrl(_id)) npc->Move_SetTargetPosition(npc->GetPosition() + way, _dir_fix, _evt);
}

bool CharacterManager::NPC_MoveWait(int _id) const {
    const NPCController* npc = NPC_GetCtrl(_id);
    // An unknown id answers false, so a script that waits for a walk does not hang on an NPC that
    // is gone.
    return npc && npc->Move_IsMoving();
}

void CharacterManager::NPC_SetMoveSpd(int _id, float _spd) {
    if (NPCController* npc = NPC_GetCtrl(_id)) npc->Move_SetSpd(_spd);
}

void CharacterManager::NPC_SetDir(int _id, int _dir) {
    if (NPCController* npc = NPC_GetCtrl(_id)) npc->Anim_SetDirection(eAnimDirExtension::GetVector(_dir), true);
}

void CharacterManager::NPC_SetDirToChr(int _id, int _tgt_kind, int _tgt_id) {
    NPCController* npc = NPC_GetCtrl(_id);
    const Object* target = Chr_GetObject(_tgt_kind, _tgt_id);
    if (!npc || !target) return;
    // For a target 3 to the right and 4 towards negative y this gives {0.6, -0.8}. A picture with
    // four directions then gets {0, -1}, because the y part is the larger one.
    const Vec2 way = FieldGeometry::Normalized(target->Place.World().xy() - npc->GetPosition());
    npc->Anim_SetDirection(npc->Anim_GetCtrl()->CheckFourDirections() ? NearestOfFour(way) : way, true);
}

// The picture

void CharacterManager::NPC_SetAnimSpd(int _id, float _spd) {
    if (NPCController* npc = NPC_GetCtrl(_id)) npc->Anim_SetPlaySpd(_spd);
}

void CharacterManager::NPC_ShiftSprite(int _id, Vec2 _shitf) {
    if (NPCController* npc = NPC_GetCtrl(_id)) npc->Anim_DisplaceDrawPos(_shitf);
}

void CharacterManager::NPC_SetEmoXml(int _id, int _xml_no, int _anim_no, bool _is_loop_on, int _repeat_cnt) {
    NPCController* npc = NPC_GetCtrl(_id);
    if (npc)
        npc->Anim_SetEmoXml(UserCacheManager::Instance()->EmoXml_GetXml(_xml_no), _anim_no, _is_loop_on, _repeat_cnt);
}

void CharacterManager::NPC_SetMinimapLayer(int _id, bool _enable) {
    if (NPCController* npc = NPC_GetCtrl(_id)) npc->SetMinimapLayer(_enable);
}

void CharacterManager::NPC_Alpha_Set(int _id, float _alpha, bool _need_fade, float _fade_timer) {
    NPCController* npc = NPC_GetCtrl(_id);
    if (!npc) return;
    // The fade starts from the present opacity, so only the end value is passed on.
    if (_need_fade) return npc->AnimAlpha_ProcStart(_alpha, _fade_timer);
    npc->SetAlpha(_alpha);
}

bool CharacterManager::NPC_Alpha_IsFadeEnd(int _id) const {
    const NPCController* npc = NPC_GetCtrl(_id);
    // Despite the name, true means that the fade is still running. False stands for a finished
    // fade and for an unknown id.
    return npc && npc->AlphaFadeIsProc();
}

// The shadow

void CharacterManager::NPC_Shadow_SetTarget(int _id, float _x, float _y) {
    if (NPCController* npc = NPC_GetCtrl(_id)) npc->Shadow_SetTargetPos({_x, _y});
}

void CharacterManager::NPC_Shadow_SetSpeed(int _id, float _spd) {
    if (NPCController* npc = NPC_GetCtrl(_id)) npc->Shadow_SetMoveSpeed(_spd);
}

void CharacterManager::NPC_Shadow_FixPos(int _id, Vec3 _fixed_pos) {
    if (NPCController* npc = NPC_GetCtrl(_id)) npc->Shadow_SetFixedPos(_fixed_pos);
}

void CharacterManager::NPC_Shadow_FixRelease(int _id) {
    if (NPCController* npc = NPC_GetCtrl(_id)) npc->Shadow_ReleaseFixed();
}

void CharacterManager::NPC_Shadow_Size_Set(int _id, Vec3 _start_size, Vec3 _end_size, bool _need_fade,
                                           float _fade_timer) {
    NPCController* npc = NPC_GetCtrl(_id);
    if (!npc) return;
    // Only a fade uses the start size. Without one the shadow takes the end size at once.
    if (_need_fade) return npc->Shadow_FadeSize(_start_size, _end_size, _fade_timer);
    npc->Shadow_SetSize(_end_size);
}

Vec3 CharacterManager::NPC_Shadow_Size_Get(int _id) const {
    const NPCController* npc = NPC_GetCtrl(_id);
    return npc ? npc->Shadow_GetSize() : Vec3();
}

void CharacterManager::NPC_Shadow_Alpha_Set(int _id, bool _need_fade, float _start_a, float _end_a, float _fade_timer) {
    NPCController* npc = NPC_GetCtrl(_id);
    if (!npc) return;
    // Unlike NPC_Alpha_Set, a fade of the shadow begins at the given start value and not at the
    // present one.
    if (_need_fade) return npc->Shadow_AlphaFade_Start(_start_a, _end_a, _fade_timer);
    npc->Shadow_SetAlpha(_end_a);
}

float CharacterManager::NPC_Shadow_Alpha_Get(int _id) const {
    const NPCController* npc = NPC_GetCtrl(_id);
    return npc ? npc->Shadow_GetAlpha() : 0;
}
