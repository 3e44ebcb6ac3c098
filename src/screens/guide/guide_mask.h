#pragma once

#include <vector>

#include "host/ui/canvas.h"
#include "ui/framework/window.h"

namespace Corvane {

// A hole in the mask. It stays over its target, of the interface or of the world.
struct ESUnmask : Widget {
    PartElement<Host::Unmask> unmask{this, "Hole"};
    Host::Node trans;  // none: it stays where it is
    bool isUI = true;

    void Update() override;
};

namespace ESUnmaskSystem {

void SetTarget(ESUnmask& self, Host::Node trans, bool isUI);

}  // namespace ESUnmaskSystem

// Dims the screen except for what the player is to look at, and points there.
struct UIBeginGuideMask : Widget {
    GroupElement E_UnmaskedPanelImage{this, "E_UnmaskedPanel"};
    WidgetElement<ESUnmask> esGasUnmask{this, "E_UnmaskedPanel/Panel1/ES_GasUnmask"};
    WidgetElement<ESUnmask> esGasCountUnmask{this, "E_UnmaskedPanel/Panel1/ES_GasCountUnmask"};
    WidgetElement<ESUnmask> esBulletUnmask{this, "E_UnmaskedPanel/Panel1/ES_BulletUnmask"};
    WidgetElement<ESUnmask> esBulletCountUnmask{this, "E_UnmaskedPanel/Panel1/ES_BulletCountUnmask"};
    WidgetElement<ESUnmask> esClickOrderUnmask{this, "E_UnmaskedPanel/Panel1/ES_ClickOrderUnmask"};
    GroupElement EG_FingerParentRectTransform{this, "EG_FingerParent"};
    GroupElement EG_MoveFingerParentRectTransform{this, "EG_MoveFingerParent"};
    std::vector<Host::Part<Host::UnmaskFilter>> unmaskFilterList;

    void ShowWindow(const Ref<Entity>& shown) override;
};

namespace UIBeginGuideMaskSystem {

void HideAll(UIBeginGuideMask& self);

void SetFingerActive(UIBeginGuideMask& self, bool active, bool flip);
void SetFingerRotate(UIBeginGuideMask& self, float degrees);
void SetFingerPosition(UIBeginGuideMask& self, Host::Vec3 position);
void SetFingerMoveActive(UIBeginGuideMask& self, bool active, bool flip);
void SetFingerMovePosition(UIBeginGuideMask& self, Host::Vec3 position);

// Touches pass through that hole only.
void SetUnmaskTarget(UIBeginGuideMask& self, ESUnmask& esUnmask, std::size_t index);

}  // namespace UIBeginGuideMaskSystem

}  // namespace Corvane
