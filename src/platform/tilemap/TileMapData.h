#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "platform/object/FieldText.h"

/// The contents of a tile map. Saved dungeon runs use it too, so nothing here draws.

enum class TileColl : int8_t { Empty = -1, Passable = 0, Block = 1, Wall = 2, Fence = 3, Overlay = 4 };
ENUM(TileColl, Empty, Passable, Block, Wall, Fence, Overlay)
enum class TileLayerType { Ground = 0, Overlay = 1, Objects = 2, Fog = 3 };
ENUM(TileLayerType, Ground, Overlay, Objects, Fog)

struct TileLayer {
    /// Tile numbers row by row from the top. An entry of -2 or less means that many copies of the next one.
    std::vector<int> Tiles;
    bool Visible = true;
    std::u16string Name;
    TileLayerType LayerType = TileLayerType::Ground;
    std::string SortingLayer = "Default";
    int SortingOrder = 0;
    float Depth = 0;

    /// Returns `count` cells with the runs expanded, padded with -1.
    std::vector<int> Cells(size_t count) const;
    /// Stores one number a cell, -1 for an empty one. Equal neighbours become a run, also across the end of a row.
    void SetCells(const std::vector<int>& cells);
};

struct TileMapData {
    int TileMapWidth = 0, TileMapHeight = 0;
    std::vector<TileLayer> TileData;
};
