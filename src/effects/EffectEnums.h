#pragma once

/// The group that an effect belongs to. A call reaches the effects of its own group and of All; a call with All reaches
/// every effect. Map also reaches the two groups of map events, but they do not reach Map.
enum class eEffectCtrl : int {
    All = 0,
    Map = 1,
    Btl = 2,
    Menu = 3,
    Title = 4,
    MonsterAlbum = 5,
    Encnt = 6,
    Reward = 7,
    Evt_Map = 8,
    Evt_Map_Non_Destroy = 9,
    Debug = 10
};

/// What an effect follows, keeping the distance that it has at the start.
enum class eEffectTraking : int { None = -1, Camera = 0, Player = 1, NPC = 2 };

/// What the data keys of an effect ask for, and the kind of battle entry that an effect reports to.
enum class eEffectUser : int { None = -1, Dmg = 0, SE = 1, Shake = 2, Zoom_On = 3, Zoom_Off = 4, Effect = 5 };
