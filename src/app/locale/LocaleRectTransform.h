#pragma once

#include "app/locale/LocaleUIInterface.h"
#include "platform/object/Component.h"

/// Places its object's rectangle as the language needs it, by ids of LocaleRectNames. -1 keeps what was authored.
class LocaleRectTransform : public Component, public LocaleUIInterface {
public:
    void UpdateLocale() override;
    /// Looks up size and position by one id each: that of the width or x, or the other one when there is none.
    void UpdateLocale(eLocaleLanguage _e) override;

    int m_pos_x_id = -1, m_pos_y_id = -1, m_size_w_id = -1, m_size_h_id = -1, m_anchor_id = -1, m_pivot_id = -1;
    FIELDS(m_pos_x_id, m_pos_y_id, m_size_w_id, m_size_h_id, m_anchor_id, m_pivot_id)

protected:
    void OnCreate() override;

private:
    struct sIDs {
        int m_x, m_y;  // of the entries that the two sides come from
    };
    void Update(eLocaleLanguage _e, sIDs _size, sIDs _pos);
};
