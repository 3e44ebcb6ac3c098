#pragma once

#include <string>

#include "framework/entity/entity.h"
#include "host/base/task.h"
#include "host/scene/node.h"

namespace Corvane {

// A pooled instance of a template for a view. None if the view was disposed while the template loaded: the instance has
// gone back to the pool, and there is nothing left to do.
//
//     Host::Node node = co_await FetchFor(self, row.TemplatePath, parent);
//     if (!node) co_return;
Host::Task<Host::Node> FetchFor(Ref<Entity> view, std::string key, Host::Node parent);
void Recycle(const Entity& view, Host::Node node);  // back to the pool; does nothing for none

}  // namespace Corvane
