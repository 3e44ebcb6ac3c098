#pragma once

#include <functional>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

#include "ui/framework/widget.h"

namespace Corvane {

// What all lists of rows do, whatever the rows are.
class RowList : public Element {
public:
    void Refresh() const;  // the rows that live
    void Clear() { ShowRows(0, {}); }
    int Count() const { return count_; }

protected:
    RowList(Widget* owner, const char* path, const char* cell) : Element(owner, path), cell_(cell) {}

    using BindRow = std::function<void(Widget& row, int index)>;
    using CellOfRow = std::function<std::string(int index)>;
    void ShowRows(int count, BindRow bind, CellOfRow cellOf = {});
    Ref<Widget> FindRow(int index) const;  // none while it is out of sight

private:
    virtual Ref<Widget> Make() const = 0;
    void AddMissing(std::vector<std::string>& missing) const override;

    void ShowRow(int index, Host::Node node);
    void EndRow(int index);
    void ShowPooled(const CellOfRow& cellOf);
    void ShowChildren(Host::Node group);

    const char* cell_;
    int count_ = 0;
    BindRow bind_;
    std::map<int, Link<Widget>> rows_;
};

// A list of widgets of one type, one for each of some things:
//
//     RowsElement<ESSwitchLanguageItem> rows{this, "Panel/E_ScrollView/EG_Content", "ES_SwitchLanguageItem"};
//     rows.Show(Config().TbLanguage.DataList(), ESSwitchLanguageItemSystem::SetInfo);
//
// What stands at the path says where the rows come from. A `loop` makes them of its own `cell`, only those in sight.
// With a key here they are made of that template. Without one they are the children that the template has there, and
// those left over are hidden. Showing other things binds the rows anew, never adds to them.
template <std::derived_from<Widget> Row>
class RowsElement : public RowList {
public:
    RowsElement(Widget* owner, const char* path, const char* cell = nullptr) : RowList(owner, path, cell) {}

    // `bind(row, thing)`, or `bind(row, thing, index)`. `cellOf` gives rows made of a template a look of their own.
    template <class Thing, class Bind>
    void Show(std::vector<Thing> things, Bind bind, CellOfRow cellOf = {}) {
        auto kept = std::make_shared<std::vector<Thing>>(std::move(things));  // rows may come into sight later
        ShowAll(
            std::span<const Thing>(*kept), [kept, bind](auto&&... with) { Call(bind, with...); }, std::move(cellOf));
    }
    // Rows of a table.
    template <class Thing, class Bind>
    void Show(std::span<const Thing> things, Bind bind, CellOfRow cellOf = {}) {
        ShowAll(
            things, [bind](auto&&... with) { Call(bind, with...); }, std::move(cellOf));
    }
    // Entities: each row is shown with its own.
    template <class T>
    void Show(std::vector<Ref<T>> things) {
        Show(std::move(things), [](Row& row, const Ref<T>& thing) { row.ShowWindow(thing); });
    }

    Ref<Row> Find(int index) const { return FindRow(index).template As<Row>(); }  // none while it is out of sight

private:
    template <class Bind, class Thing>
    static void Call(const Bind& bind, Row& row, const Thing& thing, int index) {
        if constexpr (std::is_invocable_v<Bind, Row&, const Thing&, int>) {
            std::invoke(bind, row, thing, index);
        } else {
            std::invoke(bind, row, thing);
        }
    }
    template <class Thing, class Bind>
    void ShowAll(std::span<const Thing> things, Bind bind, CellOfRow cellOf) {
        auto bindRow = [things, bind](Widget& row, int index) {
            bind(static_cast<Row&>(row), things[static_cast<std::size_t>(index)], index);
        };
        ShowRows(static_cast<int>(things.size()), bindRow, std::move(cellOf));
    }
    Ref<Widget> Make() const override { return Owner().template AddChild<Row>(); }
};

}  // namespace Corvane
