#include "session/DataBackManager.h"

namespace game {

void DataBackManager::OnCreated() {
  Instance = this;
}

}  // namespace game
