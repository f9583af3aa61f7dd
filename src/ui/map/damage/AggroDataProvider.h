#pragma once

#include <string>
#include <vector>

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// A player's row in the damage list.
class DamageItem : public Object {
 public:
  int64_t uid = 0;
  Nullable<std::string> name;  // a key of the character texts for the companions, whose
                               // identities are below 10
  int64_t damage = 0;
  int64_t aggro = 0;
  int64_t total = 0;  // the damage of all rows
  int time = 0;       // the seconds that he has fought
  bool bBegin = false;
  bool effect = false;  // the boss is after him
};

class AggroData : public Object {
 public:
  int64_t aggroValue = 0;
  bool aggroEffect = false;
};

// What the role's locked boss holds against each player.
class AggroDataProvider {
 public:
  using Rows = std::vector<Own<DamageItem>>;

  // The same list; none for none.
  static std::optional<Rows> AttachAggro2Damage(Nullable<Rows>& damageList, bool isSortByAggro);
  static Own<AggroData> GetAggroAndEffVis(int64_t playerRguid);
  static int64_t GetHateValue(int64_t playerRguid);
  static void ListSort(Rows& sortList);  // the highest aggro first
};

// By exchanges: scripts know the order in which those leave equal rows.
HIDDEN void SortDamageItems(AggroDataProvider::Rows& rows, int64_t DamageItem::*field, bool falling);

}  // namespace game
