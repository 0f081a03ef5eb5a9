/*
 * Sets the shading and the "chosen" child from the same flag, so the two can't disagree.
 */
#include "menu/config/ShowChoice.h"

#include "ui/button/ButtonDarkState.h"

void ShowChoice(ButtonDarkState& _choice, bool _is_chosen) {
    using eState = ButtonDarkState::eState;
    _choice.ChangeState(_is_chosen ? eState::Def : eState::Dark, true);
    _choice.Owner().Child("chosen")->SetActive(_is_chosen);
}
