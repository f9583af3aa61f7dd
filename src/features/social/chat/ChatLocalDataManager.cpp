#include "features/social/chat/ChatLocalDataManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

ChatLocalDataManager& ChatLocalDataManager::Instance() {
  NOT_BUILT_YET();
}

void ChatLocalDataManager::Clear() {
  NOT_BUILT_YET();
}

}  // namespace game
