#pragma once

#include "config/SharedRows.h"
#include "features/dungeons/copies/CopyItem.h"
#include "features/dungeons/copies/DoorChecker.h"

namespace game {

// Opens the copies' panels when the player steers the role up to the door of a hard copy.
class CopyEntryChecker : public DoorChecker {
 public:
  CopyEntryChecker();

  void Play(int sceneID) override;
  void OnUpdate() override;
  // Names a copy by its id, whose door then also opens the level's information; "0" names none.
  void SendMessage(const std::string& data) override;

  void UpdateUINpc();
  void CheckOpenUI(int64_t copyId, bool showInfo);

 private:
  OPEN_TO_SCRIPTS;

  void Arrive(int64_t copyId, bool showInfo);

  int mCurrSceneID = 0;
  SharedRows<CopyItem> mDoors;  // the table's own list
  Own<CopyItem> mItem;          // the named one
};

}  // namespace game
