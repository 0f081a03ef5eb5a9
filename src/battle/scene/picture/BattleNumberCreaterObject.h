#pragma once

#include <memory>
#include <vector>

#include "platform/asset/Settings.h"

class Template;

/// How the glyphs of a number move. The curves run over the play time, from 0 to 1.
struct BattleNumberMotionData {
    enum class eHide {
        Def = 0,     ///< each glyph goes at its end
        All = 1,     ///< the glyphs stay, and fade together after the last one's end
        Connect = 2  ///< they stay until the `All` number that is connected to them fades
    };
    friend ENUM(eHide, Def, All, Connect);

    float PlayTime = 1;  ///< divided by the battle speed
    float MoveXDiff = 0, MoveYDiff = 0;
    Curve MoveXCurve, MoveYCurve;
    float MarginX = 0;  ///< from one glyph to the next
    bool IsAlphaUse = false;
    Curve AlphaCurve;
    float SizeWidth = 0, SizeHeight = 0;
    bool IsScaleUse = false;
    Curve ScaleXCurve, ScaleYCurve;
    float m_next_digit_show_delay = 0.025f;
    eHide m_hide = eHide::Def;
    FIELDS(PlayTime, MoveXDiff, MoveXCurve, MoveYDiff, MoveYCurve, MarginX, IsAlphaUse, AlphaCurve, SizeWidth,
           SizeHeight, IsScaleUse, ScaleXCurve, ScaleYCurve, m_next_digit_show_delay, m_hide)
};

/// The motions and templates of the numbers in battle.
class BattleNumberCreaterObject : public Settings {
public:
    std::vector<BattleNumberMotionData> MotionList;  ///< by `BattleNumberCreator::MOTION_KIND_...`
    std::shared_ptr<Template> NumberView, NumberRoot;
    FIELDS(MotionList, NumberView, NumberRoot)
};
