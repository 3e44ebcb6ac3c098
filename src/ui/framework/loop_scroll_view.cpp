#include "ui/framework/loop_scroll_view.h"

#include <algorithm>
#include <cmath>

#include "shell/scene_node_pool.h"

namespace Corvane {

void LoopScrollView::SetRenderCellAction(RenderCell render, EndCell end) {
    render_ = std::move(render);
    end_ = std::move(end);
}

void LoopScrollView::SetCount(int count) {
    bool wasEmpty = count_ == 0;
    count_ = count;
    auto scroll = GetNode().Get<Host::ScrollView>();
    int rows = (count + columns - 1) / columns;
    float length = static_cast<float>(rows) * (cellSize.y + spacing.y) - spacing.y;
    scroll->content.Get<Host::RectTransform>()->SetHeight(std::max(length, 0.0f));
    if (wasEmpty) {
        scroll->StopMoving();
        scroll->SetNormalizedPosition({0, 1});
    }
    Recycle(InSight());
    for (const auto& [index, node] : std::map(cells_)) render_(index, node);
    ShowWhatIsInSight();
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
        render_(index, node);
    }
}

void LoopScrollView::Recycle(Range kept) {
    for (const auto& [index, node] : std::map(cells_)) {
        if (index >= kept.first && index < kept.last) continue;
        cells_.erase(index);
        if (end_) end_(index);
        SceneNodePoolContainerSystem::Recycle(node);
    }
}

}  // namespace Corvane
