#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Nullable.h"
#include "engine/core/Value.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "platform/servers/DistrictsServerList.h"

namespace game {

// The list is absent when it couldn't be had.
using PullServerListComplete = Delegate<void(const Own<DistrictsServerList>& serverlist, const Value& args)>;

// Asks the server-list service for the game servers of an account.
class PendrelMgr : public Component {
 public:
  static inline Ref<PendrelMgr> Instance;

  void OnCreated() override;

  // For the open id, or else for the account. Without either, nothing is asked or answered.
  void PullServerList(const PullServerListComplete& comCb, const std::string& account, const Value& args);
  // Nothing for a reply that says no or can't be read; `fault` then tells why.
  HIDDEN static Own<DistrictsServerList> Read(const std::string& body, std::string& fault);

 private:
  OPEN_TO_SCRIPTS;

  Routine Get(PullServerListComplete comCb, Nullable<std::string> account, Value args);

  // For scripts.
  Nullable<std::vector<Own<ServersModel>>> mServersDetail;
  tsl::ordered_map<int, std::vector<Own<ServersModel>>> mDistricts;
};

}  // namespace game
