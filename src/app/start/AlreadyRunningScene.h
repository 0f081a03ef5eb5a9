#pragma once

#include "app/start/PromptPanel.h"

/// Says that the game is already running, and quits. It stands in for the game in a program that may not touch the
/// saves.
class AlreadyRunningScene : public Component {
public:
    PromptPanel m_notice;
    FIELDS(m_notice)

private:
    void OnStart() override;
    void OnStep() override;
};
