#include "framework/entity/ref.h"

namespace Corvane {

void Counted::Free() {
    if (cell_) {
        cell_->target = nullptr;
        if (cell_->links == 0) delete cell_;
    }
    delete this;
}

Detail::LinkCell* Counted::Cell() {
    if (!cell_) cell_ = new Detail::LinkCell{this};
    return cell_;
}

}  // namespace Corvane
