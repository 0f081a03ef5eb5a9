#pragma once

#include "app/scene/BaseScene.h"
#include "app/start/LogoSceneObject.h"

class Image;

/// The first scene: applies the stored settings, shows the logos one after another and opens the download scene on top
/// of itself.
class LogoScene : public BaseScene {
public:
    std::shared_ptr<LogoSceneObject> SelfData;
    Ref<Object> m_createCanvas;  ///< the logos are created below it
    Ref<Image> m_backImage;
    FIELDS(SelfData, m_createCanvas, m_backImage)

protected:
    void OnStart() override { Start(Proc_Async()); }

private:
    static void SystemSaveDataLoading();
    Task Proc_Async();
    Task ShowLogo_Async(std::shared_ptr<Template> _logo);
};
