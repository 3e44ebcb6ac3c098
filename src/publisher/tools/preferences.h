#pragma once

#include "host/storage/preferences.h"

namespace Brasklo {

using Host::Preferences;

// What can't be written now is written with the next saving; nobody has to care.
void SavePreferences();

}  // namespace Brasklo
