/*
 * Passes both requests on to the shop held by Outside and catches a std::exception there, so the
 * caller goes on.
 */
#include "publisher/tools/rate_mgr.h"

#include "publisher/services/outside.h"
#include "publisher/tools/log.h"

namespace Brasklo {

void BKRateMgr::ShowRate() {
    BKLog::Try("BKRateMgr", "ShowRate failed: ", [] { Outside::Instance().shop->ShowRate(); });
}

void BKRateMgr::ShowJumpRate() {
    BKLog::Try("BKRateMgr", "ShowJumpRate failed: ", [] { Outside::Instance().shop->ShowJumpRate(); });
}

}  // namespace Brasklo
