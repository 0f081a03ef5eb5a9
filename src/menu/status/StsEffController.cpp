/*
 * Collects the character's quartz bonuses once and hands the same list to each row. The columns
 * are laid out last, when the rows have their texts.
 */
#include "menu/status/StsEffController.h"

#include "menu/status/StsEffNode.h"
#include "quartz/QuartzSockets.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(StsEffController)

void StsEffController::Setup(int _chr_id) {
    SetEnable(true);
    const std::vector<int> bonuses = QuartzSockets::GetBonuses(_chr_id);
    for (StsEffNode* row : Owner().AllBelow<StsEffNode>(false)) row->Setup(_chr_id, bonuses);
    for (auto* column : Owner().AllBelow<DirectionalLayoutGroupCustom>(false)) column->RunLayout();
}
