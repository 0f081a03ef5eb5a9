#pragma once

#include <array>
#include <cstdint>
#include <deque>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "app/base/SingletonBehaviour.h"
#include "event/EventFiles.h"
#include "platform/asset/Assets.h"
#include "platform/object/Types.h"
#include "savedata/SaveEnums.h"

class EventManagerObject;
class MapScene;
class Operands;
class PostEffectUtil;
class Template;
struct Opcode;
enum class eEffectCtrl : int;

/// Runs the game's scripts, up to five at a time, and keeps the event flags.
/// The current scene steps it; each step runs every script until an opcode makes it pause.
class EventManager : public SingletonBehaviour<EventManager> {
public:
    static constexpr int PLAY_CNT = 5, EF_LENGTH = 45, FLAG_LENGTH = EF_LENGTH * 32;
    static constexpr int T_EVENT_ID = 0, T_NEXT_ID = 1, T_PREV_ID = 2, T_PLAYING_EV_CNT = 3, T_PREV_EV_CNT = 4;
    static constexpr int CHR_MAIN_NPC_ID = 100;  ///< the main actor of an event; party members are 100 + id

    /// Whom a speech balloon belongs to.
    enum class eMes_Tgt { NPC, Pos, Player, Btl_Aly_ID, Btl_Aly_Order, Btl_Eny_Order, Btl_Eny_ID, SubPlayer };
    enum class eBtl_Chr { Aly_ID, Aly_Order, Eny_Order, Eny_ID };

    // Scripts

    /// Starts a script and returns its slot. Returns -1, changing nothing, if no slot is free or the script cannot be
    /// read.
    int SetEventer(const std::u16string& _file_name, const std::u16string& _evter_name);
    /// The same, and runs its first step at once. Then it shows whether the script takes the player, before anything
    /// else can.
    void StartAtOnce(const std::u16string& _file_name, const std::u16string& _evter_name);
    /// Starts a script if the flag condition holds. An empty file name means the file of the running script.
    int StartSetEventer(const std::u16string& _file_name, const std::u16string& _evter_name, int _check_flg);
    /// Starts another script of the running script's file. Returns true if it could not start.
    bool ms_EV_CALL_EVENT(const std::u16string& _evter_name, int _check_flg) {
        return StartSetEventer({}, _evter_name, _check_flg) < 0;
    }
    /// Returns true while a sub-event is running.
    bool ms_EV_WAIT_SUB_EVENT() const { return m_now_sub_evt >= 0; }
    bool IsSameEvtPlaying(const std::u16string& _file_name, const std::u16string& _evter_name) const;
    void DeleteEventer(int _evt_number);
    /// Ends all scripts and resets what they control: the input lock, the event frame and a pending autosave.
    void DeleteAllEventer();
    /// Runs one step of every script.
    void PlayEventAll();
    /// Runs one step of a single script and of those that have started after it, while the older ones rest. Returns
    /// false once that script has ended.
    bool PlayEventSince(int _serial);
    /// Returns the serial number of the next script that starts.
    int GetNextSerial() const { return m_last_serial + 1; }
    /// Steps until the scripts have ended or only wait. For battle scripts, which run within one call.
    void PlayEventToEnd();
    /// Returns true if a script ran in the last step, including the step in which the last one ended.
    bool IsPlaying() const { return m_t[T_PLAYING_EV_CNT] > 0; }
    int GetPlayingCnt() const;
    void UpdateNextID();
    const std::u16string& GetFileName(int _slot) const { return m_slots.at(_slot).m_ev_file_name; }
    const std::u16string& GetEventerName(int _slot) const { return m_slots.at(_slot).m_ev_evt_name; }

    bool IsInputStop() const;
    bool IsPlayerStop() const;
    /// Returns true while a script runs that has taken the player, even between two of its windows.
    bool IsInScene() const;
    bool IsNPCStop() const { return false; }
    /// Handles taps and keys for the conversation; call it each frame before the step. Returns true if there is none.
    bool UI_Proc(bool _ui_touch_cancel);

    // Event flags: 0 always holds; a negative number holds while that flag is off.

    bool CheckFlg(int _num) const;
    void ms_EV_EF_ON(int _num);
    void ms_EV_EF_OFF(int _num);
    void ms_EV_EF_SET(int _num, bool _active);

    // Readers of the running script's code, for the loaders of the master tables. Past its end they return -1, false or
    // an empty text.

    /// Reads an integer: unsigned for up to three bytes, signed for four.
    int ReadEvent(int _read_byte);
    bool GetReadEvent_Bool();
    /// Reads a signed 16-bit number and divides it by 10 to the power of `_cnt`.
    float GetReadEvent_FloatToShort(int _cnt);
    const std::u16string& ReadEvent_String();
    bool IsReadEnd() const;

    // Opcodes without operands that other code runs without a script.

    void Camera_EvtProc(int _evt);
    void Chr_EvtProc(int _evt);
    void Map_EvtProc(int _evt);
    /// Ends the script that played last, as its own EV_FINISH does.
    void ms_EV_FINISH();

    // Conversations

    /// Shows the next line that waits in the battle. Returns false if there is none.
    bool Talk_Btl_HoldListProc();
    void Talk_ResetHoldList() { m_mes_hold_list.clear(); }

    // Battles: flags that change only after a victory

    void Btl_UseWinEf();
    void Btl_ClearEf() { m_btn_win_ef.clear(); }

    // The map: where an event sends the leader, and what it has placed there

    bool Map_IsWarpPosFixed() const { return m_map_warp_rider != eRider::None; }
    Vec2 Map_GetWarpPosFixed() const;
    eRider Map_GetRiderFixed() const { return m_map_warp_rider; }
    void Map_ResetWarpFixed() { m_map_warp_rider = eRider::None; }
    /// Removes the effects that scripts have placed; `_non_destroy_cancel` spares those that outlive an event frame.
    void Map_Effect_Destroy(bool _non_destroy_cancel);
    void Cam_StopTask();
    /// Removes the camera's grey filter.
    void DestorShaderCamera();
    bool Chr_IsChrEventNowProc() const { return m_chr_event_now_proc; }
    // What the map's own effects follow
    void Chr_ChangeTrakingTarget_NPC(int _id);
    void Chr_ChangeTrakingTarget_Player();

    std::array<int32_t, EF_LENGTH> m_ef{};  ///< the event flags; the save file holds them as they are
    bool m_chr_input_enable = true;         ///< the player may move and act on the field
    bool m_chr_event_now_proc = false;      ///< an event frame is open
    bool m_after_need_auto_save = false;    ///< autosave when the next script ends
    bool m_backkey_repeat_cancel = false;   ///< the rest of this press of the back key does nothing

protected:
    void OnCreate() override;
    /// Drops the task, which would keep all managers in memory, this one included.
    void OnDestroy() override { m_chr_create_task = {}; }

private:
    /// A handler's result. Done: continue as the opcode table says. Again: run this opcode again in the next step. Go
    /// and Stop override the table.
    enum class eAfter { Done, Again, Go, Stop };
    static eAfter AgainWhile(bool _is_busy) { return _is_busy ? eAfter::Again : eAfter::Done; }
    using Handler = eAfter (EventManager::*)(int _evt, const Operands& _op);
    struct Range {
        int End;
        Handler Proc;
        eAfter Unlisted;  // for numbers without an opcode
    };
    static const std::vector<Range>& Ranges();

    /// A script while it runs.
    struct Slot {
        bool m_is_evt_active = false;
        bool m_is_of_field = false;  // it rests while the field is closed, during a battle
        int m_serial = 0;            // distinguishes successive scripts in one slot
        int m_family = 0;            // the serial of the script that has started it and all its relatives
        std::u16string m_ev_file_name = {}, m_ev_evt_name = {};
        EventerData m_evter = {};
        std::shared_ptr<const EventTexts> m_evt_string_data = {};
        int m_read_position = 0;
        bool m_is_read_over = false;  // a reader went past the end
        std::vector<int> m_backup_address_from_sub_evt = {};
        int m_wait_frame = 0;
        double m_wait_end = 0;
        bool m_is_again = false;  // paused on an opcode that will run again
        bool m_is_in_opcode = false;
        struct {
            double Since = 0;           // when the current check began
            std::optional<Vec2> Place;  // where the character stood then
        } m_move_wait = {};
        AssetLoad<Template> m_eff_load = {};
    };
    static constexpr int SUB_BLOCK_MAX = 16;

    int PlayAll(int _first_serial = 0);
    bool IsResting(int _evt_number) const;
    void Play(int _evt_number);
    /// Runs one opcode. Returns true if the next one follows in the same step.
    bool PlayOpcode(Slot& _slot);
    /// Returns true while an opcode that needs the player has to leave him to somebody else, who took him first.
    bool MustWait(const Opcode& _opcode);
    bool IsPlayerTaken(const MapScene& _map) const;
    eAfter RunHandler(int _evt, const Operands& _op);
    Operands ReadOperands(const Opcode& _opcode);
    void BreakOff(std::string_view _problem);
    const std::u16string& TextOf(int _number) const;
    Slot& Playing() { return m_slots[static_cast<size_t>(m_playing_number)]; }
    const Slot& Playing() const { return m_slots[static_cast<size_t>(m_playing_number)]; }
    void ms_EV_JUMP(int _jump, int _flg = 0);
    void ms_EV_CALL_BLOCK(int _jump, int _flg);
    void ms_EV_BACK_BLOCK();
    void ms_EV_CHANGE_EVENT(const Operands& _op);
    eAfter ms_EV_START_SUB_EVENT(const Operands& _op);
    eAfter ms_EV_WAIT(int _frames);
    eAfter ms_EV_WAIT_TIME(float _seconds);

    eAfter Default_EvtProc(int _evt, const Operands& _op);
    eAfter BGM_EvtProc(int _evt, const Operands& _op);
    eAfter SE_EvtProc(int _evt, const Operands& _op);
    eAfter Talk_EvtProc(int _evt, const Operands& _op);
    eAfter Load_EvtProc(int _evt, const Operands& _op);
    eAfter Select_EvtProc(int _evt, const Operands& _op);
    eAfter SysMes_EvtProc(int _evt, const Operands& _op);
    eAfter Telop_EvtProc(int _evt, const Operands& _op);
    eAfter Fade_EvtProc(int _evt, const Operands& _op);
    eAfter Camera_EvtProc(int _evt, const Operands& _op);
    eAfter Chr_EvtProc(int _evt, const Operands& _op);
    eAfter Map_EvtProc(int _evt, const Operands& _op);
    eAfter Field_EvtProc(int _evt, const Operands& _op);
    eAfter MapEff_EvtProc(int _evt, const Operands& _op);
    eAfter Party_EvtProc(int _evt, const Operands& _op);
    eAfter Btl_EvtProc(int _evt, const Operands& _op);
    eAfter Data_EventProc(int _evt, const Operands& _op);
    eAfter Player_EvtProc(int _evt, const Operands& _op);
    eAfter Menu_EvtProc(int _evt, const Operands& _op);

    EventFiles m_files;
    std::array<Slot, PLAY_CNT> m_slots;
    int m_playing_number = 0;  // the slot whose code the readers read
    int m_last_serial = 0;
    int m_first_serial = 0;   // the scripts before this one rest
    int m_player_family = 0;  // the family that has taken the player last
    int m_value = 0;          // for "【値】" in a question; no opcode sets it
    int m_jump_number = 0;    // the last choice that was made
    int m_waiting_cnt = 0;    // scripts that paused on a waiting opcode in the last step
    std::array<int, 5> m_t{};
    std::shared_ptr<EventManagerObject> m_so;

    static constexpr int SUB_EVT_NONE = -2, SUB_EVT_ENDED = -1;
    int m_now_sub_evt = SUB_EVT_NONE;  // or the slot of the running one

    Ref<Object> Talk_GetTgt(eMes_Tgt _tgt_type, int _id) const;
    void Talk_SwitchPlayerGrap(bool _revert);
    bool IsHeldForFast(bool _is_waiting);
    void Talk_Btl_HoldListRegister(const Operands& _op, bool _has_frame);

    /// A line that waits for its turn in a battle.
    struct cTalkHold {
        eMes_Tgt m_tgt_type;
        int m_tgt_id, m_not_found, m_anchor, m_frame_type;
        std::u16string m_name, m_mes;
    };
    static constexpr size_t MES_HOLD_LENGTH = 30;
    std::deque<cTalkHold> m_mes_hold_list;
    static constexpr int MES_PLAY_EVENTER = 0;
    int m_mes_play_eventer = MES_PLAY_EVENTER;  // the slot that spoke last: it waits until its message has been read
    float m_mes_touch_hold_time = 0, m_mes_touch_end_wait_time = 0;
    bool m_mes_switch_player_grah = false;

    // The event frame

    /// The fade that a phase of the frame waits for.
    enum class eChrFade { None, Init, Start, After, End };
    void Chr_FrameInit();
    void Chr_FrameClearStage();
    void Chr_FrameStart();
    void Chr_FrameAfter();
    void Chr_FrameEnd();
    void Chr_FrameRestore();
    void Chr_FrameClose();
    void Chr_EndFade(eChrFade _fade);
    void Chr_EndReplacedFade();
    bool Chr_IsMoving(int _npc);
    void Talk_RequestMapUISetActive(bool _enable);
    /// Gives the leader the sheet of the vehicle that it rides. Returns false when there is no such sheet or no leader.
    static bool Player_ShowVehicle();
    void Player_LeaveVehicle();

    static constexpr float FAD_B_TIME = 1;
    float m_fad_b_time = FAD_B_TIME;  // of the next fade that opens an event frame
    eChrFade m_chr_fade = eChrFade::None;
    bool m_party_changed = false;
    bool m_chr_input_disable_keep = false;
    Task m_chr_create_task;

    // The map and its effects

    struct sMapEff {
        int Handle = -1, Row = -1;
        eEffectCtrl Ctrl = {};
        bool IsOnMinimap = false;
    };
    static constexpr int MAP_EFF_LEN = 30;
    eAfter MapEff_Load(int _evt, sMapEff& _eff, const Operands& _op);
    void Map_ReviewOn();
    std::array<sMapEff, MAP_EFF_LEN> m_map_effs;
    eRider m_map_warp_rider = eRider::None;
    int m_map_warp_pos_fixed_x = 0, m_map_warp_pos_fixed_y = 0;
    bool m_map_review_on = false;  // the prompt was shown

    // The camera

    Task Camera_MoveProc(Vec2 _pos, float _time, bool _slow_down);
    void Camera_GrayOn();
    void Camera_FadeGray(float _strength);
    Task Camera_FadeGray_Async(float _strength);
    TaskRef m_cam_task, m_gray_task;
    Ref<PostEffectUtil> m_gray;

    // Battles

    void Btl_Start();
    void BtlScene_EvtProc(int _evt, const Operands& _op);
    std::vector<int> m_btn_win_ef;
};
