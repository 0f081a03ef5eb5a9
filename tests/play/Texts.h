#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

#include "platform/interface/Text.h"
#include "platform/object/Utf.h"
#include "play/Elements.h"
#include "ui/UIManager.h"

/// Returns what is written on an element. Throws when the path leads to no text.
inline std::string TextOf(std::string_view path) {
    const Object* element = Elements::Find(path);
    const Text* text = element ? element->Get<Text>() : nullptr;
    if (!text) throw std::runtime_error("there is no text " + std::string(path));
    return Utf8(text->Get());
}

/// Returns the text of the open system message, or an empty one.
inline std::string Message() {
    return UIManager::Instance()->SysMes_IsEnabled() ? TextOf("Canvas_SysMes/cvs_group/window/text") : "";
}
