#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

#include "platform/object/Types.h"

class Camera;
class DrawBatch;
class Object;

/// The id of a sorting layer. XML gives it by name.
struct SortingLayer {
    int Id = 0;
    constexpr SortingLayer(int id = 0) : Id(id) {}
    constexpr operator int() const { return Id; }
};
bool ParseField(std::string_view text, SortingLayer& layer);

/// Base class of everything that a camera sorts and draws: renderers and canvases.
/// They are sorted by sorting layer, order, world z (greater is drawn later), then by position in the hierarchy.
class DrawEntry {
public:
    /// Returns 0 for "Default" and -1 for an unknown name.
    static int LayerId(std::string_view name);
    static std::string_view LayerName(int id);
    /// Returns a layer's position from back to front. An unknown layer counts as "Default".
    static int LayerRank(int id);
    /// Returns the first rank that is drawn without the camera's filters.
    static int PictureLine();
    /// Sets the sorting layers, from back to front. Program passes those of data/project.xml.
    static void SetLayers(const std::vector<std::string>& names, int picture_line);

    void SetLayer(std::string_view name) { m_layer = LayerId(name); }
    void SetLayer(int id) { m_layer = id; }
    int Layer() const { return m_layer; }
    void SetOrder(int order) { m_order = order; }
    int Order() const { return m_order; }

    virtual const Object& EntryOwner() const = 0;
    /// Returns false if the entry is disabled, empty or drawn as part of another one.
    virtual bool IsShown() const = 0;
    /// Returns the bounds in world space. Entries outside the view are skipped.
    virtual Rect EntryBounds() const = 0;
    /// Lets an entry hide from a camera whose render layers include it.
    virtual bool IsSeenBy(const Camera&) const { return true; }
    /// Returns true if the entry is sure to cover the whole view, so that what lies behind it can be left out.
    virtual bool Hides(const Rect& /*view*/) { return false; }
    /// Returns true if a camera draws `a` before `b`.
    static bool IsBehind(const DrawEntry& a, const DrawEntry& b);
    virtual void Draw(DrawBatch& batch) = 0;

    /// The sort key: layer rank, order, z, position in the hierarchy, order of creation.
    using Place = std::tuple<int, int, float, int, uint64_t>;
    Place DrawPlace() const;
    static const std::vector<DrawEntry*>& All();

protected:
    DrawEntry();
    virtual ~DrawEntry();
    DrawEntry(const DrawEntry&) = delete;
    DrawEntry& operator=(const DrawEntry&) = delete;
    SortingLayer m_layer;
    int m_order = 0;

private:
    uint64_t m_serial;
};
