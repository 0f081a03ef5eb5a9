#pragma once

#include "platform/object/Component.h"

class Image;

/// The animated picture of the album's selected monster, with a spinner while it loads.
/// One load runs at a time, and its picture is shown only if that monster is still the selected one.
class MonsterPicture : public Component {
public:
    static constexpr int EFF_ORDER = 201;  ///< on the sorting layer "Menu"

    /// Takes a row of the album table, or -1 for no picture.
    void Show(int _row);
    /// Removes the picture and frees all that were loaded.
    void Eff_Release();

protected:
    void OnStep() override;
    void OnDestroy() override;

private:
    void Eff_Load();
    void OnLoaded(int _row, int _handle);

    Ref<Object> m_eff_space;
    Ref<Image> m_loading_img;
    FIELDS(m_eff_space, m_loading_img)
    int m_row = -1;
    int m_eff_ctrl_id = -1;
    bool m_eff_loading = false;
    float m_eff_alpha = 0;  // never reset, so only the first picture fades in
    float m_loading_time = 0;
};
