#pragma once

#include "effects/EffectEnums.h"
#include "platform/object/Object.h"
#include "platform/object/Task.h"

class MeshRenderer;
class SpriteAnimPlayer;
class UIRect;
struct SpriteAnimData;

/// Options for creating an effect.
struct EffectOptions {
    Ref<Object> Parent = nullptr;
    bool UI = false;      ///< it lives on a canvas and gets a rectangle
    Vec3 Pos{};           ///< in the world
    Vec3 Scale{1, 1, 1};  ///< relative to its parent
    int LayerID = 0;      ///< a sorting layer; 0 keeps the effect's own
    int Action = 0;
    float PlaySpeed = 1;
    float Delay = 0;  ///< seconds between Play_Waiting and the first frame
    bool Loop = false;
    bool AfterDestroy = true;  ///< destroy it at its end; otherwise its last frame stays
    bool AfterHide = false;    ///< hide it at its end, to be played again
};

/// One effect of the pool. Other code may read it, but changes it through SpriteEffectManager.
class EffectViewCtrl {
public:
    EffectViewCtrl(int _handle, Object& _obj, SpriteAnimPlayer& _player, eEffectCtrl _ctrl,
                   const EffectOptions& _options);

    bool IsCtrlEqual(eEffectCtrl _ctrl) const { return IsCtrlEqual(_ctrl, m_ctrl); }
    static bool IsCtrlEqual(eEffectCtrl _ctrl, eEffectCtrl _own);
    /// Returns false once the effect has ended and been removed, or was destroyed by other code.
    bool IsLiving() const { return m_is_view && m_obj && m_player; }
    int Handle() const { return m_handle; }

    eEffectCtrl m_ctrl;
    bool m_is_waiting = true;  ///< not started yet
    Ref<Object> m_obj;

private:
    friend class SpriteEffectManager;
    enum class eAfterEnd { Destroy, Keep, Hide, Restore };

    SpriteAnimPlayer& Player() const { return *m_player; }
    UIRect* GetRect() const;
    void Show();
    void Play_Waiting(Component& _runner);
    void Play_Restart();
    void RequestDestroy();
    void SetAction(int _action);
    void SetAction(int _action, float _play_speed, bool _loop, bool _after_restore);
    void CancelRestore();
    void SetAlpha(float _alpha);
    void PauseOn(bool _replay_skip);
    void PauseOff(bool _replay_skip);
    void OrderSet(int _order);
    bool PlayEnd();

    void TrakingSet(eEffectTraking _type, int _npc_id);
    void TrakingRelease();
    void TrakingPauseOff();
    void Traking_SetTgt();
    void Traking_KeepDistance();
    void Traking_Proc();

    const int m_handle;
    Ref<SpriteAnimPlayer> m_player;
    bool m_is_view = true, m_is_pause = false, m_is_play_end = false;
    float m_delay;
    TaskRef m_start;
    eAfterEnd m_after_end;

    // The state to restore after a temporary action
    int m_prev_anim_index = -1;
    bool m_prev_loop = false, m_prev_play_end_destroy = false;

    bool m_traking_enable = false, m_traking_pause = false;
    Ref<Object> m_traking_tgt;
    int m_traking_tgt_id = -1;
    eEffectTraking m_traking_type = eEffectTraking::None;
    Vec2 m_traking_prev_pos, m_traking_init_dis;

    eEffectUser m_user_entry_e = eEffectUser::None;
    int m_user_entry_id = -1;
};
