/*
 * Passes each call on to all status rows, which are looked up anew every time instead of being
 * stored.
 */
#include "menu/status/Chara_StatusList.h"

#include "menu/status/TextNode.h"

COMPONENT(Chara_StatusList)

void Chara_StatusList::Setup(int _chr_id) {
    for (TextNode* row : Owner().AllBelow<TextNode>(true)) row->Initialize(_chr_id, m_view_default_sts);
}

void Chara_StatusList::Compare(const sEqpSet& _eqp) {
    for (TextNode* row : Owner().AllBelow<TextNode>(true)) row->Sts_Update(_eqp);
}
