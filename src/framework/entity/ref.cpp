/*
 * Manages the cell through which links learn that their object is gone.
 */
#include "framework/entity/ref.h"

namespace Corvane {

void Detail::FailForNone(std::string_view type) {
    throw Host::NoneUsed("none used: " + std::string(type));
}

void Counted::Free() {
    LeaveLinks();
    delete this;
}

void Counted::LeaveLinks() {
    Detail::LinkCell* cell = std::exchange(cell_, nullptr);
    if (!cell) return;
    cell->target = nullptr;
    // While links remain, the cell outlives the object and the last Drop deletes it.
    if (cell->links == 0) delete cell;
}

bool Counted::Renew() {
    // The caller's own Ref counts as the one allowed.
    if (refs_ > 1) return false;
    LeaveLinks();
    return true;
}

Detail::LinkCell* Counted::Cell() {
    if (!cell_) cell_ = new Detail::LinkCell{this};
    return cell_;
}

}  // namespace Corvane
