/*
 * Runs a bar of tabs, each tied by its key to a page. AddMenu only makes a tab; SetPage or Refresh
 * must follow to mark the current one and show its page. A tap goes through OnChangePage, which
 * adds the sound to SetPage.
 */
#include "ui/kit/menu.h"

#include <utility>

#include "host/clips/clip_player.h"

namespace Corvane {

namespace ESMenuSystem {

void SetSelect(ESMenu& self, bool isSelected) {
    self.uiTransform.Get<Host::Animator>()->SetBool("Select", isSelected);
    SetActive(self.page, isSelected);
}

void SetRedDot(ESMenu& self, bool isActive) {
    SetActive(self.EG_RedDotRectTransform, isActive);
}

}  // namespace ESMenuSystem

namespace ESMenuGroupSystem {

Ref<ESMenu> AddMenu(ESMenuGroup& self, std::string_view menuName, int key, Host::Node page) {
    // Both checks come before anything is made, so a throw leaves the group as it was.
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

void Clear(ESMenuGroup& self) {
    // The dict is emptied first, so it holds no tab that is already disposed.
    for (const auto& [_, tab] : std::exchange(self.dict, {})) tab->Dispose();
}

void Refresh(ESMenuGroup& self) {
    // If no tab has curKey, every page is hidden.
    for (const auto& [key, tab] : self.dict) ESMenuSystem::SetSelect(*tab, key == self.curKey);
}

void SetPage(ESMenuGroup& self, int key) {
    self.curKey = key;
    Refresh(self);
    // Comes last, so the action finds curKey and the pages already switched. Choosing the current
    // tab runs it again.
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

}  // namespace ESMenuGroupSystem

}  // namespace Corvane
