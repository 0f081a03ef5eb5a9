#pragma once

enum class Closing;
struct ProgramOptions;

/// Returns what makes the program this game: its name and version, how it begins and how it closes.
ProgramOptions DescribeGame();

/// Builds the objects that outlive every scene, before the first one starts: the managers and what they show.
void BuildGame();
/// Saves what closing the window would lose.
Closing CloseGame();
