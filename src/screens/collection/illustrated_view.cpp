/*
 * Stands the pages of the collection in the world as two columns and lets people walk about among
 * them. Load builds a view for each page and leaves the scene hidden; Show sets the camera's
 * range, places the tutorial's hand and starts the visitors, and Hide removes them again. A
 * visitor is a child of the collection's view with a cancel token of its own, and its route runs
 * as a detached coroutine that checks after each wait whether the person still exists. Unlock and
 * reward events refresh the page concerned, and a reward also restarts the loop that brings
 * people.
 */
#include "screens/collection/illustrated_view.h"

#include "config/rows/app.h"
#include "config/rows/quest.h"
#include "config/tables.h"
#include "framework/core/random.h"
#include "framework/time/time_scale_component.h"
#include "host/scene/tween.h"
#include "shell/assets.h"
#include "shell/effects.h"
#include "shell/game_stats.h"
#include "shell/resources_path_wrap.h"
#include "shell/scene_node_pool.h"
#include "view/camera/camera_helper.h"
#include "view/common/stage_nodes.h"
#include "view/skeleton/skel_view_component.h"

namespace Corvane {

namespace {

// In world units
constexpr float firstRowY = 8.6f, rowHeight = 3.54f, columnX = 4.06f;
constexpr float leaveX = 11;  // out of sight
constexpr float laneX = 0.5f;
constexpr float overPanel = 3;  // how far above the middle of the picture there is most to see
constexpr int rowsInSight = 4;

// Needs a range of two values, lower bound first; at() throws std::out_of_range when the config
// row holds fewer.
float Draw(const std::vector<float>& range) {
    return RandomGenerator::RandFloat(range.at(0), range.at(1));
}
float Side() {
    return RandomGenerator::RandomBool() ? 1.f : -1.f;
}

}  // namespace

namespace IllustratedViewSystem {

void Load(IllustratedView& self, Host::Node parent, Host::Vec3 position, bool flip) {
    auto data = self.GetParent<Illustrated>();
    Host::Node node = self.templateObjTransform =
        SceneNodePoolContainerSystem::Fetch(ResourcesPathWrap::Illustrated, parent);
    node.SetLocalPosition(position);
    self.peopleTransform = NeedChild(node, "人点位");
    auto picture = AssetManagementHelper::LoadAsset<Host::Picture>(IllustratedSystem::GetMainSpriteName(*data));
    for (const char* path : {"可用等待中/ShadowSprite", "已解锁/MainSprite", "未解锁/LockSprite"}) {
        Host::Node sprite = NeedChild(node, path);
        // Set for both columns, not just the right one, because a node from the pool may still
        // carry the flip of its last use.
        sprite.SetFlipped(flip);
        sprite.Get<Host::SpriteRenderer>()->picture = picture;
    }
    self.esIllustratedInfo = AddWidget<ESIllustratedInfo>(self, NeedChild(node, "3DCanvas/已解锁/ES_IllustratedInfo"));
    self.esIllustratedInfo->ShowWindow(data);
    OnClick(*NeedChild(node, "3DCanvas/E_Look").Get<Host::Button>(), self, [](IllustratedView& self) {
        // The window is looked up at the tap, so a tap does nothing while it isn't there.
        auto window = UIComponentSystem::GetWindow<UIIllustrated>();
        if (window) UIIllustratedSystem::ShowPage(*window, self.GetParent<Illustrated>());
    });
    Refresh(self);
}

void LookAt(const IllustratedView& self) {
    // Aims below the page so that it appears above the middle of the picture: a page at height 8.6
    // puts the camera at 5.6. The x of 0 lies between the columns.
    CameraHelper::MovePosition({0, self.templateObjTransform.WorldPosition().y - overPanel});
}

void Refresh(IllustratedView& self) {
    const Illustrated& data = *self.GetParent<Illustrated>();
    Host::Node node = self.templateObjTransform;
    for (const char* path : {"已解锁", "3DCanvas/已解锁"}) SetActive(NeedChild(node, path), data.isUnlock);
    for (const char* path : {"未解锁", "3DCanvas/未解锁"}) SetActive(NeedChild(node, path), !data.isUnlock);
    // Depends on the reward alone, so it shows on locked pages as well as on open ones whose
    // reward is still to be taken.
    SetActive(NeedChild(node, "可用等待中"), !data.hasGetReward);
    self.esIllustratedInfo->Refresh();
}

}  // namespace IllustratedViewSystem

namespace IllustratedPeopleViewSystem {

namespace {

void FlipX(IllustratedPeopleView& self, Host::Vec3 target) {
    // Equal x counts as not left, so a walk straight up or down gives false.
    bool isLeftOfIt = self.templateObjTransform.WorldPosition().x < target.x;
    SkelViewComponentSystem::FlipX(*self.GetComponent<SkelViewComponent>(), isLeftOfIt);
}

// False when the person is gone.
Host::Task<bool> Move(Ref<IllustratedPeopleView> self, Host::Vec3 target) {
    SkelViewComponentSystem::PlayAnim(*self->GetComponent<SkelViewComponent>(), "run", true);
    FlipX(*self, target);
    // The duration comes from the distance, which keeps the pace the same on legs of different
    // length: 10.5 units at speed 2 take 5.25 seconds.
    float way = (target - self->templateObjTransform.WorldPosition()).Flat().Length();
    co_await MotionWrap::DoMoveWrap(self->templateObjTransform, target, way / self->speed, Host::Ease::Linear,
                                    self->cancellationToken);
    // The person may have been disposed during the walk, so callers must look at this result
    // before they touch it again.
    co_return !self->IsDisposed();
}

}  // namespace

void OnDestroy(IllustratedPeopleView& self) {
    // Cancelled before the node goes back to the pool; otherwise a running walk could go on moving
    // a node that already serves someone else.
    self.cancellationToken.Cancel();
    SceneNodePoolContainerSystem::Recycle(self.templateObjTransform);
}

// Walks three legs: in to the lane, along it, and out. From (11, 7) to (-11, 3) the stops are
// (0.5, 7), (0.5, 3) and (-11, 3). The lane lies on the side of the start, so people coming from
// opposite sides don't share one. Once a leg reports the person gone, the rest is skipped and
// nothing is disposed twice.
Host::Task<> StartMove(Ref<IllustratedPeopleView> self, Host::Vec3 start, Host::Vec3 end) {
    self->templateObjTransform.SetWorldPosition(start);
    float lane = start.x > 0 ? laneX : -laneX;
    bool isThere = co_await Move(self, {lane, start.y});
    if (isThere) isThere = co_await Move(self, {lane, end.y});
    if (isThere) isThere = co_await Move(self, end);
    if (isThere) self->Dispose();
}

Host::Task<> WaitInTankAndLeave(Ref<IllustratedPeopleView> self, Host::Vec3 tank, Host::Vec3 place, Host::Vec3 end,
                                float seconds) {
    self->templateObjTransform.SetWorldPosition({place.x, place.y});
    FlipX(*self, tank);
    const char* stands = RandomGenerator::RandomBool() ? "idle" : "idle2";
    SkelViewComponentSystem::PlayAnim(*self->GetComponent<SkelViewComponent>(), stands, true);
    co_await WaitRealTime(seconds, self->cancellationToken);
    // Hide can dispose the person during the wait, and its node must not be used after that.
    if (self->IsDisposed()) co_return;
    bool isThere = co_await Move(self, end);
    if (isThere) self->Dispose();
}

}  // namespace IllustratedPeopleViewSystem

namespace IllustratedComponentViewSystem {

namespace {

IllustratedComponent& DataOf(const IllustratedComponentView& self) {
    return *self.GetParent<IllustratedComponent>();
}

Ref<IllustratedPeopleView> AddPeople(IllustratedComponentView& self) {
    const DocIllustratedConfig& config = *Config().TbIllustratedConfig;
    auto person = self.AddChild<IllustratedPeopleView>();
    // The token has to exist before a route starts, since Move and the wait take it from the
    // person.
    person->cancellationToken = Host::CancelToken::Make();
    person->templateObjTransform =
        SceneNodePoolContainerSystem::Fetch(ResourcesPathWrap::IllustratedPeople, self.peopleTransform);
    auto figure = person->AddComponent<SkelViewComponent>();
    SkelViewComponentSystem::Load(*figure, person->templateObjTransform);
    SkelViewComponentSystem::SetSkin(*figure, RandomGenerator::RandomArray(config.IllustratedPeopleSkinList));
    person->speed = Draw(config.IllustratedPeopleMoveSpeedRange);
    return person;
}

// Crosses the scene from one side to the other.
void SendPerson(IllustratedComponentView& self, int rows) {
    // Heights lie half a row off the pages, plus 0.5: row 1 gives 8.6 - 1.77 + 0.5 = 7.33 above
    // the scene's origin, between the pages at 8.6 and 5.06. Start and end are drawn separately,
    // so a person may leave at another height.
    auto height = [&] {
        float row = static_cast<float>(RandomGenerator::RandomNumber(0, rows + 1));
        return self.templateObjTransform.WorldPosition().y + firstRowY - (row - 0.5f) * rowHeight + 0.5f;
    };
    float side = Side() * leaveX;
    Host::Vec3 start{side, height()}, end{-side, height()};
    IllustratedPeopleViewSystem::StartMove(AddPeople(self), start, end).Forget();
}

// Tops up the crowd by at most one person a second. A new call ends the previous loop first, so no
// two loops add people side by side. The last open row is read once, so a page opened later widens
// the routes only after a restart.
Host::Task<> StartSpawnPeople(Ref<IllustratedComponentView> self) {
    self->cancellationToken.Cancel();
    // The loop keeps its own copy of the token. The field is overwritten by the next call, and a
    // loop that read the field would see the fresh token and never notice that it was cancelled.
    Host::CancelToken token = self->cancellationToken = Host::CancelToken::Make();
    int rows = GetMaxLine(*self);
    while (!token.IsCancelled() && !self->IsDisposed()) {
        // Counts all children of the view, so the groups standing at pages use up places too.
        int people = static_cast<int>(self->ChildCount());
        if (people < Config().TbIllustratedConfig->IllustratedPeopleMaxCount) SendPerson(*self, rows);
        co_await WaitRealTime(1, token);
    }
}

// Some look at a page together for a while.
void SpawnPeopleInTank(IllustratedComponentView& self, const IllustratedView& page) {
    Host::Vec3 tank = page.peopleTransform.WorldPosition();
    // Drawn once for the group, so its members set off at the same time, each to a side of their
    // own.
    float seconds = Draw(Config().TbIllustratedConfig->IllustratedTankPeoplesWaitDurationRange);
    int count = RandomGenerator::RandomNumber(2, 5);
    for (int i = 0; i < count; i++) {
        // The page's node needs at least as many children as the number drawn.
        Host::Vec3 place = page.peopleTransform.Child(i).WorldPosition();
        Host::Vec3 end{Side() * leaveX, place.y};
        IllustratedPeopleViewSystem::WaitInTankAndLeave(AddPeople(self), tank, place, end, seconds).Forget();
    }
}

void SpawnPeopleInTanks(IllustratedComponentView& self) {
    auto pages = DataOf(self).list.All();
    // The page at index 2 gets a group whatever the limit says; the coin decides on the others
    // from 3 on. With 1 as the last open row the search ends at index 7, which is two rows further
    // down.
    std::vector<int> tanks{2};
    int last = 2 * GetMaxLine(self) + 5;
    for (int i = 3; i <= last && std::ssize(tanks) < Config().TbIllustratedConfig->IllustratedMaxTankPeoples; i++) {
        if (!RandomGenerator::RandomBool()) tanks.push_back(i);
    }
    for (int i : tanks) {
        // The search goes by rows, not by the length of the list, so a short collection yields
        // indices past its end.
        if (i < std::ssize(pages)) SpawnPeopleInTank(self, *pages[i]->GetComponent<IllustratedView>());
    }
}

// It stays where it is until the first reward of all was taken.
void RefreshGuide(IllustratedComponentView& self) {
    auto entry = IllustratedComponentSystem::GetCanGetRewardChild(DataOf(self));
    bool isWanted = entry && !HasDone(GameStatsType::HasIllustratedGetReward);
    if (isWanted && !self.finger) self.finger = entry->GetComponent<IllustratedView>()->esIllustratedInfo;
    // Hidden before the link is cleared, because afterwards the page that shows the hand could no
    // longer be reached. It also goes when GetCanGetRewardChild finds no page.
    if (self.finger) self.finger->EG_GuideRectTransform.ShowFinger(isWanted);
    if (!isWanted) self.finger = nullptr;
}

// The player sees what comes next, but not all that is still far away.
void RefreshRange(const IllustratedComponentView& self) {
    const DocCamera& row = Config().TbCamera.Get(Config().TbIllustratedConfig->TbCameraId);
    // Three rows past the last open one, but not past the end of the list. With row 4 open and 30
    // pages this is min(7, 14) = 7, and the camera may go (7 - 4) * 3.54 = 10.62 lower than
    // configured. An empty list gives -1 / 2, which is 0.
    int lastRow = std::min(GetMaxLine(self) + 3, (DataOf(self).list.Count() - 1) / 2);
    float below = rowHeight * static_cast<float>(std::max(lastRow - rowsInSight, 0));
    CameraHelper::RefreshRange(row.XRange.at(0), row.XRange.at(1), row.YRange.at(0) - below, row.YRange.at(1),
                               row.SizeRange.at(0), row.SizeRange.at(1));
}

}  // namespace

void OnDestroy(IllustratedComponentView& self) {
    self.cancellationToken.Cancel();
}

void Load(IllustratedComponentView& self, Host::Node parent) {
    self.templateObjTransform = NeedChild(parent, "图鉴");
    self.environmentView = NeedChild(self.templateObjTransform, "图鉴环境");
    self.peopleTransform = NeedChild(self.templateObjTransform, "路人");
    int index = 0;
    for (auto& page : DataOf(self).list.All()) {
        // Even indices go left and odd ones right, two to a row: index 5 stands at x 4.06 and y
        // 8.6 - 2 * 3.54 = 1.52.
        bool isRight = index % 2 == 1;
        Host::Vec3 place{isRight ? columnX : -columnX, firstRowY - rowHeight * static_cast<float>(index / 2)};
        IllustratedViewSystem::Load(*page->AddComponent<IllustratedView>(), self.templateObjTransform, place, isRight);
        index++;
    }
    Hide(self);
}

void Show(IllustratedComponentView& self) {
    self.isShown = true;
    RefreshRange(self);
    SetActive(self.templateObjTransform, true);
    SetActive(self.environmentView, true);
    RefreshGuide(self);
    // The groups come before the loop so that its first count of people includes them.
    SpawnPeopleInTanks(self);
    StartSpawnPeople(self).Forget();
}

void Hide(IllustratedComponentView& self) {
    self.isShown = false;
    self.cancellationToken.Cancel();
    // The visitors aren't kept for later; Show brings new ones.
    for (auto& person : self.Children<IllustratedPeopleView>()) person->Dispose();
    SetActive(self.templateObjTransform, false);
    SetActive(self.environmentView, false);
}

// Locked pages in between don't matter: with indices 0, 1 and 6 open the result is 3.
int GetMaxLine(const IllustratedComponentView& self) {
    int line = 1, index = 0;
    for (const auto& page : DataOf(self).list) {
        if (page->isUnlock) line = std::max(line, index / 2);
        index++;
    }
    return line;
}

}  // namespace IllustratedComponentViewSystem

void IllustratedUnlockEventViewRefresh(EntityScene&, const IllustratedUnlockEvent& event) {
    if (auto view = event.data->GetComponent<IllustratedView>()) IllustratedViewSystem::Refresh(*view);
}

void IllustratedGetRewardEventViewRefresh(EntityScene&, const IllustratedGetRewardEvent& event) {
    if (auto view = event.data->GetComponent<IllustratedView>()) {
        IllustratedViewSystem::Refresh(*view);
        Host::PunchScale(NeedChild(view->templateObjTransform, "已解锁/MainSprite"), 0.3f, 0.3f, 1, 1);
    }
    auto scene = event.data->GetParent()->GetComponent<IllustratedComponentView>();
    // Without this a reward taken while the scene is hidden would start the loop and bring people
    // nobody sees. Show does both steps itself later.
    if (!scene || !scene->isShown) return;
    IllustratedComponentViewSystem::RefreshGuide(*scene);
    IllustratedComponentViewSystem::StartSpawnPeople(scene).Forget();
}

}  // namespace Corvane
