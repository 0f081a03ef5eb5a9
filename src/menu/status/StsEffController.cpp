#include "menu/status/StsEffController.h"

#include "masterdata/LoadDataManager.h"
#include "menu/status/StsEffNode.h"
#include "savedata/SaveDataManager.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(StsEffController)

void StsEffController::Setup(int _chr_id) {
    SetEnable(true);
    const std::vector<int> bonuses = LoadDataManager::Instance()->QuartzBonus_FindBonus(
        SaveDataManager::Instance()->Chr_Eqp_GetQuartzes(_chr_id, true, false));
    for (StsEffNode* row : Owner().AllBelow<StsEffNode>(false)) row->Setup(_chr_id, bonuses);
    for (auto* column : Owner().AllBelow<DirectionalLayoutGroupCustom>(false)) column->RunLayout();
}
