#pragma once

#include <array>
#include <map>
#include <span>
#include <string>
#include <vector>

#include "app/base/ConstantName.h"
#include "battle/scene/BattlePart.h"
#include "platform/asset/Assets.h"

class CharaUIController;
class Template;
struct sTurnViewData;

/// The sprite animations of a battle: the bodies of the combatants and the effects of their actions. All belong to the
/// group `Btl` of the effect pool. Whatever is missing from the data has the handle -1, which every operation ignores.
class BattleEffects : public BattlePart {
public:
    /// Motions that the bodies of both sides have.
    static constexpr int ACTION_IDLE = ConstantName::ALY_MOTION_WAIT, ACTION_HIT = ConstantName::ALY_MOTION_DMG,
                         ACTION_DOWN = ConstantName::ALY_MOTION_DOWN;

    // Effects of the effect table, by id

    /// Starts to load an effect. Returns false when the table names no asset for it.
    bool ViewCtrl_Eff_RegisterInLoading(int _eff_id);
    bool ViewCtrl_Eff_IsLoading() const;
    /// Returns true when there is nothing to wait for: the load has ended, also without a result, or never began.
    bool ViewCtrl_Eff_WaitLoading(int _eff_id) const;
    /// How an effect differs from its row.
    struct sPlaying {
        float m_speed = 1, m_size = 1;  ///< times those of the row
        float m_delay = 0;
        bool m_stays = false;  ///< shows its last picture until it is removed; otherwise it goes at its end
    };
    /// Makes a loaded effect in the effect space. It waits for `Effect_Play`. Returns its handle, or -1 when it is
    /// missing.
    int Effect_Create(int _eff_id, Vec3 _pos, const sPlaying& _playing);
    /// Plays a loaded effect on a combatant, or in the middle of the view when there is none. Returns its handle or -1.
    int Effect_PlayOn(const CharaUIController* _target, int _eff_id, float _delay = 0);
    /// Queues a command that starts an effect on a combatant, or in the middle of the view.
    void ViewCtrl_Eff_LoadPlay(bool _is_aly, int _p, int _eff_id, float _delay, bool _center);

    // Bodies

    /// Returns the address of a body. The beginning of its name, "enemy_" or "chara_", decides the group.
    static std::string Effect_GetPath(const std::string& _name);
    void AlyEffLoad(int _p, int _chr_id);
    void EnyEffLoad(int _p, int _eny_id);
    /// Returns true while a body of the side is on its way.
    bool IsBodyLoading(bool _is_aly) const;
    /// Makes an ally's loaded body and plays it.
    void SetAlyEffect(int _p);
    /// Makes an enemy's loaded body and plays it. An earlier body of the slot stays until the caller removes it.
    void SetEnyEffect(int _p);
    /// Returns the handle of a combatant's body, or -1.
    int GetBody(bool _is_aly, int _p) const { return m_bodies[_is_aly][_p].m_eff; }
    /// Takes the tint off the bodies of a side's living combatants.
    void Body_ColorOffAlive(bool _is_aly);
    /// Gives all bodies the speed of the present setting.
    void Body_SetPlayScale();
    /// Draws the enemies in slot order, and `_top_p` over all others unless it is -1.
    void Eny_RequestOrder(int _top_p);
    static Vec2 Eny_CalcEffPosition(int _eny_cnt, int _p);

    // By handle

    void Effect_Play(int _eff);
    /// Returns true when it has played to its end or is gone.
    bool Effect_IsEnd(int _eff) const;
    void Effect_Remove(int _eff);
    Vec3 Effect_GetPosition(int _eff) const;
    void Effect_OrderSet(int _eff, int _order);
    void Effect_Change(int _eff, int _action, float _speed, bool _loop, bool _restore);
    void Effect_SetAlpha(int _eff, float _alpha);
    void Effect_DarkOn(int _eff, float _alpha);
    /// Takes a tint off a body and lets it idle.
    void Effect_ColorOff(int _eff);

    // The effects of an action

    /// Makes the effects of one order's `Show_Eff` records, holds them for the actor's motion and queues their starts.
    /// `_centers` are the middles of the targets, the enemies' first. `_entry_base` is added to their effect entries.
    void ViewCtrl_Eff_Setup(std::span<const sTurnViewData> _records, std::array<Vec2, 2> _centers, int _entry_base);
    /// Queues a wait for each effect of the last set-up.
    void ViewCtrl_Eff_SetWait();
    /// Starts the effects that are held for a motion. Its `Effect` key calls this.
    void ViewCtrl_Eff_Play(int _ac_entry_id);

    Ref<Object> m_eff_view_space, m_aly_img_root, m_eny_img_root;
    FIELDS(m_eff_view_space, m_aly_img_root, m_eny_img_root)

private:
    static constexpr int SLOT_MAX = 5;
    struct sBody {
        AssetLoad<Template> m_load;
        int m_eff = -1;
    };
    struct sHeld {
        int m_ac_entry_id, m_eff, m_action;
    };

    int Body_Create(bool _is_aly, int _p, Vec3 _pos, Vec3 _scale);
    Vec3 PlaceOf(const sTurnViewData& _record, Vec2 _side_center) const;

    std::map<std::string, AssetLoad<Template>> m_eff_load_dic;
    std::array<std::array<sBody, SLOT_MAX>, 2> m_bodies;  // the enemies first
    std::vector<sHeld> m_eff_dic;
    bool m_eff_psv_wait_skip = false;
};
