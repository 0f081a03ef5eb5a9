/*
 * Runs the title as one coroutine, started in OnStart: it waits for the assets and the saves,
 * fades in, waits for a touch, fades in the menu and then polls it once a frame until m_goto_map
 * is set. An open screen, a system message and the menu take input in that order of priority,
 * decided by m_screen_ctrl and m_dialog_proc. Main_GotoMap starts the fade-out and stores the way
 * of entry in m_load_type, which the map load reads afterwards.
 */
#include "app/start/TitleScene.h"

#include "app/audio/AudioManager.h"
#include "app/base/AssetAddress_Porting.h"
#include "app/base/ConstantName.h"
#include "app/base/SortingLayerIDs.h"
#include "app/base/Util.h"
#include "app/locale/LocaleManager.h"
#include "app/locale/LocaleTextNames.h"
#include "app/services/Review.h"
#include "app/services/VesmorEula.h"
#include "app/services/VesmorNews.h"
#include "effects/FadeManager.h"
#include "effects/SpriteEffectManager.h"
#include "event/window/MessageOptions.h"
#include "menu/MenuBaseController.h"
#include "platform/asset/Template.h"
#include "platform/device/Device.h"
#include "platform/draw/DrawEntry.h"
#include "platform/draw/Sprite.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"
#include "platform/object/WeakCall.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/button/Btn_Down.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/GamePadController.h"
#include "ui/input/TouchManager.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(TitleScene)

namespace {

constexpr float FADE_IN_TIME = 1.5f, MAIN_FADE_IN_TIME = 0.3f, LOAD_FADE_OUT_TIME = 1;
constexpr float TOUCH_SCREEN_WAIT_TIME = 0.6f;  // earlier touches are ignored
constexpr float TOUCH_SCREEN_FLASH_SPD = 0.9f;
constexpr Vec2 TOUCH_SCREEN_ADD_SIZE = {50, 50};
// The first four are the eBtnP index plus one, so Load at index 2 gives 3. Reordering eBtnP or
// m_btns means changing these as well.
constexpr int CMD_KIND_CONTINUE = 1, CMD_KIND_NEW = 2, CMD_KIND_LOAD = 3, CMD_KIND_OPTION = 4, CMD_KIND_REVIEW = 30;
constexpr float NAME_WIDTH = 640;  // of the game's name in the picture, with room at both sides
constexpr int LOAD_STEP_CNT = 15;
constexpr int MANUAL_SLOT_FIRST = 1, MANUAL_SLOT_LAST = 3;

// Sizes the text's parent box to the text plus a margin. With an addition of 50 by 50, a text of
// 300 by 40 gets a box of 350 by 90.
void FitBox(const Text& text, Vec2 add) {
    UIRect* box = text.Place().ParentRect();
    box->SetSizeDelta(Vec2{text.PreferredWidth(), text.PreferredHeight()} + add);
}

}  // namespace

void TitleScene::OnStart() {
    Owner().GetOrAdd<VesmorEula>().Create();
    // The menu group stays inactive until MainFadeIn_Async, while the canvas comes back earlier,
    // for the touch prompt.
    m_main_cvs_gp->Owner().SetActive(false);
    m_main_cvs->SetEnabled(false);
    AudioManager::Instance()->BGM_Play("bgm00", -1, -1, false);
    AudioManager::Instance()->BGM_SetAfter("bgm11");

    UserCacheManager& cache = *UserCacheManager::Instance();
    if (cache.PartyUtilXml_IsNeedLoad()) cache.PartyUtilXml_Load();
    // Proc_Async keeps waiting until the matching IsNeedLoad check turns false, so the menu is not
    // built before the saves are known.
    if (cache.PartySaveXmls_IsNeedLoad()) cache.PartySaveXmls_Load();

    m_vesmor_news = Owner().GetOrAdd<VesmorNews>();
    // Any language other than Japanese gets the English news.
    m_vesmor_news->Create(LocaleManager::m_now_language == eLocaleLanguage::JP ? u"ja" : u"en");
    m_vesmor_news->Show(true);
    Start(Proc_Async());
}

// Both the effect manager and the news are checked, because this can run when one of them does not
// exist. An open screen is destroyed along with the scene.
void TitleScene::OnDestroy() {
    BaseScene::OnDestroy();
    if (SpriteEffectManager* effects = SpriteEffectManager::Instance()) effects->DataClear(eEffectCtrl::Title);
    if (m_vesmor_news) m_vesmor_news->RequestDestroy();
    Screen_Close();
}

/// Hides the news again after a resume, since it reappears by itself even over an open screen.
void TitleScene::OnPause(bool _pause) {
    if (_pause || !m_screen) return;
    // The hide comes one frame late so that it follows the news' own return; hiding at once would
    // come too early.
    Start(Util::DelayFunc_Frame(1, [this] { m_vesmor_news->Hide(); }));
}

Task TitleScene::Proc_Async() {
    // A missing asset is left out; nothing waits for it.
    AssetLoad<Sprite> picture = AssetAddress_Porting::LoadAsset<Sprite>("Texture_title_bg");
    AssetLoad<Template> effect = AssetAddress_Porting::LoadAsset<Template>("Effects_Title_title_Control");
    while (IsNowSceneChange()) co_yield -1;
    while (!picture.Done() || !effect.Done() || UserCacheManager::Instance()->PartySaveXmls_IsNeedLoad()) co_yield -1;
    m_bg_img->SetSprite(picture.Result());
    m_bg_img->SetEnabled(picture.Result() != nullptr);
    m_eff_obj = effect.Result();
    // The effects are created before the fade-in starts, so the picture and the effects come into
    // view together.
    EffectSetup();
    FadeManager::Instance()->FadeIn(FADE_IN_TIME);
    co_await Util::DelayFunc_Time(FADE_IN_TIME, true, nullptr);

    co_await TouchScreen_Async();
    co_await MainFadeIn_Async();
    while (Main_Proc()) co_yield -1;

    // Main_GotoMap has started a fade-out of this same length, so the loading job begins when the
    // screen has gone dark. Changing only one of the two durations would break that.
    co_await Util::DelayFunc_Time(LOAD_FADE_OUT_TIME, true, nullptr);
    StartJob([this] { return Load_MapLoad_Async(); }, LOAD_STEP_CNT, true);
}

/// Starts the title's effects. Each plays its opening once, then loops.
void TitleScene::EffectSetup() {
    if (!m_eff_obj) return;
    // Each row gives the place, the looping action, the opening action and the sorting order. The
    // first effect opens with action 0 and goes on with 2; the last one uses 8 for both and shares
    // its place with the second.
    const struct {
        Ref<Object> m_place;
        int m_loop, m_opening, m_order;
    } effects[] = {{m_eff_top, 2, 0, 0},
                   {m_eff_bottom, 3, 1, 1},
                   {m_eff_center, 5, 4, 2},
                   {m_eff_right, 7, 6, 100},
                   {m_eff_bottom, 8, 8, 3}};
    SpriteEffectManager& manager = *SpriteEffectManager::Instance();
    for (const auto& one : effects) {
        EffectOptions options;
        options.Parent = m_eff_cvs;
        options.Pos = one.m_place->Place.World();
        options.LayerID = DrawEntry::LayerId(SortingLayerIDs::TitleEffect);
        options.Action = one.m_loop;
        options.Loop = true;
        if (one.m_place == m_eff_right) {
            // In a narrow window the name stands in the middle, as large as it fits.
            options.Pos.x = std::max(options.Pos.x, m_eff_center->Place.World().x);
            // The scale shrinks with the canvas but never exceeds 1: a width of 480 gives 480 /
            // 640 = 0.75, while 800 would give 1.25 and is held at 1.
            const float size = std::min(1.0f, m_eff_cvs->Get<UIRect>()->Size().x / NAME_WIDTH);
            options.Scale = {size, size, 1};
        }
        // Every row gets its own instance of the shared template. It is created with the loop as
        // its action, and the opening is set only after that.
        const int effect = manager.Create(eEffectCtrl::Title, m_eff_obj->Make(), options);
        manager.Play_Waiting(effect, eEffectCtrl::Title);
        manager.SetAction(effect, eEffectCtrl::Title, one.m_opening, 1, false, true);
        manager.SetSortingOrder(effect, eEffectCtrl::Title, one.m_order);
    }
}

// The touch prompt

Task TitleScene::TouchScreen_Async() {
    m_main_cvs->SetEnabled(true);
    m_touch_screen->SetAlpha(0);
    m_touch_screen->Owner().SetActive(true);
    FitBox(*m_touch_screen_text, TOUCH_SCREEN_ADD_SIZE);
    // The flash follows Clock::Now, whereas the wait before a touch counts is measured in real
    // time.
    const double start = Clock::Now();
    for (const Ramp rest(Clock::RealTime(), TOUCH_SCREEN_WAIT_TIME);; co_yield -1) {
        const auto shown_for = static_cast<float>(Clock::Now() - start);
        // At a speed of 0.9 the value reaches the limit of 1 after about 1.1 seconds, which is
        // half a period of the flash.
        m_touch_screen->SetAlpha(Util::Pingpong(shown_for * TOUCH_SCREEN_FLASH_SPD, 1));
        // While the quit question is open it has the input to itself, so a touch on its buttons
        // cannot also leave the prompt. Without it, the back key is tried first, and a touch
        // counts only once the waiting time is over.
        if (m_dialog_proc) {
            m_dialog_proc = !UIManager::Instance()->SysMes_InputProcess();
        } else if (!Back_Proc() && rest.Done(Clock::RealTime()) && IsScreenTouched()) {
            break;
        }
    }
    AudioManager::Instance()->SE_Play(ConstantName::SE_CHANGE);
    m_touch_screen->Owner().SetActive(false);
}

bool TitleScene::IsScreenTouched() const {
    TouchManager& touch = *TouchManager::Instance();
    return touch.CheckTouch(eTouch::Click, true) || touch.CheckTouch(eTouch::Touch, true) ||
           GamePadController::PUSH_CIRCLE_ONE();
}

// The menu

Task TitleScene::MainFadeIn_Async() {
    m_main_cvs_gp->SetAlpha(0);
    m_main_cvs_gp->Interactable = false;
    m_main_cvs_gp->Owner().SetActive(true);
    // Called while the group is active but fully transparent, so entries are hidden and moved
    // before the player can see them.
    Main_Prepare();
    co_await Util::FadeGroup(m_main_cvs_gp, 0, 1, MAIN_FADE_IN_TIME, nullptr, true);
    m_main_cvs_gp->Interactable = true;
    // Drops presses collected during the fade, both in the manager and in the buttons themselves.
    // Otherwise a tap made before the menu was usable could still choose an entry.
    UIManager::Instance()->ResetBtnData();
    for (const Ref<Btn_Down>& btn : m_btns) btn->Reset();
}

/// Shows the menu entries that the existing saves allow.
void TitleScene::Main_Prepare() {
    SaveDataManager& save = *SaveDataManager::Instance();
    // Slot 0 is the automatic save. The result is kept in a member because Main_Proc asks for
    // confirmation before a new game only when this save exists.
    m_auto_slot_exsist = save.Slot_IsExist(0, true);
    bool load_btn_enable = m_auto_slot_exsist;
    // The search ends at the first save found: with slot 2 in use, slot 3 is not looked at, and
    // with an automatic save none of the manual slots is.
    for (int slot = MANUAL_SLOT_FIRST; slot <= MANUAL_SLOT_LAST && !load_btn_enable; ++slot) {
        load_btn_enable = save.Slot_IsExist(slot, true);
    }
    // The enum value is the index into m_btns, so the list needs at least five entries, as Debug
    // is addressed too.
    const auto show = [this](eBtnP btn, bool enable) { m_btns[static_cast<size_t>(btn)]->Owner().SetActive(enable); };
    // Continuing from a damaged file would start a new game. The load screen reports the damage.
    show(eBtnP::Continue, save.IsSaveDataLoadable(save.GetContinueFile()));
    show(eBtnP::Load, load_btn_enable);
    show(eBtnP::Debug, false);
    m_review_btn->SetActive(Review::HasStore());
    // The layout has to follow the last visibility change, and the cursor is set up on the
    // finished arrangement.
    m_btn_layout->RunLayout();
    m_btn_hk->Initialize();
}

bool TitleScene::Main_Proc() {
    UIManager& ui = *UIManager::Instance();
    // One branch runs per frame. In the frame in which a message ends, the menu is therefore not
    // polled, and the closing press cannot also select an entry.
    if (m_screen_ctrl) {
        m_screen_ctrl->MainProc();
    } else if (m_dialog_proc) {
        m_dialog_proc = !ui.SysMes_InputProcess();
    } else if (!Back_Proc()) {
        // L1 becomes a click on the review button and is handled like a press on it.
        if (GamePadController::PUSH_L1_ONE()) UIManager::RequestBtnClick(m_review_btn);
        m_btn_hk->KeyProc();
        switch (ui.GetAllBtnEvt().m_select) {
            case CMD_KIND_CONTINUE:
                Main_GotoMap(eLoad::Continue);
                break;
            case CMD_KIND_NEW:
                // With an automatic save the choice only opens a question, and the loop goes on;
                // the map is entered from the yes callback. Without one the game starts at once.
                if (m_auto_slot_exsist) {
                    Dialog_Register(LocaleTextNames::TITLE_NEW_CHECK_ID, LocaleTextNames::TITLE_NEW_YES_BTN_ID,
                                    LocaleTextNames::TITLE_NEW_NO_BTN_ID,
                                    std::bind_front(WeakCall(this, &TitleScene::Main_GotoMap), eLoad::New));
                } else {
                    Main_GotoMap(eLoad::New);
                }
                break;
            case CMD_KIND_LOAD:
                Load_Open();
                break;
            case CMD_KIND_OPTION:
                Option_Open();
                break;
            case CMD_KIND_REVIEW:
                Review::RequestReview(true, false);
                break;
            default:
                break;
        }
    }
    // Evaluated after the input, so a direct choice ends the loop in the same frame.
    return !m_goto_map;
}

// Only begins the way out; the load itself is started by Proc_Async after its loop has ended. The
// load screen's callbacks and the new-game question come through here too. The event system is
// switched off so that no further button can be pressed during the fade.
void TitleScene::Main_GotoMap(eLoad _type) {
    m_goto_map = true;
    m_load_type = _type;
    UIManager::Instance()->SetEventSystemEnable(false);
    FadeManager::Instance()->FadeOut(LOAD_FADE_OUT_TIME);
    AudioManager::Instance()->BGM_FadeOut(true, LOAD_FADE_OUT_TIME);
}

// True means that the key was used up, whether it closed the news or opened the quit question, and
// the callers then skip their other input for this frame.
bool TitleScene::Back_Proc() {
    if (!GamePadController::PUSH_CROSS_ONE()) return false;
    UIManager::Instance()->ResetBtnData();
    if (!m_vesmor_news->Reset()) {
        Dialog_Register(LocaleTextNames::TITLE_APP_QUIT_TEXT_ID, LocaleTextNames::TITLE_APP_QUIT_YES_ID,
                        LocaleTextNames::TITLE_APP_QUIT_NO_ID, Device::Quit);
    }
    return true;
}

void TitleScene::Dialog_Register(int _text_id, int _yes_id, int _no_id, std::function<void()> _func_yes) {
    // Hands the coming frames to SysMes_InputProcess, in the touch prompt as well as in the menu,
    // until it reports the end of the message.
    m_dialog_proc = true;
    m_btn_hk->SetCursorEnable(false);
    MessageOptions options;
    options._text = LocaleTextNames::GetLocaleText(_text_id);
    options._btn_cnt = 2;
    options._text_yes = LocaleTextNames::GetLocaleText(_yes_id);
    options._func_yes = std::move(_func_yes);
    options._text_no = LocaleTextNames::GetLocaleText(_no_id);
    // Holds the cursor's reference instead of the scene and checks it, since the button panel may
    // be gone by the time the message ends.
    options._func_util = [cursor = m_btn_hk] {
        if (cursor) cursor->SetCursorEnable(true);
    };
    options._wait_cancel = options._use_back_filter = options._use_back_btn = true;
    // The cursor starts on the No button, so a hasty confirmation neither quits nor starts a new
    // game.
    options._overwrite_cur_no = MessageOptions::CURSOR_ON_NO;
    UIManager::Instance()->SysMes_Register(options);
}

Task TitleScene::ChangeTitleScene() {
    co_await BaseScene::ChangeTitleScene();
    co_await OpenTitle_Async();
}
