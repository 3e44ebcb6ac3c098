/*
 * Moves the decoration around a producer, frame by frame. AutoWorkTree picks a random tree, drives
 * there in OnFrame and hands over to Work, which plays the clips, rests and picks the next tree. A
 * worked tree moves from targetList_ to idleList_ until GrowTrees puts it back. AutoWorkVehicle
 * just follows its waypoints in a circle. Both rely on isStart, without which OnFrame does
 * nothing.
 */
#include "view/producer/auto_work.h"

#include <algorithm>

#include "framework/core/random.h"
#include "framework/time/time_scale_component.h"
#include "host/base/clock.h"
#include "view/common/movement.h"
#include "view/skeleton/skel_view_component.h"

namespace Corvane {

namespace {

constexpr float kRotateSpeed = 300;  // degrees per second
constexpr float kReach = 0.2f;       // how near to a tree it works

Host::Part<Host::Skeleton> SkeletonOf(Host::Node node) {
    return node ? node.GetInChildren<Host::Skeleton>() : Host::Part<Host::Skeleton>();
}

// Returns 0 if the skeleton or the clip is missing; Work uses the result as its waiting time and
// so doesn't wait for a clip that can't play.
float Play(const Host::Part<Host::Skeleton>& skeleton, const char* clip, bool loops) {
    if (!skeleton || !skeleton->Has(clip)) return 0;
    skeleton->timeScale = 1;
    return skeleton->PlayAnim(clip, loops);
}

void RandomSkin(Host::Skeleton& skeleton) {
    std::vector<std::string> skins = skeleton.Skins();
    if (skins.size() > 1) SkelViewHelper::SetSkin(skeleton, RandomGenerator::RandomArray(skins));
}

void GrowNew(Host::Node tree) {
    auto skeleton = SkeletonOf(tree);
    if (!skeleton) return;
    RandomSkin(*skeleton);
    Play(skeleton, "grow", false);
}

}  // namespace

bool AutoWorkScript::Drive(Host::Vec3 target, float distance) const {
    // Taken before the move, since a car that has reached its target would have no direction left
    // to turn to.
    Host::Vec3 way = target - car.WorldPosition();
    bool isThere = MoveToward(car, target, distance);
    TurnToward(car, way, kRotateSpeed * Host::GetClock().frameDelta);
    return isThere;
}

void AutoWorkTree::OnCreated() {
    for (int i = 0; trees && i < trees.ChildCount(); ++i) targetList_.push_back(trees.Child(i));
    totalTarget_ = static_cast<int>(targetList_.size());
}

void AutoWorkTree::StartWork() {
    if (!car || isStart || targetList_.empty()) return;
    target_ = RandomGenerator::RandomArray(targetList_);
    isStart = static_cast<bool>(target_);
}

void AutoWorkTree::StopWork() {
    token_.Cancel();
    isStart = false;
    Play(SkeletonOf(car), "idle", true);
}

void AutoWorkTree::OnFrame() {
    if (!isStart || !target_) return;
    Host::Vec3 target = target_.WorldPosition();
    // Puts the target at the car's own depth, so a difference in z neither moves the car nor
    // counts in the distance to the tree.
    target.z = car.WorldPosition().z;
    Drive(target, speed * Host::GetClock().frameDelta);
    if ((target - car.WorldPosition()).Length() < kReach) Work(Host::Part(*this), target_).Forget();
}

Host::Task<> AutoWorkTree::Work(Host::Part<AutoWorkTree> self, Host::Node tree) {
    // Stops OnFrame from starting this again in the next frame, while the car still stands within
    // reach.
    self->isStart = false;
    self->token_.Cancel();
    Host::CancelToken token = self->token_ = Host::CancelToken::Make();
    Play(SkeletonOf(self->car), "work", true);
    float seconds = Play(SkeletonOf(tree), "work", false);
    co_await WaitGameTime(seconds, token);
    if (token.IsCancelled()) co_return;
    Play(SkeletonOf(self->car), "idle", true);
    float rest = RandomGenerator::RandFloat(1, 5);
    co_await WaitGameTime(rest, token);
    if (token.IsCancelled()) co_return;
    // Removed before StartWork draws the next target, so the same tree can't be drawn again at
    // once. It joins idleList_ after GrowTrees and so doesn't grow back in this same step.
    std::erase(self->targetList_, tree);
    self->StartWork();
    self->GrowTrees();
    self->idleList_.push_back(tree);
}

// Few trees grow back one by one; many wait until half of them are gone.
void AutoWorkTree::GrowTrees() {
    int idle = static_cast<int>(idleList_.size());
    if (idle == 0 || (totalTarget_ >= 8 && idle < totalTarget_ / 2)) return;
    // Of 8 trees, 4 must be idle; most is then 2 and one tree grows. Of 12, 6 must be idle; most
    // is 3 and the count is drawn from 1 to 3. It stays at or below half of the idle trees, or at
    // 1, so the loop can't run past the list.
    int most = totalTarget_ < 8 ? 1 : std::min(idle / 2, 4);
    int count = most < 3 ? 1 : RandomGenerator::RandomNumber(1, most);
    for (int i = 0; i < count; ++i) {
        GrowNew(idleList_[i]);
        targetList_.push_back(idleList_[i]);
    }
    idleList_.erase(idleList_.begin(), idleList_.begin() + count);
}

void AutoWorkVehicle::StartWork() {
    target_ = path.Child(0);
    isStart = true;
}

void AutoWorkVehicle::OnFrame() {
    if (!isStart || !car || !target_) return;
    if (!Drive(target_.WorldPosition(), speed * speedMul * Host::GetClock().frameDelta)) return;
    Host::Node next = NextWaypoint(path, target_);
    // After the last waypoint it starts over at the first.
    target_ = next ? next : path.Child(0);
}

}  // namespace Corvane
