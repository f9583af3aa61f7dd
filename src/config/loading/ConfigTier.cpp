/*
 * Keeps each tier's table makers sorted by place and calls them on demand.
 */
#include "config/loading/ConfigTier.h"

#include "config/IConfigData.h"

namespace game {

static std::multimap<int, TableMaker>& MembersOf(ConfigTier tier) {
  // Local, so that it exists when static initializers in other files call JoinTier. Equal places
  // keep their joining order.
  static std::map<ConfigTier, std::multimap<int, TableMaker>> members;
  return members[tier];
}

bool JoinTier(ConfigTier tier, int place, TableMaker make) {
  MembersOf(tier).emplace(place, make);
  return true;
}

std::vector<Own<IConfigData>> MakeTier(ConfigTier tier) {
  std::vector<Own<IConfigData>> tables;
  for (const auto& [place, make] : MembersOf(tier)) tables.push_back(make());
  return tables;
}

}  // namespace game
