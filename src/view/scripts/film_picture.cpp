/*
 * Switches an image between the ticket sprite and "T_Ad" by the player's adTicket count. The count
 * is read in every frame, but an asset is loaded only when the answer changes.
 */
#include "view/scripts/film_picture.h"

#include "framework/entity/root.h"
#include "host/ui/widgets.h"
#include "model/economy/wallet.h"
#include "shell/assets.h"
#include "shell/resources_path_wrap.h"

namespace Corvane {

void FilmPicture::Show() {
    auto scene = Root::Exists() ? Root::Instance().Scene() : nullptr;  // a template may be looked at without a game
    auto wallet = scene ? scene->GetComponent<PlayerInfoComponent>() : nullptr;
    const int isTicket = wallet && wallet->adTicket > 0;
    // shown_ starts at -1, which equals neither 0 nor 1, so the first call gets past this line and
    // loads a picture.
    if (isTicket == shown_) return;
    shown_ = isTicket;
    const char* picture = isTicket ? ResourcesPathWrap::AdTicketSpritePath : "T_Ad";
    GetNode().Get<Host::Image>()->picture = AssetManagementHelper::LoadAsset<Host::Picture>(picture);
}

}  // namespace Corvane
