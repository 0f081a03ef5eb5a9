/*
 * Fills small master tables, then has SaveDataManager start a new game from them, so that a test
 * begins in a known state. Row writes table cells, Image returns the bytes that a save of the
 * present state yields, and ReadFile returns those on disk, so a test can compare the two. Blocked
 * puts a folder where a save file belongs, which makes a real save fail.
 */
#include "savedata/SaveFixture.h"

#include <fstream>

#include "platform/file/Files.h"
#include "platform/object/World.h"

namespace fs = std::filesystem;

namespace {

template <class T>
T& Manager() {
    return Object::Create("manager").Add<T>();
}

}  // namespace

SaveFixture::SaveFixture()
    : evt_m(Manager<EventManager>()), load_m(Manager<LoadDataManager>()), save_m(Manager<SaveDataManager>()) {
    // Character 4 does not fight.
    load_m.Table("CHARA_STATUS").Resize(6);
    // Start gear is given by item ID, so 103 means armour row 3. Priv_FirstPlaySetup below takes
    // level and gear from this row, so it has to be filled first.
    Row("CHARA_STATUS", 0, {{"level", 3}, {"gear", 5, 0}, {"gear", 103, 1}});
    Row("CHARA_STATUS", 4, {{"kind", 1}});
    load_m.Table("CHARA_STATUS").Set(3, "name", u"a" + std::u16string(30, u'あ'));
    for (const char* table : {"WEAPON", "ARMOR", "RING", "BOOTS", "QUARTZ", "MATERIAL"})
        load_m.Table(table).Resize(100);

    save_m.Share_AllInitialize();
    save_m.Priv_Initialize(false);
    save_m.Priv_FirstPlaySetup(false);
}

SaveFixture::~SaveFixture() { World::End(); }

void SaveFixture::Row(std::string_view _table, int _row, std::initializer_list<sCell> _cells) {
    MasterTable& table = load_m.Table(_table);
    for (const sCell& cell : _cells) table.Set(_row, cell.m_column, cell.m_val, cell.m_n);
}

std::vector<uint8_t> SaveFixture::ReadFile(int _number) {
    // A file that can't be opened gives an empty vector, not an error.
    std::ifstream file(Files::DataFolder() / SaveDataManager::CreateSaveDataFileName(_number), std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}
void SaveFixture::WriteFile(int _number, const std::vector<uint8_t>& _bytes) {
    std::ofstream file(Files::DataFolder() / SaveDataManager::CreateSaveDataFileName(_number), std::ios::binary);
    file.write(reinterpret_cast<const char*>(_bytes.data()), std::ssize(_bytes));
}

std::vector<uint8_t> SaveFixture::Image(int _number) {
    save_m.SaveLoadProc(true, _number, true);
    return save_m.m_last_save_buf;
}

/// A folder in the place of the file can't be replaced, not even by the administrator.
SaveFixture::Blocked::Blocked(int _number)
    : m_path(Files::DataFolder() / SaveDataManager::CreateSaveDataFileName(_number)),
      m_kept(m_path.string() + ".kept") {
    if (fs::exists(m_path)) fs::rename(m_path, m_kept);
    // The inner folder keeps the outer one from being empty, since an empty folder could simply be
    // removed.
    fs::create_directories(m_path / "in the way");
}
SaveFixture::Blocked::~Blocked() {
    // The folder has to go first, or the kept file couldn't take its name back.
    fs::remove_all(m_path);
    if (fs::exists(m_kept)) fs::rename(m_kept, m_path);
}
