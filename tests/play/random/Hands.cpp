/*
 * Turns planned key presses and touches into the input of single frames. Hold() and Touch() queue
 * them, and Advance() is called once per frame, where it rewrites the buttons, axes and touches
 * and drops what is finished. Several may overlap.
 */
#include "play/random/Hands.h"

#include <algorithm>

#include "platform/input/Input.h"

void Hands::Hold(eKey key, int frames, float tilt, int delay) { m_keys.push_back({key, tilt, delay, frames}); }

void Hands::Touch(Vec2 from, Vec2 to, int frames) {
    // Takes the lowest number that is free: with fingers 0 and 2 down it is 1.
    int number = 0;
    while (std::ranges::count(m_fingers, number, &Finger::Number) > 0) ++number;
    m_fingers.push_back({number, from, to, frames});
}

void Hands::LetGo() {
    m_keys.clear();
    // A finger not yet reported can vanish silently, but one that has begun must still report its
    // cancelling in the next frame.
    std::erase_if(m_fingers, [](const Finger& finger) { return finger.Age == 0; });
    for (Finger& finger : m_fingers) finger.IsCancelled = true;
}

void Hands::Advance(InputFrame& input) {
    AdvanceKeys(input);
    AdvanceFingers(input);
}

void Hands::AdvanceKeys(InputFrame& input) {
    input.Buttons = {};
    input.Axes = {};
    input.Escape = false;
    for (Key& key : m_keys) {
        if (key.Delay-- > 0) continue;
        --key.Frames;
        const auto number = static_cast<size_t>(key.Which);
        if (key.Which == eKey::Back) {
            input.Escape = true;
        } else if (key.Which < eKey::StickX) {
            input.Buttons.at(number) = true;
        } else {
            input.Axes.at(number - static_cast<size_t>(eKey::StickX)) = key.Tilt;
        }
    }
    std::erase_if(m_keys, [](const Key& key) { return key.Frames <= 0; });
}

void Hands::AdvanceFingers(InputFrame& input) {
    input.Touches.clear();
    for (Finger& finger : m_fingers) {
        const TouchPhase phase = finger.IsCancelled            ? TouchPhase::Cancelled
                                 : finger.Age == 0             ? TouchPhase::Began
                                 : finger.Age == finger.Frames ? TouchPhase::Ended
                                 : finger.From == finger.To    ? TouchPhase::Stationary
                                                               : TouchPhase::Moved;
        // Frames must be at least 1. A touch is reported once more than that: with 1 it begins at
        // From and ends at To a frame later.
        const float way = static_cast<float>(finger.Age++) / static_cast<float>(finger.Frames);
        input.Touches.push_back({phase, finger.From + (finger.To - finger.From) * way, finger.Number});
    }
    std::erase_if(m_fingers, [](const Finger& finger) { return finger.IsCancelled || finger.Age > finger.Frames; });
}
