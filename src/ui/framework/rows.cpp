/*
 * Gives each row of a list a widget and binds it to its index. ShowRows picks the source: a loop
 * that calls back as cells come and go, a template that is loaded per row, or children already
 * there. rows_ holds only links, so a row that was disposed elsewhere counts as absent in FindRow
 * and is made anew when next shown.
 */
#include "ui/framework/rows.h"

#include "shell/assets.h"
#include "shell/scene_node.h"
#include "ui/framework/loop_scroll_view.h"

namespace Corvane {

void RowList::ShowRows(int count, BindRow bind, CellOfRow cellOf) {
    if (Owner().IsDisposed()) return;  // what was loaded came too late
    count_ = count;
    // Stored first, because rows are already bound while this call runs.
    bind_ = std::move(bind);
    Host::Node group = Need();
    if (auto loop = group.Get<LoopVerticalScrollView>()) {
        // The loop keeps these callbacks and may call them after the owner has gone, and this list
        // with it; `this` is touched only while the owner lives.
        auto isAlive = [owner = Link(Owner())] { return owner && !owner->IsDisposed(); };
        loop->SetRenderCellAction(
            [this, isAlive](int index, Host::Node node) {
                if (isAlive()) ShowRow(index, node);
            },
            [this, isAlive](int index) {
                if (isAlive()) EndRow(index);
            });
        loop->SetCount(count);
    } else if (cell_) {
        ShowPooled(cellOf);
    } else {
        ShowChildren(group);
    }
}

void RowList::Refresh() const {
    // A copy, since a refresh may change the rows.
    for (const auto& [_, row] : std::map(rows_)) {
        if (row && !row->IsDisposed()) row->Refresh();
    }
}

Ref<Widget> RowList::FindRow(int index) const {
    auto found = rows_.find(index);
    bool isAlive = found != rows_.end() && found->second && !found->second->IsDisposed();
    return isAlive ? Ref<Widget>(found->second) : nullptr;
}

// `node` matters only if a widget must be made; a living row stays on the node it has.
void RowList::ShowRow(int index, Host::Node node) {
    Ref<Widget> row = FindRow(index);
    if (!row) {
        row = Make();
        Corvane::Bind(*row, node);
        rows_[index] = row;
    }
    bind_(*row, index);
}

// An index without a row is fine: ShowChildren passes the unused ones too.
void RowList::EndRow(int index) {
    Ref<Widget> row = FindRow(index);
    rows_.erase(index);
    if (row) row->Dispose();
}

// From 5 rows to 3, the rows 4 and 3 end and 0 to 2 are bound anew; from 5 to 7, two are added. If
// row 2 has ended itself, only 0 and 1 are kept. With cellOf none is kept, as the template may
// differ at an index.
void RowList::ShowPooled(const CellOfRow& cellOf) {
    int kept = 0;  // behind a row that has ended itself all are made anew, for their order
    while (!cellOf && kept < count_ && FindRow(kept)) ++kept;
    while (!rows_.empty() && rows_.rbegin()->first >= kept) EndRow(rows_.rbegin()->first);
    // These were just found alive, so no node is needed.
    for (int index = 0; index < kept; ++index) ShowRow(index, {});
    for (int index = kept; index < count_; ++index) {
        Ref<Widget> row = Make();
        auto node = row->AddComponent<SceneNodeComponent>();
        SceneNodeComponentSystem::Load(*node, cellOf ? cellOf(index) : cell_, Need());
        Corvane::Bind(*row, node->sceneNode);
        rows_[index] = row;
        bind_(*row, index);
    }
}

void RowList::ShowChildren(Host::Node group) {
    // Checked before a child is touched, so a short template does not end up half filled.
    if (count_ > group.ChildCount()) {
        throw Host::ArgumentOutOfRange("the template has too few children for the rows of " + Describe());
    }
    for (int index = 0; index < group.ChildCount(); ++index) {
        bool isUsed = index < count_;
        SetActive(group.Child(index), isUsed);
        if (isUsed) {
            ShowRow(index, group.Child(index));
        } else {
            EndRow(index);
        }
    }
}

void RowList::AddMissing(std::vector<std::string>& missing) const {
    Host::Node group = Find();
    auto loop = group ? group.Get<LoopVerticalScrollView>() : Host::Part<LoopVerticalScrollView>();
    // Same order as in ShowRows: the loop's cell, then the list's own key, then the children,
    // where the first stands for all.
    std::string cell = loop ? loop->cell : cell_ ? cell_ : "";
    if (cell.empty()) {
        Host::Node first = group && group.ChildCount() > 0 ? group.Child(0) : Host::Node();
        return AddMissingInside(missing, Make(), first);
    }
    // Made outside the pool only to be looked through, and destroyed below.
    Host::Node sample = AssetManagementHelper::Instantiate(cell, group);
    AddMissingInside(missing, Make(), sample);
    sample.Destroy();
}

}  // namespace Corvane
