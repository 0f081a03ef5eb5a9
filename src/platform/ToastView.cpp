/*
 * Builds a panel with one line of text that outlives scenes, then lets OnStep compare it with the
 * device's toast in each step and show, resize or hide it.
 */
#include "platform/ToastView.h"

#include "platform/device/Device.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"

namespace {

constexpr int TEXT_SIZE = 32;
constexpr float FROM_EDGE = 34, HEIGHT = 56, MARGIN = 32;  // low enough to leave answers and captions readable
constexpr Color PAPER{0.118f, 0.176f, 0.271f, 0.9f}, INK{0.957f, 0.91f, 0.8f, 1};

}  // namespace

void ToastView::Make() {
    Object& top = Object::Create("toast");
    Canvas& canvas = top.Add<Canvas>();
    canvas.SetLayer("Toast");
    top.Add<CanvasScaler>();

    Object& panel = Object::Create("panel", &top);
    UIRect& rect = panel.GetOrAdd<UIRect>();
    rect.SetAnchors({0.5f, 0}, {0.5f, 0});
    rect.SetAnchored({0, FROM_EDGE});
    Image& image = panel.Add<Image>();
    image.SetColor(PAPER);
    image.TakesPointer = false;

    Object& line = Object::Create("text", &panel);
    // Stretched over the whole panel without offsets, so OnStep only has to resize the panel.
    line.GetOrAdd<UIRect>().SetAnchors({0, 0}, {1, 1});
    line.Get<UIRect>()->SetOffsets({}, {});
    Text& text = line.Add<Text>();
    text.SetSize(TEXT_SIZE);
    text.SetColor(INK);
    text.SetAlign(eTextAlign::MiddleCenter);
    text.SetTags(false);

    // Sits on the top object and not on the panel, which OnStep itself switches off and on.
    ToastView& view = top.Add<ToastView>();
    view.m_panel = panel;
    view.m_text = text;
    panel.SetActive(false);
    top.Persist();
}

void ToastView::OnStep() {
    const std::u16string& toast = Device::ToastText();
    m_panel->SetActive(!toast.empty());
    // An unchanged text keeps its width, so it is not measured again.
    if (toast.empty() || toast == m_text->Get()) return;
    m_text->Set(toast);
    // A text 300 wide gives a panel of 364 x 56.
    m_panel->Get<UIRect>()->SetSizeDelta({m_text->PreferredWidth() + 2 * MARGIN, HEIGHT});
}
