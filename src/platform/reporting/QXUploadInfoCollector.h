#pragma once

#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// Gathers what a publisher's platform wants to know of the role, as one flat JSON object.
class QXUploadInfoCollector : public Object {
 public:
  READABLE static QXUploadInfoCollector& Instance();

#define ROLE_FACT(Kind, field, Property) \
  Kind field{};                          \
  READABLE Kind Property() const;        \
  void Set##Property(Kind value);
#include "platform/reporting/QXUploadInfoCollector.def"

  void Init();
  void Clear();
  void UpdateProperties();  // gathers all
  void CollectZoneName();
  void CollectMoney();
  void CollectFriends();
  void CollectEnemies();
  std::string ToJson();
  HIDDEN void ArrayToJson(nlohmann::ordered_json& jd);
  // Where the platform would get it; this one wants nothing. RoleActionType has the actions.
  void UploadRoleInfo(const std::string& action);

 private:
  OPEN_TO_SCRIPTS;

  void CollectRelated(const std::string& record, std::optional<int> intimacyColumn);

  static inline Own<QXUploadInfoCollector> mInstance;

  // The currencies
  Nullable<std::vector<int>> balanceids;
  Nullable<std::vector<std::string>> balancenames;
  Nullable<std::vector<int64_t>> balancenums;
  // The friends, then the enemies
  Nullable<std::vector<int>> intimacys;
  Nullable<std::vector<int64_t>> nexusids;
  Nullable<std::vector<std::string>> nexusnames;
  // For scripts to fill
  Nullable<std::vector<std::string>> roleids, listids, listnames, nums, coins, costs;
};

}  // namespace game
