#pragma once

#include "app/base/Util_Game.h"
#include "platform/object/Component.h"

class Image;
class Text;

/// One buff on the help page of buffs (fragment help/Buff): icon, name and what it does.
class Help_Buff_Parts : public Component {
public:
    /// Fills the entry in and fits its height.
    void PreSet();

private:
    Util_Game::eBuf m_buf = Util_Game::eBuf::None;
    Ref<Image> m_buf_icon;
    Ref<Text> m_buf_name, m_buf_text;
    FIELDS(m_buf, m_buf_icon, m_buf_name, m_buf_text)
};
