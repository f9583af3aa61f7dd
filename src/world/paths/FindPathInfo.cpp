/*
 * Builds a complete walk request in one step, each argument going to the field of its own name
 * except `isAuto`, which fills `auto_`; an empty `pos` stays distinct from a position at the
 * origin.
 */
#include "world/paths/FindPathInfo.h"

namespace game {

FindPathInfo::FindPathInfo(int type, int64_t npcId, const std::optional<Vector3>& pos, int sceneId,
                           const Value& data, const Value& conf, bool isDoGroup, const std::string& panel,
                           const ObjID& npcIdent, bool isAuto)
    : type(type),
      npcId(npcId),
      pos(pos),
      sceneId(sceneId),
      data(data),
      conf(conf),
      isDoGroup(isDoGroup),
      panel(panel),
      npcIdent(npcIdent),
      auto_(isAuto) {
  PATCHABLE_CONSTRUCTOR(this, type, npcId, pos, sceneId, data, conf, isDoGroup, panel, npcIdent, isAuto);
}

}  // namespace game
