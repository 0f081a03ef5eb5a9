/*
 * Translates socket numbers into equipment slots of the save data and keeps a piece in one socket
 * at a time. Put and Discard both clear the sockets that name a record before they go on. Preview
 * makes the same kind of change on a copy and saves nothing.
 */
#include "quartz/QuartzSockets.h"

#include <algorithm>

#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"

namespace {

constexpr int FIRST_SOCKET = CHR_SH_EQUIP_LEN - QuartzSockets::SLOT_LEN;  // the sockets follow the gear slots
static_assert(QuartzSockets::TAKE_OFF == sEqpSet::EQP_NONE);

SaveDataManager& Save() { return *SaveDataManager::Instance(); }

/// Looks at every character, since the lists take the piece of one who has not joined for a free one.
void TakeOutEverywhere(int _index) {
    for (int chr_id = 0; chr_id < LoadDataManager::Instance()->Chr_GetLength(); ++chr_id) {
        for (int slot = 0; slot < QuartzSockets::SLOT_LEN; ++slot) {
            if (Save().Chr_Eqp_GetQuartz(chr_id, slot, true, true) != _index) continue;
            Save().Chr_SetEqp(chr_id, FIRST_SOCKET + slot, QuartzSockets::TAKE_OFF);
        }
    }
}

}  // namespace

int QuartzSockets::Get(int _chr_id, int _slot) { return Save().Chr_Eqp_GetQuartz(_chr_id, _slot, true, false); }

std::vector<int> QuartzSockets::GetBonuses(int _chr_id) {
    return LoadDataManager::Instance()->QuartzBonus_FindBonus(Save().Chr_Eqp_GetQuartzes(_chr_id, true, false));
}

QuartzSockets::Set QuartzSockets::Preview(int _chr_id, int _slot, int _index) {
    Set set = Save().Chr_Eqp_GetQuartzes(_chr_id, true, false);
    int& socket = set.at(static_cast<size_t>(_slot));
    // With sockets that begin 5, 8 and piece 8 going into slot 0, the second socket gets 5 and the
    // first then gets 8. The search has to come before the write, or it could find the new entry
    // instead of the old one.
    if (const auto source = std::ranges::find(set, _index); _index >= 0 && source != set.end()) *source = socket;
    socket = _index;
    // Runs last, so it also covers a -1 that was passed in as the piece.
    std::ranges::replace(set, -1, TAKE_OFF);
    return set;
}

void QuartzSockets::Put(int _chr_id, int _slot, int _index) {
    if (_index >= 0) TakeOutEverywhere(_index);
    Save().Chr_SetEqp(_chr_id, FIRST_SOCKET + _slot, _index);
}

void QuartzSockets::Discard(int _index) {
    // Without this, a socket would go on naming a record that has been released.
    TakeOutEverywhere(_index);
    Save().Item_Release(eItem_Type::Quartz, _index, -1);
}
