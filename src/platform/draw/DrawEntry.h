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

/// The number of a sorting layer, authored by its name.
struct SortingLayer {
    int Id = 0;
    constexpr SortingLayer(int id = 0) : Id(id) {}
    constexpr operator int() const { return Id; }
};
bool ParseField(std::string_view text, SortingLayer& layer);

/// Base of all that a camera puts in order: renderers and canvases.
/// Sorted by sorting layer, order, world z (greater is later), then by place in the hierarchy.
class DrawEntry {
public:
    static int LayerId(std::string_view name);  ///< "Default" is 0; -1 for an unknown name
    static std::string_view LayerName(int id);
    static int LayerRank(int id);  ///< place from back to front; an unknown layer counts as "Default"
    static int PictureLine();      ///< the first rank that no filter touches
    /// Program tells the table of data/project.xml, from back to front.
    static void SetLayers(const std::vector<std::string>& names, int picture_line);

    void SetLayer(std::string_view name) { m_layer = LayerId(name); }
    void SetLayer(int id) { m_layer = id; }
    int Layer() const { return m_layer; }
    void SetOrder(int order) { m_order = order; }
    int Order() const { return m_order; }

    virtual const Object& EntryOwner() const = 0;
    /// False for what is switched off, empty or drawn by somebody else.
    virtual bool IsShown() const = 0;
    virtual Rect EntryBounds() const = 0;                          ///< in the world; nothing outside the view is drawn
    virtual bool IsSeenBy(const Camera&) const { return true; }    ///< besides the render layers
    static bool IsBehind(const DrawEntry& a, const DrawEntry& b);  ///< the order in which one camera draws them
    virtual void Draw(DrawBatch& batch) = 0;

    /// What is compared, in this order.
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
