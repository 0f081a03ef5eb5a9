/*
 * Runs the popup with the details of one quartz. Initialize clears the callbacks and the extra
 * buttons, so it has to come before these are set. Register then fills the popup and opens it, and
 * MainProc handles its input each frame until Release hides it. The popup changes nothing in the
 * save data but the lock, and leaves the rest to the callbacks of the screen that opened it.
 */
#include "quartz/detail/Quartz_DeltaController.h"

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "event/talk/JpnLineBreaker.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/LoadDataManager_Extension.h"
#include "masterdata/QuartzLevel.h"
#include "masterdata/eElem_Ext.h"
#include "menu/common/MenuMessage.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "quartz/QuartzIcons.h"
#include "quartz/detail/QuartzEffectCard.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/PadShortcuts.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(Quartz_DeltaController)

using namespace LocaleTextNames;
using Key = GamePadController::Key;

namespace {

constexpr eItem_Type KIND = eItem_Type::Quartz;
constexpr Color STAR_UNLIT = {30 / 255.0f, 30 / 255.0f, 30 / 255.0f, 1};

/// Runs a copy, since a callback may replace itself.
template <class Func, class... Args>
void Run(Func _func, Args... _args) {
    // Callbacks are optional, and Initialize leaves them all empty.
    if (_func) _func(_args...);
}

}  // namespace

void Quartz_DeltaController::Initialize(bool _use_back_btn, bool _use_arrow) {
    m_back_btn->SetActive(_use_back_btn);
    Arrow_SetEnable(_use_arrow);
    m_need_upd = false;
    m_func_back = m_func_upd_list = nullptr;
    m_func_upd_view = nullptr;

    const Object& btns = m_unique_btns->Owner();
    // Makes one empty entry for each child button, so that a button's number is also its index
    // here. This also drops the functions of an earlier use.
    m_unique_funcs.assign(static_cast<size_t>(btns.ChildCount()), nullptr);
    for (int p = 0; p < btns.ChildCount(); ++p) btns.ChildAt(p)->SetActive(false);
    m_unique_root->Owner().SetActive(false);
}

void Quartz_DeltaController::Register_UniqueBtn(int _p, const std::u16string& _title, Action _func,
                                                bool _after_connector_init) {
    // A number without a button is ignored, so with 3 buttons only 0 to 2 are accepted.
    if (_p < 0 || _p >= std::ssize(m_unique_funcs)) return;
    Object& btn = *m_unique_btns->Owner().ChildAt(_p);
    btn.SetActive(true);
    btn.Child("text")->Get<Text>()->Set(_title);
    m_unique_funcs[static_cast<size_t>(_p)] = std::move(_func);
    // Initialize hides the whole row, so the first button registered brings it back.
    m_unique_root->Owner().SetActive(true);
    if (_after_connector_init) m_unique_btns->RunLayout();
}

// May be called again while the popup is open, for example to step to another quartz. It then
// replaces the contents without setting up the cursor again.
void Quartz_DeltaController::Register(int _p, int _level, int _exp, bool _show_flg, bool _show_lock, bool _is_sav_index,
                                      int _order, int _grp) {
    // Has to be read before the owner is activated below, or opening could not be told from
    // refreshing.
    const bool is_opening = !IsEnable();
    Owner().SetActive(true);
    Get<Canvas>()->SetOrder(_order);
    // The cursor finds its buttons only once they are shown.
    if (is_opening && m_unique_root->IsRunning()) m_unique_root->Initialize();
    m_sav_p = _p;
    m_sav_grp = _grp;
    // `_p` is an inventory record or a row of the quartz table, as `_is_sav_index` says. The steps
    // below read m_id, so it is settled before them.
    m_id = _is_sav_index ? SaveDataManager::Instance()->Item_GetID(KIND, _p) : _p;

    SetFacts();
    SetRarity();
    SetLevel(_level, _exp);
    m_lock_icon->Owner().SetActive(_show_lock);
    if (_show_lock) SetLockIcon();
    // -1 tells the card that the quartz is not held.
    m_effects->Setup(m_id, _is_sav_index ? _p : -1, _level, _show_flg);
}

// Drops only the list callback. The back callback, the arrow callback and the extra buttons stay
// until the next Initialize.
void Quartz_DeltaController::Release() {
    m_func_upd_list = nullptr;
    m_need_upd = false;
    Owner().SetActive(false);
}

void Quartz_DeltaController::SetFacts() {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    m_name->Set(FillText(M_QUARTZ_DELTA_NAME_ID, {{u"【置換：名前】", load_m.Item_GetName(KIND, m_id)}}));
    m_data_root->Setup(m_id);
    m_elem_icon->SetSprite(UserCacheManager::Instance()->GetElemFrame(load_m.Quartz_GetElem(m_id)));
    m_elem_text->Set(eElem_Ext::GetName(load_m.Quartz_GetElem(m_id)));
    m_type_text->Set(load_m.Item_GetType(KIND, m_id));
    m_place_text->Set(LoadDataManager_Extension::GetName(load_m.Quartz_GetGetPlace(m_id)));
    m_flavor->SetText(load_m.Item_GetFlavor(KIND, m_id));
}

void Quartz_DeltaController::SetRarity() {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    // Counts down while the stars are visited. With rarity 3 the first three stars see 3, 2 and 1
    // and are lit, and the fourth sees 0 and stays dark.
    int lit = load_m.Quartz_GetRarity(m_id);
    for (const Ref<Image>& star : m_stars) {
        // The flag serves as an index, so entry 0 is for a common quartz and entry 1 for a unique
        // one.
        star->SetSprite(m_star_sprites.at(load_m.Quartz_IsUnique(m_id)));
        star->SetColor(lit-- > 0 ? Color() : STAR_UNLIT);
    }
}

// Level and experience come from the caller and not from the save data, so a quartz that is not in
// the inventory can be shown as well.
void Quartz_DeltaController::SetLevel(int _level, int _exp) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    constexpr std::u16string_view NOW = u"【置換：現在】", MAX = u"【置換：最大】", EXP = u"【置換：EXP】";
    m_level_text->Set(FillText(
        M_QUARTZ_DELTA_LEVEL_ID,
        {{NOW, _level}, {MAX, load_m.Quartz_GetMaxLevel(m_id)}, {EXP, QuartzLevel::GetExpToNext(m_id, _exp)}}));
    m_exp_text->Set(FillText(M_QUARTZ_DELTA_EXP_ID, {{NOW, _exp}, {MAX, load_m.Quartz_GetNeedEXP(m_id)}}));
    m_get_exp_text->Set(FillText(M_QUARTZ_DELTA_GET_EXP_ID, {{EXP, QuartzLevel::GetMaterialValue(m_id, _exp)}}));
}

void Quartz_DeltaController::SetLockIcon() {
    // Reads the lock by inventory record, so `_show_lock` may be set only when Register was given
    // a record. Entry 0 is the open lock and entry 1 the closed one.
    m_lock_icon->SetSprite(m_lock_sprites.at(SaveDataManager::Instance()->Item_IsLock(KIND, m_sav_p)));
}

bool Quartz_DeltaController::MainProc() {
    if (!IsEnable()) return false;
    // An open message takes the whole frame, so that the buttons behind it do not react.
    if (MenuMessage::MainProc()) return true;
    PadShortcuts({{Key::Cross, m_back_btn},
                  {Key::Triangle, m_lock_icon->Owner()},
                  {Key::L1, m_arrow_left},
                  {Key::R1, m_arrow_right}});
    if (m_unique_root->IsRunning()) m_unique_root->KeyProc();
    m_effects->HardkeyScroll();

    // One event is handled in a frame. The buttons with a fixed meaning are tested first, and a
    // plain number is then looked up among the extra buttons.
    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    if (uniq == eButtonUniqueType::Menu_Back) {
        Back();
    } else if (uniq == eButtonUniqueType::Menu_Item_Lock) {
        SwitchLock();
    } else if (uniq == eButtonUniqueType::Menu_Common_Next || uniq == eButtonUniqueType::Menu_Common_Prev) {
        // Passes true for the next quartz and false for the previous one.
        Run(m_func_upd_view, uniq == eButtonUniqueType::Menu_Common_Next);
    } else if (select >= 0 && select < std::ssize(m_unique_funcs)) {
        Run(m_unique_funcs[static_cast<size_t>(select)]);
    }
    // Also true in the frame that closes the popup, so the caller does not act on the same input.
    return true;
}

void Quartz_DeltaController::SwitchLock() {
    SaveDataManager& save_m = *SaveDataManager::Instance();
    // The sound is chosen before the switch, since it depends on the old state. Unlocking plays
    // the cancel sound and locking the change sound.
    AudioManager::Instance()->SE_Play(save_m.Item_IsLock(KIND, m_sav_p) ? ConstantName::SE_CANCEL
                                                                        : ConstantName::SE_CHANGE);
    save_m.Item_SwitchLock(KIND, m_sav_p);
    SetLockIcon();
    // The list behind the popup is not told at once. Back does that a single time, however often
    // the lock was switched.
    m_need_upd = true;
}

void Quartz_DeltaController::Back() {
    // Comes before Release, which clears both the mark and this callback. The popup is still open
    // while the two callbacks run.
    if (m_need_upd) Run(m_func_upd_list);
    Run(m_func_back);
    Release();
}
