#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "host/assets/asset.h"
#include "host/draw/surface.h"

namespace Host {

// How a picture is to look on the screen.
struct Look {
    static constexpr int fullTurn = 180;   // steps of `turn`
    static constexpr int fullClock = 120;  // steps of `clock`

    int width = 0, height = 0;  // in pixels, before turning
    int turn = 0;               // clockwise
    bool mirrored = false;      // left to right, before turning
    bool tiled = false;
    int clock = fullClock;  // the part that is shown, clockwise from the top
    float scale = 1;        // pixels of one canvas unit, for the borders and tiles

    friend bool operator==(const Look&, const Look&) = default;
};

// Pictures as pixels, each made once for every way it is seen, so that a frame only copies them. What is seen for a
// moment only, in the middle of a tween or a pinch, isn't worth that: then Draw turns and scales a near copy.
class ReadyPictures {
public:
    // The middle of the picture comes to `center` in pixels of the target; y runs down.
    void Draw(const Brush& brush, const PictureRef& picture, const Look& look, Vec2 center);
    void EndFrame();

private:
    struct Key {
        const Picture* picture;
        Look look;
        friend bool operator==(const Key&, const Key&) = default;
    };
    struct KeyHash {
        std::size_t operator()(const Key& key) const;
    };
    struct Entry {
        PictureRef picture;  // so that the address in the key isn't used again
        std::unique_ptr<const Surface> surface;
        int wanted = 0;  // frames
        int lastFrame = -1;
    };
    struct Base {
        PictureRef picture;
        Surface surface;  // with a margin for CopyTurned
        int lastFrame = 0;
    };

    const Surface& Ready(const PictureRef& picture, const Look& look);
    Surface Make(const PictureRef& picture, const Look& look);
    const Surface& NearBase(const PictureRef& picture, const Look& look);
    bool IsWorthMaking(const Picture& picture, const Look& look, const Entry& entry) const;

    std::unordered_map<Key, Entry, KeyHash> entries_;
    std::unordered_map<const Picture*, std::vector<Base>> bases_;
    std::size_t bytes_ = 0;
    int frame_ = 0;
    int pixelsMade_ = 0;  // in this frame
};

}  // namespace Host
