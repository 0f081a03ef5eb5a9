#pragma once

#include <vector>

#include "platform/object/Component.h"

class Image;
class Text;
enum class eQuartzBonus_Flag : int;

/// One set bonus: an icon for each piece that it needs, its name and its effects (fragment quartz/BonusNode).
class Quartz_BonusNode : public Component {
public:
    /// `_id` is a row of the bonus table, or -1 for the empty look.
    void SetUp(int _id);

private:
    struct sIcon {
        eQuartzBonus_Flag m_flg;
        int m_icon;
    };
    void SetIcons(const std::vector<sIcon>& _icons);

    Ref<Image> m_frame;
    Ref<Text> m_name, m_effect;
    std::vector<Ref<Image>> m_icon_frames;  // each shows an element itself, and any other condition on its child "icon"
    FIELDS(m_frame, m_name, m_effect, m_icon_frames)
};
