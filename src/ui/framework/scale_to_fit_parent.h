#pragma once

#include "host/scene/node.h"

namespace Corvane {

// A panel laid out for one size of screen grows or shrinks as a whole into its parent. `top` stays free above it.
class UIScaleToFitParent : public Host::Script {
public:
    float width = 1242, height = 2688, top = 0;

    void FitToParent();

    void OnCreated() override { FitToParent(); }
    void OnActivated() override { FitToParent(); }
};

}  // namespace Corvane
