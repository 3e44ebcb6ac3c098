#pragma once

#include "ui/framework/widget.h"

// What features do with the main window, without its header: so a new button there compiles none of them.
namespace Corvane::MainScreen {

Ref<Widget> Get();  // none until it was first shown
Ref<Entity> Find(const TypeInfo& guest);

// A feature's own widget there: if (auto button = MainScreen::Find<ESCeoBtn>()) button->Refresh();
template <class T>
Ref<T> Find() {
    return Find(TypeOf<T>()).template As<T>();
}

// Those that aren't due: they would cover the world.
bool AreOffersShown();
void ShowOffers(bool areShown);

}  // namespace Corvane::MainScreen
