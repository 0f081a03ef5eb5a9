/*
 * Shows a question with a row of answers and reports which one is picked. Resister fills and sizes
 * the window, starts its fade in and drops earlier presses; from then on InputProcess is polled
 * and returns -1 until a button event arrives. Opening hides the map's UI and stops the player,
 * and an answer shows that UI again. Both fades share m_fade, so a new one has to stop the one
 * before it.
 */
#include "event/window/SelectController.h"

#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/map/MapScene.h"
#include "platform/draw/Texture.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"
#include "ui/UIManager.h"
#include "ui/button/Btn_Down.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/GamePadController.h"
#include "ui/input/NoticeBackKey.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(SelectController)

namespace {

constexpr float TITLE_ADD_W = 100, TITLE_ADD_H = 125, TITLE_SPACE = 16;
constexpr float CHR_ICON_SCALE = 4;
constexpr Vec2 CHR_FRAME_MARGIN = {24, 24};
constexpr float FADE_IN_TIME = 0.2f, FADE_OUT_TIME = 0.1f;

}  // namespace

void SelectController::Initialize() {
    m_fade.Stop();
    SetEnabled(false);
}

void SelectController::SetEnabled(bool _enable) {
    m_enable = _enable;
    m_canvas->SetEnabled(_enable);
}

void SelectController::Resister(bool _is_evt, const std::u16string& _ques, std::shared_ptr<Texture> _tex,
                                const Rect& _tex_rect, const std::vector<std::u16string>& _selects, bool _is_left) {
    // A fade out from the last answer may still be running. Its end would disable the window and
    // clear the portrait of this new question.
    m_fade.Stop();
    m_now_evt = _is_evt;
    SetEnabled(true);
    if (MapScene* map = MapScene::Current()) map->UI_HideProc(false, true);
    CharacterManager::Instance()->Player_Stop();

    m_title->Set(Util::ReplaceText(_ques, u"%r", u"\n"));
    m_title->SetAlign(_is_left ? eTextAlign::MiddleLeft : eTextAlign::MiddleCenter);
    Util_Extension::UpdatePreferredSize(*m_title, true, true);
    m_title_window->SetSizeDelta(m_title->Place().Size() + Vec2{TITLE_ADD_W, TITLE_ADD_H});
    SetupPortrait(std::move(_tex), _tex_rect);
    SetupButtons(_selects);

    // InputProcess ignores input until the fade in is over.
    m_wait_time = Clock::Now() + FADE_IN_TIME;
    Start(m_fade, Util::FadeGroup(m_group, 0, 1, FADE_IN_TIME));
    UIManager::Instance()->ResetBtnData();  // an old press must not answer this question
}

void SelectController::SetupPortrait(std::shared_ptr<Texture> _tex, const Rect& _tex_rect) {
    m_chr_frame->Owner().SetActive(_tex != nullptr);
    if (_tex) {
        const Vec2 pixels = {static_cast<float>(_tex->Width()), static_cast<float>(_tex->Height())};
        // The rect is a fraction of the texture. A rect of 0.25 by 0.5 on a texture of 128 by 128
        // covers 32 by 64 pixels and is shown at 128 by 256; with 24 on each side the frame
        // becomes 176 by 304.
        m_chr_icon->Place().SetSizeDelta(_tex_rect.Size() * pixels * CHR_ICON_SCALE);
        m_chr_frame->SetSizeDelta(m_chr_icon->Place().Size() + CHR_FRAME_MARGIN * 2);
        m_chr_icon->SetTexRect(_tex_rect);
    }
    m_chr_icon->SetTexture(std::move(_tex));
}

void SelectController::SetupButtons(const std::vector<std::u16string>& _selects) {
    // Buttons without an answer are switched off, so two answers on four buttons leave two
    // showing.
    const size_t count = std::min(_selects.size(), m_btns.size());
    for (size_t i = 0; i < m_btns.size(); ++i) {
        m_btns[i]->Owner().SetActive(i < count);
        if (i < count) m_btn_texts[i]->Set(_selects[i]);
    }
    // The layout has to run before PlaceTitle, which reads the position it gives the first button.
    m_layout->RunLayout();
    for (const Ref<Btn_Down>& button : m_btns) button->Reset();
    PlaceTitle();
    m_hk->Initialize(-1);
}

/// Places the question above the first answer, which is in the upper row if there are two.
void SelectController::PlaceTitle() {
    const UIRect& first = *m_btns.front()->Get<UIRect>();
    // Upper edge of the first button: at y 10, with height 100 and pivot 0.5, it is 60. With the
    // layout at 50 the title goes to 50 + 60 + 16 = 126.
    const float top = first.Anchored().y + first.Size().y * (1 - first.Pivot().y);
    Util_Extension::SetAnchoredPositionY(*m_title_window, m_layout->Get<UIRect>()->Anchored().y + top + TITLE_SPACE);
}

int SelectController::InputProcess() {
    if (!m_enable || Clock::Now() < m_wait_time) return -1;
    m_hk->KeyProc();
    NoticeBackKey(EventManager::Instance()->m_backkey_repeat_cancel);
    // While the back key is reported the frame ends here, before a button event is taken as an
    // answer.
    if (GamePadController::GetNowKey_Android_Back()) return -1;
    const int choice = UIManager::Instance()->GetBtnEvt(eButtonActionType::Select, false);
    if (choice < 0) return -1;
    if (MapScene* map = MapScene::Current()) map->UI_ShowProc(false, true);
    m_fade.Stop();
    // The window is disabled and the portrait let go only when the fade ends; done at once, they
    // would vanish before it could be seen.
    Start(m_fade, Util::FadeGroup(m_group, 1, 0, FADE_OUT_TIME, [this] {
              SetEnabled(false);
              m_chr_icon->SetTexture(nullptr);
          }));
    return choice;
}
