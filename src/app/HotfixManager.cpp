/*
 * Main::OnFrame() calls Instance().Update() at the top of a frame, before it updates the managers.
 */
#include "app/HotfixManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

HotfixManager& HotfixManager::Instance() {
  NOT_BUILT_YET();
}

void HotfixManager::StartConnectSocketServer(const std::string&, int) {
  NOT_BUILT_YET();
}

void HotfixManager::Update() {
  NOT_BUILT_YET();
}

}  // namespace game
