#pragma once

#include "host/scene/node.h"

// Places of canvas elements, in canvas units (pixels of the 1242 x 2688 design). Layout runs by itself before anybody
// reads a place, and only for what changed.
namespace Host {

class RectTransform : public Component {
public:
    // The anchors are points of the parent's rectangle, 0 to 1 from its lower left corner. Between equal anchors the
    // element has a fixed size; between different ones it stretches with the parent and the size is what it adds.
    void SetAnchors(Vec2 min, Vec2 max);
    void SetPivot(Vec2 pivot);
    Vec2 AnchoredPosition() const;  // of the pivot, from the same point between the anchors
    void SetAnchoredPosition(Vec2 position);
    void SetSizeDelta(Vec2 size);

    Vec2 Size() const;
    void SetSize(Vec2 size);  // with the anchors as they are
    void SetWidth(float width) { SetSize({width, Size().y}); }
    void SetHeight(float height) { SetSize({Size().x, height}); }
    Rect LocalRect() const;  // from the pivot
    Rect WorldRect() const;  // around its corners

    void SetGrow(float share);  // of the room left over in a row or column
    void SetIgnoresLayout(bool ignores);

    void MarkChanged() const;  // the next reader lays out again
    static void UpdateLayout();

private:
    friend class Node;
    friend class Layout;
    Vec2 anchorMin_{0.5f, 0.5f}, anchorMax_{0.5f, 0.5f}, pivot_{0.5f, 0.5f};
    Vec2 anchoredPosition_, sizeDelta_{100, 100};
    float grow_ = 0;
    bool ignoresLayout_ = false;
    mutable bool isChanged_ = false;
    Vec2 size_{100, 100};  // laid out
};

// Asked for so often that each node remembers it.
template <>
Part<RectTransform> Node::Get<RectTransform>() const;

// Puts its active children in a row, a column or a grid. Call RectTransform::MarkChanged after changing a field.
class LayoutGroup : public Component {
public:
    enum class Kind { Row, Column, Grid };
    enum class Align { Start, Center, End };  // of the whole along and of each child across
    Kind kind = Kind::Column;
    Vec2 spacing, cellSize{100, 100};
    float left = 0, right = 0, top = 0, bottom = 0;
    Align along = Align::Start, across = Align::Center;
    bool fillsAcross = false;  // children get the full width of a column, the full height of a row
    bool fitsContent = false;  // its own size along follows the children (of a grid: the height)
};

}  // namespace Host
