#pragma once

#include "platform/object/Component.h"

class CanvasGroup;
class DirectionalLayoutGroupCustom;
class Image;
class RawImage;
class Text;
enum class eBtl_ActView : int;

/// A label that rises over a combatant: an icon, a text and the icon of an element on a bar that fits them.
class ActionViewController : public Component {
public:
    void RequestPlaying() { m_playing = true; }
    bool IsPlaying() const { return m_playing; }
    /// Fills it and shows it, still transparent.
    void Setup(eBtl_ActView _e, int _val, int _val2);
    void SetAlpha(float _alpha);
    /// Hides it and makes it free.
    void RequestFinish();

    Ref<CanvasGroup> m_self_group;
    Ref<DirectionalLayoutGroupCustom> m_bar;
    Ref<Text> m_text;
    Ref<RawImage> m_icon;
    Ref<Image> m_icon_sub;
    FIELDS(m_self_group, m_bar, m_text, m_icon, m_icon_sub)

private:
    void SetIcon(eBtl_ActView _e, int _icon);

    bool m_playing = false;
};
