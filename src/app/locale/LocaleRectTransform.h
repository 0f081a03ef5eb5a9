#pragma once

#include "app/locale/LocaleUIInterface.h"
#include "platform/object/Component.h"

/// Adjusts its object's rectangle to the language, by ids of LocaleRectNames. -1 keeps the template's value.
class LocaleRectTransform : public Component, public LocaleUIInterface {
public:
    void UpdateLocale() override;
    /// Applies a language, with one id for the size and one for the position: that of width or x if set, else the
    /// other.
    void UpdateLocale(eLocaleLanguage _e) override;

    int m_pos_x_id = -1, m_pos_y_id = -1, m_size_w_id = -1, m_size_h_id = -1, m_anchor_id = -1, m_pivot_id = -1;
    FIELDS(m_pos_x_id, m_pos_y_id, m_size_w_id, m_size_h_id, m_anchor_id, m_pivot_id)

protected:
    void OnCreate() override;

private:
    struct sIDs {
        int m_x, m_y;  // the entry ids for the two axes
    };
    void Update(eLocaleLanguage _e, sIDs _size, sIDs _pos);
};
