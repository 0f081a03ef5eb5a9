/*
 * On creation, scales its object to zero if the save turns key guides off; without a save, the
 * object stays shown.
 */
#include "ui/cursor/UIHide_Guide.h"

#include "savedata/SaveDataManager.h"

using UIHide_Guide_Space::UIHide_Guide;
COMPONENT(UIHide_Guide)

void UIHide_Guide::OnCreate() {
    const SaveDataManager* const save = SaveDataManager::Instance();
    if (save && !save->Sys_IsEnableGuideShow()) Hide();
}
