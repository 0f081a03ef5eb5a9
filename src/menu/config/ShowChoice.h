#pragma once

class ButtonDarkState;

/// Shows whether a "config/Choice" button stands for the stored value: then it is bright and framed, else shaded.
void ShowChoice(ButtonDarkState& _choice, bool _is_chosen);
