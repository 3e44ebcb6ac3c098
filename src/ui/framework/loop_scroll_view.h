#pragma once

#include <functional>
#include <map>
#include <string>

#include "framework/entity/entity.h"
#include "host/ui/widgets.h"

namespace Corvane {

// A long list that has nodes only for what is in sight; RowsElement puts widgets on them. It stands beside the `scroll`
// of a template and gives the content its length:
//
//     /EG_ScrollView: {size: [900, 1200], scroll: {content: Content}, loop: {cell: ES_BattlePassItem, size: [900,
//     220]}, /Content: {}}
class LoopVerticalScrollView : public Host::Script {
public:
    enum class MovementType { Elastic, Clamped };

    std::string cell;  // the key of its template
    Host::Vec2 cellSize{100, 100}, spacing;
    int itemCount = 20;
    int movementType = 0;                       // see MovementType
    float deceleration = 6.5f, elasticity = 5;  // per second, the parts of the speed and of the way back that go
    float maxDragValue = 50;                    // how far it glides in a sixtieth of a second, at most
    float elasticrange = 30;                    // how far it can be drawn beyond its ends

    // `render` fills a node with what stands at an index. The node comes from the pool and shows what it showed last.
    // `end` is told before it goes back there.
    using RenderCell = std::function<void(int index, Host::Node cell)>;
    using EndCell = std::function<void(int index)>;
    void SetRenderCellAction(RenderCell render, EndCell end = {});

    int Count() const { return count_; }
    void SetCount(int count);  // fills all in sight anew; one that was empty begins at its start
    void RefillCells() { SetCount(itemCount); }
    void ClearCells();  // gives all back and goes to the start

    void OnStart() override;
    void OnAfterFrame() override { ShowWhatIsInSight(); }

protected:
    virtual int Columns() const { return 1; }
    struct Range {
        int first = 0, last = 0;  // without the last
    };
    Range InSight() const;

private:
    void ShowWhatIsInSight();
    void InvokeRenderCall(int index, Host::Node node);
    void ReturnCellsToPool(Range kept);

    RenderCell render_;
    EndCell end_;
    int count_ = 0;
    std::map<int, Host::Node> cells_;  // by index
};

// The same with as many cells in a row as fit into its width: `grid_loop` in a template.
class GirdScrollView : public LoopVerticalScrollView {
public:
    int GetStartCellRow() const { return InSight().first / Columns(); }  // the first in sight
    int GetEndCellRow() const { return RowsOf(InSight().last); }         // the one after the last in sight
    int GetMaxRow() const { return RowsOf(Count()); }

private:
    int Columns() const override;
    int RowsOf(int cells) const { return (cells + Columns() - 1) / Columns(); }
};

// For lists whose cells are entities.
namespace ScrollViewHelper {

void SetVisible(LoopVerticalScrollView& list, bool isVisible, int count);

// In place of those that were there; a count below 1 changes nothing.
template <class Cell>
void AddUIScrollItems(Entity& owner, std::map<int, Ref<Cell>>& cells, int count);
template <class Cell>
void RemoveUIScrollItems(std::map<int, Ref<Cell>>& cells) {
    for (const auto& [_, cell] : std::exchange(cells, {})) cell->Dispose();
}

template <class Cell>
void AddUIScrollItems(Entity& owner, std::map<int, Ref<Cell>>& cells, int count) {
    if (count < 1) return;
    RemoveUIScrollItems(cells);
    for (int i = 0; i < count; ++i) cells[i] = owner.AddChild<Cell>();
}

}  // namespace ScrollViewHelper

}  // namespace Corvane
