#pragma once

#include <vector>

#include "ui/list/Btn_Scroll.h"

class Image;
class LocaleText;
class QuartzIcons;
struct QuartzPiece;
class Text;
struct sListEntry;

/// How the cells of a quartz list look. As it stands, they show their level and none is greyed.
struct sQuartzCellLook {
    static constexpr int TUTO_MAT_ID = 114;  ///< the polishing stone, which the tutorial on enforcing hands out
    enum class eNodeView { Level, Exp };
    eNodeView m_node_view = eNodeView::Level;  ///< what stands below the icon; Exp is the value as a material
    bool m_need_lock = false;                  ///< locked pieces are greyed
    bool m_cant_select = false;                ///< pieces without the mark are greyed
    bool m_tuto_enforce = false;               ///< all pieces but the tutorial's material are greyed
    std::vector<int> m_selected = {};          ///< the records that have the mark

    bool IsSelected(const QuartzPiece& _piece) const;
    /// A greyed piece can't be picked.
    bool IsGray(const QuartzPiece& _piece) const;
};

/// A cell of a quartz list (fragment quartz/Cell).
class MenuQuartzNode : public Btn_Scroll {
public:
    void Setup(sListEntry _entry, const sQuartzCellLook& _look);

private:
    void SetEmpty(bool _is_remove_cell);

    Ref<Object> m_delta_space, m_img_selected, m_lock_icon, m_shade;
    Ref<LocaleText> m_empty_text;
    Ref<QuartzIcons> m_icons;
    Ref<Text> m_text;
    Ref<Image> m_equiper;
    FIELDS(m_delta_space, m_img_selected, m_lock_icon, m_shade, m_empty_text, m_icons, m_text, m_equiper)
};
