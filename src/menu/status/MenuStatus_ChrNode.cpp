#include "menu/status/MenuStatus_ChrNode.h"

#include "menu/common/PartyFigure.h"
#include "platform/interface/Button.h"
#include "ui/button/Btn_Default.h"

COMPONENT(MenuStatus_ChrNode)

void MenuStatus_ChrNode::Setup(int _chr_id) {
    constexpr float ANIM_SCALE = 2.5f, ANIM_SCALE_LARGE = 2;
    constexpr Vec2 ANIM_POS = {125, 190}, ANIM_POS_LARGE = {130, 180};  // from the node's lower left corner
    m_chr_id = _chr_id;
    Get<Btn_Default>()->SelectIndex = _chr_id;
    Get<Button>()->Interactable = _chr_id >= 0;
    const bool is_large = PartyFigure::IsLarge(_chr_id);
    m_anim_root->SetAnchored(is_large ? ANIM_POS_LARGE : ANIM_POS);
    m_anim_root->Owner().Place.SetScale(is_large ? ANIM_SCALE_LARGE : ANIM_SCALE);
    PartyFigure::Show(m_anim_root->Owner(), m_create_space, _chr_id);
}
