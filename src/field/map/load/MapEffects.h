#pragma once

#include <memory>
#include <vector>

#include "platform/asset/Assets.h"

class Template;

/// The effects that the tables give to a map, such as fog and sandstorms, on their way into the field.
class MapEffects {
public:
    /// Starts to load those whose flags allow them.
    explicit MapEffects(int _map_id);
    bool IsLoading() const;
    /// Creates them and enters them into CharacterManager. Leader and camera must stand in their places, since the
    /// effects keep their distance to them. One that could not be loaded is left out.
    void Create() const;

private:
    struct Wanted {
        int ListRow, Row;
        AssetLoad<Template> Effect;
    };
    std::vector<Wanted> m_wanted;
};
