#pragma once

// All that the host's templates are made of.
#include "host/scene/triggers.h"
#include "host/scene/visuals.h"
#include "host/ui/canvas.h"
#include "host/ui/rect_transform.h"
#include "host/ui/widgets.h"
