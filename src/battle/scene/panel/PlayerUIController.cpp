#include "battle/scene/panel/PlayerUIController.h"

#include <algorithm>

#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "app/cache/UserCacheManager.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/picture/BattleEffects.h"
#include "effects/Create_XmlAnim.h"
#include "effects/MaterialManager.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/object/Random.h"

COMPONENT(PlayerUIController)

namespace {

// Grey levels of the plate, whose material takes the first as neutral, and of the figure on it
constexpr float COLOR_DEF = 128 / 255.0f, COLOR_DEAD = 30 / 255.0f, COLOR_STOP = 79 / 255.0f;
constexpr float COLOR_XML_SELECT = 1, COLOR_XML_UNSELECT = 128 / 255.0f, COLOR_XML_DEAD = 30 / 255.0f;
constexpr float COLOR_FLASH_MIN = 0.575f, COLOR_FLASH_MAX = 0.65f;
constexpr int PORTRAIT_ANIM = 7;
constexpr Vec2 CHEST{0, 100};  // from the feet

}  // namespace

void PlayerUIController::Initialize(Chr_Root& _chr, Object& _cursor) {
    CharaUIController::Initialize(_chr, _cursor);
    if (auto xml = UserCacheManager::Instance()->PartyXmls_Get_AtID(_chr.m_self_id)) {
        Ref<Object> figure;
        m_anim_ctrl = Util_Game::Create_XmlAnim(*m_anim_root, figure, std::move(xml),
                                                Tw_XmlAnim::Tw_XmlAnim_Ctrl::eViewType::RawImage, 1, PORTRAIT_ANIM);
    }
    m_chr_pos_init = m_chr_img->Place().Anchored();
    SP_SetUI(_chr.m_sp, _chr.m_sp_max);
    SelectOFF();
}

void PlayerUIController::SP_SetUI(int _sp, int _max) {
    m_sp_bar->SetFill(static_cast<float>(_sp) / static_cast<float>(std::max(_max, 1)));
    m_sp_text->Set(Util::ToText(_sp));
}

void PlayerUIController::SelectON() { m_order_cursor_root->SetActive(true); }
void PlayerUIController::SelectOFF() { m_order_cursor_root->SetActive(false); }

void PlayerUIController::DarkON() {
    m_dark_enable = true;
    ChrImgUpd();
}

void PlayerUIController::DarkOFF() {
    m_dark_enable = false;
    GrayON();
}

void PlayerUIController::GrayON() { SetGray(true); }
void PlayerUIController::GrayOFF() { SetGray(false); }

void PlayerUIController::SetGray(bool _enable) {
    if (m_dark_enable) return;
    m_gray_enable = _enable;
    ChrImgUpd();
}

void PlayerUIController::ChrImgSetAlpha(float _alpha) { m_anim_root->GetOrAdd<CanvasGroup>().SetAlpha(_alpha); }

void PlayerUIController::ChrImgShake(bool _end, Vec2 _offset) {
    m_chr_img->Place().SetAnchored(_end ? m_chr_pos_init : m_chr_pos_init + _offset);
}

void PlayerUIController::ChrImgFlash(float _rate) {
    Util_Extension::SetColor(*m_chr_img, Lerp(COLOR_FLASH_MIN, COLOR_FLASH_MAX, _rate));
}

void PlayerUIController::ChrImgUpd() {
    const int material = m_gray_enable ? MaterialName::UIDefaultCustomGray : MaterialName::UIDefaultCustom;
    const bool is_asleep = Chr().Buf_StopEnable() && Buf_IsStopEnable();
    m_chr_img->SetMaterial(MaterialManager::Instance()->GetMaterial(material));
    Util_Extension::SetColor(*m_chr_img, m_dark_enable ? COLOR_DEAD : is_asleep ? COLOR_STOP : COLOR_DEF);
    if (!m_anim_ctrl) return;
    m_anim_ctrl->SetAnimationSpd(m_dark_enable ? 0 : 1);
    const float gray = m_dark_enable ? COLOR_XML_DEAD : m_gray_enable ? COLOR_XML_UNSELECT : COLOR_XML_SELECT;
    for (Graphic* part : m_anim_root->AllBelow<Graphic>(true)) Util_Extension::SetColor(*part, gray);
}

// Places

Vec3 PlayerUIController::AboveFeet(Vec2 _offset) const {
    const BattleEffects& effects = Btl().Effects();
    const int body = effects.GetBody(true, Chr().m_chr_p);
    const Transform& cursor = Cursor().Place;
    return (body == -1 ? cursor.World() : effects.Effect_GetPosition(body)) + cursor.ToWorld().Direction(_offset);
}

Vec3 PlayerUIController::SP_GetNumberCreatePos() const { return Cursor().Place.World(); }

Vec3 PlayerUIController::GetEffectCreatePosition(bool _get_rnd, float _range, int _cnt) const {
    if (!_get_rnd) return AboveFeet(CHEST);
    // In turn to the upper right and the lower left, further out each time
    const float side = _cnt % 2 == 0 ? -1 : 1, most = m_num_rnd_range * static_cast<float>(_cnt);
    return AboveFeet(CHEST + Vec2{Random::Float(_range, most), Random::Float(_range, most)} * side);
}
