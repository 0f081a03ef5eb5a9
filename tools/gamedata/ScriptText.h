#pragma once

#include <string_view>

#include "gamedata/ScriptLine.h"

/// Returns how many Japanese characters a line is wide. A Latin letter counts half, and a code nothing.
int WidthOf(std::u16string_view line);
/// Throws std::runtime_error for a text that would not be seen as it was written: a tag or code that nobody knows, or a
/// line that is too long for its balloon or window. `operand` is the text's name in the opcode table.
void CheckScriptText(const ScriptWord& text, int opcode, std::string_view operand);
/// Returns true if a balloon's line waits for a tap at its end, but for a last sign, or takes its time with a delay.
/// This counts for both languages, unless one has no text.
bool StaysToBeRead(const ScriptWord& line);
