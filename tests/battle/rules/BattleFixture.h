#pragma once

#include <gtest/gtest.h>

#include <initializer_list>
#include <string_view>
#include <vector>

#include "battle/rules/BattleCycle.h"
#include "masterdata/LoadDataManager.h"
#include "platform/object/Object.h"
#include "platform/object/Random.h"

/// Values for the rules to draw, in order. The test fails unless they are used up exactly.
class Rolls : public RandomSource {
public:
    Rolls(std::vector<int> values) : m_values(std::move(values)), m_before(Random::Replace(this)) {}
    ~Rolls() override {
        Random::Replace(m_before);
        EXPECT_EQ(m_next, m_values.size()) << "values that nothing drew";
    }
    int Int(int a, int b) override;
    float Float(float a, float) override { return a; }

private:
    std::vector<int> m_values;
    size_t m_next = 0;
    RandomSource* m_before;
};

/// The rules without a scene. What they ask of one is remembered.
class TestBattle : public BattleCycle {
public:
    void RequestTurnChange(int _turn, bool) override { m_turn = _turn; }
    void TurnCalc_ViewProc() override { ++m_played; }
    int CalcSkl_EvtSet(int, int, eEvt) override { return -1; }
    void CalcSkl_EvtPlay() override {}
    float GetBtlSpd() const override { return 1; }
    int ActView_Reserve() override { return 0; }
    bool ViewCtrl_Eff_RegisterInLoading(int) override { return true; }
    void AlyUI_QueueSPGauge(int, int, int, int) override {}
    void EnyUI_QueueShow(int _eny_p) override { m_shown_eny = _eny_p; }
    void Skl_RememberPick(int, int) override {}

    /// The labels so far, without their ids.
    std::vector<eActView> Labels() const;
    /// The numbers so far; a miss is MISS_DMG.
    std::vector<int> Numbers() const;

    int m_turn = -1, m_played = 0, m_shown_eny = -1;
};

/// A cell of a table by its column's name; `m_n` counts the repetitions of a group.
struct sCell {
    std::string_view m_column;
    int m_val;
    int m_n = 0;
};

/// Small tables that a test fills as it goes, and a battle over them. Everyone has 100 HP, AT 200, DF 100, speed 40
/// and the element `Ground`; nobody dodges or lands a critical hit.
class BattleFixture : public testing::Test {
protected:
    using eBuf = Util_Game::eBuf;
    using eElem = Util_Game::eElem;
    using eSkl_Eff = Util_Game::eSkl_Eff;
    using eFlgSts = Util_Game::eSkl_Eff_FlgSts;
    using eTgt = eBtl_Tgt;
    using ePsv_Flg = eBtl_PsvFlg;
    using eAct = eBtl_Act;
    using Cells = std::initializer_list<sCell>;

    BattleFixture();
    ~BattleFixture() override { World::End(); }

    LoadDataManager& Data() { return *LoadDataManager::Instance(); }
    void Const(eConstant e, int val) { Set("CONSTANT", static_cast<int>(e), {{"a", val}, {"c", 1}}); }
    void Set(std::string_view table, int row, Cells cells);
    /// New rows. Skills are normal attacks unless told otherwise; both answer the id.
    int Skill(Cells cells);
    int Passive(Cells cells);
    /// Characters 0 and on against enemies 0 and on, each with a row of its own.
    void Begin(int allies, int enemies);
    Chr_Root& Aly(int p) { return m_btl.GetChr(true, p); }
    Chr_Root& Eny(int p) { return m_btl.GetChr(false, p); }
    /// Takes a combatant out of the fight.
    void Kill(Chr_Root& chr);
    /// Lays a lasting flag on a combatant.
    void Flag(const Chr_Root& chr, eSkl_Eff e, int val_1, int val_2 = 0);
    /// One whole action of a combatant with a skill on one slot.
    void Act(Chr_Root& user, int skl_id, int tgt_p, eAct act = eAct::Attack);

    TestBattle m_btl;

private:
    int m_skills = 0, m_passives = 0;
};
