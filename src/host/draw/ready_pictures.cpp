/*
 * Turns pictures into pixels for each size, turn, mirroring and cut they are seen with, and keeps
 * these so that later frames can copy them. Draw finds the entry of a look and plans a copy of its
 * surface or, while the look is too new, a turned and scaled copy of a nearby base. A planned
 * surface has a size but no pixels until MakeWanted fills it in, so that has to run after the last
 * Draw of a frame and before its strokes are drawn. EndFrame comes last and drops what hasn't been
 * seen for long.
 */
#include "host/draw/ready_pictures.h"

#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <string>
#include <utility>

#include "host/base/log.h"

namespace Host {

namespace {

constexpr int framesOfABreath = 300;
constexpr int framesBeforeMaking = 12;  // a breathing house changes by a pixel every few frames
constexpr int framesBeforeTurning = 3;
constexpr int pixelsPerFrame = 400'000;  // to make for looks that a near copy can stand in for
// EndFrame drops old looks once either this or entriesToKeep is reached. What was seen within
// framesToKeep stays even then, so both can be exceeded.
constexpr std::size_t bytesToKeep = 160'000'000;
constexpr std::size_t entriesToKeep = 20'000;
constexpr int framesToKeep = 120;
constexpr int longestSide = 8192;

// The rasteriser keeps the picture's shape, so it draws the larger of the two sizes asked for. A tile loses what is too
// large instead of shrinking, for its edges must be as solid as the rest.
Surface Rasterize(const Picture& picture, int width, int height, bool isTile, std::string& failure) {
    if (width < 1 || height < 1 || width > longestSide || height > longestSide) return {};
    // A 100 by 50 picture asked for at 40 by 40 gets the scale 0.8, is drawn at 80 by 40 and
    // shrunk to 40 by 40 at the end. A tile keeps the left 40 columns instead.
    float scale = std::max(width / picture.size.x, height / picture.size.y);
    int fullWidth = std::max(width, static_cast<int>(std::lround(picture.size.x * scale))) + isTile;
    int fullHeight = std::max(height, static_cast<int>(std::lround(picture.size.y * scale))) + isTile;
    SDL_RWops* file = SDL_RWFromFile(picture.file.c_str(), "rb");
    SDL_Surface* loaded = file ? IMG_LoadSizedSVG_RW(file, fullWidth, fullHeight) : nullptr;
    if (file) SDL_RWclose(file);
    if (!loaded) {
        failure = "picture " + picture.file.string() + " cannot be drawn: " + SDL_GetError();
        return {};
    }
    const SDL_PixelFormat& format = *loaded->format;  // 32 bits
    // It may add an empty row or column.
    Surface result(std::min(loaded->w, isTile ? width : fullWidth), std::min(loaded->h, isTile ? height : fullHeight));
    result.opaque = true;
    for (int y = 0; y < result.height; ++y) {
        auto* row = reinterpret_cast<const Pixel*>(static_cast<const char*>(loaded->pixels) + y * loaded->pitch);
        for (int x = 0; x < result.width; ++x) {
            Pixel pixel = row[x], alpha = pixel >> format.Ashift & 255;
            auto part = [&](int shift) { return ((pixel >> shift & 255) * alpha + 127) / 255; };
            result.Row(y)[x] = alpha << 24 | part(format.Rshift) << 16 | part(format.Gshift) << 8 | part(format.Bshift);
            result.opaque &= alpha == 255;
        }
    }
    SDL_FreeSurface(loaded);
    bool fits = result.width == width && result.height == height;
    return fits ? result : Shrunk(result, std::min(width, result.width), std::min(height, result.height));
}

// For each pixel along one side, the pixel of the source to take: the borders as they are, the middle drawn out.
std::vector<int> Stretch(int length, int source, float before, float after, bool tiled) {
    // Borders that don't fit together are squeezed alike: two of 30 on a length of 40 get the room
    // 2/3 and 20 pixels each, and pixel 19 takes the source's 28.
    float room = before + after > length ? length / (before + after) : 1;
    int first = static_cast<int>(std::lround(before * room)), last = static_cast<int>(std::lround(after * room));
    int middle = std::max(1, source - static_cast<int>(std::lround(before + after)));
    int start = std::min(source - 1, static_cast<int>(std::lround(before)));
    tiled = tiled && length - first - last > middle + 1;  // a single tile may be drawn a pixel longer than it is
    std::vector<int> result(length);
    for (int i = 0; i < length; ++i) {
        if (i < first) {
            result[i] = static_cast<int>(i / room);
        } else if (i >= length - last) {
            result[i] = source - 1 - static_cast<int>((length - 1 - i) / room);
        } else {
            int along = i - first;
            // With a source of 30, borders of 10 and a length of 50, pixel 27 is 17 into the
            // middle: tiled it takes 10 + 17 % 10 = 17, drawn out 10 + 17 * 10 / 30 = 15.
            result[i] = start + (tiled ? along % middle : along * middle / std::max(1, length - first - last));
        }
        result[i] = std::clamp(result[i], 0, source - 1);
    }
    return result;
}

Surface Stretched(const Surface& source, const Picture& picture, const Look& look) {
    auto columns = Stretch(look.width, source.width, picture.left * look.scale, picture.right * look.scale, look.tiled);
    auto rows = Stretch(look.height, source.height, picture.top * look.scale, picture.bottom * look.scale, look.tiled);
    Surface result(look.width, look.height);
    result.opaque = source.opaque;
    for (int y = 0; y < look.height; ++y) {
        const Pixel* from = source.Row(rows[y]);
        Pixel* to = result.Row(y);
        for (int x = 0; x < look.width; ++x) to[x] = from[columns[x]];
    }
    return result;
}

bool IsPlain(const Look& look) {
    return !look.turn && !look.mirrored && look.clock == Look::fullClock;
}

Look Plain(const Look& look) {
    return {.width = look.width, .height = look.height, .tiled = look.tiled, .scale = look.scale};
}

// Several may be made at the same time, so this changes and logs nothing.
Surface MakePlain(const Picture& picture, const Look& look, std::string& failure) {
    // Without borders or tiles the picture is drawn straight at its size. Otherwise it is first
    // drawn at its natural size for the scale, so that the thickness of the borders follows the
    // scale and not the area.
    if (!look.tiled && !picture.IsSliced()) return Rasterize(picture, look.width, look.height, false, failure);
    Surface natural = Rasterize(picture, std::max<int>(1, std::lround(picture.size.x * look.scale)),
                                std::max<int>(1, std::lround(picture.size.y * look.scale)), look.tiled, failure);
    return natural.pixels.empty() ? natural : Stretched(natural, picture, look);
}

void LogIfFailed(const std::string& failure) {
    if (!failure.empty()) Log(LogLevel::Error, failure);
}

Surface Mirrored(Surface surface) {
    for (int y = 0; y < surface.height; ++y) std::reverse(surface.Row(y), surface.Row(y) + surface.width);
    return surface;
}

Surface CutByClock(Surface surface, int clock) {
    surface.opaque = false;
    float shown = clock * 2 * static_cast<float>(M_PI) / Look::fullClock;
    for (int y = 0; y < surface.height; ++y) {
        for (int x = 0; x < surface.width; ++x) {
            // With x before y, atan2 is 0 at the top and grows clockwise. A clock of 30 shows a
            // quarter: in a 4 by 4 surface the top right corner is at 45 degrees and stays, the
            // bottom right one is at 135 and goes.
            float angle = std::atan2(x + 0.5f - surface.width / 2.0f, surface.height / 2.0f - y - 0.5f);
            if (angle < 0) angle += 2 * static_cast<float>(M_PI);
            if (angle >= shown) surface.Row(y)[x] = 0;
        }
    }
    return surface;
}

// Takes a source with a margin so that its middle comes to `center`.
Affine TurnAbout(const Surface& source, const Look& look, Vec2 center) {
    float angle = look.turn * 2 * static_cast<float>(M_PI) / Look::fullTurn;
    // The margin is one pixel on each side and doesn't count towards the size, hence the 2.
    // Mirroring is a negative scale along the source's own x, so it happens before the turn.
    float scaleX = static_cast<float>(look.width) / (source.width - 2) * (look.mirrored ? -1 : 1);
    float scaleY = static_cast<float>(look.height) / (source.height - 2);
    Affine result{std::cos(angle) * scaleX, std::sin(angle) * scaleX, -std::sin(angle) * scaleY,
                  std::cos(angle) * scaleY};
    Vec2 middle = result.Apply({source.width / 2.0f, source.height / 2.0f});
    result.x0 = center.x - middle.x;
    result.y0 = center.y - middle.y;
    return result;
}

Surface Turned(const Surface& source, const Look& look) {
    float angle = look.turn * 2 * static_cast<float>(M_PI) / Look::fullTurn;
    float across = std::abs(std::cos(angle)), along = std::abs(std::sin(angle));
    // The box around the turned picture: 100 by 50 at a turn of 15, which is 30 degrees, needs
    // 86.6 + 25 across, so 112 + 1 columns.
    Surface result(static_cast<int>(std::ceil(source.width * across + source.height * along)) + 1,
                   static_cast<int>(std::ceil(source.width * along + source.height * across)) + 1);
    Surface framed = WithMargin(source);
    framed.opaque = false;
    Look upright{.width = source.width, .height = source.height, .turn = look.turn};
    Brush{result, result.Bounds()}.CopyTurned(framed,
                                              TurnAbout(framed, upright, {result.width / 2.0f, result.height / 2.0f}));
    return result;
}

}  // namespace

std::size_t ReadyPictures::KeyHash::operator()(const Key& key) const {
    std::size_t hash = reinterpret_cast<std::size_t>(key.picture);
    const Look& look = key.look;
    for (int part : {look.width, look.height, look.turn * 4 + look.mirrored * 2 + look.tiled, look.clock}) {
        hash = (hash ^ static_cast<std::size_t>(part)) * 0x9E3779B97F4A7C15u;
        // A product carries only upwards, so the high bits are folded back into the low ones that
        // pick the slot in recent_.
        hash ^= hash >> 32;
    }
    return hash;
}

ReadyPictures::Item& ReadyPictures::Find(const PictureRef& picture, const Look& look) {
    const Key key{picture.get(), look};
    // Each slot remembers the last item that fell into it, and another key replaces that. The
    // pointers hold while the map grows, since its elements don't move, but not after an erase.
    Item*& recent = recent_[KeyHash()(key) % recent_.size()];
    if (!recent || recent->first != key) {
        recent = &*entries_.try_emplace(key).first;
        recent->second.picture = picture;
    }
    return *recent;
}

ReadyPictures::Entry& ReadyPictures::Want(const PictureRef& picture, const Look& look) {
    Item& item = Find(picture, look);
    Entry& entry = item.second;
    entry.lastFrame = frame_;
    if (entry.surface) return entry;
    // Both point to the same surface: strokes can already refer to `surface`, while `unmade` lets
    // the pixels be filled in later.
    entry.surface = entry.unmade = Unmade(look.width, look.height);
    (look.mirrored ? unmadeMirrored_ : unmade_).push_back(&item);
    bases_.try_emplace(picture.get());  // from now on a copy can stand in
    pixelsMade_ += look.width * look.height;
    return entry;
}

// What is drawn with it may already be planned.
std::shared_ptr<Surface> ReadyPictures::Unmade(int width, int height) {
    auto surface = std::make_shared<Surface>();
    surface->width = width;
    surface->height = height;
    bytes_ += sizeof(Pixel) * width * height;
    return surface;
}

const SurfaceRef& ReadyPictures::Ready(const PictureRef& picture, const Look& look) {
    Entry& entry = Want(picture, look);
    // Taking `unmade` away first marks the entry as done, so MakeWanted passes over it though it
    // is still queued. Make may add the plain look to entries_, which leaves `entry` valid.
    if (auto surface = std::exchange(entry.unmade, nullptr)) {
        *surface = Make(picture, look);
        surface->FindRuns();
    }
    return entry.surface;
}

// What is at most mirrored has its size before it has pixels, so it can wait until all cores rasterise.
const SurfaceRef& ReadyPictures::Planned(const PictureRef& picture, const Look& look) {
    // The size of a turned picture is known only once Turned has worked it out, so it is made
    // right away, as is a cut one.
    if (look.turn || look.clock != Look::fullClock) return Ready(picture, look);
    if (look.mirrored) Want(picture, Plain(look));
    return Want(picture, look).surface;
}

Surface ReadyPictures::Make(const PictureRef& picture, const Look& look) {
    if (IsPlain(look)) {
        std::string failure;
        Surface surface = MakePlain(*picture, look, failure);
        LogIfFailed(failure);
        return surface;
    }
    Surface surface = *Ready(picture, Plain(look));
    if (surface.pixels.empty()) return surface;
    // The cut comes first, so mirroring reverses its direction too, and the turn comes last, since
    // it changes the size.
    if (look.clock != Look::fullClock) surface = CutByClock(std::move(surface), look.clock);
    if (look.mirrored) surface = Mirrored(std::move(surface));
    return look.turn ? Turned(surface, look) : surface;
}

void ReadyPictures::MakeWanted() {
    std::erase_if(unmade_, [](const Item* item) { return !item->second.unmade; });
    // One slot for each job, so that the cores need no lock; the failures are logged at the end on
    // the calling thread.
    std::vector<std::string> failures(unmade_.size());
    crew_.Do(static_cast<int>(unmade_.size()), unmade_.size() > 1, [&](int i) {
        auto& [key, entry] = *unmade_[i];
        *entry.unmade = MakePlain(*key.picture, key.look, failures[i]);
        entry.unmade->FindRuns();
    });
    for (Item* item : unmade_) item->second.unmade = nullptr;
    unmade_.clear();
    for (Item* item : std::exchange(unmadeMirrored_, {})) Ready(item->second.picture, item->first.look);
    crew_.Do(static_cast<int>(unmadeBases_.size()), unmadeBases_.size() > 1, [&](int i) {
        auto& [base, upright] = unmadeBases_[i];
        *base = WithMargin(*upright);
    });
    unmadeBases_.clear();
    std::ranges::for_each(failures, LogIfFailed);
}

bool ReadyPictures::IsWorthMaking(const Picture& picture, const Look& look, const Entry& entry) const {
    // Borders, tiles and cuts can't be had by scaling a copy, and a picture that isn't in bases_
    // has nothing to copy yet, so these looks are made at once.
    bool hasStandIn = !look.tiled && !picture.IsSliced() && look.clock == Look::fullClock && bases_.contains(&picture);
    // The sum is checked before this look is added to it: with 390'000 pixels made, a look of
    // 90'000 still passes and the next one waits for another frame.
    return !hasStandIn ||
           (entry.wanted >= (look.turn ? framesBeforeTurning : framesBeforeMaking) && pixelsMade_ < pixelsPerFrame);
}

const SurfaceRef& ReadyPictures::NearBase(const PictureRef& picture, const Look& look) {
    auto& bases = bases_[picture.get()];
    for (Base& base : bases) {
        // A base is 2 larger each way because of its margin, hence the 4. One of 102 by 52 counts
        // as 150, so a look of 120 by 60 has the ratio 1.2 and uses it, while 60 by 30 has 0.6 and
        // doesn't.
        float ratio = static_cast<float>(look.width + look.height) / (base.surface->width + base.surface->height - 4);
        if (ratio < 0.7f || ratio > 1.4f) continue;
        base.lastFrame = frame_;
        return base.surface;
    }
    auto base = Unmade(look.width + 2, look.height + 2);
    unmadeBases_.push_back({base, Want(picture, {.width = look.width, .height = look.height}).surface});
    bases.push_back({picture, base, frame_});
    return bases.back().surface;
}

void ReadyPictures::Draw(const Place& place, const PictureRef& picture, const Look& look) {
    if (look.width < 1 || look.height < 1 || look.clock <= 0) return;
    Entry& entry = Find(picture, look).second;
    // A size has to be seen in some frames to be worth it. Those of a breathing house come back with every breath, as
    // turned pictures do with every round of a clip.
    bool countsOn = (entry.lastFrame >= 0 && entry.lastFrame >= frame_ - framesOfABreath) || look.turn != 0;
    if (entry.lastFrame != frame_) entry.wanted = countsOn ? entry.wanted + 1 : 1;
    entry.lastFrame = frame_;
    if (!entry.surface) {
        if (!IsWorthMaking(*picture, look, entry)) {
            const SurfaceRef& base = NearBase(picture, look);
            // TurnAbout divides by the width without the margin, so a base that is nothing but
            // margin is left out.
            if (base->width <= 2) return;
            return place.strokes.CopyTurned(place.clip, place.tint, base, TurnAbout(*base, look, place.center));
        }
    }
    const bool isMade = entry.surface && !entry.unmade;
    const SurfaceRef& surface = isMade ? entry.surface : Planned(picture, look);
    // The left and top edges go to whole pixels, so that nothing is resampled: a width of 41
    // around 100.5 starts at 80.
    place.strokes.Copy(place.clip, place.tint, surface,
                       static_cast<int>(std::floor(place.center.x - surface->width / 2.0f + 0.5f)),
                       static_cast<int>(std::floor(place.center.y - surface->height / 2.0f + 0.5f)));
}

void ReadyPictures::EndFrame() {
    ++frame_;
    pixelsMade_ = 0;
    if (bytes_ < bytesToKeep && entries_.size() < entriesToKeep) return;
    // What was last seen in frame 10 is old from frame 131 on.
    auto isOld = [&](const auto& kept) { return kept.lastFrame + framesToKeep < frame_; };
    // recent_ points into entries_, so it is emptied before anything is erased. The queues point
    // there too, which is why MakeWanted has to come first, as it does in Painter::EndFrame.
    recent_.fill(nullptr);
    std::erase_if(entries_, [&](const auto& item) { return isOld(item.second); });
    for (auto& [picture, bases] : bases_) std::erase_if(bases, isOld);
    std::erase_if(bases_, [](const auto& item) { return item.second.empty(); });
    bytes_ = 0;
    for (auto& [key, entry] : entries_) bytes_ += entry.surface ? entry.surface->Bytes() : 0;
    for (auto& [picture, bases] : bases_) {
        for (Base& base : bases) bytes_ += base.surface->Bytes();
    }
}

}  // namespace Host
