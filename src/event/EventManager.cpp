/*
 * Steps the scripts in the slots. SetEventer fills a free slot; each step then goes through
 * PlayAll and Play to PlayOpcode, which reads an opcode with its operands and lets RunHandler pick
 * the handler by number range. The handler's eAfter decides whether the script goes on, pauses or
 * repeats the opcode in the next step. All readers work on the slot that m_playing_number names,
 * so Play sets it before anything is read.
 */
#include "event/EventManager.h"

#include <algorithm>

#include "app/base/AssetObjectList.h"
#include "app/base/Util_Bytes.h"
#include "app/base/Util_Game.h"
#include "app/locale/LocaleManager.h"
#include "event/EventManagerObject.h"
#include "event/opcodes/EventNames.h"
#include "event/opcodes/Opcode.h"
#include "event/opcodes/Operands.h"
#include "event/talk/HukidashiManager.h"
#include "field/map/MapScene.h"
#include "platform/device/Log.h"
#include "platform/object/Utf.h"
#include "ui/UIManager.h"

COMPONENT(EventManager)
SETTINGS(EventManagerObject)

namespace {

constexpr int STEP_OPCODES_MAX = 100000, STEPS_TO_END_MAX = 1000;

}  // namespace

const std::vector<EventManager::Range>& EventManager::Ranges() {
    using namespace EventNames;
    // RunHandler searches this list by halves, so it has to stay sorted by End. An End is the
    // first number that no longer belongs to its range.
    static const std::vector<Range> ranges = {
        {EV_DEF_E, &EventManager::Default_EvtProc, eAfter::Stop},
        {EV_BGM_E, &EventManager::BGM_EvtProc, eAfter::Go},
        {EV_SE_E, &EventManager::SE_EvtProc, eAfter::Go},
        {EV_TALK_E, &EventManager::Talk_EvtProc, eAfter::Stop},
        {EV_LOAD_E, &EventManager::Load_EvtProc, eAfter::Go},
        {EV_SELECT_E, &EventManager::Select_EvtProc, eAfter::Stop},
        {EV_SYS_MES_E, &EventManager::SysMes_EvtProc, eAfter::Stop},
        {EV_TELOP_E, &EventManager::Telop_EvtProc, eAfter::Stop},
        {EV_FADE_E, &EventManager::Fade_EvtProc, eAfter::Stop},
        {EV_CAM_E, &EventManager::Camera_EvtProc, eAfter::Stop},
        {EV_C_E, &EventManager::Chr_EvtProc, eAfter::Stop},
        {EV_MAP_E, &EventManager::Map_EvtProc, eAfter::Stop},
        {EV_PARTY_E, &EventManager::Party_EvtProc, eAfter::Go},
        {EV_BATTLE_E, &EventManager::Btl_EvtProc, eAfter::Stop},
        {EV_DATA_E, &EventManager::Data_EventProc, eAfter::Go},
        {EV_PLAYER_E, &EventManager::Player_EvtProc, eAfter::Stop},
        {EV_MENU_E, &EventManager::Menu_EvtProc, eAfter::Stop},
    };
    return ranges;
}

void EventManager::OnCreate() {
    if (!CheckInstance()) return;
    if (const AssetObjectList* list = Util_Game::GetAssetObjectList()) m_so = list->GetData<EventManagerObject>();
}

// Starting and ending scripts

int EventManager::SetEventer(const std::u16string& _file_name, const std::u16string& _evter_name) {
    const auto free = std::ranges::find(m_slots, false, &Slot::m_is_evt_active);
    if (free == m_slots.end()) return -1;
    std::optional<EventerData> evter = m_files.Eventer(_file_name, _evter_name);
    if (!evter) return -1;
    auto texts = m_files.Texts(_file_name, eLocaleLanguageExtension::GetEventName(LocaleManager::m_now_language));
    if (!texts) return -1;

    *free = {.m_is_evt_active = true,
             .m_is_of_field = MapScene::Current() != nullptr,
             .m_serial = ++m_last_serial,
             .m_family = m_last_serial,
             .m_ev_file_name = _file_name,
             .m_ev_evt_name = _evter_name,
             .m_evter = std::move(*evter),
             .m_evt_string_data = std::move(texts)};
    // A new script starts as the head of its own family: m_serial is initialized first, so
    // m_family gets the number already raised.
    return static_cast<int>(free - m_slots.begin());
}

void EventManager::StartAtOnce(const std::u16string& _file_name, const std::u16string& _evter_name) {
    const int slot = SetEventer(_file_name, _evter_name);
    // A script that would rest in a normal step must not run here either, for example in the
    // speaking slot while a message is being shown.
    if (slot >= 0 && !IsResting(slot)) Play(slot);
}

int EventManager::StartSetEventer(const std::u16string& _file_name, const std::u16string& _evter_name, int _check_flg) {
    if (!CheckFlg(_check_flg)) return -1;
    // The family is read first, because SetEventer may refill the playing slot if its script has
    // already ended.
    const int family = Playing().m_family;
    const int started = SetEventer(_file_name.empty() ? Playing().m_ev_file_name : _file_name, _evter_name);
    if (started >= 0) m_slots[static_cast<size_t>(started)].m_family = family;
    return started;
}

bool EventManager::IsSameEvtPlaying(const std::u16string& _file_name, const std::u16string& _evter_name) const {
    return std::ranges::any_of(m_slots, [&](const Slot& slot) {
        return slot.m_is_evt_active && slot.m_ev_file_name == _file_name && slot.m_ev_evt_name == _evter_name;
    });
}

void EventManager::DeleteEventer(int _evt_number) {
    if (m_now_sub_evt == _evt_number) m_now_sub_evt = SUB_EVT_ENDED;
    // An empty slot has serial 0, by which PlayOpcode notices that its script ended during the
    // opcode.
    m_slots.at(static_cast<size_t>(_evt_number)) = {};
}

void EventManager::DeleteAllEventer() {
    m_now_sub_evt = SUB_EVT_ENDED;
    // m_last_serial runs on, so scripts started later can still be told from those cleared here.
    m_slots.fill({});
    m_mes_play_eventer = MES_PLAY_EVENTER;
    m_chr_input_enable = true;
    m_chr_input_disable_keep = m_chr_event_now_proc = false;
    m_after_need_auto_save = false;
    m_chr_fade = eChrFade::None;
    m_fad_b_time = FAD_B_TIME;
    Map_ResetWarpFixed();
    Btl_ClearEf();
    if (UIManager* ui = UIManager::Instance()) ui->CloseEvtDialogs();
}

int EventManager::GetPlayingCnt() const {
    return static_cast<int>(std::ranges::count(m_slots, true, &Slot::m_is_evt_active));
}

// Steps

void EventManager::PlayEventAll() {
    Chr_EndReplacedFade();
    m_t[T_PREV_EV_CNT] = m_t[T_PLAYING_EV_CNT];
    m_t[T_PLAYING_EV_CNT] = PlayAll();
}

void EventManager::PlayEventToEnd() {
    // Limit the steps: a field script could poll for ever for something that only the field provides.
    for (int step = 0; step < STEPS_TO_END_MAX; ++step) {
        PlayEventAll();
        // This also ends the loop when nothing played, as 0 equals 0. With three scripts played
        // and two waiting, another step follows.
        if (m_waiting_cnt == m_t[T_PLAYING_EV_CNT]) return;
    }
}

bool EventManager::PlayEventSince(int _serial) {
    // The counts in m_t are left alone, so IsPlaying still answers for the last full step.
    PlayAll(_serial);
    return std::ranges::count(m_slots, _serial, &Slot::m_serial) > 0;
}

int EventManager::PlayAll(int _first_serial) {
    // Kept in a member because IsResting and IsInScene need it while the handlers run.
    m_first_serial = _first_serial;
    int count = 0, waiting = 0;
    // Slots run in index order: a script started into a later slot still gets its first step in
    // this pass, one started into an earlier slot does not.
    for (int s = 0; s < PLAY_CNT; ++s) {
        const Slot& slot = m_slots[static_cast<size_t>(s)];
        if (IsResting(s)) continue;
        Play(s);
        ++count;
        // The slot is looked at after its step. A script that has just ended counts as played but
        // not as waiting.
        if (slot.m_is_again) ++waiting;
    }
    m_waiting_cnt = waiting;
    return count;
}

bool EventManager::IsResting(int _evt_number) const {
    const Slot& slot = m_slots[static_cast<size_t>(_evt_number)];
    // A handler may step the scripts again from within its opcode; the script that is in the
    // middle of it must not be entered twice.
    if (!slot.m_is_evt_active || slot.m_is_in_opcode || slot.m_serial < m_first_serial) return true;
    if (slot.m_is_of_field && !MapScene::Current()) return true;
    const HukidashiManager* talk = HukidashiManager::Instance();
    return _evt_number == m_mes_play_eventer && talk && talk->m_now_analyzing;
}

void EventManager::Play(int _evt_number) {
    // This has to be asked before the loop sets the flag for this slot. In a nested run the outer
    // number is restored, so that the outer handler goes on reading its own code. Otherwise the
    // number stays, and ms_EV_FINISH can still find the script that played last.
    const bool is_nested = std::ranges::any_of(m_slots, &Slot::m_is_in_opcode);
    const int outer = std::exchange(m_playing_number, _evt_number);
    int opcodes = 0;
    while (PlayOpcode(Playing())) {
        if (++opcodes < STEP_OPCODES_MAX) continue;
        BreakOff("it goes round without ever resting");
        break;
    }
    if (is_nested) m_playing_number = outer;
}

bool EventManager::PlayOpcode(Slot& _slot) {
    const int serial = _slot.m_serial, start = _slot.m_read_position;
    const int evt = static_cast<int16_t>(ReadEvent(2));
    const Opcode* opcode = Opcode::Find(evt);
    // The operands are read before the handler runs. For an opcode at 40 with one 2-byte operand,
    // the handler sees position 44, and Again goes back to 40.
    const Operands operands = opcode ? ReadOperands(*opcode) : Operands();
    // Checked after the operands, so a handler doesn't run with operands that are cut off.
    if (_slot.m_is_read_over) {
        BreakOff("its code ends without EV_FINISH");
        return false;
    }

    _slot.m_is_in_opcode = true;
    const eAfter after = opcode && MustWait(*opcode) ? eAfter::Again : RunHandler(evt, operands);
    // The slot may even hold a new script by now, whose flags and position must stay as they are.
    if (_slot.m_serial != serial) return false;  // the opcode has ended this very script
    _slot.m_is_in_opcode = false;
    _slot.m_is_again = after == eAfter::Again;
    if (after == eAfter::Again) _slot.m_read_position = start;
    if (after != eAfter::Done) return after == eAfter::Go;
    // The opcode can't be null here: RunHandler replaces Done by Go or Stop for a number that has
    // none.
    return opcode->Rest == eRest::Go || opcode->Rest == eRest::Wait;
}

bool EventManager::MustWait(const Opcode& _opcode) {
    MapScene* const map = MapScene::Current();
    if (!_opcode.TakesPlayer || !map) return false;
    // MakeWay is asked only when no other script has the player. Only after both tests does this
    // family become the owner, and its other scripts then pass the first test at once.
    if (IsPlayerTaken(*map) || !map->MakeWay()) return true;
    m_player_family = Playing().m_family;
    return false;
}

/// A script that rests can't give the player back, so nobody waits for it.
bool EventManager::IsPlayerTaken(const MapScene& _map) const {
    if (Playing().m_family == m_player_family) return false;
    if (_map.IsInMenu()) return true;  // the player can close it even when the script that has opened it is over
    const UIManager& ui = *UIManager::Instance();
    const bool is_asked = ui.SysMes_IsEnabled() && ui.SysMes_IsEvtEnabled();
    const bool is_held = _map.IsPlayerHeld() || is_asked || ui.List_IsEnabled() || ui.Select_IsEnabled() ||
                         ui.InputField_IsEnabled() || _map.Save_IsEnable();
    // An open window alone is not enough: the family that took the player must also have a script
    // that runs in this step.
    return is_held && IsInScene();
}

bool EventManager::IsInScene() const {
    return std::ranges::any_of(m_slots, [this](const Slot& slot) {
        return slot.m_is_evt_active && slot.m_family == m_player_family && slot.m_serial >= m_first_serial;
    });
}

EventManager::eAfter EventManager::RunHandler(int _evt, const Operands& _op) {
    // Finds the first End above the number. With ends 100 and 200, number 100 belongs to the
    // second range.
    const auto range = std::ranges::upper_bound(Ranges(), _evt, {}, &Range::End);
    if (range == Ranges().end()) return eAfter::Stop;
    const eAfter after = (this->*range->Proc)(_evt, _op);
    return after == eAfter::Done && !Opcode::Find(_evt) ? range->Unlisted : after;
}

void EventManager::BreakOff(std::string_view _problem) {
    Log::Line("script " + Utf8(Playing().m_ev_evt_name) + " of " + Utf8(Playing().m_ev_file_name) +
              " is broken off: " + std::string(_problem));
    // This comes last, since the log line needs the names of the script that it ends.
    ms_EV_FINISH();
}

void EventManager::UpdateNextID() {
    // The order matters: with current 5 and next 7, the previous becomes 5 and the current 7.
    m_t[T_PREV_ID] = m_t[T_EVENT_ID];
    m_t[T_EVENT_ID] = m_t[T_NEXT_ID];
}

bool EventManager::IsInputStop() const { return !m_chr_input_enable || IsPlayerStop(); }

bool EventManager::IsPlayerStop() const {
    const HukidashiManager* talk = HukidashiManager::Instance();
    return talk && talk->m_list_resistering;
}

// The result is dropped, so an opcode run this way is not repeated if it answers Again.
void EventManager::Camera_EvtProc(int _evt) { RunHandler(_evt, {}); }
void EventManager::Chr_EvtProc(int _evt) { RunHandler(_evt, {}); }
void EventManager::Map_EvtProc(int _evt) { RunHandler(_evt, {}); }

// Reading the code

int EventManager::ReadEvent(int _read_byte) {
    Slot& slot = Playing();
    const auto size = static_cast<int>(slot.m_evter.m_code.size());
    // A number that is cut off is not read in part. The flag is needed beside the -1, because -1
    // can also be a real value in the code.
    if (slot.m_read_position + _read_byte > size) {
        slot.m_is_read_over = true;
        slot.m_read_position = size;
        return -1;
    }
    const int value = Util::ConnectRead(slot.m_evter.m_code, slot.m_read_position, _read_byte);
    slot.m_read_position += _read_byte;
    return value;
}

bool EventManager::IsReadEnd() const {
    return Playing().m_read_position >= static_cast<int>(Playing().m_evter.m_code.size());
}

bool EventManager::GetReadEvent_Bool() { return ReadEvent(1) == 1; }

float EventManager::GetReadEvent_FloatToShort(int _cnt) {
    // With a count of 2 the scale is 100, so the bytes for -150 give -1.5.
    int scale = 1;
    for (int i = 0; i < _cnt; ++i) scale *= 10;
    return static_cast<float>(static_cast<int16_t>(ReadEvent(2))) / static_cast<float>(scale);
}

const std::u16string& EventManager::ReadEvent_String() { return TextOf(ReadEvent(2)); }

const std::u16string& EventManager::TextOf(int _number) const {
    // Static, because a reference to it is returned and ReadOperands even keeps its address.
    static const std::u16string EMPTY;
    const auto& texts = Playing().m_evt_string_data;
    const bool exists = texts && _number > 0 && _number <= static_cast<int>(texts->size());
    return exists ? (*texts)[static_cast<size_t>(_number - 1)] : EMPTY;
}

Operands EventManager::ReadOperands(const Opcode& _opcode) {
    const auto read = [this](eOperand kind) {
        int number = ReadEvent(BytesOf(kind));
        // The same two bytes 0xFFFF give -1 for a signed kind and 65535 for a Word.
        const bool is_signed = kind != eOperand::Word && kind != eOperand::WordHundredths && kind != eOperand::Text;
        if (BytesOf(kind) == 2 && is_signed) number = static_cast<int16_t>(number);
        if (kind == eOperand::Bool) number = number == 1;
        return Operands::Value{.Number = number,
                               .Real = static_cast<float>(number) / static_cast<float>(ScaleOf(kind)),
                               .Text = kind == eOperand::Text ? &TextOf(number) : nullptr};
    };

    Operands operands;
    int count = 0;
    for (const Opcode::Operand& operand : _opcode.Operands) {
        switch (operand.Kind) {
            case eOperand::Rows:
                return operands;  // the table's loader reads the rest
            case eOperand::Unused:
                // Read only to move the position past it; handlers don't see it.
                read(operand.Kind);
                break;
            case eOperand::Count:
                // The count is not passed on either. Its groups are read after all the single
                // operands, wherever the count stands among them.
                count = read(operand.Kind).Number;
                break;
            case eOperand::List:
                // The entries 3, 7, -1 add 3 and 7 to the list; the -1 is consumed but not added.
                for (auto entry = read(operand.Kind); entry.Number != -1; entry = read(operand.Kind)) {
                    operands.AddToList(entry);
                }
                break;
            default:
                operands.Add(read(operand.Kind));
        }
    }
    // The second condition keeps a large count from adding groups long after the code has ended.
    for (int i = 0; i < count && !Playing().m_is_read_over; ++i) {
        for (const Opcode::Operand& operand : _opcode.Group) operands.AddToList(read(operand.Kind));
    }
    return operands;
}
