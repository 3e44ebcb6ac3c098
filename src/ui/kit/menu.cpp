#include "ui/kit/menu.h"

#include "host/clips/clip_player.h"

namespace Corvane::ESMenuGroupSystem {

namespace {

void SetSelect(ESMenu& tab, bool isSelected) {
    tab.uiTransform.Get<Host::Animator>()->SetBool("Select", isSelected);
    Corvane::SetActive(tab.page, isSelected);
}

}  // namespace

Ref<ESMenu> AddMenu(ESMenuGroup& self, std::string_view menuName, int key, Host::Node page) {
    if (self.dict.contains(key)) throw Host::KeyTaken("the bar has a tab " + std::to_string(key));
    Host::Node node = self.uiTransform.Find(menuName);
    if (!node) throw Host::NoneUsed("the bar lacks the tab " + std::string(menuName));

    Ref<ESMenu> tab = AddWidget<ESMenu>(self, node);
    tab->key = key;
    tab->page = page;
    OnClick(tab->E_ButtonButton, self, [key](ESMenuGroup& group) { OnChangePage(group, key); });
    self.dict[key] = tab;
    return tab;
}

void SetPage(ESMenuGroup& self, int key) {
    self.curKey = key;
    for (const auto& [_, tab] : self.dict) SetSelect(*tab, tab->key == key);
    if (self.changeAction) self.changeAction();
}

void OnChangePage(ESMenuGroup& self, int key) {
    PlayUpgradeSound();
    SetPage(self, key);
}

void SetActive(ESMenuGroup& self, int key, bool active) {
    auto found = self.dict.find(key);
    if (found != self.dict.end()) Corvane::SetActive(*found->second, active);
}

}  // namespace Corvane::ESMenuGroupSystem
