/*
 * Draws one cell of a quartz list from an entry and the look that the whole list shares. Setup
 * first tells a piece from an entry without one, which gets only a caption through SetEmpty. For a
 * piece it reads the inventory record, asks the look whether to grey or mark it, and works out the
 * wearer from the entry's group.
 */
#include "quartz/list/MenuQuartzNode.h"

#include <algorithm>

#include "app/base/Util.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/LocaleText.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/CellText.h"
#include "menu/common/EntryScroll.h"
#include "menu/common/MenuTexts.h"
#include "platform/interface/Image.h"
#include "quartz/QuartzIcons.h"
#include "quartz/QuartzSockets.h"
#include "quartz/list/EnforceNodeData.h"

COMPONENT(MenuQuartzNode)

using namespace LocaleTextNames;

bool sQuartzCellLook::IsSelected(const QuartzPiece& _piece) const {
    return std::ranges::count(m_selected, _piece.m_index) > 0;
}

bool sQuartzCellLook::IsGray(const QuartzPiece& _piece) const {
    // The reasons add up, and one is enough. With m_cant_select the marked pieces stay clear, so
    // that they can still be picked to take the mark off, unless another reason greys them.
    return (m_need_lock && _piece.m_lock) || (m_cant_select && !IsSelected(_piece)) ||
           (m_tuto_enforce && _piece.m_id != TUTO_MAT_ID);
}

void MenuQuartzNode::Setup(sListEntry _entry, const sQuartzCellLook& _look) {
    const bool is_piece = QuartzSockets::IsPiece(_entry.m_index);
    m_delta_space->SetActive(is_piece);
    m_empty_text->Owner().SetActive(!is_piece);
    // Must return before a QuartzPiece is made, since the index of such an entry names no record.
    if (!is_piece) return SetEmpty(_entry.m_index == QuartzSockets::TAKE_OFF);

    const QuartzPiece piece(_entry.m_index);
    const bool is_gray = _look.IsGray(piece);
    m_icons->Setup(piece.m_id, is_gray);
    m_shade->SetActive(is_gray);
    m_img_selected->SetActive(_look.IsSelected(piece));
    m_lock_icon->SetActive(piece.m_lock);
    m_text->Set(_look.m_node_view == sQuartzCellLook::eNodeView::Exp
                    ? Util::ToText(piece.GetMaterialValue())
                    : MenuTexts::NowAndMax(M_QUARTZ_NODE_LEVEL_ID, piece.m_level,
                                           LoadDataManager::Instance()->Quartz_GetMaxLevel(piece.m_id)));

    // The division drops the socket: group 23 is wearer 2, socket 3. For a free piece -1 / 10
    // gives 0, which would name the first character, so the next line tests the sign of the group
    // and not the wearer.
    const int wearer = _entry.m_group / EnforceNodeData::LIST_GRP_CHR;
    m_equiper->SetSprite(_entry.m_group < 0 ? nullptr : UserCacheManager::Instance()->GetChrEquipFace(wearer));
    m_equiper->Owner().SetActive(m_equiper->GetSprite() != nullptr);
}

void MenuQuartzNode::SetEmpty(bool _is_remove_cell) {
    m_empty_text->Set(GetLocaleText(_is_remove_cell ? M_EQU_RELEASE_ID : UTIL_EMPTY_ID));
    // The entry that empties a socket can be chosen and is shown in the normal colour; a merely
    // empty cell is greyed.
    SetCellTextGray(*m_empty_text, !_is_remove_cell);
}
