#pragma once

#include <array>
#include <functional>
#include <vector>

#include "battle/scene/BattleScene.h"
#include "battle/scene/staging/BattleStaging.h"
#include "play/Game.h"

struct StageOptions {
    std::array<int, 5> Enemies = {0, 1, 2, -1, -1};
    int Encounter = 0;  ///< the row that gives the background
    Vec2 Window{960, 540};
    std::string Language = "ja";
    std::function<void()> Prepare = {};  ///< changes the tables or the save data first
};

/// A real battle of the whole party that has opened and then stands still: its turn states don't run. A test adds
/// records or commands and plays the queue frame by frame.
class Stage : public Game {
public:
    explicit Stage(StageOptions options = {});

    BattleScene& Btl() const { return *m_btl; }
    BattleStaging& Staging() const { return Btl().Staging(); }
    /// One frame of the game with the queue's step, as in the view state.
    void Frame();
    /// Turns the records into commands, which have not started yet.
    void Translate();
    /// Plays records and commands to their end and returns the number of frames.
    int PlayAll(const std::function<void()>& after_frame = {});
    /// Lets the rules work out a skill for free. Its records wait to be played.
    void UseSkill(bool is_aly, int p, int skl_id, bool tgt_aly, int tgt_p);

private:
    Ref<BattleScene> m_btl;
};
