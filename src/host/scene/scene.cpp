/*
 * Runs the life of the scripts along the tree of nodes. A change of activity passes down a branch
 * in RefreshActivity, then RefreshScript runs the steps and puts the scripts in the frame lists.
 * The frame loop walks these lists; a script gets no frame step until RunStarts has started it, so
 * that call belongs first. DestroyTree takes a node apart at once, but parks its components in the
 * store until FreeDestroyed, which must not run inside a script's step.
 */
#include "host/scene/scene.h"

#include <algorithm>
#include <utility>

#include "host/assets/template.h"
#include "host/base/log.h"
#include "host/scene/scene_store.h"
#include "host/ui/rect_transform.h"

namespace Host {

namespace {

// A script that fails is named in the log and doesn't hold up the others.
template <class Step>
void RunStep(const Script& script, const char* name, Step&& step) {
    try {
        step();
    } catch (...) {
        // The step may have destroyed its own node, and asking that for its path would throw
        // inside this handler.
        Node node = script.GetNode();
        LogFailure((node ? node.Path() : "a destroyed node") + " " + name, std::current_exception());
    }
}

}  // namespace

// Lowest index of a new chunk first: the second chunk pushes 1023 down to 512, so 512 is taken
// next. Indices given back by DestroyTree lie on top and are used again before those.
std::uint32_t Scene::Store::TakeFree() {
    if (free.empty()) {
        chunks.push_back(std::make_unique<std::array<Record, kChunk>>());
        auto end = static_cast<std::uint32_t>(chunks.size()) * kChunk;
        for (std::uint32_t i = 1; i <= kChunk; ++i) free.push_back(end - i);
    }
    std::uint32_t index = free.back();
    free.pop_back();
    return index;
}

// Never destroyed: handles stay usable until the very end of the program.
Scene::Store* Scene::MakeStore() {
    return new Store;
}

void Scene::ThrowNoneUsed() {
    throw NoneUsed("a node was used that is none or destroyed");
}

const std::vector<Node>& Scene::Roots() {
    return All().roots;
}

std::vector<Node>& Scene::Siblings(const Record& record) {
    return record.parent ? At(record.parent).children : All().roots;
}

// No parent is fine and makes a root. A dying parent may already be past the loop that destroys
// its children, so a child added now would be left behind. IsUnder counts the node itself, which
// rules out being one's own parent.
void Scene::CheckNewParent(Node node, Node parent) {
    if (parent == Node()) return;
    if (At(parent).isDying) throw NoneUsed(parent.Path() + " is being destroyed");
    if (parent.IsUnder(node)) throw Failure(node.Path() + " can't go under itself");
}

void Scene::Unlink(Node node) {
    auto& record = At(node);
    std::erase(Siblings(record), node);
    if (record.parent && At(record.parent).rect) At(record.parent).rect->MarkChanged();
}

void Scene::MarkMoved(Record& record) {
    if (!record.isWorldCurrent) return;
    record.isWorldCurrent = false;
    for (Node child : record.children) MarkMoved(All()[child.index_]);
}

// Brings the parents up to date first and marks the node current last. MarkMoved stops at the
// first stale node and relies on this order.
const Affine& Scene::WorldOf(Record& record) {
    if (record.isWorldCurrent) return record.world;
    Vec2 scale = record.scale * record.effectScale;
    Affine local{scale.x, 0, 0, scale.y, record.position.x, record.position.y};
    if (record.angle != 0) {
        // The local x axis goes to (a, b) and the y axis to (c, d). Scale 2 by 1 at 90 degrees
        // gives about a = 0, b = 2, c = -1, d = 0, so x points up at double length.
        float sine = std::sin(record.angle * kRadiansPerDegree), cosine = std::cos(record.angle * kRadiansPerDegree);
        local.a = cosine * scale.x;
        local.b = sine * scale.x;
        local.c = -sine * scale.y;
        local.d = cosine * scale.y;
    }
    // Mirrors x after the turn; the position of the node stays unmirrored.
    if (record.isFlipped) {
        local.a = -local.a;
        local.c = -local.c;
    }
    if (record.parent == Node()) {
        record.world = local;
        record.worldZ = record.position.z;
    } else {
        Record& parent = All()[record.parent.index_];
        record.world = WorldOf(parent) * local;
        record.worldZ = parent.worldZ + record.position.z;
    }
    record.isWorldCurrent = true;
    return record.world;
}

// First all flags, then the scripts' steps: a step sees the whole branch in its new state and may change it again.
void Scene::RefreshActivity(Node node) {
    std::vector<Part<Script>> changed;
    auto refresh = [&](auto& self, Node each) -> void {
        Record& record = At(each);
        bool active = record.isActiveSelf && (record.parent == Node() || At(record.parent).isActive);
        if (record.isActive == active) return;
        record.isActive = active;
        for (const auto& component : record.components) {
            if (component->steps_ & Detail::IsScript) changed.emplace_back(each, static_cast<Script*>(component.get()));
        }
        for (Node child : record.children) self(self, child);
    };
    refresh(refresh, node);
    for (const auto& script : changed) {
        // An earlier step may have destroyed the node or changed its activity again. RefreshScript
        // goes by the present state, so an outdated entry does nothing.
        if (script) RefreshScript(script);
    }
}

void Scene::RefreshScript(Part<Script> part) {
    Script& script = *part;
    auto shouldRun = [&] { return part && script.IsActive(); };
    if (shouldRun() && !script.isCreated_) {
        script.isCreated_ = true;
        RunStep(script, "OnCreated", [&] { script.OnCreated(); });
    }
    // OnCreated may have destroyed the node or switched it off; then neither OnActivated nor
    // OnDeactivated follows.
    if (!part || shouldRun() == script.isActivated_) return;
    script.isActivated_ = !script.isActivated_;
    if (script.isActivated_) {
        ListSteps(part);
        RunStep(script, "OnActivated", [&] { script.OnActivated(); });
    } else {
        RunStep(script, "OnDeactivated", [&] { script.OnDeactivated(); });
    }
}

void Scene::ListSteps(Part<Script> part) {
    Store& store = All();
    // A list is swept only when it runs, so a script switched off and on in between still stands
    // in it and must not be added twice. RunStarts skips duplicates in its own list by isStarted_.
    unsigned missing = part->steps_ & ~part->listedSteps_;
    if (missing & Detail::FrameStep) store.frames.push_back(part);
    if (missing & Detail::AfterFrameStep) store.afterFrames.push_back(part);
    if (missing & Detail::NoticeStep) store.noticed.push_back(part);
    part->listedSteps_ |= part->steps_;
    if (!part->isStarted_) store.starts.push_back(part);
}

template <class Run>
void Scene::RunListed(std::vector<Part<Script>>& list, unsigned step, Run&& run) {
    for (std::size_t i = 0, end = list.size(); i < end; ++i) {  // those added on the way have their turn next time
        Part<Script> part = list[i];
        Script* script = part.Get();
        if (script && script->isActivated_ && (script->isStarted_ || step == Detail::NoticeStep)) run(*script);
    }
    std::erase_if(list, [step](const Part<Script>& part) {
        Script* script = part.Get();
        if (!script) return true;
        // With the bit left set, ListSteps would take the script for listed, and it would miss
        // this step after its next activation.
        if (!script->isActivated_) script->listedSteps_ &= ~step;
        return !script->isActivated_;
    });
}

void Scene::RunStarts() {
    // Takes the whole list, so scripts activated by an OnStart wait for the next call. An inactive
    // one is dropped and listed again when it is activated.
    for (const auto& part : std::exchange(All().starts, {})) {
        Script* script = part.Get();
        if (!script || script->isStarted_ || !script->isActivated_) continue;
        script->isStarted_ = true;
        RunStep(*script, "OnStart", [&] { script->OnStart(); });
    }
}

void Scene::RunFrames() {
    RunListed(All().frames, Detail::FrameStep,
              [](Script& script) { RunStep(script, "OnFrame", [&] { script.OnFrame(); }); });
}

void Scene::RunAfterFrames() {
    RunListed(All().afterFrames, Detail::AfterFrameStep,
              [](Script& script) { RunStep(script, "OnAfterFrame", [&] { script.OnAfterFrame(); }); });
}

void Scene::TellFocus(bool focused) {
    RunListed(All().noticed, Detail::NoticeStep,
              [=](Script& script) { RunStep(script, "OnFocus", [&] { script.OnFocus(focused); }); });
}

void Scene::TellPause(bool paused) {
    RunListed(All().noticed, Detail::NoticeStep,
              [=](Script& script) { RunStep(script, "OnPause", [&] { script.OnPause(paused); }); });
}

void Scene::TellQuit() {
    RunListed(All().noticed, Detail::NoticeStep,
              [](Script& script) { RunStep(script, "OnQuit", [&] { script.OnQuit(); }); });
}

void Scene::FreeDestroyed() {
    std::exchange(All().destroyed, {}).clear();
}

void Scene::DestroyTree(Node node) {
    Record& record = At(node);
    record.isDying = true;
    while (!record.children.empty()) DestroyTree(record.children.front());
    for (std::size_t i = 0; i < record.components.size(); ++i) {
        if (!(record.components[i]->steps_ & Detail::IsScript)) continue;
        auto& script = static_cast<Script&>(*record.components[i]);
        if (script.isCreated_) RunStep(script, "OnDestroyed", [&] { script.OnDestroyed(); });
    }
    // Must come before the record is reset, since it looks up the parent there.
    Unlink(node);
    Store& store = All();
    std::move(record.components.begin(), record.components.end(), std::back_inserter(store.destroyed));
    // A new generation turns the old handles to this index into none. As 0 itself means none,
    // 4294967295 is followed by 1.
    std::uint32_t generation = record.generation + 1;
    record = Record();
    record.generation = generation == 0 ? 1 : generation;
    store.free.push_back(node.index_);
}

void Scene::Load(const std::string& name) {
    // A copy, because Destroy shortens the list; a check, because the scripts of one root may
    // destroy another.
    for (Node root : std::vector(Roots())) {
        if (root && !At(root).isKept) root.Destroy();
    }
    All().scenes.clear();
    All().sleeping.clear();
    Add(name);
}

void Scene::Add(const std::string& name, bool wakesUp) {
    // All roots stand before the first of them wakes up.
    Node holder = Node::Make("Loading");
    holder.SetActive(false);
    Node scene = Instantiate("scenes/" + name, holder);
    while (scene.ChildCount() > 0) {
        Node root = scene.Child(0);
        All().scenes[name].push_back(root);
        // Roots that are switched off in the template aren't noted, so Activate leaves them off.
        if (root.IsActiveSelf()) All().sleeping.push_back(root);
        // Has to happen under the inactive holder: leaving it while switched on would wake the
        // root up.
        root.SetActive(false);
        root.SetParent({});
    }
    holder.Destroy();
    if (wakesUp) Activate(name);
}

void Scene::Activate(const std::string& name) {
    auto& sleeping = All().sleeping;
    for (Node root : std::vector(All().scenes[name])) {
        // Erased before waking, so a root wakes once even if its scripts call Activate again.
        if (std::erase(sleeping, root) > 0 && root) root.SetActive(true);
    }
}

void Scene::Unload(const std::string& name) {
    // Takes the entry out before any script runs, so an OnDestroyed that changes the loaded scenes
    // can't disturb the loop.
    auto scene = All().scenes.extract(name);
    if (scene.empty()) return;
    for (Node root : scene.mapped()) {
        std::erase(All().sleeping, root);
        if (root) root.Destroy();
    }
}

// Frees the components at once, so a script's step must not call it. Roots are read anew each
// time, as an OnDestroyed may add or remove some.
void Scene::Clear() {
    while (!Roots().empty()) Roots().back().Destroy();
    All().scenes.clear();
    All().sleeping.clear();
    FreeDestroyed();
}

RectTransform* Scene::RectOf(Node node) {
    return node ? At(node).rect : nullptr;
}

void Scene::Place(Node node, Vec2 localPosition) {
    Record& record = At(node);
    if (record.position.Flat() == localPosition) return;
    record.position.x = localPosition.x;
    record.position.y = localPosition.y;
    MarkMoved(record);
}

}  // namespace Host
