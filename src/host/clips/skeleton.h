#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/clips/clip_player.h"

namespace Host {

// A character or vehicle: clips, and skins that change the pictures of its parts.
class Skeleton : public ClipPlayer {
public:
    bool loopsByDefault = true;

    float PlayAnim(std::string_view clip, bool loops) { return Play(clip, loops); }
    float PlayAnim(std::string_view clip) { return Play(clip, loopsByDefault); }

    std::vector<std::string> Skins() const;
    void SetSkin(const std::string& skin) { SetSkins({skin}); }  // an unknown one undresses
    // Several at once. The later one wins where two dress the same part; unknown ones are passed over.
    void SetSkins(const std::vector<std::string>& skins);
    std::vector<std::string> PartsOf(const std::string& skin) const;  // that it dresses

    // Seconds to pass from one clip to another; the file's own mix where none was set.
    void SetMix(const std::string& before, const std::string& next, float seconds);

    Node FindPart(std::string_view part);                     // none if absent
    void SetPartAngle(std::string_view part, float degrees);  // of a part that no clip turns
    void SetPartAlpha(std::string_view part, float alpha);
    void SetAlpha(float alpha, const std::vector<std::string>& except);  // of all parts but those
    void FaceRight(bool right) { GetNode().SetFlipped(!right); }

protected:
    float MixFrom(std::string_view before, std::string_view next) const override;

private:
    struct Mix {
        std::string before, next;
        float seconds;
    };
    Limb* FindLimb(std::string_view part);
    void SetFade(Limb& limb, float alpha);

    std::vector<Mix> mixes_;
};

}  // namespace Host
