/*
 * Sets Instance when the component is created, so code that reads Instance has to run after that.
 */
#include "platform/LoginSceneManager.h"

namespace game {

void LoginSceneManager::OnCreated() {
  Instance = this;
}

}  // namespace game
