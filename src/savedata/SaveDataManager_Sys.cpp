/*
 * Holds the settings and a few counters as words of m_sys_i, apart from the progress of a single
 * game. Most setters just store a word; those for sound also tell the AudioManager when the value
 * changed, and Sys_Update sends it all four sound settings at once. Changes to the minimap raise
 * m_sys_minmap_changed, which Sys_IsMinmapSetChanged reports and clears. The bill points are kept
 * here too, with a battle count that earns free ones.
 */
#include <algorithm>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "savedata/SaveDataManager.h"

namespace {

struct sDefault {
    int m_index, m_val;
};
// SYS_FIRST_PLAY and SYS_BILL_POINT are not listed, so Sys_Initialize leaves both untouched:
// resetting the settings neither takes points away nor makes this a first play again.
constexpr sDefault SYS_DEFAULTS[] = {
    {SYS_MOVE_TYPE, 0},          {SYS_PAD_TYPE, 1},    {SYS_TOUCH_HOLD, 0},  {SYS_LOCALE, 0},
    {SYS_VIBRATION, 0},          {SYS_BGM_MUTE, 0},    {SYS_SE_MUTE, 0},     {SYS_BGM_VOLUME, 70},
    {SYS_SE_VOLUME, 70},         {SYS_BTL_SPD, 0},     {SYS_TALK_SPD, 1},    {SYS_MINIMAP_SIZE, 1},
    {SYS_MINIMAP_ALPHA, 0},      {SYS_PAD_ALPHA, 0},   {SYS_PAD_SIZE, 1},    {SYS_LOW_MODE, 1},
    {SYS_TAP_EFFECT, 0},         {SYS_GUIDE_SHOW, 0},  {SYS_LOCALE_INIT, 0}, {SYS_LOCALE_NEXT_PLAY_SET, -1},
    {SYS_OP_SKIP_OK, 0},         {SYS_REVIEW_USED, 0}, {SYS_SAVE_SLOT_P, 1}, {SYS_ROGUE_HIGHSCORE, 0},
    {SYS_BILL_POINT_ENCOUNT, 0},
};

// Turns a stored percentage into the fraction that the AudioManager gets, so 70 becomes 0.7.
float Rate(int _percent) { return static_cast<float>(_percent) / 100; }

// T is deduced from the setter and from the value, so both must have exactly the same type.
// Without an AudioManager nothing is sent, but the setting is already stored and a later
// Sys_Update can deliver it.
template <class T>
void SetSound(void (AudioManager::*_set)(T), T _val) {
    if (AudioManager* audio_m = AudioManager::Instance()) (audio_m->*_set)(_val);
}

}  // namespace

// Returns true once, on the call that sets everything up. The word is written last and makes later
// calls return at the top.
bool SaveDataManager::Share_FirstPlayCheck() {
    if (m_sys_i[SYS_FIRST_PLAY] != 0) return false;
    Share_AllInitialize();
    m_sys_i[SYS_FIRST_PLAY] = 1;
    return true;
}

void SaveDataManager::Share_AllInitialize() {
    Sys_Initialize();
    Slot_Initialize();
    Gacha_Initialize();
    GachaTbl_Initialize();
    GachaList_Initialize();
}

// Writes the words directly, without going through the setters, so the AudioManager learns of the
// new sound values only when Sys_Update runs.
void SaveDataManager::Sys_Initialize() {
    for (const sDefault& word : SYS_DEFAULTS) m_sys_i[word.m_index] = word.m_val;
    // The defaults may differ from what the minimap shows now, so its user has to take them over.
    m_sys_minmap_changed = true;
}

// Sends the values without comparing them to old ones. This is needed after the words were filled
// by other means than the sound setters.
void SaveDataManager::Sys_Update() {
    SetSound(&AudioManager::BGM_SetVolume, Rate(Sys_GetBgmVolume()));
    SetSound(&AudioManager::BGM_SetMute, Sys_IsBgmMute());
    SetSound(&AudioManager::SE_SetVolume, Rate(Sys_GetSeVolume()));
    SetSound(&AudioManager::SE_SetMute, Sys_IsSeMute());
}

/// Stores a setting and returns true if it changed.
bool SaveDataManager::Sys_Change(int _index, int _val) { return std::exchange(m_sys_i[_index], _val) != _val; }

// SetSound is skipped when the value stays the same, so the AudioManager isn't called again for
// nothing.
void SaveDataManager::Sys_SetBgmMute(bool _enable) {
    if (Sys_Change(SYS_BGM_MUTE, _enable)) SetSound(&AudioManager::BGM_SetMute, _enable);
}
bool SaveDataManager::Sys_IsBgmMute() const { return m_sys_i[SYS_BGM_MUTE] != 0; }
void SaveDataManager::Sys_SetSeMute(bool _enable) {
    if (Sys_Change(SYS_SE_MUTE, _enable)) SetSound(&AudioManager::SE_SetMute, _enable);
}
bool SaveDataManager::Sys_IsSeMute() const { return m_sys_i[SYS_SE_MUTE] != 0; }
// The word keeps the percentage; only the AudioManager gets the fraction.
void SaveDataManager::Sys_SetBgmVolume(int _val) {
    if (Sys_Change(SYS_BGM_VOLUME, _val)) SetSound(&AudioManager::BGM_SetVolume, Rate(_val));
}
int SaveDataManager::Sys_GetBgmVolume() const { return m_sys_i[SYS_BGM_VOLUME]; }
void SaveDataManager::Sys_SetSeVolume(int _val) {
    if (Sys_Change(SYS_SE_VOLUME, _val)) SetSound(&AudioManager::SE_SetVolume, Rate(_val));
}
int SaveDataManager::Sys_GetSeVolume() const { return m_sys_i[SYS_SE_VOLUME]; }

// Enums are stored by their number here and below, so renumbering one would change the meaning of
// settings already stored.
void SaveDataManager::Sys_SetMoveType(eSys_Move _e) { m_sys_i[SYS_MOVE_TYPE] = static_cast<int>(_e); }
eSys_Move SaveDataManager::Sys_GetMoveType() const { return static_cast<eSys_Move>(m_sys_i[SYS_MOVE_TYPE]); }
bool SaveDataManager::Sys_IsEqualMoveType(eSys_Move _e) const { return Sys_GetMoveType() == _e; }
void SaveDataManager::Sys_SetPadType(eSys_Pad _e) { m_sys_i[SYS_PAD_TYPE] = static_cast<int>(_e); }
eSys_Pad SaveDataManager::Sys_GetPadType() const { return static_cast<eSys_Pad>(m_sys_i[SYS_PAD_TYPE]); }
bool SaveDataManager::Sys_IsEqualPadType(eSys_Pad _e) const { return Sys_GetPadType() == _e; }
void SaveDataManager::Sys_SetTouchType(eSys_Touch _e) { m_sys_i[SYS_TOUCH_HOLD] = static_cast<int>(_e); }
eSys_Touch SaveDataManager::Sys_GetTouchType() const { return static_cast<eSys_Touch>(m_sys_i[SYS_TOUCH_HOLD]); }
bool SaveDataManager::Sys_IsEqualTouchType(eSys_Touch _e) const { return Sys_GetTouchType() == _e; }

void SaveDataManager::Sys_SetLocale(int _e) { m_sys_i[SYS_LOCALE] = _e; }
int SaveDataManager::Sys_GetLocale() const { return m_sys_i[SYS_LOCALE]; }
// The word is inverted: 0 stands for true. The default of 0 therefore makes Sys_IsLocaleInit
// return true until false is set.
void SaveDataManager::Sys_SetLocaleInit(bool _enable) { m_sys_i[SYS_LOCALE_INIT] = _enable ? 0 : 1; }
bool SaveDataManager::Sys_IsLocaleInit() const { return m_sys_i[SYS_LOCALE_INIT] == 0; }
// Notes a language to be taken over later, leaving the current one alone. -1 means that none is
// waiting, and _e is ignored when _enable is false.
void SaveDataManager::Sys_SetLocaleNextPlay(bool _enable, int _e) {
    m_sys_i[SYS_LOCALE_NEXT_PLAY_SET] = _enable ? _e : -1;
}
int SaveDataManager::Sys_GetLocaleNextPlay() const {
    const int next = m_sys_i[SYS_LOCALE_NEXT_PLAY_SET];
    // 0 is a valid language number, so just negative values count as none waiting.
    return next >= 0 ? next : Sys_GetLocale();
}
// The waiting language must be read before it is cleared. If none is waiting, the current one is
// set again and nothing changes.
void SaveDataManager::Sys_UseLocaleNextPlay() {
    Sys_SetLocale(Sys_GetLocaleNextPlay());
    Sys_SetLocaleNextPlay(false, 0);
}

void SaveDataManager::Sys_SetMinimapSize(eSys_MinimapSize _e) {
    m_sys_i[SYS_MINIMAP_SIZE] = static_cast<int>(_e);
    m_sys_minmap_changed = true;
}
eSys_MinimapSize SaveDataManager::Sys_GetMinimapSize() const {
    return static_cast<eSys_MinimapSize>(m_sys_i[SYS_MINIMAP_SIZE]);
}
void SaveDataManager::Sys_NextMinimapSize() {
    // Small and Big must stay the first and last values of the enum, since the step to the next
    // size is a plain + 1 between them.
    constexpr int FIRST = static_cast<int>(eSys_MinimapSize::Small), LAST = static_cast<int>(eSys_MinimapSize::Big);
    Sys_SetMinimapSize(static_cast<eSys_MinimapSize>(Util::Clamp_Loop(m_sys_i[SYS_MINIMAP_SIZE] + 1, FIRST, LAST)));
}
void SaveDataManager::Sys_SetMinmapAlpha(int _val) {
    m_sys_i[SYS_MINIMAP_ALPHA] = _val;
    m_sys_minmap_changed = true;
}
int SaveDataManager::Sys_GetMinmapAlpha() const { return m_sys_i[SYS_MINIMAP_ALPHA]; }
// Reading clears the mark, so a change is seen by one caller only. A second reader would miss it.
bool SaveDataManager::Sys_IsMinmapSetChanged() { return std::exchange(m_sys_minmap_changed, false); }

void SaveDataManager::Sys_SetPadAlpha(int _val) { m_sys_i[SYS_PAD_ALPHA] = _val; }
int SaveDataManager::Sys_GetPadAlpha() const { return m_sys_i[SYS_PAD_ALPHA]; }
void SaveDataManager::Sys_SetPadSize(eSys_PadSize _e) { m_sys_i[SYS_PAD_SIZE] = static_cast<int>(_e); }
eSys_PadSize SaveDataManager::Sys_GetPadSize() const { return static_cast<eSys_PadSize>(m_sys_i[SYS_PAD_SIZE]); }
void SaveDataManager::Sys_SetLowMode(eSys_LowMode _e) { m_sys_i[SYS_LOW_MODE] = static_cast<int>(_e); }
eSys_LowMode SaveDataManager::Sys_GetLowMode() const { return static_cast<eSys_LowMode>(m_sys_i[SYS_LOW_MODE]); }
bool SaveDataManager::Sys_IsLowMode() const { return Sys_GetLowMode() == eSys_LowMode::ON; }
void SaveDataManager::Sys_SetTapEffect(int _val) { m_sys_i[SYS_TAP_EFFECT] = _val; }
int SaveDataManager::Sys_GetTapEffect() const { return m_sys_i[SYS_TAP_EFFECT]; }
// Here 0 means on, while the guide below is on at 1. The default of 0 so gives tap effects but no
// guide.
bool SaveDataManager::Sys_IsTapEffectEnable() const { return m_sys_i[SYS_TAP_EFFECT] == 0; }
void SaveDataManager::Sys_SetGuideShow(int _val) { m_sys_i[SYS_GUIDE_SHOW] = _val; }
int SaveDataManager::Sys_GetGuideShow() const { return m_sys_i[SYS_GUIDE_SHOW]; }
bool SaveDataManager::Sys_IsEnableGuideShow() const { return m_sys_i[SYS_GUIDE_SHOW] == 1; }
void SaveDataManager::Sys_SetVibration(int _val) { m_sys_i[SYS_VIBRATION] = _val; }
int SaveDataManager::Sys_GetVibration() const { return m_sys_i[SYS_VIBRATION]; }
void SaveDataManager::Sys_SetBtlSpd(int _val) { m_sys_i[SYS_BTL_SPD] = _val; }
int SaveDataManager::Sys_GetBtlSpd() const { return m_sys_i[SYS_BTL_SPD]; }
void SaveDataManager::Sys_SetTalkSpd(int _val) { m_sys_i[SYS_TALK_SPD] = _val; }
int SaveDataManager::Sys_GetTalkSpd() const { return m_sys_i[SYS_TALK_SPD]; }
void SaveDataManager::Sys_SetOpeningSkip_OK(bool _is_ok) { m_sys_i[SYS_OP_SKIP_OK] = _is_ok; }
void SaveDataManager::Sys_SetReviewUsed(int _enable) { m_sys_i[SYS_REVIEW_USED] = _enable; }
bool SaveDataManager::Sys_GetReviewUsed() const { return m_sys_i[SYS_REVIEW_USED] == 1; }
void SaveDataManager::Sys_SetSaveSlotP(int _slot_p) { m_sys_i[SYS_SAVE_SLOT_P] = _slot_p; }
int SaveDataManager::Sys_GetSaveSlotP() const { return m_sys_i[SYS_SAVE_SLOT_P]; }
// Only the range is enforced. The new score isn't compared with the old one, so the caller decides
// whether it is a record.
void SaveDataManager::Sys_SetRogueHighScore(int _val) {
    m_sys_i[SYS_ROGUE_HIGHSCORE] = std::clamp(_val, 0, ConstantName::ROGUE_SCORE_TOTAL_MAX);
}
int SaveDataManager::Sys_GetRogueHighScore() const { return m_sys_i[SYS_ROGUE_HIGHSCORE]; }

int SaveDataManager::Sys_GetBillPoint() const { return m_sys_i[SYS_BILL_POINT]; }
void SaveDataManager::Sys_AddBillPoint(int _add) {
    const int point = Sys_GetBillPoint();
    // A balance already at or above the maximum is left as it is, not cut down to it.
    if (point >= BILL_POINT_MAX) return;
    // Added in 64 bits, so that a large _add can't overflow before the maximum applies. With 5
    // points of room, adding 10 adds 5.
    m_sys_i[SYS_BILL_POINT] = static_cast<int>(std::min<int64_t>(int64_t{point} + _add, BILL_POINT_MAX));
}
// The balance isn't checked here, so the caller must first make sure that it covers _use.
void SaveDataManager::Sys_UseBillPoint(int _use) { m_sys_i[SYS_BILL_POINT] -= _use; }

void SaveDataManager::Sys_SetEncount(int _val) { m_sys_i[SYS_BILL_POINT_ENCOUNT] = _val; }
void SaveDataManager::Sys_EncountAdd() { ++m_sys_i[SYS_BILL_POINT_ENCOUNT]; }
// Sys_EncountAdd raises the count by one per call, and reaching the required number makes the free
// points available.
bool SaveDataManager::Sys_CanGetBillPoint() const {
    return m_sys_i[SYS_BILL_POINT_ENCOUNT] >= ConstantName::BILL_FREE_GET_POINT_BTL_COUNT;
}
// Doesn't ask Sys_CanGetBillPoint itself, so callers have to. The count starts again at 0, which
// drops battles beyond the required number, even when the balance was full and no points were
// added.
void SaveDataManager::Sys_GetFreeBillPoint() {
    Sys_AddBillPoint(ConstantName::BILL_FREE_GET_POINT);
    Sys_SetEncount(0);
}
