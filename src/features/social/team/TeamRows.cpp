/*
 * Copies a TeamItem through a list of member pointers. A field that is not listed keeps what Make
 * gave it, so a new column must be added here to be copied.
 */
#include "features/social/team/TeamRows.h"

namespace game {

Own<TeamItem> TeamItem::Clone(const TeamItem& src) {
  PATCHABLE(src);
  Own<TeamItem> copy = Make<TeamItem>();
  auto take = [&](auto... fields) { (((*copy).*fields = src.*fields), ...); };
  take(&TeamItem::id, &TeamItem::desc, &TeamItem::maindesc, &TeamItem::maintype, &TeamItem::maxlevel,
       &TeamItem::maxmember, &TeamItem::targetid, &TeamItem::NpcId, &TeamItem::Pos, &TeamItem::SceneId,
       &TeamItem::BtnHide, &TeamItem::Robot, &TeamItem::LinkID);
  return copy;
}

}  // namespace game
