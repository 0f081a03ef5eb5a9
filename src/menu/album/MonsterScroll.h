#pragma once

#include "menu/common/EntryScroll.h"

/// All monsters of the album in its order, numbered by their place. One that has not been met keeps its name hidden.
class MonsterScroll : public EntryScroll {
public:
    static constexpr int BTN_GP_LIST = 10;
    void CreateMonsterList();

protected:
    void SetCell(Object& _cell, sListEntry _entry, int _place) override;
};
