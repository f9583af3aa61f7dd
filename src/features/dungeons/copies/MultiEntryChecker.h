#pragma once

#include "features/dungeons/copies/DoorChecker.h"
#include "features/dungeons/copies/MultiSceneData.h"

namespace game {

// Raises "OnCheckTeamEntryValidated" when the role reaches the door of a team's copy.
class MultiEntryChecker : public DoorChecker {
 public:
  MultiEntryChecker();

  void Play(int sceneID) override;
  void OnUpdate() override;

  void UpdateUINpc();
  void CheckOpenUI(int64_t multiID, bool showInfo);

 private:
  OPEN_TO_SCRIPTS;

  SharedRows<MultiDataItem> mDoors;  // the table's own list
  Vector3 mTempRolePos{0};           // at the last check, on the ground plane
  // For scripts.
  int mSceneID = 0;
  Own<MultiDataItem> mItem;
};

}  // namespace game
