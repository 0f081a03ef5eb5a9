#pragma once

#include <array>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "app/eLocaleLanguage.h"
#include "event/MessageOptions.h"
#include "masterdata/MasterEnums.h"
#include "platform/object/Object.h"

class Template;
class Texture;
struct sWind;

/// What the code already asks of parts of the game that do not stand yet, under their real names.
/// When one stands, its entry goes and the callers use the real operation. Tests set the variables.
namespace Pending {

/// The opcodes of EventManager's ranges for camera, characters, map, player and battle, except the few that stand.
inline void FieldOpcode(int) {}
inline void Map_Effect_Destroy(bool) {}  // comes with the opcodes that place effects

// LocaleManager
inline eLocaleLanguage LocaleManager_m_now_language = eLocaleLanguage::JP;

// CharacterManager
inline void CharacterManager_ResetEmoHideKeep() {}
inline void CharacterManager_Npc_AllEvtAfterWait() {}
inline void CharacterManager_HideEmotion(bool) {}
inline void CharacterManager_Player_Stop() {}
inline void CharacterManager_SetDirectionToNPC(int) {}  // MainPlayer_ and SubPlayer_
inline void CharacterManager_ShowRiderGraphic() {}      // m_main_ctrl->Anim_SetXml(Rider_GetXml()), where there is one
inline Object* (*CharacterManager_NPC_GetTransform)(int) = [](int) -> Object* { return nullptr; };
/// MainPlayer_GetTransform for 0, SubPlayer_GetTransform(place - 1) for the others
inline Object* (*CharacterManager_PartyTransform)(int) = [](int) -> Object* { return nullptr; };

// MoveCamera: what the field camera sees; none without one
inline std::optional<Rect> MoveCamera_GetCameraRect;

/// The portrait and its part of the texture; none for an id without a character
inline std::pair<std::shared_ptr<Texture>, Rect> CharacterManager_NPC_GetRawImageData(int, int) { return {}; }

// MapScene
inline bool MapScene_IsOpen = false;
inline void MapScene_ShowTags() {}  // Tag_Register(the current map row, false, true, true), then Tag_Proc

// LoadingManager
inline void LoadingManager_AddProgress() {}

// UserCacheManager
inline std::array<int, 5> UserCacheManager_m_encnt_eny_ids = {-1, -1, -1, -1, -1};
inline bool UserCacheManager_m_encnt_eny_id_use = false;
inline bool UserCacheManager_m_encnt_rogue_boss = false;
inline int UserCacheManager_m_encnt_tbl_p = 0;
inline eMap_Type UserCacheManager_m_map_type = eMap_Type::Town;
inline bool UserCacheManager_m_escapeUse = false;

// SpriteEffectManager: effects of the group Map
/// A new instance below "Map/EffectData" that waits to be played; it follows the camera when the wind blows everywhere.
inline int SpriteEffectManager_CreateWind(const Template&, const sWind&) { return -1; }
inline void SpriteEffectManager_PlayOrResume(int, bool) {}  // Play_Waiting at the first time, then PauseOff
inline void SpriteEffectManager_PauseOn(int) {}
inline void SpriteEffectManager_SetAlpha(int, float) {}

// LoadDataManager
inline void LoadDataManager_MapIcon_Update() {}  // with the field scene, the current map and false

// Btn_Tab
inline void Btn_Tab_ResetProcFrame() {}

// UIManager
inline bool UIManager_SysMes_IsEnabled = false;
struct UIManager {
    void Select_Resister(bool, const std::u16string&, std::shared_ptr<Texture>, const Rect&,
                         const std::vector<std::u16string>&, bool) {}
    int Select_InputProcess() { return 0; }
    void List_Register(const std::vector<std::u16string>&, const std::vector<int>&, int) {}
    int List_InputProcess() { return 0; }
    int List_Jump(int) { return 0; }
    int List_Back() { return 0; }
    void List_SetEnable(bool) {}
    void SysMes_Fad_Register(bool, bool, float = -1, float = -1) {}
    void SysMes_MultiText_Register(int) {}
    void SysMes_MultiText_Register(int, const std::u16string&) {}
    void SysMes_SetEvtEnable(bool) {}
    void SysMes_SetTextAlign(eSysMesAlign) {}
    void SysMes_SetFilterEnable(bool) {}
    void SysMes_Register(const MessageOptions&) {}
    bool SysMes_InputProcess() { return true; }
    void Telop_Show(const std::u16string&, const Rect&, const std::optional<Color>&, bool, int) {}
    bool Telop_Proc() { return true; }
    void Telop_SetHideTime(float) {}
};

// FadeManager
struct FadeManager {
    void SetColor(const Color&) {}
    void FadeIn(float, std::function<void()>, std::optional<Color>, float, float) {}
    void FadeOut(float, std::function<void()>, std::optional<Color>, float, float) {}
};

// TouchManager and GamePadController
struct TalkInput {
    bool IsNext = false;  // CheckTouch(Click, _ui_touch_cancel) or PUSH_CIRCLE_ONE
    bool IsHeld = false;  // CheckTouch(Touch, _ui_touch_cancel) or PRESS_CIRCLE
};
inline TalkInput m_talk_input;
inline TalkInput ReadTalkInput(bool) { return m_talk_input; }
inline bool GamePadController_GetNowKey_Android_Back = false;

// BattleScene
inline bool BattleScene_IsOpen = false;
inline void BattleScene_EvtKeep_Register() {}  // (0, -1, true, 0, -1): a turn for the next line of the talk
struct Speaker {
    int ID = 0;  // of the balloon: the ally's slot, or 100 and the enemy's
    Ref<Object> Place;
};
/// By the kinds of EventManager::eMes_Tgt; with the rule 1 the first one alive when there is none
inline std::optional<Speaker> BattleScene_FindSpeaker(int, int, int) { return std::nullopt; }

}  // namespace Pending
