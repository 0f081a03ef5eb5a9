/*
 * Shows a quartz record's level, remaining experience, progress bar and effects as they would
 * stand with some extra experience. Setup adds that amount to a number it has read from the record
 * and doesn't write it back, so an amount of 0 shows the piece as it is now.
 */
#include "quartz/enforce/MenuQuartzEnforce_Delta.h"

#include "app/base/Util.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/QuartzLevel.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "quartz/QuartzIcons.h"
#include "quartz/QuartzPiece.h"
#include "quartz/detail/QuartzEffectCard.h"

COMPONENT(MenuQuartzEnforce_Delta)

using namespace LocaleTextNames;

void MenuQuartzEnforce_Delta::Setup(int _index, int _add_exp, bool _show_flg) {
    const QuartzPiece piece(_index);
    const int id = piece.m_id, exp = piece.m_exp + _add_exp;
    const int level = QuartzLevel::GetLevel(id, exp), max_level = LoadDataManager::Instance()->Quartz_GetMaxLevel(id);
    const int next = QuartzLevel::GetExpToNext(id, exp), per_level = QuartzLevel::GetExpPerLevel(id);
    m_icons->Setup(id);
    m_level_text->Set(
        FillText(M_QUARTZ_ENFORCE_DELTA_LEVEL_ID, {{u"【置換：現在】", level}, {u"【置換：最大】", max_level}}));
    m_exp_text->Set(FillText(M_QUARTZ_ENFORCE_DELTA_EXP_ID, {{u"【置換：経験値】", Util::ConvSeparator_1000(next)}}));
    // The bar shows the part of the level already earned: with 300 per level and 75 to go it is
    // filled to 0.75. A level length of 0 gives a full bar in place of a division by zero.
    m_fill->SetFill(per_level > 0 ? 1 - static_cast<float>(next) / static_cast<float>(per_level) : 1);
    m_effects->Setup(id, _index, level, _show_flg);
}

void MenuQuartzEnforce_Delta::MoveProc() { m_effects->HardkeyScroll(); }
