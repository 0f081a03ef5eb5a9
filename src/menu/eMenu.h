#pragma once

/// The screens of the pause menu. Event scripts name them by these numbers. `Psv` and `Skl` have no screen.
enum class eMenu : int {
    Top = 0,
    Item = 1,
    Status = 2,
    Quartz = 3,
    Save = 4,
    Psv = 5,
    Eqp = 6,
    Config = 7,
    Help = 8,
    Monster = 9,
    Story = 10,
    Skl = 11,
    Gacha = 13,
    QuartzEquip = 14,
    QuartzEnforce = 15,
    EqpEnforce = 16,
};
