/*
 * Fills one party button from a character id. A negative id marks an empty place and makes the
 * button unpressable.
 */
#include "menu/status/MenuStatus_ChrNode.h"

#include "menu/common/PartyFigure.h"
#include "platform/interface/Button.h"
#include "ui/button/Btn_Default.h"

COMPONENT(MenuStatus_ChrNode)

void MenuStatus_ChrNode::Setup(int _chr_id) {
    m_chr_id = _chr_id;
    Get<Btn_Default>()->SelectIndex = _chr_id;
    Get<Button>()->Interactable = _chr_id >= 0;
    PartyFigure::Show(PartyFigure::IsLarge(_chr_id) ? *m_anim_root_large : *m_anim_root, m_create_space, _chr_id);
}
