/*
 * Points the shared Instance at this object when it is created.
 */
#include "camera/StoryPlayManager.h"

namespace game {

void StoryPlayManager::OnCreated() {
  Instance = this;
}

}  // namespace game
