/*
 * Runs the save screen as a small state machine. Open makes the screen if there is none and starts
 * it, Proc drives it while the state is Open, and the callback given to Initialize ends it, either
 * by closing or by leaving for the title. Close destroys the screen's object.
 */
#include "field/map/interface/FieldSaveScreen.h"

#include "app/cache/UserCacheManager.h"
#include "event/EventManager.h"
#include "field/map/MapScene.h"
#include "platform/asset/Template.h"
#include "savedata/SaveDataManager.h"

COMPONENT(FieldSaveScreen)

void FieldSaveScreen::Open(MenuSaveController::eBackBtn _backbtn) {
    if (!m_screen) {
        const auto canvas = UserCacheManager::Instance()->UICanvas_Get(UserCacheManager::eUICanvas::Save);
        if (!canvas) return;
        m_screen = canvas->Make(&Owner()).Get<MenuSaveController>();
    }
    m_state = eState::Open;
    m_screen->Initialize(MenuSaveController::eProc::Save, _backbtn, [this, _backbtn] {
        if (_backbtn == MenuSaveController::eBackBtn::Dialog_GotoTitle) return LeaveForTitle();
        m_state = eState::Closed;
    });
}

/// After the ending the autosave holds the place where the game goes on, not the one where the leader stands.
void FieldSaveScreen::LeaveForTitle() {
    // Reading the flag also clears it, so the saves don't run again until it is set anew.
    if (std::exchange(EventManager::Instance()->m_after_need_auto_save, false)) {
        SaveDataManager& save = *SaveDataManager::Instance();
        save.User_OverwriteClearData();
        save.SaveLoadProc(true, SaveDataManager::FILE_AUTO);
        save.SaveLoadProc(true, SaveDataManager::FILE_SHARE);
    }
    m_state = eState::LeavingForTitle;
    Owner().GetAbove<MapScene>()->RequestChangeTitleScene();
}

bool FieldSaveScreen::Proc() {
    if (m_state == eState::Open) m_screen->MainProc();
    // Asked after MainProc, so that a callback during this frame counts at once.
    return IsEnable();
}

void FieldSaveScreen::Close() {
    if (m_screen) m_screen->Owner().DestroyNow();
    m_state = eState::Closed;
}

void FieldSaveScreen::SetFilterAlpha(float _alpha) {
    if (m_screen) m_screen->SetFilterAlpha(_alpha);
}
