#include "battle/scene/picture/BattleEffects.h"

#include <algorithm>

#include "app/base/ConstantName.h"
#include "app/base/SortingLayerIDs.h"
#include "battle/rules/DataAndSave.h"
#include "battle/rules/eBuf_Ext.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/BattleSceneObject.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/EnemyUIController.h"
#include "battle/scene/picture/BattleCamera.h"
#include "battle/scene/staging/BattleStaging.h"
#include "effects/SpriteEffectManager.h"
#include "platform/asset/Template.h"
#include "platform/draw/DrawEntry.h"
#include "platform/object/Utf.h"

COMPONENT(BattleEffects)

namespace {

constexpr eEffectCtrl BTL = eEffectCtrl::Btl;
constexpr Vec3 ALY_BODY_OFFSET{-70, -50};  // from the cursor to the feet
constexpr int ALY_IMG_ORDER = 1, ENY_IMG_ORDER = 700, ENY_IMG_ORDER_STEP = 10;
constexpr float ENY_IMG_X_MIN = -600, ENY_IMG_X_MAX = -200, ENY_IMG_Y_MIN = -280, ENY_IMG_Y_MAX = 120;
constexpr float SLEEP_EFF_DROP = 200;

SpriteEffectManager& Pool() { return *SpriteEffectManager::Instance(); }
std::string AddressOf(int _eff_id) { return Utf8(Data().Eff_GetPrefabName(_eff_id)); }

}  // namespace

// Effects of the effect table

bool BattleEffects::ViewCtrl_Eff_RegisterInLoading(int _eff_id) {
    const std::string address = AddressOf(_eff_id);
    if (address.empty()) return false;
    if (!m_eff_load_dic.contains(address)) m_eff_load_dic[address] = Assets::Load<Template>(address);
    return true;
}

bool BattleEffects::ViewCtrl_Eff_IsLoading() const {
    return std::ranges::any_of(m_eff_load_dic, [](const auto& entry) { return !entry.second.Done(); });
}

bool BattleEffects::ViewCtrl_Eff_WaitLoading(int _eff_id) const {
    const auto found = m_eff_load_dic.find(AddressOf(_eff_id));
    return found == m_eff_load_dic.end() || found->second.Done();
}

int BattleEffects::Effect_Create(int _eff_id, Vec3 _pos, const sPlaying& _playing) {
    const auto found = m_eff_load_dic.find(AddressOf(_eff_id));
    if (found == m_eff_load_dic.end() || !found->second.Result()) return -1;
    return Pool().Create(BTL, found->second.Result()->Make(),
                         {.Parent = m_eff_view_space,
                          .UI = true,
                          .Pos = _pos.xy(),
                          .Scale = Data().Eff_GetScaleBtlVec(_eff_id) * _playing.m_size,
                          .LayerID = DrawEntry::LayerId(SortingLayerIDs::BattleViewData),
                          .Action = Data().Eff_GetAction(_eff_id),
                          .PlaySpeed = Data().Eff_GetSpeed(_eff_id) * _playing.m_speed,
                          .Delay = _playing.m_delay,
                          .AfterDestroy = !_playing.m_stays});
}

int BattleEffects::Effect_PlayOn(const CharaUIController* _target, int _eff_id, float _delay) {
    const Vec3 pos = _target ? _target->GetEffectCreatePosition() : Btl().Camera().ViewCenter();
    const int eff = Effect_Create(_eff_id, pos,
                                  {.m_speed = Btl().GetBtlSpd_Eff(),
                                   .m_size = _target ? _target->GetEffectSize() : 1,
                                   .m_delay = _delay / Btl().GetBtlSpd()});
    Effect_Play(eff);
    return eff;
}

void BattleEffects::ViewCtrl_Eff_LoadPlay(bool _is_aly, int _p, int _eff_id, float _delay, bool _center) {
    if (!ViewCtrl_Eff_RegisterInLoading(_eff_id)) return;
    Btl().Staging().Add(VIEW_ALONGSIDE).Eff_LoadPlay(_is_aly, _p, _eff_id, _delay, _center);
}

// Bodies

std::string BattleEffects::Effect_GetPath(const std::string& _name) {
    if (_name.starts_with("enemy_")) return SpriteEffectManager::GetLoadPath_Eny(_name);
    if (_name.starts_with("chara_")) return SpriteEffectManager::GetLoadPath_Aly(_name);
    return SpriteEffectManager::GetLoadPath(_name);
}

void BattleEffects::AlyEffLoad(int _p, int _chr_id) {
    m_bodies[true][_p].m_load = Assets::Load<Template>(Effect_GetPath(Utf8(Data().Chr_GetEff(_chr_id))));
}

void BattleEffects::EnyEffLoad(int _p, int _eny_id) {
    m_bodies[false][_p].m_load = Assets::Load<Template>(Effect_GetPath(Utf8(Data().Eny_GetEff(_eny_id))));
}

bool BattleEffects::IsBodyLoading(bool _is_aly) const {
    return std::ranges::any_of(m_bodies[_is_aly], [](const sBody& body) { return body.m_load && !body.m_load.Done(); });
}

int BattleEffects::Body_Create(bool _is_aly, int _p, Vec3 _pos, Vec3 _scale) {
    sBody& body = m_bodies[_is_aly][_p];
    if (!body.m_load.Result()) return body.m_eff = -1;
    const Ref<Object>& root = _is_aly ? m_aly_img_root : m_eny_img_root;
    body.m_eff = Pool().Create(BTL, body.m_load.Result()->Make(),
                               {.Parent = root,
                                .UI = true,
                                .Pos = root->Place.ToWorld(_pos),
                                .Scale = _scale,
                                .PlaySpeed = Btl().GetBtlSpd_Chr_Eff(),
                                .Loop = true,
                                .AfterDestroy = false});
    Effect_Play(body.m_eff);
    return body.m_eff;
}

void BattleEffects::SetAlyEffect(int _p) {
    const Vec3 pos = Btl().Panels().GetCursor(true, _p).Place.Local() + ALY_BODY_OFFSET;
    const int body = Body_Create(true, _p, pos, Data().Chr_GetScale(Btl().GetChr(true, _p).m_self_id));
    Pool().SetLayer(body, BTL, DrawEntry::LayerId(SortingLayerIDs::BattleChara), ALY_IMG_ORDER);
}

void BattleEffects::SetEnyEffect(int _p) {
    const Vec2 pos = Btl().Panels().Eny_GetUI(_p).GetEnyEffGuide();
    const int body = Body_Create(false, _p, pos, Data().Eny_GetScale(Btl().GetChr(false, _p).m_self_id));
    Pool().SetSortingLayer(body, BTL, DrawEntry::LayerId(SortingLayerIDs::Default));
    Effect_OrderSet(body, ENY_IMG_ORDER + ENY_IMG_ORDER_STEP * _p);
}

void BattleEffects::Body_ColorOffAlive(bool _is_aly) {
    for (const auto& chr : Btl().GetSide(_is_aly)) {
        if (chr->IsAlive()) Effect_ColorOff(GetBody(_is_aly, chr->m_chr_p));
    }
}

void BattleEffects::Body_SetPlayScale() {
    for (const auto& side : m_bodies) {
        for (const sBody& body : side) Pool().SetPlaySpd(body.m_eff, BTL, Btl().GetBtlSpd_Chr_Eff());
    }
}

void BattleEffects::Eny_RequestOrder(int _top_p) {
    const int cnt = Btl().GetChrCnt(false);
    for (int p = 0; p < cnt; ++p) {
        Effect_OrderSet(GetBody(false, p), ENY_IMG_ORDER + ENY_IMG_ORDER_STEP * (p == _top_p ? cnt : p));
    }
}

Vec2 BattleEffects::Eny_CalcEffPosition(int _eny_cnt, int _p) {
    const float x = _eny_cnt <= 2 ? (ENY_IMG_X_MIN + ENY_IMG_X_MAX) / 2 : _p % 2 == 0 ? ENY_IMG_X_MAX : ENY_IMG_X_MIN;
    const float down = _eny_cnt <= 1 ? 0.5f : static_cast<float>(_p) / static_cast<float>(_eny_cnt - 1);
    return {x, Lerp(ENY_IMG_Y_MAX, ENY_IMG_Y_MIN, down)};
}

// By handle

void BattleEffects::Effect_Play(int _eff) { Pool().Play_Waiting(_eff, BTL); }
bool BattleEffects::Effect_IsEnd(int _eff) const { return Pool().Play_EndCheck(_eff, BTL); }
void BattleEffects::Effect_Remove(int _eff) { Pool().DataClear(_eff, BTL); }
Vec3 BattleEffects::Effect_GetPosition(int _eff) const { return Pool().GetPosition(_eff, BTL); }
void BattleEffects::Effect_OrderSet(int _eff, int _order) { Pool().SetSortingOrder(_eff, BTL, _order); }
void BattleEffects::Effect_SetAlpha(int _eff, float _alpha) { Pool().SetAlpha(_eff, BTL, _alpha); }

void BattleEffects::Effect_Change(int _eff, int _action, float _speed, bool _loop, bool _restore) {
    Pool().SetAction(_eff, BTL, _action, _speed, _loop, _restore);
}

void BattleEffects::Effect_DarkOn(int _eff, float _alpha) {
    Pool().ColorOn(_eff, BTL, Tuning().EffectDarkColor.WithAlpha(_alpha));
}

void BattleEffects::Effect_ColorOff(int _eff) {
    Pool().ColorOff(_eff, BTL);
    Effect_Change(_eff, ACTION_IDLE, Btl().GetBtlSpd_Chr_Eff(), true, false);
}

// The effects of an action

Vec3 BattleEffects::PlaceOf(const sTurnViewData& _record, Vec2 _side_center) const {
    const CharaUIController& panel = Btl().Panels().GetChrUI(_record.m_tgt_aly, _record.m_tgt_p);
    const Vec3 middle = Btl().Camera().ViewCenter();
    switch (_record.m_i2) {
        case sTurnViewData::DRAW_ON_SIDE:
            return _side_center;
        case sTurnViewData::DRAW_IN_CENTER:
            return middle;
        case sTurnViewData::DRAW_ONCE:
            return {middle.x, panel.GetEffectCreatePosition(_record.m_i3 > 0).y};
        default:
            return panel.GetEffectCreatePosition(_record.m_i3 > 0);
    }
}

void BattleEffects::ViewCtrl_Eff_Setup(std::span<const sTurnViewData> _records, std::array<Vec2, 2> _centers,
                                       int _entry_base) {
    m_eff_dic.clear();
    m_eff_psv_wait_skip = false;
    for (const sTurnViewData& record : _records) {
        if (record.m_proc != eBtl_TurnView::Show_Eff) continue;
        const int id = record.m_i1;
        m_eff_psv_wait_skip |= id == ConstantName::EFF_PSV_ACTIVE_ID;  // nothing waits for the glint of a passive
        const CharaUIController& target = Btl().Panels().GetChrUI(record.m_tgt_aly, record.m_tgt_p);
        const float size = record.m_i2 == sTurnViewData::DRAW_ON_TGT ? target.GetEffectSize() : 1;
        Vec3 pos = PlaceOf(record, _centers[record.m_tgt_aly]);
        if (id == eBuf_Ext::GetEffID(Util_Game::eBuf::Bad_Sleep)) {
            pos.y -= SLEEP_EFF_DROP * size * m_eff_view_space->Place.WorldScale().y;
        }
        const int eff = Effect_Create(
            id, pos, {.m_speed = Btl().GetBtlSpd_Eff(), .m_size = size, .m_delay = record.m_delay / Btl().GetBtlSpd()});
        if (eff == -1) continue;
        Pool().SetUserEntryID(eff, BTL, eEffectUser::Dmg, _entry_base + record.m_i5);
        Btl().Staging().Add(VIEW_BLOCKING).Eff_Play(eff);
        m_eff_dic.push_back({record.m_i4, eff, Data().Eff_GetAction(id)});
    }
}

void BattleEffects::ViewCtrl_Eff_SetWait() {
    if (m_eff_psv_wait_skip) return;
    for (const sHeld& held : m_eff_dic) {
        Btl().Staging().Add(VIEW_BLOCKING).Eff_WaitToPlayEnd(held.m_eff, held.m_action, false, false);
    }
}

void BattleEffects::ViewCtrl_Eff_Play(int _ac_entry_id) {
    if (_ac_entry_id == -1) return;
    const auto is_due = [=](const sHeld& held) { return held.m_ac_entry_id == _ac_entry_id; };
    for (const sHeld& held : m_eff_dic) {
        if (is_due(held)) Effect_Play(held.m_eff);
    }
    std::erase_if(m_eff_dic, is_due);
}
