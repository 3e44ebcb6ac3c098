/*
 * Saves the preferences; a std::exception is logged and goes no further.
 */
#include "publisher/tools/preferences.h"

#include "publisher/tools/log.h"

namespace Brasklo {

void SavePreferences() {
    BKLog::Try("BKSDKBundle", "", Preferences::Save);
}

}  // namespace Brasklo
