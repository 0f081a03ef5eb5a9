/*
 * Keeps a short summary of each save slot, so that a slot can be described without loading its
 * file. SlotDataCreate copies the summary from the game now in memory, and the getters read it
 * back by slot and party place. Slot_Refresh repairs a summary from the file by loading that save
 * for a moment and then restoring the running game. The getters index the arrays directly, so
 * callers must pass a valid slot and place.
 */
#include "app/base/ConstantName.h"
#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"
#include "savedata/SaveLayout.h"

// Map, gold, time and the other words keep their old values here, so they mean something only
// while SLOT_I_ACTIVE is set.
void SaveDataManager::Slot_Initialize() {
    for (int slot = 0; slot < SLOT_LENGTH; ++slot) {
        m_slots.m_slot_i[slot][SLOT_I_ACTIVE] = 0;
        Slot_ClearChr(slot);
    }
}

// An id of -1 marks an empty place. The level is left as it was, so check the id before using it.
void SaveDataManager::Slot_ClearChr(int _slot_p) {
    for (int i = 0; i < SLOT_CHR_LENGTH; ++i) {
        m_slots.m_slot_chr[_slot_p][i][SLOT_CHR_ID] = -1;
        m_slots.m_slot_chr_name[_slot_p][i].clear();
    }
}

void SaveDataManager::SlotDataCreate(int _fileNumber) {
    // Slots count from 0 and files from FILE_AUTO, so the file FILE_AUTO itself has slot 0.
    const int slot = _fileNumber - FILE_AUTO;
    auto& row = m_slots.m_slot_i[slot];
    row[SLOT_I_ACTIVE] = 1;
    row[SLOT_I_MAP_ID] = User_GetMapID();
    row[SLOT_I_GOLD] = User_GetGold();
    row[SLOT_I_ROGUE_LV] = Rogue_IsEnable() ? Rogue_GetLevel() : 0;
    row[SLOT_I_TIME] = User_GetPlayTime();
    row[SLOT_I_CLEAR] = IsFlg(ConstantName::FLG_GAME_CLEAR);

    // The party may be smaller than the one stored before, and its old members would stay in the
    // last places without this.
    Slot_ClearChr(slot);
    const LoadDataManager* load_m = LoadDataManager::Instance();
    int cnt = 0;
    for (const int16_t id : m_party_sh) {
        if (cnt == SLOT_CHR_LENGTH) break;
        // cnt moves on only for accepted members, so the row has no gaps: with a party of 3, -1,
        // 7, where 3 and 7 can fight, they land in places 0 and 1.
        if (id < 0 || !load_m->Chr_IsCanEntryBattle(id)) continue;
        m_slots.m_slot_chr[slot][cnt][SLOT_CHR_ID] = id;
        m_slots.m_slot_chr[slot][cnt][SLOT_CHR_LEVEL] = static_cast<int16_t>(Chr_GetLv(id));
        m_slots.m_slot_chr_name[slot][cnt] = SaveLayout::StoredText(load_m->Chr_GetName(id));
        ++cnt;
    }
}

/// Rebuilds a slot's summary from its file, for when the share file was lost or not written after the slot.
void SaveDataManager::Slot_Refresh(int _fileNumber) {
    const auto image = ReadImage(_fileNumber);
    if (!image) return;
    const auto& row = m_slots.m_slot_i[_fileNumber - FILE_AUTO];
    // The play time serves as a stamp: an active summary with the same time as the file is taken
    // as current, which spares the full load below.
    if (row[SLOT_I_ACTIVE] != 0 && row[SLOT_I_TIME] == Priv_Layout().ReadOne(*image, m_user_i[USER_PLAY_TIME])) return;
    // The running game must be captured before ReadPrivate overwrites it. The last call puts it
    // back, or the player would go on in the save that was just inspected.
    const std::vector<uint8_t> running_game = CreateImage(_fileNumber);
    ReadPrivate(*image);
    SlotDataCreate(_fileNumber);
    ReadPrivate(running_game);
}

bool SaveDataManager::Slot_IsExist(int _slot_p, bool _check_data_exist) {
    // A reference, so the return below sees what Slot_Refresh may have written into the row.
    int32_t& active = m_slots.m_slot_i[_slot_p][SLOT_I_ACTIVE];
    if (_check_data_exist) {
        const int file = _slot_p + FILE_AUTO;
        if (!IsSaveDataExists(file)) active = 0;
        Slot_Refresh(file);
    }
    return active != 0;
}

int SaveDataManager::Slot_GetMapID(int _slot_p) const { return m_slots.m_slot_i[_slot_p][SLOT_I_MAP_ID]; }
int SaveDataManager::Slot_GetPlayTime(int _slot_p) const { return m_slots.m_slot_i[_slot_p][SLOT_I_TIME]; }
bool SaveDataManager::Slot_IsClearData(int _slot_p) const { return m_slots.m_slot_i[_slot_p][SLOT_I_CLEAR] != 0; }
int SaveDataManager::Slot_GetGold(int _slot_p) const { return m_slots.m_slot_i[_slot_p][SLOT_I_GOLD]; }
int SaveDataManager::Slot_GetRogueLv(int _slot_p) const { return m_slots.m_slot_i[_slot_p][SLOT_I_ROGUE_LV]; }

int SaveDataManager::Slot_GetChrID(int _slot_p, int _chr_p) const {
    return m_slots.m_slot_chr[_slot_p][_chr_p][SLOT_CHR_ID];
}
int SaveDataManager::Slot_GetChrLv(int _slot_p, int _chr_p) const {
    return m_slots.m_slot_chr[_slot_p][_chr_p][SLOT_CHR_LEVEL];
}
const std::u16string& SaveDataManager::Slot_GetChrName(int _slot_p, int _chr_p) const {
    return m_slots.m_slot_chr_name[_slot_p][_chr_p];
}
