#pragma once

#include "platform/object/Component.h"
#include "savedata/SaveEnums.h"

class RawImage;
class Text;
struct sEqpSet;

ENUM(eChr_Sts, HP, Phy, AT, DF, Spd, CR, CR_AT, Split, Dodge, SP, SP_Cure, None)

/// One row of a status list (fragment menu/StatusRow). With `_view_default` it shows the character's own value and what
/// the gear adds apart, else their sum.
class TextNode : public Component {
public:
    /// Shows the present values.
    void Initialize(int _chr_id, bool _view_default);
    /// After Initialize: shows by colour and arrow how other gear would change the row. Without `_view_default` it
    /// shows no number.
    void Sts_Update(const sEqpSet& _eqp);

    static const std::u16string& GetStatusName(eChr_Sts _e);
    /// Shows the left half of the image for a rise and the right half for a fall; `_inverse` swaps them.
    static void SetStatusArrow(RawImage& _icon, bool _up, bool _same, bool _inverse);
    /// Returns red for a positive change, blue for a negative one, and the usual ink for none.
    static Color GetChangeColor(int _change);

private:
    eChr_Sts m_chr_sts = eChr_Sts::AT;
    bool m_color_inverse = false;  // a higher value is worse
    Ref<Text> m_name_text, m_text_value, m_text_value_add;
    Ref<RawImage> m_arrow_icon;
    FIELDS(m_chr_sts, m_color_inverse, m_name_text, m_text_value, m_text_value_add)
    OPTIONAL(m_arrow_icon)

    int m_chr_id = -1;
    bool m_view_default_sts = false;
    int m_init = 0;  // what other gear is compared with: the gear's part, or without m_view_default_sts the sum
};
