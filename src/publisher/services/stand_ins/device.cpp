/*
 * Plays the phone's part. Observe hangs a script on the layer's node that passes pauses on, and
 * both ways of asking for stars open the same rating window, which only its two buttons close.
 */
#include "publisher/services/stand_ins/device.h"

#include "host/assets/template.h"
#include "host/ui/widgets.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

namespace {

struct PauseWatcher : Host::Script {
    std::function<void()> paused, resumed;
    // Calls one of the two without a check, so both must be set; an empty std::function would
    // throw.
    void OnPause(bool isPaused) override { (isPaused ? paused : resumed)(); }
};

constexpr int kStars = 5;

void ShowStars(Host::Node window, int given) {
    // With 3 given, stars 1 to 3 are full and the others empty; 0 empties them all.
    for (int star = 1; star <= kStars; ++star) {
        window.FindDeep("E_Star" + std::to_string(star)).Find("Full").SetActive(star <= given);
    }
}

}  // namespace

void AppLifecycleStandIn::Observe(std::function<void()> paused, std::function<void()> resumed) {
    service_.Note("Observe");
    auto watcher = LayerNode().Add<PauseWatcher>();
    watcher->paused = std::move(paused);
    watcher->resumed = std::move(resumed);
}

void GameShopStandIn::Ask(const std::string& call) {
    service_.Note(call);
    Host::Node window = Host::Instantiate("publisher/rating");
    ShowStars(window, 0);
    Host::Node done = window.FindDeep("E_DoneBtn");
    // Hidden until a star is chosen, so the window can't be finished without one.
    done.SetActive(false);
    for (int star = 1; star <= kStars; ++star) {
        window.FindDeep("E_Star" + std::to_string(star)).Get<Host::Button>()->AddListener([=] {
            ShowStars(window, star);
            done.SetActive(true);
        });
    }
    done.GetInChildren<Host::Button>()->AddListener([=] { window.Destroy(); });
    window.FindDeep("E_CancelBtn").GetInChildren<Host::Button>()->AddListener([=] { window.Destroy(); });
}

}  // namespace Brasklo
