// Turns the recipes of content/sounds/ into sounds: make_sounds FROM-FOLDER TO-FOLDER
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>
#include <random>
#include <string>
#include <tuple>
#include <vector>

#include "host/assets/properties.h"

namespace {

using namespace Host;

// Samples per second, for the synthesis as well as for the written files.
constexpr int rate = 44100;
constexpr float turn = 2 * static_cast<float>(M_PI);

// Both sides keep the same length; Studio resizes them together.
struct Stereo {
    std::vector<float> left, right;
};

// Times are in seconds, the two filter limits in Hertz, vibrato and detune in semitones. Harmonics
// pair a multiple of the pitch with its loudness. A fall above 0 makes a struck sound that dies
// away by itself; otherwise the note is held for its beats and then released. A 0 for a filter,
// vibrato or detune turns it off.
struct Instrument {
    std::string wave = "sine";
    std::vector<std::pair<float, float>> harmonics;
    float attack = 0.005f, fall = 0, release = 0.08f;
    float lowPass = 0, highPass = 0, vibrato = 0, detune = 0;
};

struct Note {
    float start = 0, beats = 0;
    float from = 0, to = 0;  // Hertz
    float force = 1;
    // Two notes with the same key sound alike, so Mix can reuse the samples. Start and force are
    // left out because they are applied while mixing.
    auto Sound() const { return std::tuple(from, to, beats); }
};

// The fallback also sets the type to read, so a call with 0.0f reads a float.
template <class T>
T Get(const Yaml& text, std::string_view name, T otherwise) {
    if (const Yaml* found = text.Find(name)) ReadValue(*found, otherwise);
    return otherwise;
}

Instrument ReadInstrument(const Yaml& text) {
    Instrument made;
    made.wave = Get(text, "wave", made.wave);
    if (const Yaml* harmonics = text.Find("harmonics")) {
        for (const auto& [times, loudness] : harmonics->entries) {
            // The key of an entry is the multiple, which needn't be whole.
            made.harmonics.emplace_back(std::stof(times), 0.0f);
            ReadValue(loudness, made.harmonics.back().second);
        }
    }
    made.attack = Get(text, "attack", made.attack);
    made.fall = Get(text, "fall", made.fall);
    made.release = Get(text, "release", made.release);
    made.lowPass = Get(text, "low_pass", made.lowPass);
    made.highPass = Get(text, "high_pass", made.highPass);
    made.vibrato = Get(text, "vibrato", made.vibrato);
    made.detune = Get(text, "detune", made.detune);
    return made;
}

// "F#4" in Hertz.
float Pitch(const std::string& name, const Yaml& text) {
    // Needs no octave and sounds like A4.
    if (name == "x") return 440;
    const std::map<char, int> steps{{'C', 0}, {'D', 2}, {'E', 4}, {'F', 5}, {'G', 7}, {'A', 9}, {'B', 11}};
    auto step = name.empty() ? steps.end() : steps.find(name[0]);
    std::size_t octave = name.find_first_of("0123456789");
    if (step == steps.end() || octave == std::string::npos) throw text.Expected("a note like F#4, not " + name);
    // Semitones above C0, where A4 is 9 + 48 = 57. F#4 gives 5 + 48 + 1 = 54, three below A4, so
    // 440 * 2^(-3/12), about 370 Hertz.
    int semitone = step->second + 12 * (name[octave] - '0');
    for (char sign : name.substr(1, octave - 1)) semitone += sign == '#' ? 1 : sign == 'b' ? -1 : 0;
    return 440 * std::exp2((semitone - 57) / 12.0f);
}

// Reads the notes of a track into a flat list. Words stand between spaces or bars: C4:1 is a note
// of one beat, [C4 E4]:2:0.8 a chord with a force, C4>G4:1 a slide, -:1 a rest, and $name puts in
// a phrase. Each word starts at the beat where the one before ended, and the final beats are the
// length of the track.
class Score {
public:
    explicit Score(const Yaml& track) : track_(track) {
        const Yaml* notes = track.Find("notes");
        if (!notes) throw track.Expected("notes");
        Read(notes->scalar, *notes);
    }
    std::vector<Note> notes;
    float beats = 0;

private:
    void Read(const std::string& line, const Yaml& text) {
        for (std::size_t at = 0; at < line.size();) {
            if (std::isspace(static_cast<unsigned char>(line[at])) || line[at] == '|') {
                ++at;
                continue;
            }
            // In a chord the search for the end starts at the closing bracket, because the spaces
            // inside belong to the word.
            std::size_t search = line[at] == '[' ? line.find(']', at) : at;
            std::size_t end = std::min(line.find_first_of(" \n|", search), line.size());
            ReadWord(line.substr(at, end - at), text);
            at = end;
        }
    }

    void ReadWord(const std::string& word, const Yaml& text) {
        if (word[0] == '$') {
            const Yaml* phrases = track_.Find("phrases");
            const Yaml* phrase = phrases ? phrases->Find(word.substr(1)) : nullptr;
            if (!phrase) throw text.Expected("a phrase named " + word.substr(1));
            // A phrase is read in place and goes on from the current beat; it may use other
            // phrases.
            return Read(phrase->scalar, *phrase);
        }
        std::size_t colon = word.find(':');
        if (colon == std::string::npos) throw text.Expected("beats after a colon in " + word);
        // The start is taken before beats moves on, so all notes of a chord share it. In
        // C4:0.5:0.8 the number ends at the second colon, which leaves 0.8 for the force.
        Note note{.start = beats, .beats = std::stof(word.substr(colon + 1))};
        std::size_t second = word.find(':', colon + 1);
        if (second != std::string::npos) note.force = std::stof(word.substr(second + 1));
        // Has to come before the test for a rest, since a rest takes up time too.
        beats += note.beats;
        std::string names = word.substr(0, colon);
        if (names == "-") return;
        std::erase(names, '[');
        std::replace(names.begin(), names.end(), ']', ' ');
        for (std::size_t at = 0; at < names.size();) {
            std::size_t end = std::min(names.find(' ', at), names.size());
            std::string name = names.substr(at, end - at);
            at = end + 1;
            if (name.empty()) continue;
            std::size_t slide = std::min(name.find('>'), name.size());
            // C4>G4 begins at C4 and ends at G4; without a slide both ends are the same.
            note.from = note.to = Pitch(name.substr(0, slide), text);
            if (slide < name.size()) note.to = Pitch(name.substr(slide + 1), text);
            notes.push_back(note);
        }
    }

    const Yaml& track_;
};

// One note of full force, from its start to its last sound.
std::vector<float> Play(const Instrument& instrument, const Note& note, float secondsPerBeat,
                        std::minstd_rand& random) {
    float held = note.beats * secondsPerBeat;
    // A struck sound rings for six falls, however short its beats: a fall of 0.5 lasts 3 seconds.
    // By then it is down to e^-6, about 0.0025.
    float ring = instrument.fall > 0 ? instrument.fall * 6 : held + instrument.release;
    std::vector<float> sound(static_cast<std::size_t>(ring * rate));
    auto wave = [&](float phase) {
        // Only this copy is wrapped to 0..1. The running phase goes on growing, so that a harmonic
        // at 2.5 times the pitch doesn't jump at each turn.
        phase -= std::floor(phase);
        if (instrument.wave == "triangle") return 1 - 4 * std::abs(phase - 0.5f);
        if (instrument.wave == "saw") return 2 * phase - 1;
        if (instrument.wave == "square") return phase < 0.5f ? 0.6f : -0.6f;
        return std::sin(turn * phase);
    };
    bool isNoise = instrument.wave == "noise";
    // The second voice starts elsewhere in the wave, so that the two don't begin in step.
    float phase = 0, second = 0.37f, low = 0, low2 = 0, high = 0;
    // The part of the way that a filter moves toward its input with each sample: a limit of 1000
    // Hertz gives about 0.13. Here 1 lets everything through, and 0 for the high pass means that
    // nothing is taken away.
    float lowPart = instrument.lowPass > 0 ? 1 - std::exp(-turn * instrument.lowPass / rate) : 1;
    float highPart = instrument.highPass > 0 ? 1 - std::exp(-turn * instrument.highPass / rate) : 0;
    for (std::size_t i = 0; i < sound.size(); ++i) {
        float time = static_cast<float>(i) / rate;
        // Slides by equal ratios, as the ear hears pitch: halfway from 220 to 440 is about 311
        // Hertz. After the held time it stays at the end pitch.
        float hertz = note.from * std::pow(note.to / note.from, std::min(1.0f, time / held));
        if (instrument.vibrato > 0) {
            // The vibrato grows over the first 0.4 seconds; a value of 1 swings a semitone up and
            // down.
            float depth = instrument.vibrato * std::min(1.0f, time / 0.4f);
            hertz *= std::exp2(depth * std::sin(turn * 5.2f * time) / 12);
        }
        // Summed sample by sample, because the pitch may change and time * hertz would then make
        // the wave jump.
        phase += hertz / rate;
        second += hertz * std::exp2(instrument.detune / 12) / rate;
        float value = isNoise ? (random() & 0xffff) / 32768.0f - 1 : wave(phase);
        if (instrument.detune != 0) value = (value + wave(second)) / 2;
        for (auto [times, loudness] : instrument.harmonics) {
            // Higher harmonics die away sooner, as in anything that is struck.
            float left = instrument.fall > 0 ? std::exp(-time * (times - 1) / (2 * instrument.fall)) : 1;
            // Half the sample rate is the highest tone that can be kept; a harmonic above it would
            // come back as a false lower one, so the limit lies a little below.
            if (hertz * times < rate / 2.2f) value += loudness * left * std::sin(turn * phase * times);
        }
        // At least a millisecond of attack, which avoids a division by 0 and a click.
        float loudness = std::min(1.0f, time / std::max(instrument.attack, 0.001f));
        if (instrument.fall > 0) {
            // The last 20 milliseconds go down to nothing, as the fall alone never quite gets
            // there.
            loudness *= std::exp(-time / instrument.fall) * std::min(1.0f, (ring - time) / 0.02f);
        } else if (time > held) {
            // Squared, so halfway through the release a quarter of the loudness is left.
            float part = std::max(0.0f, 1 - (time - held) / instrument.release);
            loudness *= part * part;
        }
        // Two low passes in a row cut more steeply than one. The high pass follows the slow part
        // of the result, which is then subtracted.
        low += (value - low) * lowPart;
        low2 += (low - low2) * lowPart;
        high += (low2 - high) * highPart;
        sound[i] = (low2 - high) * loudness;
    }
    return sound;
}

// Rooms and echoes of a loop already ring when it starts: they go round once before they count.
template <class Filter>
void Process(std::vector<float>& sound, bool loops, Filter filter) {
    if (loops) {
        // Only fills the filter's memory with the end of the loop; the results are dropped.
        for (float value : sound) filter(value);
    }
    for (float& value : sound) value = filter(value);
}

// An echo that feeds itself: each value comes back after the given time, and a share of it goes
// round again. That share has to stay below 1, or the echo would grow. The line has at least one
// sample, since its length is a divisor.
class Comb {
public:
    Comb(float seconds, float back) : line_(std::max<std::size_t>(1, seconds * rate)), back_(back) {}
    float operator()(float value) {
        float& kept = line_[at_];
        float result = kept;
        // Smooths what goes round, so each echo is duller than the last.
        soft_ += (kept - soft_) * 0.45f;
        kept = value + soft_ * back_;
        at_ = (at_ + 1) % line_.size();
        return result;
    }

private:
    std::vector<float> line_;
    std::size_t at_ = 0;
    float back_, soft_ = 0;
};

// Scatters an echo in time, so that a room doesn't ring like a pipe.
class Scatter {
public:
    explicit Scatter(float seconds) : line_(seconds * rate) {}
    float operator()(float value) {
        // A single 1 gives -0.5 at once, then 1, 0.5 and 0.25 after each further round.
        float kept = line_[at_], result = kept - value / 2;
        line_[at_] = value + kept / 2;
        at_ = (at_ + 1) % line_.size();
        return result;
    }

private:
    std::vector<float> line_;
    std::size_t at_ = 0;
};

// Five combs of different lengths keep the echoes from falling together, and two scatters blur
// them. Dividing by their number keeps the loudness independent of how many there are. The spread
// lengthens each delay a little, so that left and right differ.
void AddHall(std::vector<float>& sound, bool loops, float amount, float spread) {
    std::vector<Comb> combs;
    for (float seconds : {0.0297f, 0.0371f, 0.0411f, 0.0437f, 0.0533f}) combs.emplace_back(seconds + spread, 0.82f);
    Scatter first(0.0051f + spread), second(0.0126f + spread);
    Process(sound, loops, [&](float value) {
        float room = 0;
        for (Comb& comb : combs) room += comb(value);
        return value + amount * second(first(room)) / combs.size();
    });
}

// Turns one recipe into sound: Record reads the scores, mixes each track and then finishes the
// whole. It keeps a reference to the recipe, which has to outlive it, and gives its sound away, so
// each Studio records once.
class Studio {
public:
    explicit Studio(const Yaml& recipe) : recipe_(recipe) {
        loops_ = Get(recipe, "loops", false);
        // A tempo of 120 makes half a second per beat.
        secondsPerBeat_ = 60 / Get(recipe, "tempo", 60.0f);
        loose_ = Get(recipe, "loose", 0.0f);
        const Yaml* instruments = recipe.Find("instruments");
        if (!instruments) throw recipe.Expected("instruments");
        for (const auto& [name, text] : instruments->entries) instruments_[name] = ReadInstrument(text);
    }

    Stereo Record() {
        const Yaml* tracks = recipe_.Find("tracks");
        if (!tracks) throw recipe_.Expected("tracks");
        std::vector<Score> scores;
        float beats = 0;
        // All tracks are read before any is mixed, because the longest sets the length at which a
        // loop wraps: 16 beats of half a second are 352800 samples.
        for (const auto& [_, track] : tracks->entries) {
            beats = std::max(beats, scores.emplace_back(track).beats);
        }
        Resize(static_cast<std::size_t>(beats * secondsPerBeat_ * rate));
        for (std::size_t i = 0; i < scores.size(); ++i) Mix(tracks->entries[i].value, scores[i]);
        Finish();
        return std::move(sound_);
    }

private:
    void Resize(std::size_t size) {
        sound_.left.resize(size);
        sound_.right.resize(size);
    }

    // Somewhere between -1 and 1.
    float Chance() { return (random_() & 0xffff) / 32768.0f - 1; }

    void Mix(const Yaml& track, const Score& score) {
        auto instrument = instruments_.find(Get<std::string>(track, "instrument", ""));
        if (instrument == instruments_.end()) throw track.Expected("an instrument of this recipe");
        float volume = Get(track, "volume", 1.0f), side = Get(track, "side", 0.0f);
        // Sine and cosine keep the power the same across the sides. A side of -1 is all left, 1
        // all right, and 0 gives both about 0.71.
        float left = volume * std::cos((side + 1) * turn / 8), right = volume * std::sin((side + 1) * turn / 8);
        std::map<decltype(Note().Sound()), std::vector<float>> known;
        for (const Note& note : score.notes) {
            std::vector<float>& played = known[note.Sound()];
            bool isNoise = instrument->second.wave == "noise";  // never twice the same
            if (played.empty() || isNoise) played = Play(instrument->second, note, secondsPerBeat_, random_);
            // From 0 to twice the looseness in seconds, so a note comes late but not before the
            // start of the sound.
            float late = loose_ > 0 ? loose_ * (1 + Chance()) : 0;
            float force = note.force * (loose_ > 0 ? 1 + 0.1f * Chance() : 1);
            auto start = static_cast<std::size_t>((note.start * secondsPerBeat_ + late) * rate);
            // A single sound grows to hold its last tail; in a loop the tail wraps round to the
            // beginning.
            if (!loops_ && start + played.size() > sound_.left.size()) Resize(start + played.size());
            for (std::size_t i = 0; i < played.size(); ++i) {
                std::size_t at = (start + i) % sound_.left.size();
                sound_.left[at] += played[i] * left * force;
                sound_.right[at] += played[i] * right * force;
            }
        }
    }

    void Finish() {
        const Yaml* echo = recipe_.Find("echo");
        float hall = Get(recipe_, "hall", 0.0f);
        // Adds 0.4 seconds for the echo or hall to die away. A loop keeps its length, or it would
        // fall out of time.
        if (!loops_ && (echo || hall > 0)) Resize(sound_.left.size() + rate * 2 / 5);
        for (auto* side : {&sound_.left, &sound_.right}) {
            // Slightly longer delays on the right make the room sound wide.
            float spread = side == &sound_.left ? 0 : 0.0007f;
            if (echo) {
                Comb line(Get(*echo, "beats", 0.5f) * secondsPerBeat_ + spread * 10, 0.35f);
                float amount = Get(*echo, "amount", 0.2f);
                Process(*side, loops_, [&](float value) { return value + amount * line(value); });
            }
            if (hall > 0) AddHall(*side, loops_, hall, spread);
        }
        // Not 0, so that silence can be divided by it.
        float loudest = 1e-6f;
        for (auto* side : {&sound_.left, &sound_.right}) {
            for (float value : *side) loudest = std::max(loudest, std::abs(value));
        }
        // One scale for both sides keeps their balance: with a peak of 2 and a loudness of 0.5,
        // everything is multiplied by 0.25.
        float scale = Get(recipe_, "loudness", 0.5f) / loudest;
        // A single sound fades over its last 441 samples, a hundredth of a second, and ends on 0.
        // A loop must not fade, because its end runs on into its start.
        std::size_t size = sound_.left.size(), fade = loops_ ? 0 : rate / 100;
        for (auto* side : {&sound_.left, &sound_.right}) {
            for (float& value : *side) value *= scale;
            for (std::size_t i = 0; i < std::min(fade, size); ++i)
                (*side)[size - 1 - i] *= static_cast<float>(i) / fade;
        }
    }

    const Yaml& recipe_;
    std::map<std::string, Instrument> instruments_;
    // A fixed seed, so that a recipe gives the same sound with each run.
    std::minstd_rand random_{7};
    float secondsPerBeat_ = 1, loose_ = 0;
    bool loops_ = false;
    Stereo sound_;
};

// Writes a 44-byte header and then 16-bit samples, left and right in turn; mono takes the left
// side alone. Numbers go out in the machine's own byte order, and the format wants the lowest byte
// first.
void WriteWave(const std::filesystem::path& file, const Stereo& sound, bool isMono) {
    std::ofstream stream(file, std::ios::binary);
    auto put = [&](auto value) { stream.write(reinterpret_cast<const char*>(&value), sizeof value); };
    int channels = isMono ? 1 : 2;
    auto bytes = static_cast<std::uint32_t>(sound.left.size() * 2 * channels);
    stream << "RIFF";
    // The size of all that follows this field: 36 more bytes of header and the samples.
    put(bytes + 36);
    stream << "WAVEfmt ";
    put(std::uint32_t{16});
    put(std::uint16_t{1});  // plain samples
    put(static_cast<std::uint16_t>(channels));
    put(std::uint32_t{rate});
    put(static_cast<std::uint32_t>(rate * 2 * channels));
    put(static_cast<std::uint16_t>(2 * channels));
    put(std::uint16_t{16});
    stream << "data";
    put(bytes);
    for (std::size_t i = 0; i < sound.left.size(); ++i) {
        // Clamped first, since a loudness above 1 in a recipe would not fit into 16 bits.
        put(static_cast<std::int16_t>(std::lround(std::clamp(sound.left[i], -1.0f, 1.0f) * 32767)));
        if (!isMono) put(static_cast<std::int16_t>(std::lround(std::clamp(sound.right[i], -1.0f, 1.0f) * 32767)));
    }
    // The stream remembers an earlier failure, so this one test covers all the writes.
    if (!stream.flush()) throw InputOutputFailure("can't write " + file.string());
}

}  // namespace

// Returns 2 for wrong arguments and 1 for a failure. The first recipe that fails ends the run, and
// sounds already written stay.
int main(int argc, char** argv) {
    if (argc != 3) {
        std::fprintf(stderr, "make_sounds FROM-FOLDER TO-FOLDER\n");
        return 2;
    }
    try {
        std::filesystem::create_directories(argv[2]);
        for (const auto& entry : std::filesystem::directory_iterator(argv[1])) {
            // Other files are passed over, and folders inside aren't searched.
            if (entry.path().extension() != ".yaml") continue;
            Yaml recipe = Yaml::Load(entry.path(), "sounds/" + entry.path().filename().string());
            auto file = std::filesystem::path(argv[2]) / entry.path().filename().replace_extension(".wav");
            WriteWave(file, Studio(recipe).Record(), Get(recipe, "mono", false));
        }
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\n", failure.what());
        return 1;
    }
    return 0;
}
