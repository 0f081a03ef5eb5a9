#pragma once

#include "platform/object/Component.h"

class Image;
class QuartzEffectCard;
class QuartzIcons;
class Text;

/// A piece before or after enforcing: its level, the way to the next one, and its effects (fragment quartz/LevelPanel).
class MenuQuartzEnforce_Delta : public Component {
public:
    /// Shows a record as it would be with `_add_exp` more. `_show_flg` shows a skill's condition. The panel must be
    /// active.
    void Setup(int _index, int _add_exp, bool _show_flg);
    /// Scrolls the growth list while Up or Down is held.
    void MoveProc();

private:
    Ref<QuartzIcons> m_icons;
    Ref<Text> m_level_text, m_exp_text;
    Ref<Image> m_fill;
    Ref<QuartzEffectCard> m_effects;
    FIELDS(m_icons, m_level_text, m_exp_text, m_fill, m_effects)
};
