/*
 * Swaps a character's sheet for that of a gesture and later puts the old one back. Begin saves
 * sheet and animation number before it changes them; Revert restores both and turns looping on
 * again.
 */
#include "field/chara/graphic/EmotionSwap.h"

#include "effects/Tw_XmlAnim_Ctrl.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/graphic/Chara_Xml.h"

void EmotionSwap::Begin(Chara_GraphicInterface* _graphic, const SetSheet& _set_sheet, XmlAnim _data, int _anim_no,
                        bool _is_loop_on, int _repeat_cnt) {
    const auto* graphic = dynamic_cast<Chara_Xml*>(_graphic);
    if (!_data || !graphic || !graphic->GetCtrl()) return;
    // A second gesture before Revert must not replace the saved sheet, or Revert would return to
    // the first gesture.
    if (!m_anim_prev_xml) {
        m_anim_prev_xml = graphic->GetXmlData();
        m_anim_prev_no = graphic->GetCtrl()->GetAnimationNumber();
    }
    _set_sheet(std::move(_data));
    CharacterManager::SetEmoAction(*graphic->GetCtrl(), _anim_no, _is_loop_on, _repeat_cnt);
}

void EmotionSwap::Revert(Chara_GraphicInterface* _graphic, const SetSheet& _set_sheet) {
    auto* graphic = dynamic_cast<Chara_Xml*>(_graphic);
    if (!m_anim_prev_xml || !graphic) return;
    // The saved sheet is taken out before the call, so IsOn is already false while the caller's
    // function runs.
    _set_sheet(std::exchange(m_anim_prev_xml, nullptr));
    graphic->SetAnimationNumber(m_anim_prev_no, false);
    graphic->GetCtrl()->SetLoopON();
}
