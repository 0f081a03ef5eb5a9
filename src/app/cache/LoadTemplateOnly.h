#pragma once

#include "platform/asset/Settings.h"

class Template;

/// Names a template, so that screens and help pages are found by the paths of these assets.
class LoadTemplateOnly : public Settings {
public:
    std::shared_ptr<Template> m_obj;
    FIELDS(m_obj)
};
