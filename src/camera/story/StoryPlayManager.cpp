#include "camera/story/StoryPlayManager.h"

namespace game {

void StoryPlayManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
