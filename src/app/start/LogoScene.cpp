/*
 * Loads the shared save before anything is shown, then plays the logos in turn and fades the
 * background away. The times come from the settings object, and both the logos and the fade are
 * measured in real time. The download scene is opened once the background is hidden.
 */
#include "app/start/LogoScene.h"

#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "app/locale/LocaleManager.h"
#include "platform/asset/Template.h"
#include "platform/interface/Image.h"
#include "platform/object/Clock.h"
#include "platform/scene/Scenes.h"
#include "savedata/SaveDataManager.h"

COMPONENT(LogoScene)
SETTINGS(LogoSceneObject)

void LogoScene::SystemSaveDataLoading() {
    SaveDataManager& save = *SaveDataManager::Instance();
    // The shared values are initialised before the file is loaded over them, and the locale is set
    // up last, when the stored settings are in place.
    save.Share_AllInitialize();
    save.SaveLoadProc(false, SaveDataManager::FILE_SHARE);
    save.Share_FirstPlayCheck();
    save.Share_AllUpdate();
    LocaleManager::Instance()->Initialize();
}

Task LogoScene::Proc_Async() {
    SystemSaveDataLoading();
    co_await Util::DelayFunc_Time(SelfData->InitWaitTime, true, nullptr);
    for (size_t i = 0; i < SelfData->Logos.size(); ++i) {
        // The pause falls only between logos, so three logos have two pauses.
        if (i > 0) co_await Util::DelayFunc_Time(SelfData->IntervalTime, true, nullptr);
        co_await ShowLogo_Async(SelfData->Logos[i]);
    }
    for (const Ramp fade(Clock::RealTime(), SelfData->BackEndTime); !fade.Done(Clock::RealTime());) {
        // The rate rises as the alpha falls: at 0.25 the background is still at 0.75.
        Util_Extension::SetAlpha(*m_backImage, 1 - fade.Rate(Clock::RealTime()));
        co_yield -1;
    }
    m_backImage->Owner().SetActive(false);
    StartJob([] { return ChangeScene_Async(eUserSceneKind::DownLoad, SceneMode::Additive); }, 1, false);
}

Task LogoScene::ShowLogo_Async(std::shared_ptr<Template> _logo) {
    const Ref<Object> logo = _logo->Make(m_createCanvas.Get());
    const Ref<Image> image = logo->GetBelow<Image>();
    // The end is tested after the colour is set, so the curve's final value is applied once before
    // the logo is destroyed.
    for (const Ramp show(Clock::RealTime(), SelfData->LogoViewTime);; co_yield -1) {
        image->SetColor(Color{1, 1, 1, SelfData->LogoAlphaMotion.At(show.Rate(Clock::RealTime()))});
        if (show.Done(Clock::RealTime())) break;
    }
    logo->Destroy();
}
