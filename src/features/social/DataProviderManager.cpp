/*
 * Creates the one provider manager at first use and clears the team data on Reset.
 */
#include "features/social/DataProviderManager.h"

#include "features/social/team/TeamDataProvider.h"

namespace game {

DataProviderManager& DataProviderManager::Instance() {
  if (!mInstance) {
    mInstance = Make<DataProviderManager>();
    // Has to follow at once, since Reset uses teamPosSync without a test.
    mInstance->Initialize();
  }
  return *mInstance;
}

void DataProviderManager::Initialize() {
  teamPosSync = Make<TeamPosSyncProvider>();
}

void DataProviderManager::Reset() {
  teamPosSync->Clear();
  TeamDataProvider::Clear();
}

}  // namespace game
