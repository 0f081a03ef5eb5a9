#pragma once

#include <string>

#include "menu/common/EntryScroll.h"

/// The chapters that the party has reached, or the quests that it has been given, the newest first.
class StoryScroll : public EntryScroll {
public:
    enum class eList { Story, Qst };
    static constexpr int BTN_GP_LIST = 10;

    void Register(eList _type);
    /// Returns the name of a chapter or quest, or the word for "none" for -1.
    std::u16string GetName(int _p) const;
    /// Marks an entry as seen in the save data. Its cell keeps the mark until it is filled again.
    void ClearNewFlg(int _p) const;

protected:
    void SetCell(Object& _cell, sListEntry _entry, int _place) override;

private:
    bool IsNew(int _p) const;

    eList m_list_type = eList::Story;
};
