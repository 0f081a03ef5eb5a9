#pragma once

#include <sstream>
#include <string>
#include <string_view>
#include <vector>

#include "platform/object/Object.h"
#include "platform/object/Task.h"
#include "platform/object/Types.h"
#include "platform/object/Utf.h"

/// The part of Pending.h that only scripts need: what they ask of the field's managers, as classes with the real names.
/// When a real class stands, its entry goes here, and the script machine includes that class instead.
namespace Pending {

/// What was asked for, for tests: "NPC_SetDir 3 2". Nobody else switches it on.
inline std::vector<std::string>* Asked = nullptr;

inline std::string ToText(const std::u16string& value) { return Utf8(value); }
inline std::string ToText(Vec2 value) { return std::to_string(value.x) + "," + std::to_string(value.y); }
inline std::string ToText(const Vec3& value) { return ToText(value.xy()); }
template <class T>
std::string ToText(const T& value) {
    std::ostringstream text;
    if constexpr (std::is_enum_v<T>) {
        text << static_cast<int>(value);
    } else {
        text << value;
    }
    return text.str();
}
template <class... Arguments>
void Note(std::string_view operation, const Arguments&... arguments) {
    if (!Asked) return;
    std::string line(operation);
    ((line += " " + ToText(arguments)), ...);
    Asked->push_back(line);
}

#define PENDING_CALL(name)                     \
    template <class... Arguments>              \
    void name(const Arguments&... arguments) { \
        Note(#name, arguments...);             \
    }
#define PENDING_ANSWER(type, name, answer) \
    template <class... Arguments>          \
    type name(const Arguments&...) {       \
        return answer;                     \
    }

struct CharacterManager {
    static CharacterManager* Instance() {
        static CharacterManager one;
        return &one;
    }
    PENDING_CALL(Chr_AllSetEnable)
    PENDING_CALL(Eff_ChangeTrakingTgt)
    PENDING_CALL(Eff_SetAllEnable)
    PENDING_CALL(HideEmotion)
    PENDING_CALL(ImgEff_TrakingChange_NPC)
    PENDING_CALL(ImgEff_TrakingChange_Player)
    PENDING_CALL(MainPlayer_GotoDirection)
    PENDING_CALL(MainPlayer_GotoMapIndex)
    PENDING_ANSWER(bool, MainPlayer_MoveWait, false)
    PENDING_CALL(MainPlayer_SetDirection)
    PENDING_CALL(MainPlayer_SetDirectionToNPC)
    PENDING_CALL(MainPlayer_SetEmoXml)
    PENDING_CALL(Npc_AllEvtAfterWait)
    PENDING_ANSWER(bool, NPC_Alpha_IsFadeEnd, false)
    PENDING_CALL(NPC_Alpha_Set)
    PENDING_ANSWER(Task, NPC_Create, {})
    PENDING_ANSWER(bool, NPC_DeletedUntilWait, false)
    PENDING_CALL(NPC_EvtAfter)
    PENDING_ANSWER(bool, NPC_MoveWait, false)
    PENDING_CALL(NPC_SetAllCollProc)
    PENDING_CALL(NPC_SetAnimSpd)
    PENDING_CALL(Npc_SetAutoCancel)
    PENDING_CALL(NPC_SetCollProc)
    PENDING_CALL(NPC_SetDir)
    PENDING_CALL(NPC_SetDirToChr)
    PENDING_CALL(NPC_SetEmoXml)
    PENDING_CALL(NPC_SetEnable)
    PENDING_CALL(NPC_SetImgEnable)
    PENDING_CALL(NPC_SetMinimapLayer)
    PENDING_CALL(NPC_SetMoveSpd)
    PENDING_CALL(Npc_SetMoveToDirection)
    PENDING_CALL(NPC_SetMoveToPos)
    PENDING_CALL(NPC_SetPos)
    PENDING_CALL(NPC_SetPosAtNPCPos)
    PENDING_CALL(NPC_SetRogueBossDeadAfter)
    PENDING_ANSWER(float, NPC_Shadow_Alpha_Get, 0)
    PENDING_CALL(NPC_Shadow_Alpha_Set)
    PENDING_CALL(NPC_Shadow_FixPos)
    PENDING_CALL(NPC_Shadow_FixRelease)
    PENDING_CALL(NPC_Shadow_SetSpeed)
    PENDING_CALL(NPC_Shadow_SetTarget)
    PENDING_ANSWER(Vec3, NPC_Shadow_Size_Get, Vec3())
    PENDING_CALL(NPC_Shadow_Size_Set)
    PENDING_CALL(NPC_ShiftSprite)
    PENDING_CALL(NPC_Stop)
    PENDING_CALL(Party_SetPositionToNpc)
    PENDING_CALL(Player_AllAnimSetting)
    PENDING_CALL(Player_AllSetActive)
    PENDING_ANSWER(bool, Player_PartyCall, true)
    PENDING_CALL(Player_ResetMoveDistance)
    PENDING_CALL(Player_SetActive)
    PENDING_CALL(Player_SetPosition)
    PENDING_CALL(Player_Stop)
    PENDING_CALL(ResetEmoHideKeep)
    PENDING_CALL(SubPlayer_SetDireToPlayer)
    PENDING_CALL(SubPlayer_SetDirToNPC)
    PENDING_CALL(SubPlayer_SetDirectionToNPC)
    PENDING_CALL(Trsr_SetAllVisual)

    // Of the leader's own controller and graphic, m_main_ctrl
    PENDING_CALL(Anim_RevertPrevXml)
    PENDING_CALL(Shadow_SetAlpha)
    PENDING_ANSWER(float, Shadow_GetAlpha, 0)
    PENDING_CALL(Shadow_StartFade)
    PENDING_CALL(Rider_ShowOnFoot)  // SetAnimCtrl_ToXml(PartyXmls_Get(0)) and a shadow of the usual size
    PENDING_CALL(Rider_Show)        // the graphic of the vehicle that is ridden, if there is one, and its shadow

    // Of an NPC's controller and graphic, which answer that all is over when there is none. The leader is -1.
    PENDING_CALL(NPC_Anim_RevertPrevXml)
    PENDING_ANSWER(int, Anim_GetPlayCnt, 1 << 30)
    PENDING_ANSWER(bool, Anim_IsPlayEnd, true)
};

/// The field camera, on the main camera's object
struct MoveCamera {
    bool m_traking_enable = true;
    float m_traking_late_time = 0;
    PENDING_CALL(SetTrakingTarget)
    PENDING_CALL(SetZoom)
    PENDING_ANSWER(Task, SetZoom_Async, {})
    Vec3 RequestKeepInside(const Vec3& pos) { return pos; }
};
inline MoveCamera* FieldCamera() {
    static MoveCamera one;
    return &one;
}

/// Of Util_Game: how much wider and higher than 16:9 the field camera sees
inline Vec2 Get_16_9_Aspect_Rate() { return {1, 1}; }

#undef PENDING_CALL
#undef PENDING_ANSWER

}  // namespace Pending
