/*
 * Advances an animation by the step's time and rebuilds a textured quad from its current cell and
 * interpolated key. Play rewinds, then OnStep moves the position on, has SendData deliver the data
 * keys that became due, and calls Show; a play that doesn't loop finishes in End. Play and Stop
 * both raise m_pass, so code that has just run a callback can tell that its own pass is over.
 */
#include "platform/spriteanim/SpriteAnimPlayer.h"

#include "platform/draw/Material.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/object/Clock.h"

COMPONENT(SpriteAnimPlayer)

SpriteAnimPlayer::~SpriteAnimPlayer() {
    // SetTint created this material for this player, so it goes with it.
    if (m_tint) m_tint->Destroy();
}

MeshRenderer& SpriteAnimPlayer::Mesh() {
    if (!m_mesh) m_mesh = Owner().GetOrAdd<MeshRenderer>();
    return *m_mesh;
}

void SpriteAnimPlayer::Play() {
    ++m_pass;
    m_playing = true;
    // Drawing uses this copy, so SetAction in the middle of a play changes nothing until the next
    // Play.
    m_shown_action = m_action;
    m_frame = 0;
    m_next_data = 0;
    Show();
}

void SpriteAnimPlayer::Stop() {
    ++m_pass;
    m_playing = false;
}

void SpriteAnimPlayer::OnStep() {
    if (!m_playing) return;
    const std::shared_ptr<SpriteAnim> held = Anim;  // a callback may replace Anim
    const SpriteAnim::Action* action = Shown();
    const int length = action ? action->Length() : 0;
    // No animation, an unknown action or one without cells. A play that doesn't loop still ends
    // properly, so OnPlayEnd gets called.
    if (length == 0) {
        if (!m_loop) End();
        return;
    }
    m_frame += static_cast<double>(Clock::Delta() * held->Rate * std::max(0.0f, m_speed));
    // A long step may pass the end several times. With 10 frames and position 23, the keys go out
    // for two rounds and position 3 remains.
    while (m_frame >= length) {
        if (!SendData(length)) return;
        if (!m_loop) return End();
        m_frame -= length;
        m_next_data = 0;
    }
    // SendData excludes its bound, so at position 4.7 it gets 5 and the keys of frame 4 are sent.
    if (SendData(static_cast<int>(m_frame) + 1)) Show();
}

/// Sends the data keys before frame `until` that this pass has not sent yet. Returns false if a callback ended the
/// pass.
bool SpriteAnimPlayer::SendData(int until) {
    const std::vector<SpriteAnimData>& data = Shown()->Data;
    const Ref<SpriteAnimPlayer> self = this;
    const int pass = m_pass;
    while (m_next_data < data.size() && data[m_next_data].Frame < until) {
        const SpriteAnimData& next = data[m_next_data++];
        // The copy keeps the function alive if it assigns a new one to OnData while running.
        const auto call = OnData;
        if (call) call(*this, next);
        // The callback may have destroyed the player, so self is tested before m_pass is read.
        if (!self || m_pass != pass) return false;
    }
    return true;
}

void SpriteAnimPlayer::End() {
    m_playing = false;
    Show();
    const Ref<SpriteAnimPlayer> self = this;
    const auto call = OnPlayEnd;
    // The callback may already have destroyed the player, hence the test of self before Owner is
    // used.
    if (call && !call(*this) && self) Owner().Destroy();
}

void SpriteAnimPlayer::Show() {
    MeshRenderer& mesh = Mesh();
    mesh.Shape.Clear();
    const SpriteAnim::Action* action = Shown();
    const auto frame = static_cast<float>(m_frame);
    const int cell = action ? action->CellAt(frame) : -1;
    if (cell < 0) return;
    const SpriteAnim::Key key = action->At(frame);
    const Vec2 size = Anim->CellSize;
    // Puts the pivot at the origin, so the key below scales and turns the cell around it.
    mesh.Shape.AddQuad({-size.x * Anim->Pivot.x, -size.y * Anim->Pivot.y, size.x, size.y}, Anim->CellArea(cell));
    const Affine place = Affine::Place(key.Pos, key.Angle, {key.Scale, key.Scale});
    for (Vertex& vertex : mesh.Shape.Vertices) vertex.Pos = place(vertex.Pos).xy();
    mesh.Tex = Anim->Sheet;
    mesh.Tint.a = m_alpha * key.Alpha;
}

void SpriteAnimPlayer::SetHidden(bool hidden) { Mesh().SetEnabled(!hidden); }

void SpriteAnimPlayer::SetAlpha(float alpha) {
    m_alpha = alpha;
    Show();
}

void SpriteAnimPlayer::SetTint(Color tint) {
    if (!m_tint) m_tint = Material::Create("SpriteAnim");
    if (m_tint) m_tint->Set("_Tint", tint);
    Mesh().SetMaterial(m_tint);
}

void SpriteAnimPlayer::ClearTint() {
    // A material that someone else has set since stays in place.
    if (m_tint && Mesh().Shared() == m_tint) Mesh().SetMaterial(nullptr);
}
