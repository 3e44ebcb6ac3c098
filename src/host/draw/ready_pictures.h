#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <unordered_map>
#include <utility>
#include <vector>

#include "host/assets/asset.h"
#include "host/base/crew.h"
#include "host/draw/strokes.h"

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
    explicit ReadyPictures(Crew& crew) : crew_(crew) {}

    struct Place {
        StrokeList& strokes;
        PixelRect clip;
        Color tint;
        Vec2 center;  // of the picture, in pixels; y runs down
    };
    void Draw(const Place& place, const PictureRef& picture, const Look& look);
    // What a frame shows for the first time is made by several cores, before strokes are drawn.
    void MakeWanted();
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
        SurfaceRef surface;
        std::shared_ptr<Surface> unmade;  // the surface as long as it has a size but no pixels
        int wanted = 0;                   // frames
        int lastFrame = -1;
    };
    struct Base {
        PictureRef picture;
        SurfaceRef surface;  // with a margin for CopyTurned
        int lastFrame = 0;
    };

    using Item = std::pair<const Key, Entry>;

    Item& Find(const PictureRef& picture, const Look& look);
    Entry& Want(const PictureRef& picture, const Look& look);  // its surface is made later, unless Ready asks for it
    std::shared_ptr<Surface> Unmade(int width, int height);
    const SurfaceRef& Ready(const PictureRef& picture, const Look& look);
    const SurfaceRef& Planned(const PictureRef& picture, const Look& look);  // has its size, at least
    Surface Make(const PictureRef& picture, const Look& look);
    const SurfaceRef& NearBase(const PictureRef& picture, const Look& look);
    bool IsWorthMaking(const Picture& picture, const Look& look, const Entry& entry) const;

    Crew& crew_;
    std::unordered_map<Key, Entry, KeyHash> entries_;
    std::array<Item*, 4096> recent_{};  // by hash; nearly all that a frame asks for was there in the last one
    std::vector<Item*> unmade_;
    std::vector<Item*> unmadeMirrored_;  // are made of the plain ones, so after them
    std::vector<std::pair<std::shared_ptr<Surface>, SurfaceRef>> unmadeBases_;  // and what each is made of
    std::unordered_map<const Picture*, std::vector<Base>> bases_;
    std::size_t bytes_ = 0;
    int frame_ = 0;
    int pixelsMade_ = 0;  // in this frame
};

}  // namespace Host
