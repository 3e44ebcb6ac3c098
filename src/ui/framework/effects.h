#pragma once

#include <string>

#include "host/base/task.h"
#include "host/scene/tween.h"
#include "host/scene/visuals.h"
#include "host/ui/widgets.h"

// Short-lived effects over the screen. They take their nodes from the pool and give them back.
namespace Corvane {

namespace UIUtil {

// Pictures that burst out of a point and end their way at a target.
struct Burst {
    std::string key;      // of the template
    std::string picture;  // its key; none: the template's own
    int count = 10;
    Host::ParticleSystem::Range life{1, 2}, speed{3, 5};
};
// Drawn on the layer of `window`; does nothing before that was first shown.
Host::Task<> ShowParticle(std::string window, Host::Vec3 start, Host::Node target, Burst burst);

// One icon from a point to another. Cancelling takes it away. Without a picture it has the template's own.
Host::Task<> FlyObj(std::string key, std::string picture, Host::Vec3 start, Host::Vec3 end,
                    Host::CancelToken cancel = {}, float seconds = 1);
// The target swells when it lands.
Host::Task<> FlyObjAndPunch(std::string key, Host::Vec3 start, Host::Vec3 end, Host::Node target);
// A copy of a picture goes over to the place of another, and to its size if that is wanted.
Host::Task<> UIFlyItem(Host::Part<Host::Image> image, Host::Node target, std::string window, bool sizeChange,
                       std::string key);
// Points scatter around a place, then all go to another.
Host::Task<> FlyBpPoint(Host::Vec3 start, Host::Vec3 end, int number);
Host::Task<> MoveToEnd(Host::Node node, Host::Vec3 end);  // and is given back

// An effect that hangs in the world for a while.
Host::Task<> Effect(std::string key, Host::Vec3 world, float seconds);

// Texts that rise: how many in a row, what was paid (money is 1, gems are 2), what was earned in the world.
Host::Task<> PopupComboText(Host::Node parent, int combo, Host::Vec2 screen);
Host::Task<> CreatMoneyText(Host::Node place, int type, double money);
Host::Task<> ShowIncomeText(double income, Host::Vec3 world, Host::CancelToken cancel = {});

// Fills a picture that comes with it. To 0 means: up to the end, then empty again. `closes` lets it shrink away; it has
// `scale` when it is shown again.
Host::Task<> AddProgress(Host::Tween before, Host::Node group, Host::Part<Host::Image> image, float target,
                         Host::Vec2 scale, bool closes);
Host::Task<> CloseProgress(Host::Node group, Host::Vec2 scale);

// The point of the interface that lies over a place of the world, and the places under a point of the screen.
Host::Vec3 ObjectPositionMapToUICoordsFromEntity(Host::Vec3 world);
Host::Vec3 PositionMapToUICoords(Host::Node element, Host::Vec3 world, const Host::Camera& camera);
Host::Vec3 PositionAtZeroMapToUICoordsFromEntity(Host::Node element);  // of the world's middle
Host::Vec2 ScreenPointToLocalPointInRectangle(Host::Vec2 screen);
Host::Vec3 ScreenPointToWorldPointInRectangle(Host::Vec2 screen);

}  // namespace UIUtil

namespace UITweenHelper {

// The button comes in late and cannot be tapped until it stands there.
Host::Task<> FadeNoInteractiveButton(Host::Part<Host::Button> button);
// Glides until what lies this far down in the content is at the upper edge, as far as the list can move.
void ScrollTo(Host::Part<Host::ScrollView> list, float depth);

}  // namespace UITweenHelper

namespace ParticleHelper {

Host::Task<> Play(std::string key, Host::Node parent);  // an effect that plays once
void Punch(Host::Node node);                            // a short swell

}  // namespace ParticleHelper

namespace ParticleUtil {

void PlayMoneyParticle1(Host::Node parent);  // a few coins
void PlayMoneyParticle3(Host::Node parent);

}  // namespace ParticleUtil

}  // namespace Corvane
