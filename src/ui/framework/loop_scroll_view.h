#pragma once

#include <functional>
#include <map>
#include <string>

#include "host/ui/widgets.h"

namespace Corvane {

// A long list that has nodes only for what is in sight; RowsElement puts widgets on them. It stands beside the `scroll`
// of a template and gives the content its length:
//
//     /EG_ScrollView: {size: [900, 1200], scroll: {content: Content}, loop: {cell: ES_BattlePassItem, size: [900,
//     220]}, /Content: {}}
class LoopScrollView : public Host::Script {
public:
    std::string cell;  // the key of its template
    Host::Vec2 cellSize{100, 100}, spacing;
    int columns = 1;

    // `render` fills a node with what stands at an index. The node comes from the pool and shows what it showed last.
    // `end` is told before it goes back there.
    using RenderCell = std::function<void(int index, Host::Node cell)>;
    using EndCell = std::function<void(int index)>;
    void SetRenderCellAction(RenderCell render, EndCell end = {});

    int Count() const { return count_; }
    void SetCount(int count);  // fills all in sight anew; one that was empty begins at its start

    void OnAfterFrame() override { ShowWhatIsInSight(); }

private:
    struct Range {
        int first = 0, last = 0;  // without the last
    };
    Range InSight() const;
    void ShowWhatIsInSight();
    void Recycle(Range kept);

    RenderCell render_;
    EndCell end_;
    int count_ = 0;
    std::map<int, Host::Node> cells_;  // by index
};

}  // namespace Corvane
