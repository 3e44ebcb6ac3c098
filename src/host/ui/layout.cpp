/*
 * Lays out canvas elements lazily. Setters list a changed element through MarkChanged, and the
 * next reader that calls UpdateLayout works the list off. For an entry it climbs to the highest
 * element that the change can affect and goes down from there, giving sizes, arranging children
 * and setting places. Sizes come before places, because a text or a group may take its size from
 * its content. While a layout runs, readers get the values as they stand.
 */
#include <algorithm>
#include <utility>
#include <vector>

#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/ui/rect_transform.h"
#include "host/ui/widgets.h"

namespace Host {

// Gives canvas elements their sizes and places, starting from those that changed.
class Layout {
public:
    static inline std::vector<Part<const RectTransform>> changed;
    static inline bool isRunning = false;

    static void Update() {
        isRunning = true;
        // The list is swapped out first, so a mark made during the run lands in a fresh list and
        // waits for the next reader. An entry is skipped when an earlier one has already settled
        // its element.
        for (const auto& rect : std::exchange(changed, {})) {
            if (rect && rect->isChanged_) Guarded("layout", [&] { SettleFrom(Topmost(rect.GetNode())); });
        }
        isRunning = false;
    }

private:
    static const LayoutGroup* GroupOf(const RectTransform& rect) {
        Node parent = rect.GetNode().Parent();
        return parent && !rect.ignoresLayout_ ? parent.Get<LayoutGroup>().Get() : nullptr;
    }

    // An element changes its group, and a group that fits its content changes the one around it.
    static Node Topmost(Node node) {
        // A group that doesn't fit its content ends the climb, as its size can't depend on its
        // members. For a label in a fitting row inside a fixed column, the layout starts at the
        // column.
        while (const LayoutGroup* group = GroupOf(*Scene::RectOf(node))) {
            if (!Scene::RectOf(node.Parent())) break;
            node = node.Parent();
            Scene::RectOf(node)->isChanged_ = true;  // arranged anew even if it keeps its size
            if (!group->fitsContent) break;
        }
        return node;
    }

    static void SettleFrom(Node node) {
        RectTransform& rect = *Scene::RectOf(node);
        // The group around it has already given this element its size, so only its content is
        // arranged. Settle would take the size from the anchors and undo that.
        if (GroupOf(rect)) {
            rect.isChanged_ = false;
            Arrange(rect);
        } else {
            rect.isChanged_ = true;  // a group also when only a member of it has
            Settle(rect);
        }
    }

    static void Settle(RectTransform& rect) {
        const RectTransform* parent = Scene::RectOf(rect.GetNode().Parent());
        Vec2 around = parent ? parent->size_ : Vec2{};
        // With anchors 0 and 1 in a parent 1000 wide, a sizeDelta_ of -40 gives 960; between equal
        // anchors the parent's size drops out.
        Resize(rect, (rect.anchorMax_ - rect.anchorMin_) * around + rect.sizeDelta_);
        Scene::Place(rect.GetNode(), AnchorPoint(rect) + rect.anchoredPosition_);
    }

    // What the anchored position counts from, in the parent's space.
    static Vec2 AnchorPoint(const RectTransform& rect) {
        const RectTransform* parent = Scene::RectOf(rect.GetNode().Parent());
        if (!parent) return {};
        Vec2 anchor = rect.anchorMin_ + (rect.anchorMax_ - rect.anchorMin_) * rect.pivot_;
        // With both anchors at 1, a parent 200 wide whose pivot is 0.5 gives (1 - 0.5) * 200 =
        // 100, its right edge seen from its pivot.
        return (anchor - parent->pivot_) * parent->size_;
    }

    static void Resize(RectTransform& rect, Vec2 size) {
        // An unmarked element that keeps its size ends the way down here; marked ones below it
        // have entries of their own.
        if (rect.size_ == size && !rect.isChanged_) return;
        rect.size_ = size;
        rect.isChanged_ = false;
        Arrange(rect);
    }

    static void Arrange(RectTransform& rect) {
        Node node = rect.GetNode();
        auto group = node.Get<LayoutGroup>();
        // Comes first, because the children are settled against size_.
        if (!group) FitText(rect);
        std::vector<RectTransform*> members, free;
        for (int i = 0; i < node.ChildCount(); ++i) {
            RectTransform* child = Scene::RectOf(node.Child(i));
            if (!child) continue;
            if (!group || child->ignoresLayout_) {
                free.push_back(child);
            } else if (node.Child(i).IsActiveSelf()) {
                members.push_back(child);
            } else {
                // It takes no room in the group, but its size and content stay up to date and its
                // mark is cleared.
                Resize(*child, child->sizeDelta_);
            }
        }
        if (group && group->kind == LayoutGroup::Kind::Grid) {
            ArrangeGrid(rect, *group, members);
        } else if (group) {
            ArrangeLine(rect, *group, members);
        }
        for (RectTransform* child : free) Settle(*child);  // now that a group has the size of its content
    }

    static void FitText(RectTransform& rect) {
        auto label = rect.GetNode().Get<Label>();
        if (!label || !label->fitsContent) return;
        if (label->wraps) {
            rect.size_.y = label->PreferredSize(rect.size_.x).y;
        } else {
            rect.size_.x = label->PreferredSize(0).x;
        }
    }

    // One code for rows and columns: `along` and `across` pick the coordinate.
    static void ArrangeLine(RectTransform& rect, const LayoutGroup& group, const std::vector<RectTransform*>& members) {
        bool isRow = group.kind == LayoutGroup::Kind::Row;
        auto along = isRow ? &Vec2::x : &Vec2::y;
        auto across = isRow ? &Vec2::y : &Vec2::x;
        Vec2 padding{group.left + group.right, group.top + group.bottom};
        float inner = rect.size_.*across - padding.*across;

        float used = padding.*along, growers = 0;
        for (RectTransform* member : members) {
            // Starts from sizeDelta_, not size_, so that room shared out in an earlier run isn't
            // counted again. The sum below uses the size after Resize, which may have fitted the
            // member to its own content.
            Vec2 size = member->sizeDelta_;
            if (group.fillsAcross) size.*across = inner;
            Resize(*member, size);
            used += member->size_.*along + (member == members.front() ? 0 : group.spacing.*along);
            growers += member->grow_;
        }
        if (group.fitsContent) rect.size_.*along = used;
        // A row 500 wide with 10 left and right, spacing 20 and two members of 100 uses 240 and
        // leaves 260, which grow_ values of 1 and 3 share as 65 and 195. If the room is negative,
        // members keep their sizes and run over.
        float room = rect.size_.*along - used;
        if (growers > 0 && room > 0) {
            for (RectTransform* member : members) {
                Vec2 size = member->size_;
                size.*along += room * member->grow_ / growers;
                Resize(*member, size);
            }
            room = 0;
        }

        float start = (isRow ? group.left : group.top) + room * Share(group.along);
        for (RectTransform* member : members) {
            float slack = inner - member->size_.*across;
            Vec2 upperLeft;
            upperLeft.*along = start;
            upperLeft.*across = (isRow ? group.top : group.left) + slack * Share(group.across);
            PlaceInGroup(rect, *member, upperLeft);
            start += member->size_.*along + group.spacing.*along;
        }
    }

    static void ArrangeGrid(RectTransform& rect, const LayoutGroup& group, const std::vector<RectTransform*>& members) {
        Vec2 pitch = group.cellSize + group.spacing;
        float inner = rect.size_.x - group.left - group.right;
        int count = static_cast<int>(members.size());
        // A row of n cells needs n * pitch - spacing, so the spacing is added to the width: 430
        // with cells of 100 and spacing 10 gives 440 / 110 = 4. The clamp allows no more columns
        // than members, so that a single short row is aligned as a whole, and at least one, also
        // in an empty grid.
        int fitting = pitch.x > 0 ? static_cast<int>((inner + group.spacing.x) / pitch.x) : 1;
        int columns = std::clamp(fitting, 1, std::max(count, 1));
        // Rounds up: 5 members in 4 columns make (5 + 3) / 4 = 2 rows.
        int rows = (count + columns - 1) / columns;
        float height = rows > 0 ? rows * pitch.y - group.spacing.y : 0;
        if (group.fitsContent) rect.size_.y = height + group.top + group.bottom;
        Vec2 slack{inner - (columns * pitch.x - group.spacing.x), rect.size_.y - group.top - group.bottom - height};
        Vec2 start{group.left + slack.x * Share(group.across), group.top + slack.y * Share(group.along)};
        for (int i = 0; i < count; ++i) {
            Resize(*members[i], group.cellSize);
            Vec2 cell{static_cast<float>(i % columns), static_cast<float>(i / columns)};
            PlaceInGroup(rect, *members[i], start + cell * pitch);
        }
    }

    // Relies on the order of Align: Start gives 0, Center 0.5 and End 1 of the free room.
    static float Share(LayoutGroup::Align align) { return static_cast<float>(align) / 2; }

    // `upperLeft` runs to the right and down from the upper left corner of the group.
    static void PlaceInGroup(const RectTransform& group, RectTransform& rect, Vec2 upperLeft) {
        // Canvas y runs up: a member 50 high that starts 10 below the top of a group 200 high has
        // its lower edge at 200 - 10 - 50 = 140.
        Vec2 corner{upperLeft.x, group.size_.y - upperLeft.y - rect.size_.y};
        Vec2 place = corner + rect.pivot_ * rect.size_ - group.pivot_ * group.size_;
        // Written back because SetAnchoredPosition moves the node by the difference from this
        // value.
        rect.anchoredPosition_ = place - AnchorPoint(rect);
        Scene::Place(rect.GetNode(), place);
    }
};

void RectTransform::MarkChanged() const {
    // The flag keeps an element from being listed twice before it is settled.
    if (isChanged_ || !GetNode()) return;
    isChanged_ = true;
    Layout::changed.emplace_back(GetNode(), this);
}

void RectTransform::UpdateLayout() {
    if (!Layout::changed.empty() && !Layout::isRunning) Layout::Update();
}

}  // namespace Host
