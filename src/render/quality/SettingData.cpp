#include "render/quality/SettingData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

SettingInfo* SettingData::GetInfoByID(int) {
  NOT_BUILT_YET();
}

}  // namespace game
