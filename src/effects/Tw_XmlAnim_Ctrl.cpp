/*
 * Advances a frame animation by elapsed time and shows its current frame through one of three
 * outputs: a mesh renderer, a set of RawImages or a UIMesh. Each step turns time into ticks, lets
 * the end of an action start another play or finish, and redraws only when the tick or the action
 * has changed. Drawing fetches the frame's quads from the shared animation data and hands them to
 * the output chosen by m_view_type. The output components are found or created at their first use
 * and then kept.
 */
#include "effects/Tw_XmlAnim_Ctrl.h"

#include <algorithm>

#include "effects/MaterialManager.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/interface/RawImage.h"
#include "platform/object/Clock.h"
#include "ui/layout/UIMesh.h"

namespace Tw_XmlAnim {

COMPONENT(Tw_XmlAnim_Ctrl)

namespace {

Ref<Material> AnimMaterial() {
    // Without a manager the result is null, and the caller sets a null material.
    const MaterialManager* manager = MaterialManager::Instance();
    return manager ? manager->GetMaterial(MaterialName::Tw_XmlAnimDefault) : nullptr;
}

}  // namespace

// Playing

void Tw_XmlAnim_Ctrl::OnCreate() {
    // Nothing is drawn here. SetPlayStart leaves the previous action at -1, so the first step sees
    // a change and draws even before a tick has passed.
    if (m_data) SetPlayStart(0);
}

void Tw_XmlAnim_Ctrl::EntryData(std::shared_ptr<Tw_XmlAnim_Data> _data) {
    m_data = std::move(_data);
    if (m_data) SetPlayStart(0);
    // Runs for null data too: the quad list is then empty, which clears the old picture.
    Draw();
}

void Tw_XmlAnim_Ctrl::EntryData(std::shared_ptr<Tw_XmlAnim_Data> _data, float _play_scale) {
    EntryData(std::move(_data));
    // The speed is not part of a start, so the overload without a scale keeps the one set before.
    m_play_speed_scale = _play_scale;
}

void Tw_XmlAnim_Ctrl::SetPlayStart(int _number) {
    m_frame_cnt_time = 0;
    m_play_cnt = 0;
    m_play_pingpong = false;
    m_play_end = false;
    m_anim_number = _number;
    m_prev_anim_number = m_prev_anim_timer = -1;
    m_view_enable = true;  // leave the renderer alone: a hidden character may turn around
    ResetAnimTimer();
}

void Tw_XmlAnim_Ctrl::SetAnimationNumber(int _number, bool _reset) {
    if (_reset) {
        SetPlayStart(_number);
        Draw();
    } else {
        // The next step notices the new number and redraws without waiting for a tick. An
        // animation that has ended stays ended, because only SetPlayStart clears m_play_end.
        m_anim_number = _number;
        m_play_cnt = 0;
    }
}

void Tw_XmlAnim_Ctrl::ResetAnimTimer() {
    if (m_data) m_anim_timer = m_data->GetAnimStartTime(m_anim_number, IsPlayReverse());
}

void Tw_XmlAnim_Ctrl::SetLoopOFF(std::function<void()> _action, bool _forget_after_call, int _repeat_count,
                                 ePlayEndAfter _end_after) {
    // Neither the tick nor the end flag is touched, so the play under way counts as the first. A
    // count of 3 ends at the third end of the action from now; 1 and 0 both end at the next one.
    m_play_mode = ePlayMode::Limit;
    m_play_limit_count = _repeat_count;
    m_play_end_func = std::move(_action);
    m_func_after_reset = _forget_after_call;
    m_play_end_after = _end_after;
}

bool Tw_XmlAnim_Ctrl::IsPlayReverse() const {
    return m_play_direction == ePlayDirection::Reverse ||
           (m_play_direction == ePlayDirection::Pingpong && m_play_pingpong);
}

void Tw_XmlAnim_Ctrl::OnStep() {
    if (!m_data || !m_view_enable || m_play_end) return;
    m_frame_cnt_time += Clock::Delta() * m_play_speed_scale;
    // MoveTimer has to come first, so that ticks are counted even in a step where the action
    // changed.
    if (!MoveTimer() && m_anim_number == m_prev_anim_number) return;
    // The previous values are updated only after this, because BeginAgain compares the new tick
    // with the one drawn last.
    if (m_data->CheckAnimEnd(m_anim_number, m_anim_timer, IsPlayReverse()) && !BeginAgain()) return;
    m_prev_anim_timer = m_anim_timer;
    m_prev_anim_number = m_anim_number;
    Draw();
}

/// Advances the tick counter. Returns false if no tick has passed.
bool Tw_XmlAnim_Ctrl::MoveTimer() {
    const bool moves = m_frame_cnt_time >= FRAME_BASE_CNT, reverse = IsPlayReverse();
    // The remainder is carried over: 0.12 seconds give two ticks and leave about 0.02. Ticks that
    // run past the end of the action are dropped by the reset in BeginAgain, so a long frame
    // counts as one play at most.
    for (; m_frame_cnt_time >= FRAME_BASE_CNT; m_frame_cnt_time -= FRAME_BASE_CNT) m_anim_timer += reverse ? -1 : 1;
    // The action may have become a shorter one meanwhile.
    if (reverse) m_anim_timer = std::min(m_anim_timer, m_data->GetAnimLength(m_anim_number) - 1);
    return moves;
}

/// Counts a play. Returns false if it was the last one, or if the next one begins with the frame already shown.
bool Tw_XmlAnim_Ctrl::BeginAgain() {
    m_play_cnt = std::min(m_play_cnt + 1, PLAY_CNT_LIMIT);
    if (m_play_mode == ePlayMode::Limit && --m_play_limit_count <= 0) {
        SetPlayEnd();
        return false;
    }
    const bool to_and_fro = m_play_direction == ePlayDirection::Pingpong;
    // The direction must flip before ResetAnimTimer, which asks IsPlayReverse for the end to start
    // from. The extra tick afterwards keeps the turning frame from being shown twice in a row.
    if (to_and_fro) m_play_pingpong = !m_play_pingpong;
    ResetAnimTimer();
    if (to_and_fro) m_anim_timer += m_play_pingpong ? -1 : 1;
    // An action of one tick would be left by that extra tick; the clamp brings it back to 0. The
    // inner max keeps the upper bound from falling below the lower one when the length is 0.
    m_anim_timer = std::clamp(m_anim_timer, 0, std::max(0, m_data->GetAnimLength(m_anim_number) - 1));
    return m_anim_timer != m_prev_anim_timer || m_anim_number != m_prev_anim_number;
}

void Tw_XmlAnim_Ctrl::SetPlayEnd() {
    m_play_end = true;
    // The callback may call SetLoopOFF or start another play. It runs from a copy, so replacing
    // m_play_end_func does not destroy the function being executed, and the member is cleared
    // beforehand, so a newly set callback survives.
    const std::function<void()> call = m_play_end_func;
    if (m_func_after_reset) m_play_end_func = nullptr;
    if (call) call();
    // The flag is tested again because a play started by the callback has cleared it, and the
    // object must then not be destroyed.
    if (m_play_end && m_play_end_after == ePlayEndAfter::Delete) Owner().Destroy();
}

// Drawing

void Tw_XmlAnim_Ctrl::SetViewEnable(bool _enable) {
    m_view_enable = _enable;
    if (m_renderer) m_renderer->SetEnabled(_enable);
    if (m_raw_ctrl) m_raw_ctrl->SetActive(_enable);
}

std::pair<std::shared_ptr<Texture>, Rect> Tw_XmlAnim_Ctrl::GetRawImageData(int _module) const {
    return m_data ? m_data->GetRawImageData(_module) : std::pair<std::shared_ptr<Texture>, Rect>();
}

void Tw_XmlAnim_Ctrl::Draw() {
    static std::vector<Tw_XmlAnim_Data::sQuad> quads;  // shared, so that drawing allocates nothing
    // The list is shared by all instances and is valid only until the next Draw, so the output
    // methods must not keep references to it.
    quads.clear();
    if (m_data) m_data->GetQuads(m_data->GetFrameID(m_anim_number, m_anim_timer), quads);
    switch (m_view_type) {
        case eViewType::Mesh:
            return DrawMesh(quads);
        case eViewType::RawImage:
            return DrawRawImages(quads);
        case eViewType::UIMesh:
            return DrawUIMesh(quads);
    }
}

MeshRenderer& Tw_XmlAnim_Ctrl::TakeRenderer() {
    if (!m_renderer) {
        m_renderer = Owner().GetOrAdd<MeshRenderer>();
        // A renderer that already has a material keeps it.
        if (!m_renderer->Shared()) m_renderer->SetMaterial(AnimMaterial());
    }
    return *m_renderer;
}

void Tw_XmlAnim_Ctrl::DrawMesh(const std::vector<Tw_XmlAnim_Data::sQuad>& _quads) {
    MeshRenderer& renderer = TakeRenderer();
    renderer.Tex = m_data ? m_data->GetTexture() : nullptr;
    renderer.Shape.Clear();
    for (const auto& quad : _quads) renderer.Shape.AddQuad(quad.Place, quad.Tex);
}

RawImage& Tw_XmlAnim_Ctrl::TakeRawImage(size_t _index) {
    if (!m_raw_ctrl) {
        Object* found = Owner().Child(RAW_CTLR_NAME);
        m_raw_ctrl = found ? *found : Object::Create(RAW_CTLR_NAME, &Owner());
        m_raw_ctrl->Place.SetLocal({});
        m_raw_ctrl->Place.SetScale(1);
        // Images already below the object are used first; with two of them, the next one created
        // is named "anim_3".
        for (RawImage* image : m_raw_ctrl->AllBelow<RawImage>(true)) m_raw_list.emplace_back(image);
    }
    while (m_raw_list.size() <= _index) {
        const std::string name = "anim_" + std::to_string(m_raw_list.size() + 1);
        m_raw_list.emplace_back(Object::Create(name, m_raw_ctrl.Get()).Add<RawImage>());
    }
    return *m_raw_list[_index];
}

void Tw_XmlAnim_Ctrl::DrawRawImages(const std::vector<Tw_XmlAnim_Data::sQuad>& _quads) {
    // Collects the existing images before the loop reads the list's size. Otherwise a first frame
    // without quads would leave them visible.
    TakeRawImage(0);
    for (size_t i = 0; i < std::max(_quads.size(), m_raw_list.size()); ++i) {
        RawImage& image = TakeRawImage(i);
        // The loop also covers images beyond the frame's quads: with 2 quads and 5 images, the
        // last 3 are switched off. Without data there are no quads, so m_data is not used below.
        image.SetEnabled(i < _quads.size());
        if (i >= _quads.size()) continue;
        const Tw_XmlAnim_Data::sSprite& sprite = _quads[i].Sprite;
        const Rect module = m_data->GetModule(sprite.Module);
        Transform& place = image.Owner().Place;
        // Mirroring is done by a negative scale: INVERT_X alone gives (-1, 1, 1).
        place.SetScale({sprite.Invert & Tw_XmlAnim_Data::INVERT_X ? -1.0f : 1.0f,
                        sprite.Invert & Tw_XmlAnim_Data::INVERT_Y ? -1.0f : 1.0f, 1});
        place.SetLocal({static_cast<float>(sprite.X), static_cast<float>(sprite.Y), place.Local().z});
        image.Place().SetSizeDelta(module.Size());
        image.SetTexture(m_data->GetTexture());
        image.SetTexRect(m_data->GetRawImageData(sprite.Module).second);
    }
}

UIMesh& Tw_XmlAnim_Ctrl::TakeUIMesh() {
    if (!m_ui_mesh) {
        m_ui_mesh = Get<UIMesh>();
        // Must be recorded before a mesh is added below, since afterwards the two cases look
        // alike.
        m_ui_mesh_authored = bool(m_ui_mesh);
        if (!m_ui_mesh) {
            m_ui_mesh = Owner().Add<UIMesh>();
            m_ui_mesh->TakesPointer = false;  // its rectangle says nothing about where the figure is
            m_ui_mesh->SetMaterial(AnimMaterial());
        }
    }
    return *m_ui_mesh;
}

void Tw_XmlAnim_Ctrl::DrawUIMesh(const std::vector<Tw_XmlAnim_Data::sQuad>& _quads) {
    UIMesh& mesh = TakeUIMesh();
    if (!m_ui_mesh_authored) mesh.m_texture = m_data ? m_data->GetTexture() : nullptr;
    mesh.Initialize();
    for (const auto& [sprite, place, tex] : _quads) {
        mesh.AddVertex({place.x, place.y}, {tex.x, tex.y}, {});
        mesh.AddVertex({place.x, place.Top()}, {tex.x, tex.Top()}, {});
        mesh.AddVertex({place.Right(), place.y}, {tex.Right(), tex.y}, {});
        mesh.AddVertex({place.Right(), place.Top()}, {tex.Right(), tex.Top()}, {});
        // The corners are 0 bottom left, 1 top left, 2 bottom right and 3 top right if y points
        // up, and the two triangles share the edge from 1 to 2. At an offset of 4 the indexes are
        // 4, 5, 6, 6, 5, 7.
        for (const int corner : {0, 1, 2, 2, 1, 3}) mesh.m_indexes.push_back(mesh.m_index_offset + corner);
        mesh.m_index_offset += 4;
    }
    mesh.SetDirty();
}

}  // namespace Tw_XmlAnim
