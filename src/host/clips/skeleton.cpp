/*
 * Dresses the parts of a clip player with skins and lets callers fade or turn single parts. The
 * limbs from Limbs() run parallel to clips->parts, so one index serves both lists, and a limb
 * without a node keeps its place. Skins and fades are stored in the limb, next to what the clips
 * do to it. Without clips most calls do nothing.
 */
#include "host/clips/skeleton.h"

#include <algorithm>

namespace Host {

namespace {

const std::vector<ClipSet::SkinPart>* FindSkin(const ClipSetRef& clips, std::string_view name) {
    if (!clips) return nullptr;
    for (const auto& [skin, parts] : clips->skins) {
        if (skin == name) return &parts;
    }
    return nullptr;
}

}  // namespace

std::vector<std::string> Skeleton::Skins() const {
    std::vector<std::string> names;
    if (!clips) return names;
    for (const auto& [skin, parts] : clips->skins) names.push_back(skin);
    return names;
}

std::vector<std::string> Skeleton::PartsOf(const std::string& skin) const {
    std::vector<std::string> names;
    const auto* parts = FindSkin(clips, skin);
    if (!parts) return names;
    for (const auto& part : *parts) names.push_back(clips->parts[part.index]);
    return names;
}

void Skeleton::SetSkins(const std::vector<std::string>& skins) {
    if (!clips) return;
    auto& limbs = Limbs();
    // Starts from the template's pictures, so what an earlier skin put on goes where none of the
    // new ones dresses the part. Pictures are set only after the last skin, once for each limb.
    for (Limb& limb : limbs) limb.skin = limb.picture;
    for (const std::string& skin : skins) {
        const auto* parts = FindSkin(clips, skin);
        if (!parts) continue;
        for (const auto& part : *parts) limbs[part.index].skin = part.picture;
    }
    for (Limb& limb : limbs) {
        if (limb.node) SetPicture(limb, limb.skin);
    }
}

void Skeleton::SetMix(const std::string& before, const std::string& next, float seconds) {
    auto isSame = [&](const Mix& mix) { return mix.before == before && mix.next == next; };
    // Keeps one entry for each pair, so the first match in MixFrom is the latest setting.
    std::erase_if(mixes_, isSame);
    mixes_.push_back({before, next, seconds});
}

float Skeleton::MixFrom(std::string_view before, std::string_view next) const {
    for (const Mix& mix : mixes_) {
        if (mix.before == before && mix.next == next) return mix.seconds;
    }
    return ClipPlayer::MixFrom(before, next);
}

// Null without clips, for a name the set doesn't know, and for a part whose node the template
// lacks.
Skeleton::Limb* Skeleton::FindLimb(std::string_view part) {
    if (!clips) return nullptr;
    auto found = std::find(clips->parts.begin(), clips->parts.end(), part);
    if (found == clips->parts.end()) return nullptr;
    Limb& limb = Limbs()[found - clips->parts.begin()];
    return limb.node ? &limb : nullptr;
}

// Nodes that the set doesn't mention are still found, by a search below the skeleton's own node.
Node Skeleton::FindPart(std::string_view part) {
    Limb* limb = FindLimb(part);
    return limb ? limb->node : GetNode().FindDeep(part);
}

void Skeleton::SetPartAngle(std::string_view part, float degrees) {
    if (Node node = FindPart(part)) node.SetLocalAngle(degrees);
}

void Skeleton::SetFade(Limb& limb, float alpha) {
    if (limb.fade == alpha) return;
    limb.fade = alpha;
    // Claims the alpha for this player even if no clip changes it; the mark stays when the fade
    // returns to 1.
    limb.fades = true;
    Apply(limb);
}

// A limb is faded beside its clip's alpha; for other nodes the alpha is written directly, and
// those that draw nothing are passed over.
void Skeleton::SetPartAlpha(std::string_view part, float alpha) {
    if (Limb* limb = FindLimb(part)) return SetFade(*limb, alpha);
    Node node = FindPart(part);
    if (float* shown = node ? AlphaOf(node) : nullptr) *shown = alpha;
}

void Skeleton::SetAlpha(float alpha, const std::vector<std::string>& except) {
    if (!clips) return;
    auto& limbs = Limbs();
    for (std::size_t i = 0; i < limbs.size(); ++i) {
        if (limbs[i].node && std::ranges::count(except, clips->parts[i]) == 0) SetFade(limbs[i], alpha);
    }
}

}  // namespace Host
