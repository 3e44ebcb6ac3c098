#include "ui/framework/loop_scroll_view.h"

#include <algorithm>
#include <cmath>

#include "app/shell/scene_node_pool.h"

namespace Corvane {

void LoopScrollView::SetCount(int count, bool toStart) {
    Recycle({});
    count_ = count;
    auto scroll = GetNode().Get<Host::ScrollView>();
    int rows = (count + columns - 1) / columns;
    float length = static_cast<float>(rows) * (cellSize.y + spacing.y) - spacing.y;
    scroll->content.Get<Host::RectTransform>()->SetHeight(std::max(length, 0.0f));
    if (toStart) {
        scroll->StopMoving();
        scroll->SetNormalizedPosition({0, 1});
    }
    ShowWhatIsInSight();
}

void LoopScrollView::RefreshCells() {
    for (const auto& [index, node] : std::map(cells_)) render_(index, node);
}

LoopScrollView::Range LoopScrollView::InSight() const {
    float pitch = cellSize.y + spacing.y;
    float hidden = GetNode().Get<Host::ScrollView>()->content.Get<Host::RectTransform>()->AnchoredPosition().y;
    float height = GetNode().Get<Host::RectTransform>()->Size().y;
    auto row = [pitch](float y) { return static_cast<int>(std::floor(y / pitch)); };
    return {std::clamp(row(hidden) * columns, 0, count_), std::clamp((row(hidden + height) + 1) * columns, 0, count_)};
}

void LoopScrollView::ShowWhatIsInSight() {
    Range range = InSight();
    Recycle(range);
    Host::Node content = GetNode().Get<Host::ScrollView>()->content;
    for (int index = range.first; index < range.last; ++index) {
        if (cells_.contains(index)) continue;
        Host::Node node = cells_[index] = SceneNodePoolContainerSystem::Fetch(cell, content);
        auto rect = node.Get<Host::RectTransform>();
        rect->SetAnchors({0, 1}, {0, 1});
        rect->SetPivot({0, 1});
        rect->SetAnchoredPosition({static_cast<float>(index % columns) * (cellSize.x + spacing.x),
                                   -static_cast<float>(index / columns) * (cellSize.y + spacing.y)});
        if (render_) render_(index, node);
    }
}

void LoopScrollView::Recycle(Range kept) {
    std::erase_if(cells_, [kept](const auto& cell) {
        bool isKept = cell.first >= kept.first && cell.first < kept.last;
        if (!isKept) SceneNodePoolContainerSystem::Recycle(cell.second);
        return !isKept;
    });
}

}  // namespace Corvane
