#include "platform/phone/AndroidInterface.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

std::string AndroidInterface::GetDeviceLanguage() {
  NOT_BUILT_YET();
}

}  // namespace game
