#pragma once

#include <cstddef>

#include "play/Play.h"

class Dice;

/// The saved games from which a random play starts, spread over all maps and the whole story. Levels and
/// belongings differ each time.
namespace Starts {

size_t Count();
const char* Name(size_t start);
/// Writes the saved game into the empty folder `program.Save`. Returns false for the one start that
/// leaves it empty. No other program may be running.
bool Write(size_t start, const PlayOptions& program, Dice& dice);
/// Varies the program that loads the saved game: its settings, and the strength of the dungeon's Keepers.
void Prepare(Dice& dice);

}  // namespace Starts
