#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "platform/object/Component.h"

class BtnConnector;
class DirectionalLayoutGroupCustom;
class Image;
class JpnLineBreaker;
class QuartzEffectCard;
class QuartzIcons;
class Sprite;
class Text;

/// The popup with everything about one quartz. The field owns it and lends it to all screens, so whoever opens it calls
/// Initialize first, or it keeps the action buttons of its last user. While it is open its user calls MainProc in place
/// of reading the latch.
class Quartz_DeltaController : public Component {
public:
    using Action = std::function<void()>;

    /// Forgets all callbacks and action buttons. It neither opens nor closes the popup.
    void Initialize(bool _use_back_btn, bool _use_arrow);
    /// Opens the popup, or shows another quartz in it. `_p` is an inventory record with `_is_sav_index`, and otherwise
    /// a row of the quartz table. `_grp` is only kept for the caller.
    void Register(int _p, int _level, int _exp, bool _show_flg, bool _show_lock, bool _is_sav_index, int _order,
                  int _grp);
    /// Closes the popup without running a callback.
    void Release();
    /// Returns false while the popup is closed.
    bool MainProc();
    bool IsEnable() const { return Owner().IsActive(); }

    /// Shows an action button. The last of a caller's buttons passes `_after_connector_init`, which lays them out.
    void Register_UniqueBtn(int _p, const std::u16string& _title, Action _func, bool _after_connector_init);
    void FuncRegister_Back(Action _func) { m_func_back = std::move(_func); }
    /// Runs before the back callback, if the player has touched the lock.
    void FuncRegister_UpdList(Action _func) { m_func_upd_list = std::move(_func); }
    /// Runs for an arrow, with true for the next piece. It is expected to call Register.
    void FuncRegister_UpdView(std::function<void(bool)> _func) { m_func_upd_view = std::move(_func); }
    void Arrow_SetEnable(bool _enable) { m_arrow_root->SetActive(_enable); }

    int SaveIndex() const { return m_sav_p; }
    int SaveGroup() const { return m_sav_grp; }
    int SaveID() const { return m_id; }

private:
    void SetFacts();
    void SetRarity();
    void SetLevel(int _level, int _exp);
    void SetLockIcon();
    void SwitchLock();
    void Back();

    Ref<Object> m_back_btn, m_arrow_root, m_arrow_left, m_arrow_right;
    Ref<DirectionalLayoutGroupCustom> m_unique_btns;  // the parent of the action buttons
    Ref<BtnConnector> m_unique_root;
    Ref<QuartzIcons> m_data_root;
    Ref<Text> m_name, m_elem_text, m_type_text, m_place_text, m_level_text, m_exp_text, m_get_exp_text;
    Ref<Image> m_elem_icon, m_lock_icon;
    std::vector<Ref<Image>> m_stars;
    std::vector<std::shared_ptr<Sprite>> m_lock_sprites, m_star_sprites;  // open and locked; plain and unique
    Ref<JpnLineBreaker> m_flavor;
    Ref<QuartzEffectCard> m_effects;
    FIELDS(m_back_btn, m_arrow_root, m_arrow_left, m_arrow_right, m_unique_btns, m_unique_root, m_data_root, m_name,
           m_elem_text, m_type_text, m_place_text, m_level_text, m_exp_text, m_get_exp_text, m_elem_icon, m_lock_icon,
           m_stars, m_lock_sprites, m_star_sprites, m_flavor, m_effects)

    int m_sav_p = -1, m_sav_grp = -1, m_id = -1;
    bool m_need_upd = false;  // the lock has been touched since the popup opened
    Action m_func_back, m_func_upd_list;
    std::function<void(bool)> m_func_upd_view;
    std::vector<Action> m_unique_funcs;  // by action button
};
