/*
 * Turns the `Show_Num` records of an order into number views that are made at once but wait for
 * their start. A view is kept in `m_num_dic` and also gets a start command in the staging queue. A
 * hit of its effect or that command, whichever comes first, starts it through `Release`, which
 * drops the entry so that the other finds nothing. `ViewCtrl_Num_SetWait` works on the views of
 * the last `ViewCtrl_Num_Setup`, so it has to follow that call before the next order is set up.
 */
#include "battle/scene/picture/BattleNumbers.h"

#include <algorithm>
#include <limits>

#include "battle/scene/BattleScene.h"
#include "battle/scene/BattleSceneObject.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/PlayerUIController.h"
#include "battle/scene/picture/BattleCamera.h"
#include "battle/scene/picture/BattleEffects.h"
#include "battle/scene/picture/BattleNumberCreator.h"
#include "battle/scene/staging/BattleStaging.h"

COMPONENT(BattleNumbers)

namespace {

using Creator = BattleNumberCreator;

// The pictures are a pointer to a member, because the sprites belong to the scene's tuning object
// while this table is constant. `m_i2` of a record indexes the table without a check, so it has to
// be 0 to 6.
struct sLook {
    BattleSceneObject::Sprites BattleSceneObject::* m_sprites;
    int m_motion_type;
};
/// By `eBtl_Num`.
constexpr sLook LOOKS[] = {
    {&BattleSceneObject::m_img_num_def, Creator::MOTION_KIND_DEFAULT},
    {&BattleSceneObject::m_img_num_def, Creator::MOTION_KIND_BIG},
    {&BattleSceneObject::m_img_num_rec_hp, Creator::MOTION_KIND_DEFAULT},
    {&BattleSceneObject::m_img_num_rec_hp, Creator::MOTION_KIND_BIG},
    {&BattleSceneObject::m_img_num_rec_sp, Creator::MOTION_KIND_SP},
    {&BattleSceneObject::m_img_num_other, Creator::MOTION_KIND_MISS},
    {&BattleSceneObject::m_img_num_other, Creator::MOTION_KIND_DEFAULT},
};

// A critical hit: the word stands over the number, which follows a little later. Allies stand so close together that it
// would cover the next one's number; there it stands before the number.
constexpr Vec2 CR_LABEL_OFFSET{0, 100};
constexpr float CR_LABEL_GAP = 4;
constexpr float CR_NUMBER_DELAY = 0.25f, CR_RANGE = 1.25f;
constexpr int CR_SHAKE_LEVEL = 0;

}  // namespace

void BattleNumbers::ViewCtrl_Num_Setup(std::span<const sTurnViewData> _records, int _entry_base) {
    // `m_num_dic` is not cleared with it, as numbers of earlier orders may still wait there for
    // their start.
    m_last_setup.clear();
    for (const sTurnViewData& record : _records) {
        // An entry of -1 means that no effect starts the number, so it must not be shifted: with a
        // base of 5, entry 2 becomes 7, but -1 would become 4 and belong to another effect.
        if (record.m_proc == eBtl_TurnView::Show_Num) Setup(record, record.m_i4 == -1 ? -1 : _entry_base + record.m_i4);
    }
}

Vec3 BattleNumbers::PlaceOf(const sTurnViewData& _record, float _range) const {
    const BattlePanels& panels = Btl().Panels();
    if (_record.m_tgt_aly && static_cast<eBtl_Num>(_record.m_i2) == eBtl_Num::SP_Heal) {
        return panels.Aly_GetUI(_record.m_tgt_p).SP_GetNumberCreatePos();
    }
    const int earlier = _record.m_i3;
    return panels.GetChrUI(_record.m_tgt_aly, _record.m_tgt_p).GetEffectCreatePosition(earlier > 0, _range, earlier);
}

void BattleNumbers::Setup(const sTurnViewData& _record, int _eff_entry_id) {
    const sLook& look = LOOKS[_record.m_i2];
    const bool is_big = look.m_motion_type == Creator::MOTION_KIND_BIG;
    // With this picture set `m_i1` selects a picture and keeps its sign. With the others it is an
    // amount, and -120 is shown as 120.
    const bool is_word = look.m_sprites == &BattleSceneObject::m_img_num_other;
    const float spd = Btl().GetBtlSpd();
    // Without its sign no amount can be taken for one of the values that stand for a word.
    Creator::sNumber number{.m_sprites = Tuning().*look.m_sprites,
                            .m_val = is_word || _record.m_i1 >= 0 ? _record.m_i1 : -_record.m_i1,
                            .m_motion_type = look.m_motion_type,
                            .m_pos = PlaceOf(_record, is_big ? CR_RANGE : 1),
                            .m_delay = _record.m_delay / spd,
                            .m_btl_spd = spd};
    int eff = -1;
    if (is_big) {
        Creator::sNumber label = number;
        label.m_sprites = Tuning().m_img_num_other;
        label.m_val = Creator::NUMBER_KIND_CR;
        label.m_motion_type = Creator::MOTION_KIND_CR;
        // For an ally the label moves left by half of both widths and the gap: widths of 60 and 40
        // give -(60 + 40) / 2 - 4 = -54.
        label.m_add_pos =
            _record.m_tgt_aly
                ? Vec2{-(m_number_ctrl->WidthOf(number) + m_number_ctrl->WidthOf(label)) / 2 - CR_LABEL_GAP, 0}
                : CR_LABEL_OFFSET;
        // The burst lies behind both. A number that a hit releases skips its delay, and so does its burst.
        const Vec2 middle = label.m_add_pos / 2 * m_number_ctrl->Owner().Place.WorldScale().y;
        eff = Btl().Effects().Effect_Create(
            _record.m_i6, number.m_pos + middle,
            {.m_speed = Btl().GetBtlSpd_Eff(), .m_delay = _eff_entry_id == -1 ? number.m_delay : 0});
        // This command plays the burst when the queue gets there first; a hit plays it from
        // `Release`.
        if (eff != -1) Btl().Staging().Add(VIEW_BLOCKING).Eff_Play(eff);
        // The label is made first because the number needs its view to connect to. It was copied
        // before the extra delay is added, so it keeps the record's own delay. At speed 2 the
        // number follows 0.125 seconds later.
        number.m_connect_p = m_number_ctrl->Create(label);
        number.m_delay += CR_NUMBER_DELAY / spd;
        number.m_is_reverse = true;
        // The label's entry carries no effect, so a hit that releases both plays the burst once,
        // from the number's entry.
        Hold({_eff_entry_id, number.m_connect_p, _record.m_i5, -1});
    }
    Hold({_eff_entry_id, m_number_ctrl->Create(number), _record.m_i5, eff});
}

void BattleNumbers::Hold(const sNumHold& _hold) {
    m_num_dic.push_back(_hold);
    m_last_setup.push_back(_hold.m_ctrl_p);
    Btl().Staging().Add(VIEW_BLOCKING).Num_Play(_hold.m_ctrl_p);
}

void BattleNumbers::ViewCtrl_Num_SetWait() {
    for (const int num_p : m_last_setup) Btl().Staging().Add(VIEW_BLOCKING).Num_WaitToEnd(num_p);
}

void BattleNumbers::ViewCtrl_Num_Proc(int _eff_entry_id) {
    if (_eff_entry_id == -1) return;
    // The lowest hit still held is the next one, because released entries are gone. With entries
    // for hits 0, 0 and 1, the first call starts two numbers and the second call the last one. If
    // nothing is held for the effect, no entry matches.
    int hit = std::numeric_limits<int>::max();
    for (const sNumHold& hold : m_num_dic) {
        if (hold.m_eff_entry_id == _eff_entry_id) hit = std::min(hit, hold.m_digit_cnt);
    }
    Release([=](const sNumHold& hold) { return hold.m_eff_entry_id == _eff_entry_id && hold.m_digit_cnt == hit; },
            true);
}

void BattleNumbers::Num_Play(int _num_p) {
    Release([=](const sNumHold& hold) { return hold.m_ctrl_p == _num_p; }, false);
}

// The condition runs twice over the same entries, first to start and then to erase them, so it
// must give the same answer both times. Erasing within the loop would invalidate its iterators.
void BattleNumbers::Release(const std::function<bool(const sNumHold&)>& _is_due, bool _by_hit) {
    for (const sNumHold& hold : m_num_dic) {
        if (!_is_due(hold)) continue;
        m_number_ctrl->PlayWaitingAnim(hold.m_ctrl_p, _by_hit);
        // When the queue starts a number, its burst has a queue command of its own, and the camera
        // does not shake.
        if (!_by_hit) continue;
        Btl().Effects().Effect_Play(hold.m_eff_p);
        // The test looks for the label's motion. The number beside it has another one, so the pair
        // shakes the camera once.
        const bool is_critical = m_number_ctrl->GetMotionP(hold.m_ctrl_p) == Creator::MOTION_KIND_CR;
        if (is_critical) Btl().Camera().Shake_Proc(CR_SHAKE_LEVEL);
    }
    std::erase_if(m_num_dic, _is_due);
}
