/*
 * Runs the script opcodes for effects placed on a map. Apart from the refresh, an opcode names a
 * slot in m_map_effs; a load creates the effect and records its handle and control group there,
 * and later opcodes address the effect through that pair in SpriteEffectManager. Loading can take
 * several passes, with the pending load kept in the playing script's own slot. Map_Effect_Destroy
 * empties the slots and clears the matching groups in SpriteEffectManager.
 */
#include "app/base/AssetAddress_Porting.h"
#include "app/base/Util_Game.h"
#include "effects/MapEffect.h"
#include "effects/SpriteEffectManager.h"
#include "event/EventManager.h"
#include "event/opcodes/EventNames.h"
#include "event/opcodes/Operands.h"
#include "field/chara/CharaEnums.h"
#include "field/chara/CharaLayerManager.h"
#include "field/chara/camera/MoveCamera.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Template.h"
#include "platform/draw/Camera.h"
#include "platform/object/Utf.h"

EventManager::eAfter EventManager::MapEff_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    // The refresh concerns one parent object and not a slot, so it comes before operand 0 is read
    // as a slot number.
    if (_evt == EV_MAP_EFF_REFRESH) {
        if (const Ref<Object> parent = Object::FindTag("Map/EffectData")) {
            parent->SetActive(false);
            parent->SetActive(true);
        }
        return eAfter::Done;
    }
    const int slot = _op.Int(0);
    if (slot < 0 || slot >= MAP_EFF_LEN) return eAfter::Done;
    sMapEff& eff = m_map_effs[static_cast<size_t>(slot)];
    // These are copies, enough for addressing the effect. MapEff_Load gets the slot itself because
    // it has to write the new handle into it.
    const auto [handle, row, ctrl, is_on_minimap] = eff;
    SpriteEffectManager& effects = *SpriteEffectManager::Instance();
    const auto place_at = [&, handle = handle, ctrl = ctrl](Ref<Object> target) {
        if (target) effects.SetPosition(handle, ctrl, target->Place.World(), true);
    };
    switch (_evt) {
        case EV_MAP_EFF_LOAD:
        case EV_MAP_EFF_LOAD_2:
        case EV_MAP_EFF_LOAD_3:
            return MapEff_Load(_evt, eff, _op);
        case EV_MAP_EFF_END_WAIT:
            return AgainWhile(!effects.Play_EndCheck(handle, ctrl));
        case EV_MAP_EFF_SET_CAM_ON:
            // With 1 in operand 1 the effect is first put at the camera's place. Otherwise its
            // position is left alone before the tracking is set.
            if (_op.Int(1) == 1 && Camera::Main()) place_at(Camera::Main()->Owner());
            effects.TrakingSet(handle, ctrl, eEffectTraking::Camera, 0);
            return eAfter::Done;
        case EV_MAP_EFF_SET_CAM_OFF:
            effects.TrakingRelease(handle, ctrl);
            return eAfter::Done;
        case EV_MAP_EFF_LOOP_CHANGE:
            effects.SetLoop(handle, ctrl, _op.Int(1) == 1);
            return eAfter::Done;
        case EV_MAP_EFF_PLAY:
            effects.Play_Waiting(handle, ctrl);
            break;
        case EV_MAP_EFF_PAUSE_ON:
            effects.PauseOn(handle, ctrl, false);
            break;
        case EV_MAP_EFF_PAUSE_OFF:
            effects.PauseOff(handle, ctrl, false);
            break;
        case EV_MAP_EFF_MOVE:
            // The move is started here and goes on by itself; the opcode is done at once, so the
            // script doesn't wait for the effect to arrive.
            Start(effects.MovePosition_Async(
                handle, ctrl, Util_Game::ConvertGridToMapCoordinate(_op.Int(2), _op.Int(3)), _op.Float(1)));
            break;
        case EV_MAP_EFF_CHANGE:
            effects.SetAction(handle, ctrl, _op.Int(1));
            break;
        case EV_MAP_EFF_SHIFT_POS:
            // The offset is given in cells and may be a fraction: 0.5 shifts by half of CELL_SIZE.
            effects.ShiftPosition(handle, ctrl, Vec2{_op.Float(1), _op.Float(2)} * Util_Game::CELL_SIZE);
            break;
        case EV_MAP_EFF_SET_LAYER:
            effects.SetLayer(handle, ctrl, eLayerTypeExtension::GetSortingLayerID(static_cast<eLayerType>(_op.Int(1))),
                             _op.Int(2));
            break;
        case EV_MAP_EFF_ON_PLAYER:
            place_at(Talk_GetTgt(eMes_Tgt::Player, 0));
            break;
        case EV_MAP_EFF_ON_NPC:
            place_at(Talk_GetTgt(eMes_Tgt::NPC, _op.Int(1)));
            break;
        default:
            return eAfter::Done;
    }
    // Reached only by the opcodes that break out of the switch. Those that return inside it ask
    // for no minimap update.
    if (is_on_minimap && MapScene::Current()) MapScene::Current()->Minimap_SetNeedUpd();
    return eAfter::Done;
}

/// Loads an effect's template while the script waits. One that cannot be loaded is skipped.
EventManager::eAfter EventManager::MapEff_Load(int _evt, sMapEff& _eff, const Operands& _op) {
    using namespace EventNames;
    const LoadDataManager& data = *LoadDataManager::Instance();
    const int row = _op.Int(1);
    // Asking again for the row the slot already holds keeps the existing effect. The slot is
    // written only at the end of a load, so the waiting passes of a load don't trip this test
    // themselves.
    if (_eff.Handle != -1 && _eff.Row == row) return eAfter::Stop;
    const std::u16string& address = data.Eff_GetPrefabName(row);
    if (address.empty()) return eAfter::Stop;

    Slot& script = Playing();
    // Only the first pass starts the load. Later passes have m_is_again set and just poll it;
    // starting anew would replace the pending load each time and the wait might never end.
    if (!script.m_is_again) script.m_eff_load = AssetAddress_Porting::LoadAsset<Template>(Utf8(address));
    if (!script.m_eff_load.Done()) return eAfter::Again;
    const std::shared_ptr<Template> made = script.m_eff_load.Result();
    script.m_eff_load = {};
    if (!made) return eAfter::Stop;

    const eEffectCtrl ctrl = _evt == EV_MAP_EFF_LOAD_2 ? eEffectCtrl::Evt_Map_Non_Destroy : eEffectCtrl::Evt_Map;
    const int handle =
        MapEffect::Create(ctrl, row, made->Make(), Util_Game::ConvertGridToMapCoordinate(_op.Int(2), _op.Int(3)),
                          {.HideAfter = _evt != EV_MAP_EFF_LOAD_3});
    if (data.Eff_IsAspectCorrect(row)) {
        SpriteEffectManager::Instance()->MulScale(handle, ctrl, MoveCamera::Get_16_9_Aspect_Rate());
    }
    // Written last, so a load that fails leaves the slot's former content in place.
    _eff = {.Handle = handle, .Row = row, .Ctrl = ctrl, .IsOnMinimap = data.Eff_IsMinimap(row)};
    return eAfter::Done;
}

// With _non_destroy_cancel set, effects loaded by EV_MAP_EFF_LOAD_2 survive, both their slots and
// their group.
void EventManager::Map_Effect_Destroy(bool _non_destroy_cancel) {
    bool is_any = false;
    for (sMapEff& eff : m_map_effs) {
        if (eff.Handle == -1 || (_non_destroy_cancel && eff.Ctrl == eEffectCtrl::Evt_Map_Non_Destroy)) continue;
        eff = {};
        is_any = true;
    }
    if (!is_any) return;
    // This clears by group, not by handle, so the slots of the group must have been emptied first
    // or they would keep handles to cleared effects.
    SpriteEffectManager::Instance()->DataClear(eEffectCtrl::Evt_Map);
    if (!_non_destroy_cancel) SpriteEffectManager::Instance()->DataClear(eEffectCtrl::Evt_Map_Non_Destroy);
}
