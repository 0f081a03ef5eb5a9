/*
 * Fills a line of the log window, aligns it to its side and starts its slide.
 */
#include "battle/scene/panel/Btl_LogNode.h"

#include "battle/scene/panel/sLogEntry.h"
#include "platform/interface/Text.h"

COMPONENT(Btl_LogNode)

void Btl_LogNode::Setup(const sLogEntry& _entry, bool _move_skip, float _move_spd) {
    Write(_entry, false);
    for (const auto& text : {m_name, m_text}) {
        text->SetAlign(_entry.m_is_aly ? eTextAlign::MiddleRight : eTextAlign::MiddleLeft);
    }
    FitHeight();
    // It starts one full width to the left; a skipped slide takes no time.
    Start(m_move, Slide(-Place().Size().x, 0, _move_skip ? 0 : MOVE_TIME / _move_spd));
}
