#include "camera/story/CaptionsData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

std::optional<std::string> CaptionsData::GetItemText(const std::string&) {
  NOT_BUILT_YET();
}

}  // namespace game
