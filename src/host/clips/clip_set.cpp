/*
 * Reads a set of clips and skins from YAML and works out how a part stands at a given time. Reader
 * goes through the text once and fills the set; skins and clips both refer to a part by an index,
 * which it gets where its name first turns up. Input that breaks a rule throws, so Read returns no
 * half-filled set. PoseAt later samples the tracks of a part through Blend, which asks At for the
 * key that counts.
 */
#include "host/clips/clip_set.h"

#include <algorithm>
#include <cmath>

#include "host/assets/assets.h"
#include "host/assets/properties.h"

namespace Host {

namespace {

// An empty track gives otherwise; before the first key and after the last the nearest value holds.
// With keys of 0 at 0 s and 10 at 2 s, time 0.5 makes part 0.25: a steady track gives 2.5, a soft
// one eases part to 0.25 * 0.25 * 2.5 = 0.156 and gives about 1.56.
template <class Value>
Value Blend(const ClipTrack<Value>& track, float time, Value otherwise) {
    if (track.keys.empty()) return otherwise;
    const auto* key = &track.At(time);
    const auto* next = key + 1;
    // Has to come before next is read, which may point past the end. It also catches a time before
    // the first key, where part would be negative.
    if (time <= key->time || next == track.keys.data() + track.keys.size()) return key->value;
    float part = (time - key->time) / (next->time - key->time);
    if (!track.isSteady) part = part * part * (3 - 2 * part);
    return Lerp(key->value, next->value, part);
}

class Reader {
public:
    explicit Reader(ClipSet& set) : set_(set) {}

    void Read(const Yaml& text) {
        for (const auto& [name, value] : text.entries) {
            if (name == "starts_with") {
                ReadValue(value, set_.starting);
            } else if (name == "mix") {
                ReadValue(value, set_.mix);
            } else if (name == "skins") {
                for (const auto& [skin, parts] : MapIn(value)) set_.skins.emplace_back(skin, ReadSkin(parts));
            } else if (name == "clips") {
                for (const auto& [clip, content] : MapIn(value)) set_.clips.push_back(ReadClip(clip, content));
            } else {
                throw value.Expected("starts_with, mix, skins or clips instead of " + name);
            }
        }
        // Checked only after the loop, as starts_with may stand above the clips in the file.
        if (!set_.starting.empty() && !set_.Find(set_.starting)) {
            throw text.Expected("a clip named " + set_.starting + ", which starts_with names");
        }
    }

private:
    static const std::vector<Yaml::Entry>& MapIn(const Yaml& text) {
        if (text.kind != Yaml::Kind::Map) throw text.Expected("a map");
        return text.entries;
    }

    // New names go to the end, so indices given out earlier stay right.
    int PartIndex(const std::string& name) {
        auto found = std::find(set_.parts.begin(), set_.parts.end(), name);
        if (found == set_.parts.end()) found = set_.parts.insert(found, name);
        return static_cast<int>(found - set_.parts.begin());
    }

    std::vector<ClipSet::SkinPart> ReadSkin(const Yaml& text) {
        std::vector<ClipSet::SkinPart> skin;
        for (const auto& [part, picture] : MapIn(text)) {
            // A part without a picture stays in the list with null, which replaces the part's
            // picture by none; a part that isn't listed keeps what it had.
            skin.push_back({PartIndex(part), nullptr});
            if (!picture.IsNone()) ReadValue(picture, skin.back().picture);
        }
        return skin;
    }

    Clip ReadClip(const std::string& name, const Yaml& text) {
        Clip clip{.name = name};
        // Looked up ahead of the loop, wherever it stands in the map, because ReadTrack checks
        // times against it and spin multiplies by it.
        const Yaml* seconds = text.Find("seconds");
        if (!seconds) throw text.Expected("seconds");
        ReadValue(*seconds, clip.seconds);
        if (clip.seconds <= 0) throw seconds->Expected("more than 0 seconds");
        for (const auto& [entry, value] : text.entries) {
            if (entry == "parts") {
                for (const auto& [part, tracks] : MapIn(value)) clip.parts.push_back(ReadPart(part, tracks, clip));
            } else if (entry == "events") {
                ClipTrack<std::string> events;
                ReadTrack(value, clip, events);
                for (auto& key : events.keys) clip.events.push_back({key.time, std::move(key.value)});
            } else if (entry != "seconds") {
                throw value.Expected("seconds, parts or events instead of " + entry);
            }
        }
        return clip;
    }

    Clip::Part ReadPart(const std::string& name, const Yaml& text, const Clip& clip) {
        Clip::Part part{.index = PartIndex(name)};
        for (const auto& [entry, value] : MapIn(text)) {
            if (entry == "move") {
                ReadTrack(value, clip, part.move);
            } else if (entry == "scale") {
                ReadTrack(value, clip, part.scale);
            } else if (entry == "turn") {
                ReadTrack(value, clip, part.turn);
            } else if (entry == "spin") {
                float speed = 0;
                ReadValue(value, speed);
                // Two keys on a steady track make an even turn: a speed of 90 in a clip of 4
                // seconds runs from 0 to 360.
                part.turn = {{{0, 0}, {clip.seconds, speed * clip.seconds}}, true};
            } else if (entry == "alpha") {
                ReadTrack(value, clip, part.alpha);
            } else if (entry == "picture") {
                ReadTrack(value, clip, part.picture);
            } else if (entry == "shown") {
                ReadTrack(value, clip, part.shown);
            } else {
                throw value.Expected("move, scale, turn, spin, alpha, picture or shown instead of " + entry);
            }
        }
        return part;
    }

    template <class Value>
    void ReadTrack(const Yaml& text, const Clip& clip, ClipTrack<Value>& track) {
        // Below 0, so that a first key at 0 counts as rising.
        float last = -1;
        for (const auto& [time, value] : MapIn(text)) {
            // The time is a key of the map and thus bare text; put into a scalar copy of the
            // value, it can go through ReadValue like other numbers.
            Yaml written = value;
            written.kind = Yaml::Kind::Scalar;
            written.scalar = time;
            auto& key = track.keys.emplace_back();
            ReadValue(written, key.time);
            // Equal times are refused as well, since Blend divides by the distance between
            // neighbouring keys.
            if (key.time <= last || key.time > clip.seconds) {
                throw written.Expected("times that rise from 0 to the seconds of " + clip.name);
            }
            last = key.time;
            ReadValue(value, key.value);
        }
        // With this, an empty track means that the clip doesn't mention the thing at all.
        if (track.keys.empty()) throw text.Expected("a key at least");
    }

    ClipSet& set_;
};

}  // namespace

// Steps back from the first key that is later than the time. With keys at 0, 1 and 2, time 1 finds
// the key at 2 and gives the one at 1.
template <class Value>
const typename ClipTrack<Value>::Key& ClipTrack<Value>::At(float time) const {
    auto next = std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Key& key) { return t < key.time; });
    return next == keys.begin() ? *next : next[-1];
}
// The body is in this file only, so the types that Blend doesn't use here must be instantiated for
// callers elsewhere.
template const ClipTrack<PictureRef>::Key& ClipTrack<PictureRef>::At(float) const;
template const ClipTrack<bool>::Key& ClipTrack<bool>::At(float) const;

ClipPose Clip::Part::PoseAt(float time) const {
    return {.move = Blend(move, time, {}),
            .scale = Blend(scale, time, {1, 1}),
            .turn = Blend(turn, time, 0.0f),
            .alpha = Blend(alpha, time, 1.0f)};
}

// The pointer leads into clips, so it holds only while the set lives and its list isn't changed.
const Clip* ClipSet::Find(std::string_view clip) const {
    auto found = std::find_if(clips.begin(), clips.end(), [&](const Clip& each) { return each.name == clip; });
    return found == clips.end() ? nullptr : &*found;
}

std::shared_ptr<ClipSet> ClipSet::Read(const std::filesystem::path& file, const std::string& path) {
    auto set = std::make_shared<ClipSet>();
    Reader(*set).Read(Yaml::Load(file, path + kExtension));
    return set;
}

void ReadValue(const Yaml& text, ClipSetRef& value) {
    value = Assets::Load<ClipSet>("clips/" + text.scalar);
    if (!value) throw text.Expected("the path of a file below clips/");
}

}  // namespace Host
