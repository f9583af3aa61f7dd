#pragma once

#include "world/checks/CheckerBase.h"
#include "world/checks/PlayerClimbingTreeData.h"

namespace game {

// Raises "ShowClibmingHandle" with the climbing point that the role has come near, and with nothing when the
// handle is to go.
class PlayerClimbHandleChecker : public CheckerBase {
 public:
  PlayerClimbHandleChecker();

  void Play(int sceneID) override;
  void Stop() override;
  void OnUpdate() override;
  void SendMessage(const std::string& data) override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN bool FindPoint(const Vector3& position, bool atTop) const;

  int mSceneId = 0;
  SharedRows<PlayerClimbingItem> mPlayerClimbingItem;  // the table's own list
};

}  // namespace game
