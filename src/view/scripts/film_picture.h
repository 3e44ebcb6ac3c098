#pragma once

#include "host/scene/node.h"

namespace Corvane {

// The small picture on a button that brings a film: a ticket while there is one, for it is taken instead.
class FilmPicture : public Host::Script {
public:
    void OnActivated() override { Show(); }
    void OnFrame() override { Show(); }

private:
    void Show();
    int shown_ = -1;  // whether it is a ticket; not known at first
};

}  // namespace Corvane
