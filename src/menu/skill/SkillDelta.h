#pragma once

#include <functional>
#include <string>
#include <vector>

#include "platform/object/Component.h"

class Chr_Aly;
class Image;
class JpnLineBreaker;
class RawImage;
class Text;
namespace Util_Game {
enum class eItemEff;
}

/// The panel that describes one skill (fragment menu/SkillPanel). Each number is followed by what quartz add to it.
/// A template may leave out any part but icon, type, name and element.
class SkillDelta : public Component {
public:
    /// A skill outside a battle, and where its bonuses come from.
    struct sMenuSkill {
        int _chr_id = 0;
        int _quartz_p = -1;   ///< the inventory record of the quartz that grants it
        int _quartz_id = -1;  ///< or the master row of one that nobody holds
        int _skl_id = -1;
        int _skl_grp = 0;                   ///< the normal attack's group shows the name of the character's weapon
        std::vector<int> _bonus_list = {};  ///< rows of the active set bonuses
        bool _skip_sts_quartz = false;      ///< leaves out the character's status quartz and the set bonuses
        bool _show_pow = true, _show_range = true, _show_flg = true;
        int _lv = -1;  ///< of the quartz; -1 is its saved one
        std::u16string _overwrite_name = {};
    };
    void Setup(const sMenuSkill& _skill);
    /// Shows a weapon's attack, under the weapon's name and without any bonus.
    void SetupWeapon(int _wpn_id);
    /// Shows a skill of a fighter, with the bonuses that the battle applies.
    void Setup(const Chr_Aly& _aly, int _skl_id, int _grp_id);
    void SetEmptyData();

    /// Describes a skill of a character's list, with the bonuses of all that the character wears.
    static sMenuSkill GetChrSkill(int _chr_id, int _skl_id, int _skl_grp);
    /// Returns the sum of the bonuses of one kind that apply to a skill outside a battle.
    static int GetBonus(const sMenuSkill& _skill, Util_Game::eItemEff _eff, int _type);
    /// Returns the name under which a skill is listed: for the normal attack that of the character's weapon.
    static const std::u16string& GetSkillName(int _chr_id, int _skl_id, int _skl_grp);

private:
    /// Returns the sum of all bonuses of a kind and type.
    using Bonus = std::function<int(Util_Game::eItemEff _eff, int _type)>;
    void Fill(const sMenuSkill& _skill, const Bonus& _bonus);
    void SetElem(int _skl_id);
    int SetPower(int _skl_id, const Bonus& _bonus, bool _show);
    void SetEffectText(int _skl_id, int _pow_add, const Bonus& _bonus);
    void SetUseFlgText(int _skl_id, bool _show);

    Ref<RawImage> m_icon;
    Ref<Text> m_type, m_name;
    Ref<Image> m_elem;
    Ref<Object> m_sp_root, m_pow_root, m_tgt_root, m_effect_root, m_use_flg_root;
    Ref<Text> m_sp, m_pow, m_tgt;
    Ref<JpnLineBreaker> m_effect_text, m_use_flg_text;
    FIELDS(m_icon, m_type, m_name, m_elem)
    OPTIONAL(m_sp_root, m_pow_root, m_tgt_root, m_effect_root, m_use_flg_root, m_sp, m_pow, m_tgt, m_effect_text,
             m_use_flg_text)
};
