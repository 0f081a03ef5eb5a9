#pragma once

#include <span>

#include "field/map/dungeon/FloorDice.h"
#include "field/map/dungeon/FloorGround.h"
#include "field/map/dungeon/FloorLayout.h"
#include "field/map/dungeon/FloorRelief.h"
#include "platform/object/Types.h"

/// A rectangle of a dungeon's tile set that shows one thing, or a scene of several.
struct FloorThing {
    int m_first_tile;
    FloorPoint m_size;

    void PutInto(FloorGrid& _layer, FloorPoint _corner) const;
    bool Contains(int _tile) const;
    /// Returns which part of it a tile shows, as seen from its upper left corner.
    FloorPoint PartOf(int _tile) const;
};

/// Furnishes a floor: things stand and hang at the walls, a few lie in the rooms, and small scenes with one subject
/// each lie in corners. The rest of the ground stays empty. Apart from lamps, no thing is there twice in one view.
class FloorThings {
public:
    static constexpr const char16_t* LAYER = u"Large Object";  ///< of the floor's tile map, for what is large

    /// Furnishes the walls. `_patterns` holds the pattern of each room: where it is built, a landmark stands in the
    /// middle of the north wall. On a Keeper's floor his own things come first.
    FloorThings(const FloorLayout& _layout, const FloorGrid& _relief, std::span<const int> _patterns, bool _is_keepers,
                FloorDice& _dice);
    /// Furnishes the ground, but leaves the trail free, and what somebody has built. `_small` holds the small things
    /// that the floor has drawn, of which few stay.
    void FurnishGround(const std::vector<FloorLayout::AreaData>& _rooms, const FloorGround& _ground,
                       const FloorGrid& _small);

    /// Returns whether a tile belongs to a scene or to what lies in a room. The tile sets decide which of them block.
    static bool CanBlock(int _tile);
    /// Takes away the scene or the thing that lies on the ground in a cell. `_large` is the layer of large things.
    static void TakeAway(FloorGrid& _large, FloorPoint _cell);

    const FloorGrid& Large() const { return m_large; }
    const FloorGrid& Small() const { return m_small; }
    const FloorGrid& Hanging() const { return m_hanging; }  ///< from the crests of walls, over the night's edge
    // The places in front of them:
    const std::vector<FloorPoint>& Landmarks() const { return m_landmarks; }
    const std::vector<FloorPoint>& Lamps() const { return m_lamps; }

    /// Returns where the flame of a lamp burns, as a point of the world.
    static Vec2 Flame(FloorPoint _lamp);

private:
    /// Things of the same kind keep a distance too, so that each is something to find.
    enum eKind { LYING, STANDING, LAMP, FALLEN_STONES, SCENE, HANGING, SMALL };
    struct Placed {
        eKind m_kind;
        int m_first_tile;
        FloorPoint m_corner;
    };

    void FurnishRooms(std::vector<FloorLayout::AreaData> _rooms);
    bool Lay(std::span<const FloorThing> _things, const FloorLayout::AreaData& _room);
    void SetLandmark(const FloorLayout::AreaData& _room);
    void FurnishWalls();
    /// The columns from that of `_foot`, in the wall's lowest row, up to `_end`.
    void FurnishWall(FloorPoint _foot, int _end);
    /// Returns what can stand at a wall there, or null. Lamps come first, then what is wide.
    const FloorThing* ChooseForWall(FloorPoint _corner);
    /// Lays fallen stones at a wall, from its foot there to the east or to the west.
    void HeapStones(std::span<const FloorThing> _heaps, FloorPoint _foot, bool _to_west = false);
    /// Returns whether nothing hides the wall and the ground in front of it where a heap would lie.
    bool IsBareFoot(FloorPoint _corner, int _width) const;
    void HangOnWall(int _column, int _top);
    /// Returns whether there is room at that column of a wall: nothing hangs or stands there, the crest isn't too low,
    /// and it isn't the round end of the wall.
    bool IsBareWall(int _column, int _top) const;
    bool HasRoomAtWall(const FloorThing& _thing, FloorPoint _corner) const;
    void SetScenes();
    /// Leaves only those small things that lie beside rock, far from others.
    void ThinOut(const FloorGrid& _small);
    /// Returns whether a place is ground on which nothing large lies or stands.
    bool IsEmpty(FloorPoint _corner, FloorPoint _size) const;
    /// Returns whether the trail, or what somebody has built, reaches into a place.
    bool IsTrodden(FloorPoint _corner, FloorPoint _size) const;
    bool IsNear(eKind _kind, FloorPoint _corner, FloorPoint _reach) const;
    /// Returns whether the same thing already lies fewer cells away.
    bool IsNearItsLike(int _first_tile, FloorPoint _corner, FloorPoint _reach) const;
    /// Chooses a thing that isn't there within `_reach`. Returns null when all are.
    const FloorThing* Choose(std::span<const FloorThing> _things, FloorPoint _corner, FloorPoint _reach);
    void Place(FloorGrid& _layer, eKind _kind, const FloorThing& _thing, FloorPoint _corner);

    const FloorGrid &m_map, &m_relief;
    bool m_is_keepers;
    FloorDice& m_dice;
    FloorGrid m_large, m_small, m_hanging;
    FloorGrid m_ways;  ///< 1 for each cell of the trail, and of what somebody has built
    std::vector<FloorPoint> m_landmarks, m_lamps;
    std::vector<Placed> m_placed;
};
