#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/base/notice.h"
#include "host/clips/clip_set.h"
#include "host/scene/visuals.h"
#include "host/ui/canvas.h"

namespace Host {

// Moves the parts of a template, which are nodes somewhere below its own, as a clip says.
class ClipPlayer : public Script {
public:
    ClipSetRef clips;
    float timeScale = 1;
    float lead = 0;                        // seconds into a loop at which it starts, so that twins don't move as one
    Notice<const std::string&> happened;   // an event of the running clip
    Notice<const std::string&> completed;  // a clip that doesn't loop is over; its last pose stays

    // From its start, also if it runs already. Gives its seconds at the present time scale, or 0 if there is no such
    // clip: then nothing changes.
    float Play(std::string_view clip, bool loops);
    bool Has(std::string_view clip) const { return Find(clip) != nullptr; }
    float Duration(std::string_view clip) const;
    std::string Current() const { return current_ ? current_->name : ""; }
    // Back to how the template has it; nothing plays.
    void Reset();

    void OnCreated() override;
    void OnActivated() override;
    void OnFrame() override;

protected:
    struct Limb {
        Node node;
        Vec2 position, scale;  // of the template, like all up to the picture
        float angle = 0, alpha = 1;
        bool isShown = true;
        PictureRef picture;
        PictureRef skin;  // what a skin puts there
        float fade = 1;   // set from outside
        ClipPose pose;
        ClipPose before;  // where the present clip took over
        // What the clips change at all; the rest belongs to others.
        bool shows = false, moves = false, scales = false, turns = false, fades = false;
    };
    std::vector<Limb>& Limbs();
    void Apply(Limb& limb);
    void SetPicture(Limb& limb, const PictureRef& picture);
    static float* AlphaOf(Node node);  // null for what draws nothing
    virtual float MixFrom(std::string_view /*before*/, std::string_view /*next*/) const { return clips->mix; }

private:
    const Clip* Find(std::string_view clip) const { return clips ? clips->Find(clip) : nullptr; }
    void ShowPose();
    void TellEvents(const Clip& clip, float from, float to);

    std::vector<Limb> limbs_;
    ClipSetRef bound_;  // whose parts these are
    const Clip* current_ = nullptr;
    bool loops_ = false;
    float time_ = 0;
    float mixLeft_ = 0, mixSeconds_ = 0;
};

// Named looks of a widget, "Open" and "Closed" or "Select" and "UnSelect". A node that comes back starts with the clip
// that its file starts with; without one it keeps its last look.
class Animator : public ClipPlayer {
public:
    float Play(std::string_view state) { return ClipPlayer::Play(state, false); }
    void Loop(std::string_view state) { ClipPlayer::Play(state, true); }
    void SetBool(const std::string& state, bool on) { Play(on ? state : "Un" + state); }
};

// One scene told from start to end: the first clip of a file.
class TimelinePlayer : public ClipPlayer {
public:
    double Duration() const;  // seconds
    void Play();
};

}  // namespace Host
