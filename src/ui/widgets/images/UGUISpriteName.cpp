#include "ui/widgets/images/UGUISpriteName.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

std::string UGUISpriteName::SpriteName() const {
  NOT_BUILT_YET();
}

void UGUISpriteName::SetSpriteName(const std::string&) {
  NOT_BUILT_YET();
}

}  // namespace game
