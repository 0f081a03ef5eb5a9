/*
 * Builds a help page in a fixed order: PreSet fills in placeholders, each text directly below the
 * page is styled and measured, the picture's header is sized, and the layout runs last because it
 * needs those heights. Subclasses change only the first step.
 */
#include "menu/help/Help_DeltaBase.h"

#include <ranges>

#include "app/base/Util_Extension.h"
#include "app/locale/LocaleTextNames.h"
#include "event/talk/JpnLineBreaker.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/interface/UIRect.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(Help_DeltaBase)

namespace {

constexpr float HEADER_ADD_SIZE = 80;

std::u16string StyleLine(std::u16string_view _line) {
    const bool is_bracketed = _line.starts_with(u'【') && _line.ends_with(u'】');
    if (!is_bracketed && !_line.starts_with(u'■')) return std::u16string(_line);
    // Cuts the marks off: "【A】" and "■A" both become "A".
    const std::u16string_view title = _line.substr(1, _line.size() - (is_bracketed ? 2 : 1));
    return u"<color=#DDA63F>◆</color> <color=#246561><b>" + std::u16string(title) + u"</b></color>";
}

}  // namespace

void Help_DeltaBase::Setup() {
    PreSet();
    // Looks at direct children only. Texts that lie deeper, such as those of the buff entries,
    // have to be styled by PreSet.
    for (int i = 0; i < Owner().ChildCount(); ++i) {
        if (Text* text = Owner().ChildAt(i)->Get<Text>()) SetText(*text, text->Get());
    }
    SetHeader();
    Get<DirectionalLayoutGroupCustom>()->RunLayout();
}

void Help_DeltaBase::SetText(Text& _ctrl, std::u16string_view _text) {
    std::u16string styled;
    for (const auto line : std::views::split(_text, u'\n')) styled += StyleLine({line.begin(), line.end()}) + u'\n';
    // Each line was given a line break, so the last one is one too many. An empty text yields no
    // lines and has nothing to remove.
    if (!styled.empty()) styled.pop_back();
    _ctrl.Owner().GetOrAdd<JpnLineBreaker>().SetText(styled);
    Util_Extension::UpdatePreferredSize(_ctrl, false, true);
}

void Help_DeltaBase::SetHeader() {
    const Object* picture = Owner().Child("header/img");
    // A page may have no picture; its header then stays as it is.
    if (!picture) return;
    // The native size has to be set first, since the header's height is taken from it.
    picture->Get<Image>()->SetNativeSize();
    Util_Extension::SetSizeDeltaH(*picture->Parent()->Get<UIRect>(),
                                  picture->Get<UIRect>()->Size().y + HEADER_ADD_SIZE);
}

void Help_DeltaBase::SetBody(int _text_id, std::initializer_list<sTextToken> _placeholders) {
    Owner().GetBelow<Text>()->Set(FillText(_text_id, _placeholders));
}

std::u16string Help_DeltaBase::ReplaceKey(int _text_id) {
    const std::u16string& key = LocaleTextNames::GetLocaleText(_text_id);
    return key.empty() ? key : u"：" + key;
}
