/*
 * Builds the camp scene from the present background, party and story flag, and takes it down
 * again. BG_Setup makes two materials, one for the picture and one for the figures, then adds the
 * figures under their places. Each figure is recorded in m_figures, which BG_Release empties.
 */
#include "menu/top/MenuCamp.h"

#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "app/cache/UserCacheManager.h"
#include "effects/Create_XmlAnim.h"
#include "event/EventManager.h"
#include "masterdata/LoadDataManager.h"
#include "platform/device/Device.h"
#include "platform/draw/Material.h"
#include "platform/interface/Image.h"
#include "savedata/BattleMembers.h"
#include "ui/layout/UIMesh.h"

COMPONENT(MenuCamp)

void MenuCamp::BG_Setup() {
    constexpr eXml_Anim MEMBER_ANIMS[] = {eXml_Anim::Chara_0, eXml_Anim::Chara_2, eXml_Anim::Chara_3,
                                          eXml_Anim::Chara_4};
    // Clears the figures of an earlier setup, which would otherwise stand twice. It also hides the
    // canvas, so the canvas is switched on after it.
    BG_Release();
    m_light_bg = CreateLight(true);
    // Must exist before the first AddFigure, which puts it on each figure.
    m_light_chip = CreateLight(false);
    m_bg_canvas->SetActive(true);
    m_bg->SetSprite(UserCacheManager::Instance()->MenuBG_GetSprite());
    m_bg->SetEnabled(m_bg->GetSprite() != nullptr);
    m_bg->SetMaterial(m_light_bg.get());

    AddFigure(*m_bg_tent, eXml_Anim::Tent);
    AddFigure(*m_bg_fire, eXml_Anim::Fire);
    for (const int id : GetBattleMembers()) {
        // The table is indexed by character id. Ids from 4 up have no animation and are left out;
        // Chara_1 is missing here because a flag decides about it below.
        if (id < std::ssize(MEMBER_ANIMS)) AddFigure(*m_bg_main_chara.at(static_cast<size_t>(id)), MEMBER_ANIMS[id]);
    }
    if (EventManager::Instance()->CheckFlg(ConstantName::FLG_WINA_JOIN)) AddFigure(*m_bg_sub_chara, eXml_Anim::Chara_1);
}

void MenuCamp::BG_Release() {
    // The list is emptied before the loop, and the check passes over figures that are already
    // gone.
    for (const Ref<Object>& figure : std::exchange(m_figures, {})) {
        if (figure) figure->Destroy();
    }
    if (m_bg_canvas) m_bg_canvas->SetActive(false);
}

/// Makes a light in the pixels of the picture. Their number is fixed for a run: a resized window only scales them.
std::shared_ptr<Material> MenuCamp::CreateLight(bool _is_bg) const {
    constexpr float FIGURE_REACH = 1.6f;  // the light carries farther on the figures than on the ground
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const int row = UserCacheManager::Instance()->MenuBG_GetP();
    // A place without light gets the plain sprite material.
    if (!load_m.MenuBG_IsLightEnable(_is_bg, row)) return Material::CreateShared("Sprite");
    const Vec2 window = Device::WindowSize();
    // The mean of both scales: a window twice the default width at the default height gives 1.5.
    const float rate = (window.x / Util::DEF_SCREEN_SIZE_W + window.y / Util::DEF_SCREEN_SIZE_H) / 2;

    std::shared_ptr<Material> light = Material::CreateShared("CampLight");
    light->Set("_LightPosition", Vec4{window.x / 2, window.y / 2 + m_light_y * rate, 0, 0});
    light->Set("_LightColor", load_m.MenuBG_GetLightColor(_is_bg, row));
    const float power = static_cast<float>(load_m.MenuBG_GetLightPower(_is_bg, row)) * rate;
    // The floor of 1 keeps the division below from a zero reach. A scaled power of 100 gives 100
    // for the picture and 160 for the figures, so their falloff is 1/25600.
    const float reach = std::max(1.0f, _is_bg ? power : power * FIGURE_REACH);
    light->Set("_LightFalloff", 1 / (reach * reach));
    return light;
}

void MenuCamp::AddFigure(Object& _parent, eXml_Anim _anim) {
    using Tw_XmlAnim::Tw_XmlAnim_Ctrl;
    const UserCacheManager::XmlAnim xml = UserCacheManager::Instance()->MenuXml_Get();
    if (!xml) return;
    const Tw_XmlAnim_Ctrl& player = Util_Game::Create_XmlAnim(
        _parent, m_figures.emplace_back(), xml, Tw_XmlAnim_Ctrl::eViewType::UIMesh, 1, static_cast<int>(_anim));
    player.UIMesh_Get()->SetMaterial(m_light_chip.get());
}
