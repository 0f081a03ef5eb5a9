/*
 * Ties a panel to one combatant and to the cursor over its body, and shows the name, HP and buffs.
 * `Initialize` has to run first, since the other methods reach the combatant and the cursor
 * through what it stores. The HP on show are kept apart from the combatant's own, so that a change
 * can be played step by step. Buffs are copied by `Buf_Update` and shown in pages.
 */
#include "battle/scene/panel/CharaUIController.h"

#include <algorithm>

#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "app/cache/UserCacheManager.h"
#include "battle/rules/Chr_Root.h"
#include "battle/rules/eBuf_Ext.h"
#include "menu/common/MenuTexts.h"
#include "platform/interface/Button.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/object/Random.h"
#include "ui/list/ButtonItemList_NonList.h"

COMPONENT(CharaUIController)

namespace {

constexpr float SCATTER_MIN = 100, SCATTER_MAX = 150;

// Gives 100 to 150 to either side, so a scattered effect keeps clear of the middle.
float Scatter() {
    const float distance = Random::Float(SCATTER_MIN, SCATTER_MAX);
    return Random::Int(0, 2) == 0 ? -distance : distance;
}

void SetPressable(Button& _button, bool _enable) {
    _button.Interactable = _enable;
    // The graphic must let the pointer go as well, or a disabled button would still cover what
    // lies under it.
    _button.Get<Graphic>()->TakesPointer = _enable;
}

}  // namespace

void CharaUIController::Initialize(Chr_Root& _chr, Object& _cursor) {
    m_sts = &_chr;
    m_cursor_root = _cursor;
    Btn_Default& button = *_cursor.Get<Btn_Default>();
    // Adds the slot to the type set in the layout: a base of 10 becomes 12 in slot 2. It builds on
    // the present value, so it may run only once for a cursor.
    button.UniqueType = static_cast<eButtonUniqueType>(static_cast<int>(button.UniqueType) + _chr.m_chr_p);
    // A press on the panel is handed to the cursor's button, so both do the same.
    m_btn_sts->OnClick.Add(button, [&button] { button.ButtonProc(); });
    SetBtnEnable(false);
    SetCursorEnable(false);
    SetName();
    HP_Initialize();
    Buf_Initialize();
}

void CharaUIController::SetName() {
    const std::u16string level = MenuTexts::Level(Chr().m_level);
    // A panel without a level text of its own shows the level behind the name.
    m_name->Set(m_level ? Chr().m_self_name : Chr().m_self_name + u" " + level);
    if (m_level) m_level->Set(level);
    ElemIconUpd();
}

void CharaUIController::ElemIconUpd() {
    if (!m_elem) return;
    m_elem->SetSprite(UserCacheManager::Instance()->GetElemIcon(Chr().m_elem));
    m_elem->SetEnabled(m_elem->GetSprite() != nullptr);
}

void CharaUIController::SetAlpha(float _alpha) { m_cvs_grp->SetAlpha(_alpha); }
bool CharaUIController::IsHide() const { return m_cvs_grp->Alpha() <= 0; }

// HP

float CharaUIController::HP_GetRate(const Chr_Root& _chr, int _hp, int _max) {
    // Someone alive with 1 of 10000 HP still shows a gauge of `HP_MIN_RATE`; only the dead and the
    // overkilled can reach 0. The maximum counts as at least 1, which avoids a division by zero.
    const float least = _chr.m_is_alive && !_chr.m_is_over_kill ? HP_MIN_RATE : 0;
    return std::clamp(static_cast<float>(_hp) / static_cast<float>(std::max(_max, 1)), least, 1.0f);
}

void CharaUIController::HP_Initialize() {
    m_hp_cur = Chr().m_hp;
    HP_SetMax();
}

void CharaUIController::HP_SetMax() {
    m_hp_max = Chr().m_hp_max;
    // Start and end are equal, so the gauge is redrawn against the new maximum with the HP on show
    // unchanged.
    HP_SetShown(m_hp_cur, m_hp_cur, m_hp_cur);
}

void CharaUIController::HP_SetShown(int _val, int _start, int _end) {
    m_hp_cur = _val;
    // A loss moves the gauge to its end at once while the number counts down: from 100 to 40, at
    // 70, the gauge shows 40 and the text 70. On a gain from 40 to 100 both show 70.
    m_hp_gauge->SetFill(HP_GetRate(Chr(), _end < _start ? _end : _val, m_hp_max));
    if (m_hp_text) m_hp_text->Set(Util::ToText(std::max(_val, 0)));
}

// The cursor

void CharaUIController::SetBtnEnable(bool _enable) {
    SetPressable(*Cursor().Get<Button>(), _enable);
    SetPressable(*m_btn_sts, _enable);
}

Object& CharaUIController::GetBtn() const { return Cursor(); }
void CharaUIController::PushBtn(bool _skip_anim) {
    Cursor().Get<ButtonItemList_NonList>()->RequestStatePush(_skip_anim);
}
void CharaUIController::SetCursorEnable(bool _enable) { Cursor().ChildAt(0)->SetActive(_enable); }
void CharaUIController::SetCursorAlpha(float _alpha) {
    Util_Extension::SetAlpha(*Cursor().ChildAt(0)->Get<Image>(), _alpha);
}

// Buff icons

void CharaUIController::Buf_Initialize() {
    m_buf_turns.clear();
    Buf_SpriteUpdate();
}

void CharaUIController::Buf_Update() {
    // The page number is kept, so an update does not throw the display back to the first page.
    m_buf_turns.clear();
    for (const auto& bufs : Chr().m_bufs) {
        for (const Chr_Root::sBuf& buf : bufs) {
            if (buf.m_type != Util_Game::eBuf::None) m_buf_turns.push_back({buf.m_type, buf.m_turn});
        }
    }
    Buf_SpriteUpdate();
    Buf_Upd_Ext();
}

void CharaUIController::Buf_SpriteProc() {
    // When all buffs fit on one page there is nothing to turn.
    if (std::ssize(m_buf_turns) <= m_buff_space->ChildCount()) return;
    ++m_buf_page_cnt;
    Buf_SpriteUpdate();
}

void CharaUIController::Buf_SpriteUpdate() {
    const int page_len = m_buff_space->ChildCount();
    // Goes back to the first page when the present one would be empty. With 7 buffs and 5 icons,
    // page 1 shows the last two, and page 2 would begin at 10 and becomes page 0. This also covers
    // a list that has shrunk.
    if (m_buf_page_cnt * page_len >= std::ssize(m_buf_turns)) m_buf_page_cnt = 0;
    for (int i = 0; i < page_len; ++i) {
        Object& icon = *m_buff_space->ChildAt(i);
        const int p = m_buf_page_cnt * page_len + i;
        icon.SetActive(p < std::ssize(m_buf_turns));
        if (!icon.IsActive()) continue;
        icon.Child("icon")->Get<Image>()->SetSprite(UserCacheManager::Instance()->GetBuffIcon(m_buf_turns[p].m_type));
        icon.Child("turn")->Get<Text>()->Set(Util::ToText(m_buf_turns[p].m_turn));
    }
}

void CharaUIController::Buf_SetActive(bool _enable) { m_buff_space->SetActive(_enable); }

bool CharaUIController::Buf_IsStopEnable() const {
    // Judges by the copy from the last `Buf_Update`, not by the combatant's present buffs.
    return std::ranges::any_of(m_buf_turns, eBuf_Ext::IsStop, &sBuf::m_type);
}

// Places

Rect CharaUIController::GetBody() const { return Cursor().Get<UIRect>()->InWorld(); }

Vec3 CharaUIController::GetEffectCreatePosition(bool _get_rnd, float, int) const {
    // The scatter is added in the cursor's local units, before the change to world space, so it
    // scales with the panels.
    const Vec2 middle = Cursor().Get<UIRect>()->Local().Center();
    return Cursor().Place.ToWorld(_get_rnd ? middle + Vec2{Scatter(), Scatter()} : middle);
}
