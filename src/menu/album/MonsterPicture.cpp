/*
 * Loads a monster's looping effect in the background and turns a spinner until it arrives. Show
 * records the wanted row and calls Eff_Load unless a load is running. OnLoaded compares the row it
 * was started for with the wanted one, then either shows the effect or discards it and loads
 * again. OnStep drives the spinner and the fades.
 */
#include "menu/album/MonsterPicture.h"

#include <algorithm>

#include "app/base/SortingLayerIDs.h"
#include "app/base/Util_Extension.h"
#include "effects/SpriteEffectManager.h"
#include "masterdata/LoadDataManager.h"
#include "platform/draw/DrawEntry.h"
#include "platform/interface/Image.h"
#include "platform/object/Clock.h"
#include "platform/object/Utf.h"

COMPONENT(MonsterPicture)

namespace {

constexpr eEffectCtrl ALBUM = eEffectCtrl::MonsterAlbum;
// Per second: the spinner's turn in degrees, its fade-in, and the picture's fade-in.
constexpr float EFF_LOAD_RAD = -300, EFF_LOAD_ALPHA = 15, EFF_ALPHA_SPD = 6;

}  // namespace

void MonsterPicture::Show(int _row) {
    // The id becomes -1 in the same step, so that OnStep can't go on setting the alpha of a
    // removed effect.
    SpriteEffectManager::Instance()->DataClear(std::exchange(m_eff_ctrl_id, -1), ALBUM);
    m_row = _row;
    m_loading_time = 0;
    Util_Extension::SetAlpha(*m_loading_img, 0);
    m_loading_img->Owner().SetActive(_row >= 0);
    // While a load runs, the new row is only noted. If rows 5 and 7 are shown during the load of
    // row 3, OnLoaded discards 3 and loads 7, and 5 is never requested.
    if (!m_eff_loading) Eff_Load();
}

void MonsterPicture::Eff_Release() {
    Show(-1);
    SpriteEffectManager::Instance()->DataClear(ALBUM);
}

void MonsterPicture::OnDestroy() {
    if (SpriteEffectManager* effect_m = SpriteEffectManager::Instance()) effect_m->DataClear(ALBUM);
}

void MonsterPicture::Eff_Load() {
    if (m_row < 0) return;
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    // Set before the request, because a callback that ran inside that call would clear it first,
    // and setting it afterwards would then block all later loads.
    m_eff_loading = true;
    SpriteEffectManager::Instance()->ResCreate_Eny(*this, [this, row = m_row](int handle) { OnLoaded(row, handle); },
                                                   ALBUM, Utf8(load_m.Mnstr_GetEff(m_row)),
                                                   {.Parent = m_eff_space,
                                                    .UI = true,
                                                    .Pos = m_eff_space->Place.World(),
                                                    .Scale = load_m.Mnstr_GetEffScale(m_row),
                                                    .Loop = true});
}

void MonsterPicture::OnLoaded(int _row, int _handle) {
    SpriteEffectManager& effect_m = *SpriteEffectManager::Instance();
    // Cleared before the rows are compared, since Eff_Load sets it again for a new load, and
    // leaves it false if the wanted row is now -1.
    m_eff_loading = false;
    if (_row != m_row) {
        effect_m.DataClear(_handle, ALBUM);
        return Eff_Load();
    }
    if (_handle == -1) return;  // the spinner goes on turning
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    m_eff_ctrl_id = _handle;
    m_loading_img->Owner().SetActive(false);
    effect_m.SetAnchordPosition(
        _handle, ALBUM,
        {static_cast<float>(load_m.Mnstr_GetEffX(_row)), static_cast<float>(load_m.Mnstr_GetEffY(_row))});
    effect_m.Play_Waiting(_handle, ALBUM);
    effect_m.SetLayer(_handle, ALBUM, DrawEntry::LayerId(SortingLayerIDs::Menu), EFF_ORDER);
    effect_m.SetAlpha(_handle, ALBUM, m_eff_alpha);
}

void MonsterPicture::OnStep() {
    if (m_eff_ctrl_id != -1 && m_eff_alpha < 1) {
        // At 6 per second the fade takes a sixth of a second: a frame of 1/60 s adds 0.1, so ten
        // frames reach 1.
        m_eff_alpha = std::min(m_eff_alpha + Clock::Delta() * EFF_ALPHA_SPD, 1.0f);
        SpriteEffectManager::Instance()->SetAlpha(m_eff_ctrl_id, ALBUM, m_eff_alpha);
    }
    if (!m_loading_img->Owner().IsActive()) return;
    m_loading_time += Clock::Delta();
    // The angle follows from the total time, at 300 degrees per second, so a full turn takes 1.2
    // seconds.
    m_loading_img->Owner().Place.SetAngle(m_loading_time * EFF_LOAD_RAD);
    Util_Extension::SetAlpha(*m_loading_img, std::min(m_loading_time * EFF_LOAD_ALPHA, 1.0f));
}
