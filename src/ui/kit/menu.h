#pragma once

#include <functional>
#include <map>
#include <string_view>

#include "ui/framework/widget.h"

// Tabs. The template of a tab has the looks "Select" and "UnSelect".
namespace Corvane {

struct ESMenu : Widget {
    int key = 0;
    Host::Node page;  // shown while the tab is selected; may be none

    ButtonElement E_ButtonButton{this, "E_Button"};
    GroupElement EG_RedDotRectTransform{this, "E_Button/EG_RedDot"};
};

namespace ESMenuSystem {

void SetSelect(ESMenu& self, bool isSelected);
void SetRedDot(ESMenu& self, bool isActive);

}  // namespace ESMenuSystem

struct ESMenuGroup : Widget {
    int curKey = 0;
    std::map<int, Link<ESMenu>> dict;
    std::function<void()> changeAction;  // after every change of the page; may be none
};

namespace ESMenuGroupSystem {

// The tab is a child of the bar's template. Throws KeyTaken for a key that has one.
Ref<ESMenu> AddMenu(ESMenuGroup& self, std::string_view menuName, int key, Host::Node page = {});

void Clear(ESMenuGroup& self);  // ends the tabs; the page chosen last stays so

void SetPage(ESMenuGroup& self, int key);
void OnChangePage(ESMenuGroup& self, int key);  // the same with the sound of a tap
void Refresh(ESMenuGroup& self);
void SetActive(ESMenuGroup& self, int key, bool active);

}  // namespace ESMenuGroupSystem

}  // namespace Corvane
