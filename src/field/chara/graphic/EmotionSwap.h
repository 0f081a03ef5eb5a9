#pragma once

#include <functional>
#include <memory>

class Chara_GraphicInterface;
namespace Tw_XmlAnim {
class Tw_XmlAnim_Data;
}

/// Lets a character play a gesture from another sheet, and remembers what it showed before the first of them.
class EmotionSwap {
public:
    using XmlAnim = std::shared_ptr<Tw_XmlAnim::Tw_XmlAnim_Data>;
    using SetSheet = std::function<void(XmlAnim)>;  ///< how the character changes its sheet

    /// Does nothing without a sheet, or to a character that is not drawn from one.
    void Begin(Chara_GraphicInterface* _graphic, const SetSheet& _set_sheet, XmlAnim _data, int _anim_no,
               bool _is_loop_on, int _repeat_cnt);
    void Revert(Chara_GraphicInterface* _graphic, const SetSheet& _set_sheet);
    /// Returns true from Begin until Revert, unless Begin had no sheet.
    bool IsOn() const { return m_anim_prev_xml != nullptr; }
    void Forget() { m_anim_prev_xml = nullptr; }

private:
    XmlAnim m_anim_prev_xml;
    int m_anim_prev_no = -1;
};
