/*
 * Sets up a small world for the rule tests and drives a battle in it without a scene. The
 * constructor creates the managers, sizes the tables and fills every row with the same plain
 * statuses. A test then adds skills, passives and its own cells, and Begin turns the rows into
 * combatants. Act, Flag and Kill change that battle directly, while Labels and Numbers filter the
 * turn views it has recorded.
 */
#include "battle/rules/BattleFixture.h"

#include "battle/rules/Chr_Aly.h"
#include "battle/rules/eSkl_Range_Ext.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "savedata/SaveDataManager.h"

namespace {

// Skill and passive ids are rows of tables of this size. The constructor already takes skill 0, so
// 19 skills are left for a test.
constexpr int ROWS = 20;

}  // namespace

int Rolls::Int(int a, int b) {
    // An overdraw is reported, but the lower bound still goes back as a legal value, so the rules
    // can run on to the end of the test. m_next stays put, so the destructor doesn't report the
    // same mistake again.
    if (m_next == m_values.size()) {
        ADD_FAILURE() << "one more drawn, from " << a << " to " << b - 1;
        return a;
    }
    const int val = m_values[m_next++];
    EXPECT_TRUE(val >= a && val < b) << val << " isn't from " << a << " to " << b - 1;
    return val;
}

std::vector<eBtl_ActView> TestBattle::Labels() const {
    std::vector<eActView> labels;
    for (const sTurnViewData& view : m_turn_views) {
        if (view.m_proc == eTurnView::Show_Act) labels.push_back(static_cast<eActView>(view.m_i1));
    }
    return labels;
}

std::vector<int> TestBattle::Numbers() const {
    std::vector<int> numbers;
    for (const sTurnViewData& view : m_turn_views) {
        if (view.m_proc != eTurnView::Show_Num) continue;
        // A miss is told by m_i2 and not by its number, so a hit for 0 stays 0 in the list.
        numbers.push_back(view.m_i2 == static_cast<int>(eViewCtrl_Num::Miss) ? MISS_DMG : view.m_i1);
    }
    return numbers;
}

BattleFixture::BattleFixture() {
    Object& managers = Object::Create("managers");
    managers.Add<EventManager>();
    managers.Add<CharacterManager>();
    managers.Add<LoadDataManager>();
    managers.Add<SaveDataManager>().Priv_Initialize(false);
    for (const char* table : {"CONSTANT", "CHARA_STATUS", "CHARA_SKL", "ACT_FLG", "ENEMY", "SKILL", "PASSIVE"}) {
        Data().Table(table).Resize(ROWS);
    }
    Const(eConstant::Def_Const, 100);
    Const(eConstant::Def_Divide, 2);
    Const(eConstant::Elem_Match, 120);
    for (const eConstant e : {eConstant::Buf_Atk_Up, eConstant::Buf_Def_Up, eConstant::Buf_Spd_Up, eConstant::Buf_CR_Up,
                              eConstant::Buf_Atk_Down, eConstant::Buf_Def_Down, eConstant::Buf_Spd_Down}) {
        Const(e, 30);
    }
    Const(eConstant::Buf_Dodge_Up, 20);
    Const(eConstant::Buf_Poison, 5);
    Const(eConstant::Buf_Auto_Heal, 10);
    // This has to follow the resizing, since it writes a row of SKILL, and precede every other
    // Skill call: Act takes id 0 for the normal attack.
    const int attack = Skill({});  // id 0, everyone's normal attack
    for (int row = 0; row < ROWS; ++row) {
        Set("CHARA_STATUS", row,
            {{"HP", 100}, {"AT", 200}, {"DF", 100}, {"SPD_first", 40}, {"SPD_last", 40}, {"element", 1}, {"SP", 40}});
        Set("CHARA_STATUS", row, {{"attack", attack}, {"SP_heal", 10}});
        Set("ENEMY", row, {{"HP", 100}, {"AT", 200}, {"DF", 100}, {"SPD", 40}, {"element", 1}, {"attack", attack}});
    }
}

void BattleFixture::Set(std::string_view table, int row, Cells cells) {
    for (const sCell& cell : cells) Data().Table(table).Set(row, cell.m_column, cell.m_val, cell.m_n);
}

int BattleFixture::Skill(Cells cells) {
    // The defaults go in first, so a column that the test names overwrites them and the rest keep
    // a working value.
    Set("SKILL", m_skills, {{"calc", static_cast<int>(eSkl_Eff::B_Dmg)}, {"value", 100}});
    Set("SKILL", m_skills, cells);
    return m_skills++;
}

int BattleFixture::Passive(Cells cells) {
    // Condition 0 alone decides, and it always holds for the owner.
    Set("PASSIVE", m_passives, {{"combine", static_cast<int>(eBtl_PsvFlgMultiple::Only)}, {"condition.target", 3}});
    Set("PASSIVE", m_passives, cells);
    return m_passives++;
}

void BattleFixture::Begin(int allies, int enemies) {
    std::vector<int> ids;
    for (int id = 0; id < allies; ++id) {
        SaveDataManager::Instance()->Chr_SetEntry(id, false);
        ids.push_back(id);
    }
    std::array<int, BattleRules::ENY_MAX> eny_ids;
    // Slots that stay at -1 remain empty. The number of enemies must not exceed ENY_MAX, as
    // nothing here checks it.
    eny_ids.fill(-1);
    for (int id = 0; id < enemies; ++id) eny_ids[id] = id;
    m_btl.CalcTgt_Initialize();
    m_btl.Aly_Create(ids);
    m_btl.Eny_Create(eny_ids);
}

void BattleFixture::Kill(Chr_Root& chr) {
    chr.m_hp = 0;
    chr.m_is_alive = false;
}

// The combatant is both user and target. m_eff_p takes the present length of the list, so flags
// laid one after another differ in it although they share slot 5.
void BattleFixture::Flag(const Chr_Root& chr, eSkl_Eff e, int val_1, int val_2) {
    m_btl.PsvFlg_Add({.m_is_psv = false,
                      .m_user_aly = chr.m_is_aly,
                      .m_user_p = chr.m_chr_p,
                      .m_slot_p = 5,
                      .m_eff_p = static_cast<int>(m_btl.m_psv_flg_list.size()),
                      .m_tgt_aly = chr.m_is_aly,
                      .m_tgt_p = chr.m_chr_p,
                      .m_tgt_all = false,
                      .m_eff = e,
                      .m_val_1 = val_1,
                      .m_val_2 = val_2,
                      .m_val_3 = 0,
                      .m_skl_turn = BattleRules::PSV_FLG_SKL_TURN_INFINIT,
                      .m_psv_calc_turn = false});
}

void BattleFixture::Act(Chr_Root& user, int skl_id, int tgt_p, eAct act) {
    // The range is relative to the user: an ally with a skill against enemies gives true != true,
    // so the enemy side; an enemy with the same skill gives false != true, so the allies.
    const bool tgt_aly = user.m_is_aly != eSkl_Range_Ext::IsTgtEny(Data().Skl_GetRange(skl_id));
    const int group = act == eAct::Skl ? Chr_Aly::SKL_KIND_CHR : -1;
    m_btl.Calc_SetChrAct_Atk(user, skl_id, group, skl_id == 0, tgt_aly, tgt_p, act);
    // The targets are worked out from the action set just above, so these calls can't trade
    // places.
    m_btl.CalcTgt_Skl_Reset(user.m_is_aly, user.m_chr_p);
    bool skip_calc = false;
    m_btl.Calc_Act_Attack(user, skip_calc);
}
