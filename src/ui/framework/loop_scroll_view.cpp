/*
 * Keeps nodes only for those cells of a vertical list that are in sight. SetCount gives the
 * content its length, hands back cells that fell out and renders the others anew; OnAfterFrame
 * then fetches and recycles as the list moves. Both rely on InSight for the range of indices and
 * on cells_ for the node that stands at an index.
 */
#include "ui/framework/loop_scroll_view.h"

#include <algorithm>
#include <cmath>

#include "framework/core/log.h"
#include "shell/node_extension.h"
#include "shell/scene_node_pool.h"

namespace Corvane {

void LoopVerticalScrollView::OnStart() {
    if (cell.empty()) LogPrinter::Error("没有设置单元的预制体");
    auto scroll = GetNode().Get<Host::ScrollView>();
    if (!scroll) return;
    constexpr float framesPerSecond = 60;
    scroll->springRate = elasticity;
    scroll->slowdownRate = deceleration;
    // The limit is set per sixtieth of a second, the scroll view wants it per second: 50 becomes
    // 3000.
    scroll->fastest = maxDragValue * framesPerSecond;
    scroll->slack = movementType == static_cast<int>(MovementType::Clamped) ? 0 : elasticrange;
}

void LoopVerticalScrollView::SetRenderCellAction(RenderCell render, EndCell end) {
    render_ = std::move(render);
    end_ = std::move(end);
}

void LoopVerticalScrollView::SetCount(int count) {
    bool wasEmpty = count_ == 0;
    // itemCount follows, so that a later RefillCells repeats this count.
    itemCount = count_ = count;
    auto scroll = GetNode().Get<Host::ScrollView>();
    // Rounds up: 7 cells in 3 columns make (7 + 2) / 3 = 3 rows.
    int rows = (count + Columns() - 1) / Columns();
    // Gaps lie only between rows, so one is taken off: 3 rows of 100 with gaps of 10 are 320 long.
    // An empty list would come out negative, hence the max below.
    float length = static_cast<float>(rows) * (cellSize.y + spacing.y) - spacing.y;
    scroll->content.Get<Host::RectTransform>()->SetHeight(std::max(length, 0.0f));
    if (wasEmpty) {
        scroll->StopMoving();
        scroll->SetNormalizedPosition({0, 1});
    }
    ReturnCellsToPool(InSight());
    // Cells beyond the new count are gone by now, so none is rendered with a stale index. The copy
    // lets a callback change cells_ during the loop.
    for (const auto& [index, node] : std::map(cells_)) InvokeRenderCall(index, node);
    ShowWhatIsInSight();
}

void LoopVerticalScrollView::ClearCells() {
    count_ = 0;
    ReturnCellsToPool({});
    auto scroll = GetNode().Get<Host::ScrollView>();
    scroll->StopMoving();
    scroll->SetNormalizedPosition({0, 1});
}

// With a pitch of 110, 250 scrolled away, a height of 400 and 3 columns, the rows are 2 to 5 and
// the range is 6 to 18, cut to the count. Drawn beyond the start, the row is negative and is
// clamped to 0.
LoopVerticalScrollView::Range LoopVerticalScrollView::InSight() const {
    float pitch = cellSize.y + spacing.y;
    float hidden = GetNode().Get<Host::ScrollView>()->content.Get<Host::RectTransform>()->AnchoredPosition().y;
    float height = GetNode().Get<Host::RectTransform>()->Size().y;
    auto row = [pitch](float y) { return static_cast<int>(std::floor(y / pitch)); };
    int columns = Columns();
    return {std::clamp(row(hidden) * columns, 0, count_), std::clamp((row(hidden + height) + 1) * columns, 0, count_)};
}

void LoopVerticalScrollView::ShowWhatIsInSight() {
    Range range = InSight();
    ReturnCellsToPool(range);
    Host::Node content = GetNode().Get<Host::ScrollView>()->content;
    int columns = Columns();
    for (int index = range.first; index < range.last; ++index) {
        if (cells_.contains(index)) continue;
        Host::Node node = cells_[index] = SceneNodePoolContainerSystem::Fetch(cell, content);
        auto rect = node.Get<Host::RectTransform>();
        // Anchored at the upper left, so places count from there and y falls: in 3 columns with a
        // pitch of 110 both ways, index 7 stands at (110, -220).
        rect->SetAnchors({0, 1}, {0, 1});
        rect->SetPivot({0, 1});
        rect->SetAnchoredPosition({static_cast<float>(index % columns) * (cellSize.x + spacing.x),
                                   -static_cast<float>(index / columns) * (cellSize.y + spacing.y)});
        InvokeRenderCall(index, node);
    }
}

void LoopVerticalScrollView::InvokeRenderCall(int index, Host::Node node) {
    if (render_) render_(index, node);
}

void LoopVerticalScrollView::ReturnCellsToPool(Range kept) {
    // Loops over a copy, because entries are erased on the way.
    for (const auto& [index, node] : std::map(cells_)) {
        if (index >= kept.first && index < kept.last) continue;
        cells_.erase(index);
        if (end_) end_(index);
        SceneNodePoolContainerSystem::Recycle(node);
    }
}

int GirdScrollView::Columns() const {
    // The last cell needs no gap, so one is added to the width: (430 + 10) / (100 + 10) = 4. At
    // least 1, since others divide by it.
    float width = GetNode().Get<Host::RectTransform>()->Size().x;
    return std::max(static_cast<int>((width + spacing.x) / (cellSize.x + spacing.x)), 1);
}

void ScrollViewHelper::SetVisible(LoopVerticalScrollView& list, bool isVisible, int count) {
    SetActive(list.GetNode(), isVisible);
    list.itemCount = count;
    list.RefillCells();
}

}  // namespace Corvane
