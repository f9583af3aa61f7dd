/*
 * Loads the team targets and the areas where following is barred, and answers lookups in both. One
 * pass over the team table fills four containers that share the same rows: by id, by ActID,
 * grouped by main type, and the list of main types. The getters reach the containers through
 * Loaded, while the loaders fill them directly. Clear empties all five containers together, so
 * none keeps rows that the others have lost.
 */
#include "features/social/team/TeamData.h"

#include "session/role/RolePropQueryMgr.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

void TeamData::Init() {
  PATCHABLE(this);
  // The team table is listed last, and its loader is the one that marks mLoaded. That loader needs
  // the object for this, hence the bound this.
  LoadConfigs({{"un_follow_area", LoadFollowComplete}, {"team", {this, &TeamData::LoadConfigComplete}}});
}

void TeamData::Clear() {
  PATCHABLE(this);
  ClearWith(mConfigDic, mTypes, mAllConfigDic, mConfigDicKey_ActId, mFollowDic);
}

void TeamData::LoadConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Empty(mConfigDic, mTypes, mAllConfigDic, mConfigDicKey_ActId)
      .Each<TeamItem>("teams/team",
                      [](const Own<TeamItem>& target) {
                        // This test must come before the row joins mConfigDic below, or no main
                        // type would ever look new. The first row of a main type decides for the
                        // whole type: rows with main types 1, 1, 2 and no NeedList give mTypes 1,
                        // 2.
                        if (!mConfigDic.contains(target->maintype) && !target->NeedList)
                          mTypes.push_back(target->maintype);
                        mAllConfigDic.Store(target->id, target);
                        mConfigDicKey_ActId.Store(target->ActID, target, Repeated::kIgnored);
                        mConfigDic[target->maintype].push_back(target);
                      })
      .Mark(mLoaded);
}

void TeamData::LoadFollowComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  bool sound = true;  // a bad position ends the table
  ConfigFile(o).Empty(mFollowDic).Each("un_follow_areas/un_follow_area", [&](const TbXmlNode&) {
    // Once a position hasn't exactly three parts, as in "10,5", the flag turns the calls for the
    // remaining rows into no-ops. Areas read before it stay.
    if (!sound) return;
    Own<TeamFollow> area = Make<TeamFollow>();
    const std::vector<float> centre = Column("position").Split(",");
    sound = centre.size() == 3;
    if (!sound) return;
    std::tie(area->posX, area->posY, area->posZ) = std::tie(centre[0], centre[1], centre[2]);
    area->radius = Column("radius");
    mFollowDic[area->sceneId].push_back(area);
  });
}

TeamItem* TeamData::GetItemById(int64_t id) {
  PATCHABLE(id);
  return Loaded(mAllConfigDic).Find(id);
}

// Null for a main type without targets, so callers must check before they iterate.
const std::vector<Own<TeamItem>>* TeamData::GetItem(int id) {
  PATCHABLE(id);
  return Lookup(Loaded(mConfigDic), id);
}

TeamItem* TeamData::GetItemByActId(int actID) {
  PATCHABLE(actID);
  return Loaded(mConfigDicKey_ActId).Find(actID);
}

// The map is keyed by id, not by targetid, so this walks the rows and returns the first match.
TeamItem* TeamData::GetItemByTargetId(int64_t id) {
  PATCHABLE(id);
  return FirstWhere(Loaded(mAllConfigDic), &TeamItem::targetid, id);
}

// Takes the first fitting target in table order, not the one with the highest level: with minimum
// levels 50, 30, 20 and a role of level 35 it is the second. Without a role there is no level to
// compare, so the result is 0.
int64_t TeamData::FindFirstChild(int maintype) {
  PATCHABLE(maintype);
  const auto* targets = Lookup(Loaded(mConfigDic), maintype);
  if (!targets || !UnitObjectManager::Role()) return 0;
  for (const Own<TeamItem>& target : *targets)
    if (target->minlevel <= RolePropQueryMgr::Level()) return target->id;
  return 0;
}

const std::vector<int>& TeamData::GetTypes() {
  PATCHABLE();
  return Loaded(mTypes);
}

// A scene without areas allows following everywhere. The border counts as outside: with a centre
// at the origin and radius 5, the point (3,4,0) is exactly 5 away and allowed, while (3,3,0) is
// barred.
bool TeamData::CanTeamFollow(int scene_id, float pos_x, float pos_y, float pos_z) {
  PATCHABLE(scene_id, pos_x, pos_y, pos_z);
  const auto* areas = Lookup(Loaded(mFollowDic), scene_id);
  return !areas || std::ranges::none_of(*areas, [&](const Own<TeamFollow>& area) {
    return glm::distance(Vector3(pos_x, pos_y, pos_z), Vector3(area->posX, area->posY, area->posZ)) <
           area->radius;
  });
}

}  // namespace game
