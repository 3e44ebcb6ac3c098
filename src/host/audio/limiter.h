#pragma once

#include <span>
#include <vector>

namespace Host {

// Turns loud moments down shortly before they come, so that many sounds at once don't crackle. What is quieter stays as
// it is; all comes a few milliseconds late.
class Limiter {
public:
    static constexpr float kCeiling = 0.9f;

    Limiter(int channels, int rate);
    void Process(std::span<float> samples);  // of all channels in turn

private:
    float NextGain(float loudest);

    std::size_t channels_, frames_;  // frames that it looks ahead
    std::vector<float> delay_, gains_;
    std::size_t at_ = 0, inBlock_ = 0;
    float blockLow_ = 1, lastBlockLow_ = 1;  // the lowest gain that a frame of this block and of the last one needs
    float gain_ = 1, recovery_;
    double sumOfGains_;
};

}  // namespace Host
