#include "ui/widgets/images/UGUIImageLoader.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void UGUIImageLoader::UnLoad() {
  NOT_BUILT_YET();
}

}  // namespace game
