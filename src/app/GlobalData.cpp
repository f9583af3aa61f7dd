/*
 * Defines the settings from one list, which Reset expands again to restore their defaults.
 */
#include "app/GlobalData.h"

namespace game {

#define SETTING(type, name, initial) type GlobalData::name = initial;
#include "app/GlobalData.def"

void GlobalData::Reset() {
#define SETTING(type, name, initial) name = initial;
#include "app/GlobalData.def"
}

}  // namespace game
