/*
 * Runs the opcodes that read and change saved data: gold, levels, items, equipment and story
 * progress. Changes go straight to the SaveDataManager, while checks jump to a block of the script
 * when they hold and otherwise let it go on with the next opcode. Load opcodes are handed to the
 * LoadDataManager.
 */
#include <algorithm>

#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "event/EventManager.h"
#include "event/opcodes/EventNames.h"
#include "event/opcodes/Operands.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"

namespace {

/// Sets a level without the effects of a level-up. Levels are 16 bits wide, so adding a large number lowers them.
void SetLevel(SaveDataManager& save, int chr, bool is_added, int level) {
    // A character number outside the table is ignored, so a wrong operand cannot write elsewhere.
    if (chr < 0 || chr >= static_cast<int>(save.m_chr_sh.size())) return;
    int16_t& stored = save.m_chr_sh[static_cast<size_t>(chr)][CHR_SH_LV];
    // The sum is formed as an int and then cut to 16 bits before the limit applies. A level of 50
    // plus 65500 gives 65550, which is stored as 14.
    stored = std::min(static_cast<int16_t>(is_added ? stored + level : level), int16_t{ConstantName::CHR_LV_MAX});
}

}  // namespace

EventManager::eAfter EventManager::Load_EvtProc(int _evt, const Operands&) {
    LoadDataManager::Instance()->Load(_evt, *this);
    return eAfter::Done;
}

EventManager::eAfter EventManager::Data_EventProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    SaveDataManager& save = *SaveDataManager::Instance();
    switch (_evt) {
        case EV_MONEY_CHECK:
            if (save.User_GetGold() >= _op.Int(0)) ms_EV_JUMP(_op.Int(1));
            break;
        case EV_MONEY_CHECK_VARIABLE:
            // The amount comes from m_value, so the block to jump to is operand 0 here and not
            // operand 1.
            if (save.User_GetGold() >= m_value) ms_EV_JUMP(_op.Int(0));
            break;
        case EV_MONEY_GET:
            save.User_AddGold(_op.Int(0));
            break;
        case EV_MONEY_LOST:
            // The lowest int has no positive counterpart, so it is raised by one before the sign
            // is turned. A negative loss adds gold.
            save.User_AddGold(-std::max(_op.Int(0), -INT32_MAX));
            break;
        case EV_LEVEL_SET:
        case EV_LEVEL_ADD:
            SetLevel(save, _op.Int(0), _evt == EV_LEVEL_ADD, _op.Int(1));
            break;
        case EV_ADD_ITEM:
            save.Item_AddOrSell(LoadDataManager::Item_GetArrType(_op.Int(0)), _op.Int(0), _op.Int(1));
            break;
        case EV_SUB_ITEM:
            save.Item_Sub(LoadDataManager::Item_GetArrType(_op.Int(0)), _op.Int(0), _op.Int(1));
            break;
        case EV_CHECK_ITEM:
            if (save.Item_GetCnt(eItem_Type::Matl, LoadDataManager::Matl_GetArrP(_op.Int(0))) >= _op.Int(1)) {
                ms_EV_JUMP(_op.Int(2));
            }
            break;
        case EV_STORY_ON:
            ms_EV_EF_ON(_op.Int(0));
            save.Qst_Upd();
            // The save itself waits until ms_EV_FINISH, when the script is over.
            m_after_need_auto_save = true;
            if (MapScene* map = MapScene::Current()) {
                map->Tag_Register(UserCacheManager::m_map_data_p, false, true, true);
                map->Tag_Proc();
            }
            break;
        case EV_AUTO_SAVE_AFTER_ENABLE:
            m_after_need_auto_save = true;
            break;
        case EV_EQP_CHANGE:
            save.Chr_EqpSwap(_op.Int(0), _op.Int(2), _op.Int(3), _op.Int(4));  // the kind of slot is not needed
            break;
        default:
            break;
    }
    return eAfter::Done;
}
