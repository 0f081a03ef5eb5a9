#pragma once

#include <cstddef>

#include "play/Play.h"

class Dice;

/// The saved games from which a random play starts, spread over all maps and the whole story. Levels, belongings and
/// settings differ each time.
namespace Starts {

size_t Count();
const char* Name(size_t start);
/// Writes the autosave and the settings into the empty folder `program.Save`. Returns false for the one start that
/// leaves it empty. No other program may be running.
bool Write(size_t start, const PlayOptions& program, Dice& dice);

}  // namespace Starts
