/*
 * Turns the game state into save files and back. A SaveLayout ties members to their places in a
 * fixed-size image and serves both directions: Save collects the members into an image and writes
 * it, Load reads an image and fills them. A private file holds one game, while the share file
 * holds settings, slot data and the gacha. A slot saved during a rogue run gets a second file with
 * the normal game, matched by checksum. SaveLoadProc leads to both directions and settles the
 * slot's files first.
 */
#include <algorithm>
#include <utility>

#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "app/base/Util_Bytes.h"
#include "app/locale/LocaleTextNames.h"
#include "event/EventManager.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/ContentHash.h"
#include "platform/file/Files.h"
#include "savedata/SaveDataManager.h"
#include "savedata/SaveLayout.h"

namespace {

constexpr size_t PRIVATE_BYTES = 49740, SHARE_BYTES = 21956;

// Words of the private file's size table. The others are carried through.
enum {
    PRIV_SIZE_USER = 0,
    PRIV_SIZE_FLG = 1,
    PRIV_SIZE_WPN = 2,  // and so on, by kind
    PRIV_SIZE_ITEM_SH = 8,
    PRIV_SIZE_CHR = 11,
    PRIV_SIZE_CHR_SH = 12,
    PRIV_SIZE_CHR_I = 13,
    PRIV_SIZE_QST = 14,
    PRIV_SIZE_QST_BY = 15,
    PRIV_SIZE_TRSR = 16,
    PRIV_SIZE_ACHV_I = 17,
    PRIV_SIZE_ACHV_BIT = 18,
    PRIV_SIZE_ACHV_BIT_LEN = 19,
    PRIV_SIZE_ACHV_ENY = 20,
    PRIV_SIZE_ACHV_ENY_LEN = 21,
    PRIV_SIZE_ACHV_SKL = 22,
    PRIV_SIZE_ACHV_SKL_LEN = 23,
    PRIV_SIZE_ROGUE = 25,
    PRIV_SIZE_ROGUE_OBJ_1 = 26,
    PRIV_SIZE_ROGUE_OBJ_2 = 27,
    PRIV_SIZE_MNSTR = 28,
    PRIV_SIZE_CHR_SKL = 29,
    PRIV_SIZE_GACHA = 40,
    PRIV_SIZE_GACHA_TBL = 41,
    PRIV_SIZE_GACHA_TBL_SH = 42,
    PRIV_SIZE_GACHA_LIST = 43,
    PRIV_SIZE_GACHA_LIST_SH = 44,
};

// Words of the share file's size table. Here the gacha's columns come before its rows, and its entries before its
// tables.
enum {
    SHARE_TEMP_KIND_SYS = 0,
    SHARE_TEMP_KIND_SLOT_1 = 1,
    SHARE_TEMP_KIND_SLOT_2 = 2,
    SHARE_TEMP_KIND_SLOT_3 = 3,
    SHARE_TEMP_KIND_SLOT_4 = 4,
    SHARE_TEMP_KIND_GACHA_UTIL = 10,
    SHARE_TEMP_KIND_GACHA_LIST_LEN = 11,
    SHARE_TEMP_KIND_GACHA_LIST_SIZE = 12,
    SHARE_TEMP_KIND_GACHA_TABLE_LEN = 13,
    SHARE_TEMP_KIND_GACHA_TABLE_SIZE = 14,
};

}  // namespace

SaveLayout SaveDataManager::Priv_Layout() {
    // Takes the place of the event flags while there is no EventManager. It is static because the
    // layout still refers to it after this function has returned, and it is zeroed on each call
    // because a read may have filled it.
    static std::array<int32_t, EventManager::EF_LENGTH> s_no_flags;
    s_no_flags = {};
    EventManager* evt_m = EventManager::Instance();

    SaveLayout layout(m_priv_ver, m_priv_size);
    layout.Add(m_user_i, PRIV_SIZE_USER);
    layout.Add(evt_m ? evt_m->m_ef : s_no_flags, PRIV_SIZE_FLG);
    for (int kind = 0; kind < E_ITEM_TYPE_LEN; ++kind) {
        // Each kind has its own size word, and all share one for the record width: kind 1 uses
        // words 3 and 8.
        layout.Add(Item_Records(static_cast<eItem_Type>(kind)), PRIV_SIZE_WPN + kind, PRIV_SIZE_ITEM_SH);
    }
    layout.Add(m_chr_sh, PRIV_SIZE_CHR, PRIV_SIZE_CHR_SH);
    layout.Add(m_chr_i, PRIV_SIZE_CHR, PRIV_SIZE_CHR_I);
    layout.Add(m_party_sh, SaveLayout::FIXED);
    layout.Add(m_qst_by, PRIV_SIZE_QST, PRIV_SIZE_QST_BY);
    layout.Add(m_trsr_i, PRIV_SIZE_TRSR);
    layout.Add(m_rouge_i, PRIV_SIZE_ROGUE);
    layout.Add(m_rouge_obj, PRIV_SIZE_ROGUE_OBJ_1, PRIV_SIZE_ROGUE_OBJ_2);
    layout.Add(m_achv_i, PRIV_SIZE_ACHV_I);
    layout.Add(m_achv_bit, PRIV_SIZE_ACHV_BIT, PRIV_SIZE_ACHV_BIT_LEN);
    layout.Add(m_achv_eny, PRIV_SIZE_ACHV_ENY, PRIV_SIZE_ACHV_ENY_LEN);
    layout.Add(m_achv_skl, PRIV_SIZE_ACHV_SKL, PRIV_SIZE_ACHV_SKL_LEN);
    layout.Add(m_mnstr_i, PRIV_SIZE_MNSTR);
    layout.Add(m_chr_skl_i, PRIV_SIZE_CHR_SKL);
    layout.Add(m_gacha_util_i_old, PRIV_SIZE_GACHA);
    layout.Add(m_gacha_tbl_sh_old, PRIV_SIZE_GACHA_TBL, PRIV_SIZE_GACHA_TBL_SH);
    layout.Add(m_gacha_list_sh_old, PRIV_SIZE_GACHA_LIST, PRIV_SIZE_GACHA_LIST_SH);
    return layout;
}

SaveLayout SaveDataManager::Share_Layout() {
    SaveLayout layout(m_share_ver, m_share_size_temp);
    layout.Add(m_sys_i, SHARE_TEMP_KIND_SYS);
    layout.Add(m_slots.m_slot_i, SHARE_TEMP_KIND_SLOT_1, SHARE_TEMP_KIND_SLOT_2);
    layout.Add(m_slots.m_slot_chr, SHARE_TEMP_KIND_SLOT_1, SHARE_TEMP_KIND_SLOT_3, SHARE_TEMP_KIND_SLOT_4);
    layout.Add(m_slots.m_slot_chr_name, SHARE_TEMP_KIND_SLOT_1, SHARE_TEMP_KIND_SLOT_3);
    layout.Add(m_gacha.m_util_i, SHARE_TEMP_KIND_GACHA_UTIL);
    layout.Add(m_gacha.m_tbl_sh, SHARE_TEMP_KIND_GACHA_TABLE_SIZE, SHARE_TEMP_KIND_GACHA_TABLE_LEN);
    layout.Add(m_gacha.m_list_sh, SHARE_TEMP_KIND_GACHA_LIST_SIZE, SHARE_TEMP_KIND_GACHA_LIST_LEN);
    return layout;
}

SaveLayout SaveDataManager::Layout(int _fileNumber) {
    return _fileNumber == FILE_SHARE ? Share_Layout() : Priv_Layout();
}

std::string SaveDataManager::CreateSaveDataFileName(int _fileNumber) {
    return _fileNumber == FILE_SHARE ? "SD_SHARE.sav" : "SD_PRIVATE_" + std::to_string(_fileNumber) + ".sav";
}

bool SaveDataManager::IsSaveDataExists(int _file_num) { return Files::Exists(CreateSaveDataFileName(_file_num)); }

// Tells whether a file can be loaded and played on. Files other than slots only have to be
// readable. A slot needs a started game, a map that the master data knows and, during a rogue run,
// the normal game that belongs to it.
bool SaveDataManager::IsSaveDataLoadable(int _fileNumber) {
    SettleSlot(_fileNumber);
    const auto image = ReadImage(_fileNumber);
    if (!image || !IsSlotFile(_fileNumber)) return image.has_value();
    // ReadOne takes the value from the image; the member passed to it only says which one, so the
    // running game isn't changed.
    const SaveLayout layout = Priv_Layout();
    // Without a known map the field would start a new game, whose first autosave would replace the player's.
    const int map_id = layout.ReadOne(*image, m_user_i[USER_MAP_ID]);
    if (layout.ReadOne(*image, m_user_i[USER_FIRST_PLAY]) == 0) return false;
    if (LoadDataManager::Instance()->Map_GetIndexFromID(map_id) == -1) return false;
    return layout.ReadOne(*image, m_rouge_i[ROUGE_ENABLE]) != 1 || ReadNormalGame(_fileNumber, *image);
}

int SaveDataManager::GetContinueFile() {
    const int last = FILE_AUTO + m_sys_i[SYS_LAST_SLOT];
    // The autosave is the fallback and isn't checked here, so the file returned may still fail to
    // load.
    return IsSaveDataLoadable(last) ? last : FILE_AUTO;
}

/// The settings are written at once: the program may end before anything else is saved.
void SaveDataManager::SetContinueFile(int _fileNumber) {
    const int slot = _fileNumber - FILE_AUTO;
    // An unchanged slot writes nothing. This also ends the nesting with Save: writing the share
    // file calls back here only on failure, and then with the slot already set.
    if (std::exchange(m_sys_i[SYS_LAST_SLOT], slot) != slot) SaveLoadProc(true, FILE_SHARE);
}

int32_t SaveDataManager::Checksum(std::span<const uint8_t> _image) {
    ContentHash hash;
    hash.Add(_image);
    return static_cast<int32_t>(hash.Value());
}

// Finds the normal game behind a rogue run. The slot's own copy wins if its checksum matches the
// one stored in the run, then the file of the run begun last if that one matches. Without a match
// the slot's own copy is returned even so, and nullopt only if that can't be read.
std::optional<std::vector<uint8_t>> SaveDataManager::ReadNormalGame(int _fileNumber, std::span<const uint8_t> _run) {
    const int checksum = Priv_Layout().ReadOne(_run, m_rouge_i[ROUGE_NORMAL_GAME]);
    auto copy = ReadImage(FILE_NORMAL_GAME + _fileNumber);
    if (copy && Checksum(*copy) == checksum) return copy;
    // The file of the run begun last may belong to another game.
    auto last = ReadImage(FILE_NORMAL_GAME);
    return last && Checksum(*last) == checksum ? last : copy;
}

void SaveDataManager::SettleSlot(int _fileNumber) {
    if (!IsSlotFile(_fileNumber)) return;
    Files::Settle(CreateSaveDataFileName(_fileNumber), CreateSaveDataFileName(FILE_NORMAL_GAME + _fileNumber));
}

std::vector<uint8_t> SaveDataManager::CreateImage(int _fileNumber) {
    std::vector<uint8_t> image(_fileNumber == FILE_SHARE ? SHARE_BYTES : PRIVATE_BYTES);
    Layout(_fileNumber).Write(image);
    return image;
}

std::optional<std::vector<uint8_t>> SaveDataManager::ReadImage(int _fileNumber) {
    const std::string name = CreateSaveDataFileName(_fileNumber);
    if (!Files::Exists(name)) return std::nullopt;
    // Always full size: bytes past the end of a shorter file stay 0, while IsReadable judges only
    // the bytes really read.
    std::vector<uint8_t> image(_fileNumber == FILE_SHARE ? SHARE_BYTES : PRIVATE_BYTES);
    const int length = Files::Read(name, image);
    if (length < 0 || !Layout(_fileNumber).IsReadable(std::span(image).first(length))) return std::nullopt;
    return image;
}

// With _writeCanselMode the image only goes to m_last_save_buf and isn't written to a file.
bool SaveDataManager::SaveLoadProc(bool _is_save, int _fileNumber, bool _writeCanselMode) {
    SettleSlot(_fileNumber);
    if (!_is_save) return Load(_fileNumber);
    if (!_writeCanselMode) return Save(_fileNumber);
    m_last_save_buf = CreateImage(_fileNumber);
    return true;
}

// Writes one file, or two for a slot in a rogue run. If the write fails, the slot data, the save
// slot and the continue file go back to what they were, so that they don't describe a save that
// was never made.
bool SaveDataManager::Save(int _fileNumber) {
    // Before the autosave is written, so that no crash in between hides it behind an older slot.
    const int old_continue_file = FILE_AUTO + m_sys_i[SYS_LAST_SLOT];
    if (_fileNumber == FILE_AUTO) SetContinueFile(FILE_AUTO);

    const bool is_slot = IsSlotFile(_fileNumber);
    const sSlots old_slots = m_slots;
    const int old_save_slot = Sys_GetSaveSlotP();
    if (is_slot) {
        SlotDataCreate(_fileNumber);
        // An autosave keeps the number of the manual slot. The next line puts that number into the
        // image, from which Load restores it.
        if (_fileNumber != FILE_AUTO) Sys_SetSaveSlotP(_fileNumber - FILE_AUTO);
        m_user_i[USER_SAVE_SLOT_P] = Sys_GetSaveSlotP();
    }

    const std::vector<uint8_t> image = CreateImage(_fileNumber);
    std::vector<FileImage> files = {{CreateSaveDataFileName(_fileNumber), image}};
    const std::string normal_game = CreateSaveDataFileName(FILE_NORMAL_GAME + _fileNumber);
    const bool has_normal_game = is_slot && Rogue_IsEnable() && !m_normal_game.empty();
    if (has_normal_game) files.push_back({normal_game, m_normal_game});
    if (!Files::Write(files)) {
        m_slots = old_slots;
        Sys_SetSaveSlotP(old_save_slot);
        SetContinueFile(old_continue_file);
        // The save screen tells of a manual slot. All other files are written in passing, in any scene.
        if (!is_slot || _fileNumber == FILE_AUTO) {
            Util::ShowToast(LocaleTextNames::GetLocaleText(LocaleTextNames::CONSOLE_SAVE_MOUNT_ERROR_ID));
        }
        return false;
    }
    // A file left by an earlier run would belong to another game.
    if (is_slot && !has_normal_game) Files::Delete(normal_game);
    // A manual slot becomes the continue file only once it is written; for the autosave this was
    // done above.
    if (is_slot) SetContinueFile(_fileNumber);
    return true;
}

// A missing file isn't an error: a zeroed image is read in its place. The checks that can fail
// come before the first member changes, so a failed load leaves the running game as it was.
bool SaveDataManager::Load(int _fileNumber) {
    std::vector<uint8_t> image(_fileNumber == FILE_SHARE ? SHARE_BYTES : PRIVATE_BYTES);
    if (IsSaveDataExists(_fileNumber)) {
        auto found = ReadImage(_fileNumber);
        if (!found) return false;
        image = std::move(*found);
    }
    if (_fileNumber == FILE_SHARE) {
        Share_Layout().Read(image);
        Share_BringIntoRange();
        return true;
    }
    std::optional<std::vector<uint8_t>> normal_game;
    const bool is_slot = IsSlotFile(_fileNumber);
    if (is_slot && Priv_Layout().ReadOne(image, m_rouge_i[ROUGE_ENABLE]) == 1) {
        normal_game = ReadNormalGame(_fileNumber, image);
        if (!normal_game) return false;
    }
    ReadPrivate(image);
    if (!is_slot) return true;

    if (Party_GetEntryCnt() == 0) m_party_sh[0] = 0;  // a damaged party: without a leader nobody could walk
    // The settings may have been written since by another game's session.
    const int save_slot = _fileNumber == FILE_AUTO ? m_user_i[USER_SAVE_SLOT_P] : _fileNumber - FILE_AUTO;
    Sys_SetSaveSlotP(std::clamp(save_slot, 0, SLOT_LENGTH - 1));
    m_qst_new_release_p = m_qet_new_clear_p = m_story_new_release_p = -1;  // drop the previous game's news
    // Kept in memory during the run, since each slot save writes it out again. Without a run it is
    // emptied.
    m_normal_game = std::move(normal_game).value_or(std::vector<uint8_t>{});
    SetContinueFile(_fileNumber);
    return true;
}

void SaveDataManager::ReadPrivate(std::span<const uint8_t> _image) {
    Priv_Layout().Read(_image);
    Priv_BringIntoRange();
}

void SaveDataManager::DeleteSaveData(int _fileNumber) {
    SettleSlot(_fileNumber);
    Files::Delete(CreateSaveDataFileName(_fileNumber));
    if (!IsSlotFile(_fileNumber)) return;
    Files::Delete(CreateSaveDataFileName(FILE_NORMAL_GAME + _fileNumber));
    // Only the entry in memory changes; the share file that holds it isn't written here.
    m_slots.m_slot_i[_fileNumber - 1][SLOT_I_ACTIVE] = 0;
}

bool SaveDataManager::Auto_IsCanProc() const { return !IsFlg(ConstantName::FLG_CANCEL_AUTO_SAVE); }

// A suppressed autosave counts as success. The callbacks and User_OverwriteClearData run before
// the image is made, so that their changes are in it.
bool SaveDataManager::Auto_All(bool _private, bool _share) {
    if (!Auto_IsCanProc()) return true;
    m_auto_begin();
    bool is_saved = true;
    if (_private) {
        m_auto_private();
        User_OverwriteClearData();
        is_saved = SaveLoadProc(true, FILE_AUTO);
    }
    // Written last, because saving the private file updates the slot data that the share file
    // holds. The call is made even if the private save failed.
    if (_share) is_saved &= SaveLoadProc(true, FILE_SHARE);
    return is_saved;
}
