#pragma once

#include <gtest/gtest.h>

#include <initializer_list>
#include <string_view>
#include <vector>

#include "app/base/Util_Bytes.h"
#include "event/EventManager.h"
#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"

/// A new game's managers over small master tables, with a save folder of their own.
class SaveFixture : public testing::Test {
protected:
    SaveFixture();
    ~SaveFixture() override;

    struct sCell {
        std::string_view m_column;
        int m_val;
        int m_n = 0;
    };
    void Row(std::string_view _table, int _row, std::initializer_list<sCell> _cells);

    static std::vector<uint8_t> ReadFile(int _number);
    static void WriteFile(int _number, const std::vector<uint8_t>& _bytes);
    std::vector<uint8_t> Image(int _number = SaveDataManager::FILE_NORMAL_GAME);  ///< of the state as it is now
    /// Files with this number can't be written until it goes.
    struct Blocked {
        explicit Blocked(int _number);
        ~Blocked();
        std::filesystem::path m_path, m_kept;
    };

    EventManager& evt_m;
    LoadDataManager& load_m;
    SaveDataManager& save_m;
};
