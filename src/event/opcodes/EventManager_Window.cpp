/*
 * Runs the opcodes for windows over the scene: choices, lists, system messages, captions, fades
 * and the menu. Most come in pairs, where one opcode registers a window with UIManager or opens
 * the menu and a second one is repeated by the script until the player or the window is done. The
 * result of a choice is left in m_jump_number, and a list also jumps to the chosen block. The
 * texts pass through Util_Game::ConvCharaName before they are shown, except for the question about
 * an item.
 */
#include "app/base/Util.h"
#include "app/base/Util_Game.h"
#include "app/base/eColorList.h"
#include "app/locale/LocaleManager.h"
#include "app/locale/LocaleTextNames.h"
#include "effects/FadeManager.h"
#include "event/EventManager.h"
#include "event/opcodes/EventNames.h"
#include "event/opcodes/Operands.h"
#include "event/window/MessageOptions.h"
#include "field/chara/CharacterManager.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuScene.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

namespace {

constexpr int NO_NPC = -1;

/// Returns the choices without the spaces that align them in the scripts. English keeps its spaces.
std::vector<std::u16string> Choices(const Operands& op) {
    std::vector<std::u16string> choices;
    for (size_t i = 0; i < op.ListSize(); ++i) {
        std::u16string text = op.ListText(i);
        // The full-width space goes in every language, the ordinary one only outside English,
        // where it separates words.
        std::erase(text, u'　');
        if (LocaleManager::m_now_language != eLocaleLanguage::EN) std::erase(text, u' ');
        // Comes after the spaces are removed, so a space inside an inserted name survives.
        choices.push_back(Util_Game::ConvCharaName(text));
    }
    return choices;
}

std::u16string GoldLine() {
    const std::u16string gold = Util::ConvSeparator_1000(SaveDataManager::Instance()->User_GetGold());
    // The marker is part of the localized text, so each language can put the amount where it
    // belongs.
    return Util::ReplaceText(LocaleTextNames::GetLocaleText(LocaleTextNames::UTIL_GOLD_HAVE_FULL_ID), u"【所持金】",
                             gold);
}

/// Returns the text with the name of an item and how many of it are held.
std::u16string ItemQuestion(const Operands& op) {
    // The item's id is operand 3. Operands 1 and 2 are the markers in the text that the name and
    // the count replace.
    const int id = op.Int(3);
    const eItem_Type kind = LoadDataManager::Item_GetArrType(id);
    const int row = LoadDataManager::Item_GetArrP(kind, id);
    const std::u16string& name = LoadDataManager::Instance()->Item_GetName(kind, row);
    const std::u16string count = Util::ToText(SaveDataManager::Instance()->Item_GetCnt(kind, row));
    // The name goes in first, and the count's marker is then searched in the result. A name
    // containing that marker would be changed as well.
    return Util::ReplaceText(Util::ReplaceText(op.Text(0), op.Text(1), name), op.Text(2), count);
}

}  // namespace

// Choices

EventManager::eAfter EventManager::Select_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    UIManager& ui = *UIManager::Instance();
    switch (_evt) {
        case EV_SELECT:
        case EV_SELECT_2:
        case EV_SELECT_3:
        case EV_SELECT_4: {
            std::u16string question = Util_Game::ConvCharaName(_op.Text(0));
            if (_evt == EV_SELECT_4) {
                // Only EV_SELECT_4 shows the script's current value and adds the gold held as a
                // line of its own.
                question = Util::ReplaceText(question, u"【値】", Util::ToText(m_value)) + u"\n" + GoldLine();
            }
            // EV_SELECT_3 asks without a person, so it has no operand for one. Only EV_SELECT_2
            // picks a variant of the picture.
            const int npc = _evt == EV_SELECT_3 ? NO_NPC : _op.Int(1), variant = _evt == EV_SELECT_2 ? _op.Int(2) : 0;
            const auto [picture, part] = CharacterManager::Instance()->NPC_GetRawImageData(npc, variant);
            ui.Select_Resister(true, question, picture, part, Choices(_op), _evt == EV_SELECT_4);
            break;
        }
        case EV_SELECT_ITEM:
            ui.Select_Resister(true, ItemQuestion(_op), nullptr, {}, Choices(_op), false);
            break;
        case EV_SELECT_WAIT: {
            const int choice = ui.Select_InputProcess();
            // A negative number means nothing is chosen yet, so the opcode runs again on the next
            // pass.
            if (choice < 0) return eAfter::Again;
            // The choice is only stored here. Unlike a list, it doesn't move the script.
            m_jump_number = choice;
            break;
        }
        case EV_SELECT_LIST: {
            std::vector<std::u16string> titles;
            std::vector<int> blocks;
            // The entries alternate between a title and the block it leads to, so four entries
            // make two rows. The count has to be even, since each title reads the entry after it.
            for (size_t i = 0; i < _op.ListSize(); i += 2) {
                titles.push_back(Util_Game::ConvCharaName(_op.ListText(i)));
                blocks.push_back(_op.ListInt(i + 1));
            }
            CharacterManager::Instance()->Player_Stop();
            // The read position goes along with the list.
            ui.List_Register(titles, blocks, Playing().m_read_position);
            break;
        }
        case EV_SELECT_LIST_WAIT: {
            const int choice = ui.List_InputProcess();
            if (choice < 0) return eAfter::Again;
            // The chosen row is turned into a block number by the list, and that number, not the
            // row, is stored and jumped to.
            m_jump_number = ui.List_Jump(choice);
            ms_EV_JUMP(m_jump_number);
            // The list is only switched off, because EV_SELECT_LIST_BACK may switch the same one
            // on again without registering it anew.
            ui.List_SetEnable(false);
            break;
        }
        case EV_SELECT_LIST_BACK:
            // Sets the script's position to the one the list returns, so the script reads on from
            // there.
            Playing().m_read_position = ui.List_Back();
            ui.List_SetEnable(true);
            break;
        default:
            break;
    }
    return eAfter::Done;
}

// System messages

EventManager::eAfter EventManager::SysMes_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    UIManager& ui = *UIManager::Instance();
    // Comes before the check for operands, or a wait without any would end at once.
    if (_evt == EV_SYS_MES_WAIT) return AgainWhile(!ui.SysMes_InputProcess());
    if (_op.Size() == 0) return eAfter::Done;

    for (size_t i = 0; i < _op.ListSize(); ++i) {
        // The first call announces how many texts follow, the others set each text by its index.
        // With an empty list neither is made.
        if (i == 0) ui.SysMes_MultiText_Register(static_cast<int>(_op.ListSize()));
        ui.SysMes_MultiText_Register(static_cast<int>(i), Util_Game::ConvCharaName(_op.ListText(i)));
    }
    // Only EV_SYS_MES_3 has the backdrop. The same flag also turns off _wait_cancel and puts the
    // fade on top.
    const bool has_backdrop = _evt == EV_SYS_MES_3;
    ui.SysMes_Fad_Register(true, true);
    ui.SysMes_SetEvtEnable(true);
    ui.SysMes_SetTextAlign(static_cast<eSysMesAlign>(_op.Int(0)));
    ui.SysMes_Register({._text = Util_Game::ConvCharaName(_op.Text(1)),
                        ._type = MapScene::Current() ? eSysMesScene::Field : eSysMesScene::Other,
                        ._wait_cancel = !has_backdrop,
                        ._use_back_filter = has_backdrop,
                        ._is_fad_overlay = has_backdrop});
    if (has_backdrop) ui.SysMes_SetFilterEnable(true);
    return eAfter::Done;
}

// Captions

EventManager::eAfter EventManager::Telop_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    UIManager& ui = *UIManager::Instance();
    switch (_evt) {
        case EV_TELOP:
        case EV_TELOP_2:
        case EV_TELOP_3: {
            // Stays empty for EV_TELOP, which leaves the colour to UIManager.
            std::optional<Color> color;
            if (_evt != EV_TELOP) color = eColorListExtension::GetColor(static_cast<Util::eColorList>(_op.Int(6)));
            // The colour is certain to be set here, as every opcode but EV_TELOP has just filled
            // it. Operand 7 replaces its alpha only.
            if (_evt == EV_TELOP_3) color->a = _op.Float(7);
            const Rect place = {_op.Float(2), _op.Float(3), _op.Float(4), _op.Float(5)};
            ui.Telop_Show(Util_Game::ConvCharaName(_op.Text(1)), place, color, true, _op.Int(0));
            break;
        }
        case EV_TELOP_WAIT:
            // Telop_Proc is called once per pass and ends the wait when it returns true.
            return AgainWhile(!ui.Telop_Proc());
        case EV_TELOP_HIDE_TIME:
            ui.Telop_SetHideTime(_op.Float(0));
            break;
        default:
            break;
    }
    return eAfter::Done;
}

// Fades: a script does not wait for them automatically

EventManager::eAfter EventManager::Fade_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    // Stored before the check for a FadeManager, so the time is kept even where there is none.
    if (_evt == EV_FAD_SET_B_TIME) m_fad_b_time = _op.Float(0);
    FadeManager* fade = FadeManager::Instance();
    if (!fade) return eAfter::Done;
    const bool has_range = _evt == EV_FAD_IN_2 || _evt == EV_FAD_OUT_2;
    // Fades without a range of their own cover the whole of 0 to 1.
    const float min = has_range ? _op.Float(1) : 0, max = has_range ? _op.Float(2) : 1;
    switch (_evt) {
        case EV_FAD_COLOR:
            fade->SetColor(eColorListExtension::GetColor(static_cast<Util::eColorList>(_op.Int(0))));
            break;
        case EV_FAD_IN:
        case EV_FAD_IN_2:
            fade->FadeIn(_op.Float(0), {}, {}, min, max);
            break;
        case EV_FAD_OUT:
        case EV_FAD_OUT_2:
            fade->FadeOut(_op.Float(0), {}, {}, min, max);
            break;
        default:
            break;
    }
    return eAfter::Done;
}

// The menu belongs to the field. Anywhere else the script goes on.

EventManager::eAfter EventManager::Menu_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    MapScene* const map = MapScene::Current();
    if (!map) return eAfter::Go;
    MenuScene* const menu = map->Menu_GetCtrl();
    switch (_evt) {
        case EV_MENU_OPEN:
            if (menu) return eAfter::Again;  // the screens of an open menu would stay behind the new one
            map->Menu_Proc_Init(true);
            break;
        case EV_MENU_OPEN_WAIT:
            // The menu may not exist yet just after it was opened, so a missing one counts as not
            // ready.
            return AgainWhile(!menu || !menu->IsTopReady());
        case EV_MENU_CLOSE:
            // Waits for a menu to appear instead of skipping the close, so a close right after an
            // open isn't lost.
            if (!menu) return eAfter::Again;
            menu->Top_MenuEnd();
            break;
        case EV_MENU_CLOSE_WAIT:
            // Asks the map and not the menu, whose pointer may already be null by then.
            return AgainWhile(!map->IsMenuClosed());
        case EV_MENU_INPUT_DISABLE:
        case EV_MENU_INPUT_ENABLE:
            if (!menu) return eAfter::Again;
            menu->SetBlocksPointer(_evt == EV_MENU_INPUT_ENABLE);
            break;
        case EV_MENU_CHANGE_WAIT:
            // Waits for a particular screen, named by operand 0 together with the number in
            // operand 1. While there is no menu the script keeps waiting.
            return AgainWhile(!menu || !menu->IsOpened(static_cast<eMenu>(_op.Int(0)), _op.Int(1)));
        default:
            break;
    }
    return eAfter::Done;
}
