#pragma once

#include "platform/asset/Settings.h"

class Template;

/// Refers to a template. Screens and help pages are found through the paths of these assets.
class LoadTemplateOnly : public Settings {
public:
    std::shared_ptr<Template> m_obj;
    FIELDS(m_obj)
};
