/*
 * Turns WAV files into sound assets whose length is known at once and whose samples are decoded by
 * SDL_mixer at the first call that needs them. Read takes the length from the file's head, and
 * ReadValue resolves a name in YAML to such an asset.
 */
#include "host/audio/sound.h"

#include <SDL_mixer.h>

#include <cstring>
#include <fstream>

#include "host/assets/assets.h"
#include "host/assets/yaml.h"
#include "host/base/log.h"

namespace Host {

void Sound::Free::operator()(Mix_Chunk* samples) const {
    Mix_FreeChunk(samples);
}

Mix_Chunk* Sound::Samples() const {
    // A failed load leaves this empty, so the next call tries the file again and logs again.
    if (!samples_) samples_.reset(Mix_LoadWAV(file.c_str()));
    if (!samples_) Log(LogLevel::Error, "sound " + file.string() + " can't be played: " + SDL_GetError());
    return samples_.get();
}

std::shared_ptr<Sound> Sound::Read(const std::filesystem::path& file, const std::string& path) {
    constexpr std::size_t headSize = 44, bytesPerSecondAt = 28;
    char head[headSize] = {};
    // A missing or short file leaves zeros behind, which the check below turns into a Failure.
    std::ifstream(file, std::ios::binary).read(head, headSize);
    std::uint32_t bytesPerSecond = 0;
    std::memcpy(&bytesPerSecond, head + bytesPerSecondAt, sizeof bytesPerSecond);
    if (std::string_view(head, 4) != "RIFF" || bytesPerSecond == 0) throw Failure(path + ".wav: expected a sound");
    auto sound = std::make_shared<Sound>();
    sound->file = file;
    // A file of 88,244 bytes at 44,100 bytes per second lasts (88,244 - 44) / 44,100 = 2 seconds.
    sound->seconds = static_cast<float>(std::filesystem::file_size(file) - headSize) / bytesPerSecond;
    return sound;
}

void ReadValue(const Yaml& text, SoundRef& value) {
    value = Assets::Load<Sound>("sounds/" + text.scalar);
    if (!value) Log(LogLevel::Error, text.Place() + ": there is no sounds/" + text.scalar);
}

}  // namespace Host
