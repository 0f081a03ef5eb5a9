/*
 * Fits an object's rectangle to the language when it is created and whenever UpdateLocale is
 * called. Both overloads only choose the ids; Update then looks up the entries and writes the
 * parts that have an id.
 */
#include "app/locale/LocaleRectTransform.h"

#include "app/locale/LocaleManager.h"
#include "app/locale/LocaleRectNames.h"
#include "platform/interface/UIRect.h"

COMPONENT(LocaleRectTransform)

void LocaleRectTransform::OnCreate() { UpdateLocale(); }

void LocaleRectTransform::UpdateLocale() {
    Update(LocaleManager::m_now_language, {m_size_w_id, m_size_h_id}, {m_pos_x_id, m_pos_y_id});
}

void LocaleRectTransform::UpdateLocale(eLocaleLanguage _e) {
    // With width id 2 and height id 8, both axes use entry 2. An axis whose own id is -1 still
    // keeps its value, because Update tests the fields and not these ids.
    const int size = m_size_w_id != -1 ? m_size_w_id : m_size_h_id, pos = m_pos_x_id != -1 ? m_pos_x_id : m_pos_y_id;
    Update(_e, {size, size}, {pos, pos});
}

void LocaleRectTransform::Update(eLocaleLanguage _e, sIDs _size, sIDs _pos) {
    const auto entry = [_e](int id) -> const LocaleRectNames::sRect& { return LocaleRectNames::GetLocaleRect(id, _e); };
    UIRect& rect = Owner().GetOrAdd<UIRect>();
    if (m_anchor_id != -1) rect.SetAnchors(entry(m_anchor_id).m_anchor_min, entry(m_anchor_id).m_anchor_max);
    if (m_pivot_id != -1) rect.SetPivot(entry(m_pivot_id).m_pivot);
    if (m_size_w_id != -1 || m_size_h_id != -1) {
        // Size and position are written as pairs, so the present value is read first to preserve
        // an axis without an id. With only m_size_w_id set to 6, English changes the width to 900
        // and leaves the height alone.
        const Vec2 now = rect.SizeDelta();
        rect.SetSizeDelta({m_size_w_id != -1 ? entry(_size.m_x).m_size.x : now.x,
                           m_size_h_id != -1 ? entry(_size.m_y).m_size.y : now.y});
    }
    if (m_pos_x_id != -1 || m_pos_y_id != -1) {
        const Vec2 now = rect.Anchored();
        rect.SetAnchored(
            {m_pos_x_id != -1 ? entry(_pos.m_x).m_pos.x : now.x, m_pos_y_id != -1 ? entry(_pos.m_y).m_pos.y : now.y});
    }
}
