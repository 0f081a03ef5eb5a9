/*
 * Opens a real battle through the game, waits for its opening and then switches the scene off, so
 * that nothing moves until a test asks. Translate turns waiting records into commands, Frame
 * advances the game and the queue together, and PlayAll does both until the queue is empty.
 */
#include "battle/scene/Stage.h"

#include "app/cache/UserCacheManager.h"
#include "app/scene/UserSceneManager.h"

namespace {

constexpr int MOST_FRAMES = 1800;

GameOptions GameOf(const StageOptions& stage) {
    GameOptions options{.Party = {Sample::AKI, Sample::MINAMO, Sample::KAGARI, Sample::IWAO}, .Prepare = stage.Prepare};
    options.Program.Window = stage.Window;
    options.Program.Language = stage.Language;
    return options;
}

}  // namespace

Stage::Stage(StageOptions options) : Game(GameOf(options)) {
    UserCacheManager::m_encnt_eny_ids = options.Enemies;
    UserCacheManager::m_encnt_eny_id_use = true;
    StartBattle(options.Encounter);
    m_btl = UserSceneManager::Instance()->GetScene<BattleScene>();
    WaitFor("the opening", [this] { return m_btl->GetTurnState() == BattleScene::TURN_CMD_INIT_ALY; });
    // Disabling comes after the wait, because the scene's own turn states have to carry it through
    // the opening.
    m_btl->SetEnabled(false);
    PlayAll();
}

void Stage::Frame() {
    Step();
    Staging().ViewDataProc();
    Staging().PermitHead();
}

void Stage::Translate() {
    Staging().ViewCtrl_Proc();
    Until([this] { return !Staging().ViewCtrl_IsNowWait(); });
}

int Stage::PlayAll(const std::function<void()>& after_frame) {
    Translate();
    Staging().PermitHead();
    int frames = 0;
    for (; !Staging().IsEmpty(); ++frames) {
        // The limit is tested before each frame, so a queue still busy after 1800 frames throws
        // instead of hanging the test.
        if (frames == MOST_FRAMES) throw std::runtime_error("the queue never ends");
        Frame();
        if (after_frame) after_frame();
    }
    return frames;
}

void Stage::UseSkill(bool is_aly, int p, int skl_id, bool tgt_aly, int tgt_p) {
    Chr_Root& user = Btl().GetChr(is_aly, p);
    Btl().m_act_order = {p, is_aly, eBtl_Act::Skl};
    user.m_skl_id_normal = skl_id;
    Btl().CalcTgt_Skl_Reset(is_aly, p);
    Btl().Calc_SetChrAct_Atk(user, skl_id, -1, false, tgt_aly, tgt_p, eBtl_Act::Skl);
    bool skip = false;
    Btl().Calc_Act_Attack(user, skip);
}
