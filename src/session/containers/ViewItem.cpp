#include "session/containers/ViewItem.h"

namespace game {

int ViewItem::CompareTo(const ViewItem* other) const {
  PATCHABLE(this, other);
  if (!other) return -1;
  // The smaller rank comes first: equipment, then good colours, then what isn't bound to the player.
  auto rank = [](const ViewItem& item) {
    if (item.script == "Equipment")
      return std::array<int64_t, 6>{0, -int64_t(item.ColorLevel), item.EquipType, item.bindStatus};
    return std::array<int64_t, 6>{1,
                                  -int64_t(item.ColorLevel),
                                  -int64_t(item.SortPriority),
                                  -int64_t(item.LimitLevel),
                                  item.bindStatus,
                                  -int64_t(item.amount)};
  };
  std::array<int64_t, 6> own = rank(*this), others = rank(*other);
  return own < others ? -1 : own > others;
}

}  // namespace game
