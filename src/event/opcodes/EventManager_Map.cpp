/*
 * Runs the opcodes for the map and what is shown over it: map changes, saving, items, light, wind,
 * the minimap and the review request. Map_EvtProc passes effect opcodes on to MapEff_EvtProc,
 * makes preparations for a map change, and then lets Field_EvtProc act if a field is open. If that
 * returns Done, the same opcode goes on to the general switch, which also works without a field.
 * An opcode with a case in both switches is therefore handled twice, as the wait for the save
 * window is.
 */
#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/LocaleTextNames.h"
#include "app/services/Review.h"
#include "effects/PostEffectLight.h"
#include "event/EventManager.h"
#include "event/opcodes/EventNames.h"
#include "event/opcodes/Operands.h"
#include "event/window/MessageOptions.h"
#include "field/chara/CharacterManager.h"
#include "field/map/MapScene.h"
#include "field/map/objects/TreasureController.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/MenuTexts.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

using namespace LocaleTextNames;

namespace {

// The location passed on when the opcode names none.
constexpr int FIRST_LOCATION = -1;

// Does nothing when the singleton root or its light component does not exist.
void SetShadowsHidden(bool hidden) {
    const Object* root = Util_Game::GetSingletonObjectRoot();
    if (PostEffectLight* light = root ? root->Get<PostEffectLight>() : nullptr) light->Shadow_SetHide(hidden);
}

void SetLightRange(int light, float range) {
    // The light must be enabled and its effect present; otherwise the request is dropped and not
    // kept for later.
    if (UserCacheManager::m_light_enable && UserCacheManager::m_light_post) {
        UserCacheManager::m_light_post->Light_SetRange(light, range);
    }
}

// Script numbers 1 and 2 have a kind of their own; any other number becomes None.
eTrsr GiftKind(int kind) { return kind == 1 ? eTrsr::Item : kind == 2 ? eTrsr::Psv : eTrsr::None; }

/// Gives something to the party. Returns what the item window says about it.
std::u16string Give(eTrsr kind, int id, int count) {
    // For kinds other than Item this is left as constructed, so the text below is the ordinary one
    // for receiving something.
    SaveDataManager::sItemSale sale;
    if (kind == eTrsr::Item) {
        sale = SaveDataManager::Instance()->Item_AddOrSell(LoadDataManager::Item_GetArrType(id), id, count);
    } else {
        TreasureController::ItemGetProc(kind, id, count);
    }
    // The order matters: a sale that brought gold names the amount, surplus without gold reports
    // missing space, and otherwise the thing was simply received.
    if (sale.m_gold > 0) return GetLocaleText(M_GACHA_RESULT_AUTO_SELL_ID) + u" " + MenuTexts::Gold(sale.m_gold);
    return GetLocaleText(sale.m_cnt > 0 ? SHOP_MSG_NG_NO_SPACE_ID : MAP_ITEM_GET_ID);
}

}  // namespace

EventManager::eAfter EventManager::Map_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    // The opcodes whose operand is a slot of the map's effects
    if ((_evt >= EV_MAP_EFF_LOAD && _evt <= EV_MAP_EFF_SHIFT_POS) || _evt == EV_MAP_EFF_SET_LAYER ||
        (_evt >= EV_MAP_EFF_SET_CAM_ON && _evt <= EV_MAP_EFF_REFRESH) || _evt == EV_MAP_EFF_ON_PLAYER ||
        _evt == EV_MAP_EFF_ON_NPC || _evt == EV_MAP_EFF_LOOP_CHANGE) {
        // The ranges above depend on the numeric order of the opcode constants. A new constant
        // placed between their ends would be sent here too.
        return MapEff_EvtProc(_evt, _op);
    }
    // Preparations for a map change also work without an open field.
    // A run that is under way ends first, or the new one would take it for the normal game.
    if (_evt == EV_MAP_ROGUE_LIKE_START) SaveDataManager::Instance()->Rogue_Revert();
    // The target is stored before the change is requested, as the new map needs it later through
    // Map_GetWarpPosFixed. When the request is repeated, the same values are written again.
    if (_evt == EV_MAP_GOTO_SEA || _evt == EV_MAP_GOTO_RIDER_RURO) {
        m_map_warp_rider = _evt == EV_MAP_GOTO_SEA ? eRider::Didoze : eRider::Ruro;
        m_map_warp_pos_fixed_x = _op.Int(1);
        m_map_warp_pos_fixed_y = _op.Int(2);
    }
    // Without a field this counts as Done, so the opcode still reaches the general switch.
    const eAfter after = MapScene::Current() ? Field_EvtProc(_evt, _op) : eAfter::Done;
    if (after != eAfter::Done) return after;

    LoadDataManager& data = *LoadDataManager::Instance();
    SaveDataManager& save = *SaveDataManager::Instance();
    UIManager& ui = *UIManager::Instance();
    switch (_evt) {
        case EV_MAP_SAVE_UI_WAIT:
            // With a field, Field_EvtProc has already waited for the window and removed it by the
            // time this is reached. Without one there is no window to wait for.
            return MapScene::Current() ? eAfter::Done : eAfter::Stop;
        case EV_MAP_BGM_PLAY:
            data.Map_PlayBGM(UserCacheManager::m_map_data_p, !m_chr_event_now_proc);
            break;
        case EV_MAP_QUEST_UPDATE:
            save.Qst_Upd();
            break;
        case EV_MAP_SAVE_CLEAR_OVERWRITE:
            save.m_user_clear_overwrite = true;
            break;
        case EV_MAP_REVIEW_ON:
            Map_ReviewOn();
            break;
        case EV_MAP_REVIEW_WAIT:
            // Map_ReviewOn noted whether it put up a message; without one there is no answer to
            // wait for.
            if (!m_map_review_on) return eAfter::Stop;
            // The field reads this message's buttons, but not while scripts hold its input.
            if (IsInputStop()) ui.SysMes_InputProcess();
            return AgainWhile(ui.SysMes_IsEnabled());
        case EV_MAP_CHECK_SKIP_REVIEW:
            // Lets a script pass over its lines about a review when none can be requested.
            if (!Review::CheckCanReviewEvent()) ms_EV_JUMP(_op.Int(0));
            break;
        case EV_MAP_ITEM_GET: {
            const eTrsr kind = GiftKind(_op.Int(0));
            // Giving comes before the window, because its text depends on whether the thing was
            // kept or sold. It also happens when no field is open to show the window.
            const std::u16string text = Give(kind, _op.Int(1), _op.Int(2));
            if (MapScene* map = MapScene::Current()) map->Item_Register(kind, _op.Int(1), false, _op.Int(2), text);
            AudioManager::Instance()->SE_Play(ConstantName::SE_GET_REWARD);
            break;
        }
        case EV_MAP_NAME_INPUT:
            ui.InputField_ProcStart(_op.Int(0));
            break;
        case EV_MAP_NAME_INPUT_WAIT:
            return AgainWhile(ui.InputField_InputProc());
        case EV_MAP_LIGHT_RANGE_SET:
            // The script has whole numbers, so the range is given in hundredths: 250 means 2.5.
            SetLightRange(_op.Int(0), static_cast<float>(_op.Int(1)) / 100);
            break;
        case EV_MAP_LIGHT_RANGE_REVERT:
            // Takes the range from the loaded light data, so it does not matter how often a script
            // changed it before.
            SetLightRange(_op.Int(0), data.Light_GetRange(_op.Int(0)));
            break;
        case EV_MAP_SHADOW_SHOW:
        case EV_MAP_SHADOW_HIDE:
            SetShadowsHidden(_evt == EV_MAP_SHADOW_HIDE);
            break;
        case EV_WIND_CREATE:
            data.Wind_Create(_op.Int(0), _op.Int(1), _op.Int(2) == 1, _op.Int(3), _op.Int(4), _op.Int(5), _op.Int(6));
            break;
        case EV_WIND_WAIT:
            return AgainWhile(!data.Wind_Loading(_op.Int(0)));
        case EV_WIND_ON:
        case EV_WIND_OFF:
            data.Wind_SetEnable(_evt == EV_WIND_ON, _op.Int(0));
            break;
        case EV_MAP_TRSR_SHOW:
        case EV_MAP_TRSR_HIDE:
            CharacterManager::Instance()->Trsr_SetAllVisual(_evt == EV_MAP_TRSR_SHOW);
            break;
        case EV_MAP_EFF_ALL_SHOW:
        case EV_MAP_EFF_ALL_HIDE:
            CharacterManager::Instance()->Eff_SetAllEnable(_evt == EV_MAP_EFF_ALL_SHOW);
            break;
        default:
            break;
    }
    return eAfter::Done;
}

/// Runs the opcodes that need an open field.
EventManager::eAfter EventManager::Field_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    // The reference is taken without a check, so a field must be open; Map_EvtProc makes sure of
    // that before it calls.
    MapScene& map = *MapScene::Current();
    const auto change = [&map](const std::u16string& name, int location, bool rogue_next, bool rider_off,
                               bool from_evt) {
        // The request is repeated on each pass until the map accepts it, and the script does not
        // get past the opcode before then.
        return AgainWhile(!map.Load_RequestMapChange(name, location, false, rogue_next, rider_off, from_evt));
    };
    switch (_evt) {
        case EV_MAP_CHANGE:
            return change(_op.Text(0), FIRST_LOCATION, false, true, true);
        case EV_MAP_CHANGE_2:
        case EV_MAP_CHANGE_3:
            // The two opcodes differ in one argument: the first of them also passes rider_off as
            // true.
            return change(_op.Text(0), _op.Int(1), false, _evt == EV_MAP_CHANGE_2, true);
        case EV_MAP_GOTO_SEA:
        case EV_MAP_GOTO_RIDER_RURO:
            // The rider and position are not passed here; Map_EvtProc has stored them already.
            return change(_op.Text(0), FIRST_LOCATION, false, true, false);
        case EV_MAP_ROGUE_LIKE_NEXT:
            // Goes on with the present run, whereas the start opcode below passes false and has
            // had any earlier run reverted first.
            return change(UserCacheManager::ROGUE_LIKE_RES, FIRST_LOCATION, true, true, false);
        case EV_MAP_ROGUE_LIKE_START:
            return change(UserCacheManager::ROGUE_LIKE_RES, FIRST_LOCATION, false, true, false);
        case EV_MAP_SHOP_ON:
            map.Shop_ProcStart(_op.Int(0));
            break;
        case EV_MAP_GOTO_TITLE:
            map.RequestChangeTitleScene();
            break;
        case EV_MAP_SAVE_UI_ON:
            map.Save_SetEnable(static_cast<MenuSaveController::eBackBtn>(_op.Int(0)));
            break;
        case EV_MAP_SAVE_UI_WAIT:
            // While the window is in use the opcode repeats. Once it is finished the window is
            // destroyed, so a later save has to enable it again.
            if (map.Save_Proc()) return eAfter::Again;
            map.Save_Destroy();
            break;
        case EV_MAP_SAVE_BACK_ALPHA:
            map.Save_SetFilterAlhpa(_op.Float(0));
            break;
        case EV_MAP_QUEST_SHOW_LABEL:
            map.Tag_Register(UserCacheManager::m_map_data_p, false, true, false);
            map.Tag_Proc();
            break;
        case EV_MAP_ITEM_GET_WAIT:
            return AgainWhile(map.Item_IsEnable());
        case EV_MINIMAP_UPDATE:
            map.Minimap_ReGenerate(true);
            break;
        case EV_MAP_MINIMAP_HIDE:
            map.Minimap_HideMap();
            break;
        case EV_MAP_MINIMAP_SHOW:
            map.Minimap_ShowMap();
            break;
        default:
            break;
    }
    return eAfter::Done;
}

// Puts up the question whether the player wants to write a review, if one can be requested now.
void EventManager::Map_ReviewOn() {
    // Kept in a member because EV_MAP_REVIEW_WAIT runs later and must know whether a message was
    // registered.
    m_map_review_on = Review::CheckCanReviewEvent();
    if (!m_map_review_on) return;
    UIManager& ui = *UIManager::Instance();
    ui.SysMes_Fad_Register(true, true);
    // The request is attached to the yes button alone; the no button has a text but no action.
    ui.SysMes_Register({._text = GetLocaleText(CONFIG_REVIEW_REQUEST_TEXT_ID),
                        ._type = eSysMesScene::Field,
                        ._btn_cnt = 2,
                        ._text_yes = GetLocaleText(CONFIG_REVIEW_REQUEST_YES_ID),
                        ._func_yes = [] { Review::RequestReview(false, true); },
                        ._text_no = GetLocaleText(CONFIG_REVIEW_REQUEST_NO_ID),
                        ._wait_cancel = true});
}

// Converts the stored grid cell on demand, so the members stay in the units the script used.
Vec2 EventManager::Map_GetWarpPosFixed() const {
    return Util_Game::ConvertGridToMapCoordinate(m_map_warp_pos_fixed_x, m_map_warp_pos_fixed_y);
}
