#pragma once

enum class Closing;

/// Builds the objects that outlive every scene, before the first one starts: the managers and what they show.
void BuildGame();
/// Saves what closing the window would lose.
Closing CloseGame();
