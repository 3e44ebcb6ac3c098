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

void Skeleton::SetSkin(const std::string& skin) {
    if (!clips) return;
    auto& limbs = Limbs();
    for (Limb& limb : limbs) limb.skin = limb.picture;
    if (const auto* parts = FindSkin(clips, skin)) {
        for (const auto& part : *parts) limbs[part.index].skin = part.picture;
    }
    for (Limb& limb : limbs) {
        if (limb.node) SetPicture(limb, limb.skin);
    }
}

void Skeleton::SetMix(const std::string& before, const std::string& next, float seconds) {
    auto isSame = [&](const Mix& mix) { return mix.before == before && mix.next == next; };
    std::erase_if(mixes_, isSame);
    mixes_.push_back({before, next, seconds});
}

float Skeleton::MixFrom(std::string_view before, std::string_view next) const {
    for (const Mix& mix : mixes_) {
        if (mix.before == before && mix.next == next) return mix.seconds;
    }
    return ClipPlayer::MixFrom(before, next);
}

}  // namespace Host
