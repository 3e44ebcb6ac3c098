#pragma once

#include <functional>
#include <string>
#include <vector>

#include "host/base/task.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// A handle to a routine, which waits through it. One that nobody started waits for nothing.
class FrameRoutine {
public:
    Host::Task<> Seconds(float seconds) const;  // slowed by the host's time scale
    Host::Task<> Frame() const { return Seconds(0); }

private:
    friend class BKCoDelegator;
    int number_ = 0;
    std::string name_;
};

// Carries the layer's work that goes on over many frames. Stopping a routine ends it where it waits.
class BKCoDelegator : public SingletonNodeScript<BKCoDelegator> {
public:
    static constexpr const char* NAME = "CoDelegator";
    using Routine = std::function<Host::Task<>(FrameRoutine)>;

    FrameRoutine Coroutine(const std::string& name, const Routine& routine);
    void StopCoroutineEx(const FrameRoutine& routine);
    void StopCoroutineEx(const std::string& name);  // all that are called so
    void SetFlag() const { GetNode().KeepAcrossScenes(); }

    void OnFrame() override;

protected:
    void OnCreatedAlone() override { SetFlag(); }

private:
    friend class FrameRoutine;
    struct Wait {
        FrameRoutine routine;
        float seconds;
        bool isNew;  // begun in this frame
        Host::TaskSource<> source;
    };
    void Drop(const std::function<bool(const FrameRoutine&)>& isMeant);

    std::vector<Wait> waits_;
    int lastRoutine_ = 0;
};

}  // namespace Brasklo
