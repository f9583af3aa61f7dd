#include "features/character/CreateRoleData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void CreateRoleData::Init() {
  mDataLoaded = true;  // the start-up waits for it
  NOT_BUILT_YET();
}

bool CreateRoleData::DataLoaded() {
  return mDataLoaded;
}

CreateRoleItem* CreateRoleData::GetItemByID(int) {
  NOT_BUILT_YET();
}

std::string CreateRoleData::GetPlayerHeadIcon(int, int) {
  NOT_BUILT_YET();
}

}  // namespace game
