#pragma once

#include <array>
#include <vector>

#include "savedata/SaveColumns.h"

/// Reads and changes the sockets of the characters. Pieces are named by their inventory records.
namespace QuartzSockets {

constexpr int SLOT_LEN = CHR_SH_EQUIP_QUARTZ_LEN;
constexpr int TAKE_OFF = 9999;  ///< stands for a piece where a socket is to be empty
using Set = std::array<int, SLOT_LEN>;

constexpr bool IsPiece(int _index) { return _index >= 0 && _index != TAKE_OFF; }

/// Returns -1 for an empty socket and SaveDataManager::QUARTZ_CLOSED for one that has not been opened.
int Get(int _chr_id, int _slot);
/// Returns the rows of the set bonuses that a character earns now.
std::vector<int> GetBonuses(int _chr_id);
/// Returns what the character would wear with this piece in this socket, with TAKE_OFF for empty sockets. A piece from
/// another of the character's sockets changes places with the one that it replaces.
Set Preview(int _chr_id, int _slot, int _index);

/// Puts a piece into a socket, and takes it out of any other. -1 and TAKE_OFF empty the socket.
void Put(int _chr_id, int _slot, int _index);
/// Removes a piece from the inventory, and from any socket that still names its record.
void Discard(int _index);

}  // namespace QuartzSockets
