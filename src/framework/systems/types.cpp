#include "framework/systems/types.h"

namespace Corvane {

Types::~Types() {
    for (TypeInfo* info : all_) {
        Detail::RemoveSavedType(*info);
        info->isListed = false;
        info->awake = info->update = info->lateUpdate = info->deserialize = info->destroy = nullptr;
    }
}

void Types::List(TypeInfo& info) {
    if (info.isListed) throw Host::KeyTaken("entity type is listed twice: " + info.FullName());
    info.isListed = true;
    all_.push_back(&info);
}

}  // namespace Corvane
