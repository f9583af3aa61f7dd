#pragma once

#include "features/social/team/TeamPosSyncProvider.h"

namespace game {

// Holds what belongs to one connection to a game server.
class UNPATCHABLE DataProviderManager : public Object {
 public:
  static inline Own<DataProviderManager> mInstance;
  Own<TeamPosSyncProvider> teamPosSync;

  static DataProviderManager& Instance();
  void Initialize();
  void Reset();
};

}  // namespace game
