#include "screens/guide/guide_mask.h"

#include "ui/framework/effects.h"

namespace Corvane {

namespace {

void Point(const GroupElement& finger, bool active, bool flip) {
    finger.GetNode().SetLocalScale({flip ? -1.f : 1.f, 1});
    SetActive(finger, active);
}

}  // namespace

void ESUnmask::Update() {
    if (!trans) return;
    Host::Vec3 place = trans.WorldPosition();
    uiTransform.SetWorldPosition(isUI ? place : UIUtil::ObjectPositionMapToUICoordsFromEntity(place));
}

void ESUnmaskSystem::SetTarget(ESUnmask& self, Host::Node trans, bool isUI) {
    self.trans = trans;
    self.isUI = isUI;
    self.Update();
}

void UIBeginGuideMask::ShowWindow(const Ref<Entity>&) {
    unmaskFilterList = uiTransform.AllInChildren<Host::UnmaskFilter>();
    SetActive(E_UnmaskedPanelImage, true);
    SetActive(*this, true);
    UIBeginGuideMaskSystem::HideAll(*this);
}

namespace UIBeginGuideMaskSystem {

void HideAll(UIBeginGuideMask& self) {
    for (ESUnmask* hole : {&*self.esGasUnmask, &*self.esGasCountUnmask, &*self.esBulletUnmask,
                           &*self.esBulletCountUnmask, &*self.esClickOrderUnmask}) {
        SetActive(*hole, false);
    }
    SetFingerActive(self, false, false);
    SetFingerMoveActive(self, false, false);
}

void SetFingerActive(UIBeginGuideMask& self, bool active, bool flip) {
    Point(self.EG_FingerParentRectTransform, active, flip);
}

void SetFingerRotate(UIBeginGuideMask& self, float degrees) {
    self.EG_FingerParentRectTransform.GetNode().SetLocalAngle(degrees);
}

void SetFingerPosition(UIBeginGuideMask& self, Host::Vec3 position) {
    self.EG_FingerParentRectTransform.GetNode().SetWorldPosition(position);
}

void SetFingerMoveActive(UIBeginGuideMask& self, bool active, bool flip) {
    Point(self.EG_MoveFingerParentRectTransform, active, flip);
}

void SetFingerMovePosition(UIBeginGuideMask& self, Host::Vec3 position) {
    self.EG_MoveFingerParentRectTransform.GetNode().SetWorldPosition(position);
}

void SetUnmaskTarget(UIBeginGuideMask& self, ESUnmask& esUnmask, std::size_t index) {
    SetActive(self.E_UnmaskedPanelImage, true);
    self.unmaskFilterList.at(index)->target = esUnmask.unmask.Part();
}

}  // namespace UIBeginGuideMaskSystem

}  // namespace Corvane
