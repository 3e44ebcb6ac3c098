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
    void SetSkin(const std::string& skin);  // an unknown one undresses

    // Seconds to pass from one clip to another; the file's own mix where none was set.
    void SetMix(const std::string& before, const std::string& next, float seconds);

    void FaceRight(bool right) { GetNode().SetFlipped(!right); }

protected:
    float MixFrom(std::string_view before, std::string_view next) const override;

private:
    struct Mix {
        std::string before, next;
        float seconds;
    };
    std::vector<Mix> mixes_;
};

}  // namespace Host
