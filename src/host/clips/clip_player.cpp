/*
 * Plays keyed clips on a node and its named parts. Limbs binds the clip set to nodes and records
 * how they look at rest; Play chooses a clip, and OnFrame moves its time on, shows the pose and
 * then tells events and completion. Poses are offsets and factors on the rest values, so a clip
 * can be replaced or reset without drift. Listeners may start another clip while they are told, so
 * current_ is compared again after each notice.
 */
#include "host/clips/clip_player.h"

#include <cmath>

#include "host/base/clock.h"
#include "host/ui/widgets.h"

namespace Host {

namespace {

ClipPose Mixed(const ClipPose& from, const ClipPose& to, float part) {
    return {Lerp(from.move, to.move, part), Lerp(from.scale, to.scale, part), Lerp(from.turn, to.turn, part),
            Lerp(from.alpha, to.alpha, part)};
}

// The pointer leads into the component, so writing through it changes what is shown. Null if the
// node has neither kind.
PictureRef* PictureOf(Node node) {
    if (auto sprite = node.Get<SpriteRenderer>()) return &sprite->picture;
    if (auto image = node.Get<Image>()) return &image->picture;
    return nullptr;
}

Vec2 PositionOf(Node node) {
    auto rect = node.Get<RectTransform>();
    return rect ? rect->AnchoredPosition() : node.LocalPosition().Flat();
}

}  // namespace

float* ClipPlayer::AlphaOf(Node node) {
    // A group goes before the node's own graphic, so what fades is the whole group.
    if (auto group = node.Get<CanvasGroup>()) return &group->alpha;
    if (auto graphic = node.Get<Graphic>()) return &graphic->color.a;
    return nullptr;
}

std::vector<ClipPlayer::Limb>& ClipPlayer::Limbs() {
    // Bound once for each clip set. Another set drops the running clip, whose pointer belongs to
    // the old one.
    if (bound_ == clips) return limbs_;
    bound_ = clips;
    current_ = nullptr;
    limbs_.clear();
    for (const std::string& name : clips->parts) {
        Limb& limb = limbs_.emplace_back();
        limb.node = GetNode().Name() == name ? GetNode() : GetNode().FindDeep(name);
        if (!limb.node) {
            Log(LogLevel::Error, GetNode().Path() + " has no part " + name + " for " + clips->path);
            // The empty limb stays in the list, because clips address limbs by their index in
            // `parts`.
            continue;
        }
        limb.position = PositionOf(limb.node);
        limb.scale = limb.node.LocalScale();
        limb.angle = limb.node.LocalAngle();
        limb.isShown = limb.node.IsActiveSelf();
        if (auto alpha = AlphaOf(limb.node)) limb.alpha = *alpha;
        if (auto picture = PictureOf(limb.node)) limb.picture = limb.skin = *picture;
    }
    for (const Clip& clip : clips->clips) {
        for (const Clip::Part& part : clip.parts) {
            Limb& limb = limbs_[part.index];
            // Gathered over all clips of the set: a limb that one clip moves is also written while
            // another plays, and so returns to rest there. What no clip touches is left to other
            // code.
            limb.shows |= !part.shown.keys.empty();
            limb.moves |= !part.move.keys.empty();
            limb.scales |= !part.scale.keys.empty();
            limb.turns |= !part.turn.keys.empty();
            limb.fades |= !part.alpha.keys.empty();
        }
    }
    return limbs_;
}

void ClipPlayer::OnCreated() {
    // Binds early, so that the rest values are taken before a clip changes them.
    if (clips) Limbs();
}

void ClipPlayer::OnActivated() {
    if (clips && !clips->starting.empty()) Play(clips->starting, true);
}

float ClipPlayer::Duration(std::string_view clip) const {
    const Clip* found = Find(clip);
    // In played time: a clip of 2 seconds at time scale 0.5 takes 4. An unknown name or a halted
    // time scale gives 0.
    return found && timeScale > 0 ? found->seconds / timeScale : 0;
}

float ClipPlayer::Play(std::string_view name, bool loops) {
    const Clip* next = Find(name);
    // An unknown name leaves the running clip as it is.
    if (!next) return 0;
    // Must come before current_ is read, since binding a new set clears it.
    auto& limbs = Limbs();
    mixSeconds_ = mixLeft_ = current_ ? MixFrom(current_->name, next->name) : 0;
    for (Limb& limb : limbs) {
        // The old pose is kept to mix from. Pictures and visibility can't be mixed and go back to
        // rest at once, for the new clip may have no keys for them.
        limb.before = limb.pose;
        limb.pose = {};
        if (!limb.node) continue;
        if (limb.shows) limb.node.SetActive(limb.isShown);
        SetPicture(limb, limb.skin);
    }
    current_ = next;
    loops_ = loops;
    // A loop can start part of the way in: a lead of 2.5 in a clip of 2 seconds begins at 0.5.
    time_ = loops ? std::fmod(lead, next->seconds) : 0;
    ShowPose();
    // The range leaves out its start, so -1 is what lets events at time 0 be told.
    TellEvents(*next, -1, 0);
    return Duration(name);
}

// Puts the limbs back to rest and stops without telling `completed`.
void ClipPlayer::Reset() {
    current_ = nullptr;
    mixLeft_ = 0;
    if (!clips) return;
    for (Limb& limb : Limbs()) {
        limb.pose = {};
        if (!limb.node) continue;
        if (limb.shows) limb.node.SetActive(limb.isShown);
        SetPicture(limb, limb.skin);
        Apply(limb);
    }
}

void ClipPlayer::OnFrame() {
    if (!current_) return;
    const Clip* clip = current_;
    float before = time_, delta = GetClock().frameDelta * timeScale;
    // A clip that has ended holds its last pose, but frames go on until the mix into it is over.
    if (before >= clip->seconds && !loops_ && mixLeft_ <= 0) return;
    time_ += delta;
    mixLeft_ -= delta;
    bool isOver = time_ >= clip->seconds;
    if (loops_) {
        time_ = std::fmod(time_, clip->seconds);
    } else if (isOver) {
        time_ = clip->seconds;
    }
    ShowPose();
    // A listener may start another clip, which ends the notices of this one.
    TellEvents(*clip, before, isOver ? clip->seconds : time_);
    if (isOver && loops_ && current_ == clip) TellEvents(*clip, -1, time_);
    // `before` makes this happen once, even if a mix keeps the frames going after the end.
    if (isOver && !loops_ && before < clip->seconds && current_ == clip) completed.Tell(clip->name);
}

void ClipPlayer::TellEvents(const Clip& clip, float from, float to) {
    for (const auto& event : clip.events) {
        if (event.time > from && event.time <= to && current_ == &clip) happened.Tell(event.name);
    }
}

void ClipPlayer::ShowPose() {
    bool isMixing = mixLeft_ > 0;
    // The new clip's share: with 0.1 of 0.4 seconds left it is 0.75.
    float mixed = isMixing ? 1 - mixLeft_ / mixSeconds_ : 1;
    for (const Clip::Part& moved : current_->parts) {
        Limb& limb = limbs_[moved.index];
        // Limbs that the clip doesn't name keep the empty pose from Play.
        limb.pose = moved.PoseAt(time_);
        if (!limb.node) continue;
        if (!moved.shown.keys.empty()) limb.node.SetActive(moved.shown.At(time_).value);
        if (!moved.picture.keys.empty()) SetPicture(limb, moved.picture.At(time_).value);
    }
    for (Limb& limb : limbs_) {
        if (isMixing) {
            ClipPose pose = limb.pose;
            limb.pose = Mixed(limb.before, pose, mixed);
            Apply(limb);
            // The mixed pose is for showing alone. A limb the clip doesn't name gets no new pose
            // next frame, so a stored mix would be mixed again.
            limb.pose = pose;
        } else {
            Apply(limb);
        }
    }
}

// Writes the channels that some clip of the set uses: move and turn are added to the rest values,
// scale and alpha multiply them.
void ClipPlayer::Apply(Limb& limb) {
    if (!limb.node) return;
    if (limb.moves) {
        Vec2 position = limb.position + limb.pose.move;
        if (auto rect = limb.node.Get<RectTransform>()) {
            rect->SetAnchoredPosition(position);
        } else {
            // Clips move in the plane, so the node's present depth is kept.
            limb.node.SetLocalPosition(Vec3(position, limb.node.LocalPosition().z));
        }
    }
    if (limb.turns) limb.node.SetLocalAngle(limb.angle + limb.pose.turn);
    if (limb.scales) limb.node.SetLocalScale(limb.scale * limb.pose.scale);
    if (!limb.fades) return;
    // With 0.8 at rest, 0.5 from the clip and a fade of 1 the result is 0.4.
    if (auto alpha = AlphaOf(limb.node)) *alpha = limb.alpha * limb.pose.alpha * limb.fade;
}

void ClipPlayer::SetPicture(Limb& limb, const PictureRef& picture) {
    if (auto shown = PictureOf(limb.node)) *shown = picture;
}

// Of a set it knows the first clip alone. This length is in the clip's own seconds, without the
// time scale.
double TimelinePlayer::Duration() const {
    return clips && !clips->clips.empty() ? clips->clips.front().seconds : 0;
}

void TimelinePlayer::Play() {
    if (clips && !clips->clips.empty()) ClipPlayer::Play(clips->clips.front().name, false);
}

}  // namespace Host
