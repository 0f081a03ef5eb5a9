#pragma once

/// Builds the objects that outlive every scene, before the first one starts: the managers and what they show.
void BuildGame();
