/*
 * Keeps the latest walk request and signals by events that it was set or stopped. The request
 * methods store first and raise second, so a handler that reads mCurrFindPathInfo finds the
 * request the event is about. There is no queue: a new request replaces the one before, whichever
 * method set it.
 */
#include "world/paths/FindPathManager.h"

#include "app/events/RaiseEvent.h"

namespace game {

void FindPathManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void FindPathManager::FindPathByLua(int type, int64_t npcId, const Vector3& pos, int sceneId,
                                    const Value& data, const Value& conf, const std::string& panel,
                                    bool isDoGroup, const ObjID& npcIdent, bool isAuto) {
  PATCHABLE(this, type, npcId, pos, sceneId, data, conf, panel, isDoGroup, npcIdent, isAuto);
  // `isDoGroup` and `panel` stand in the opposite order in the constructor, so the arguments can't
  // simply be passed on in sequence.
  mCurrFindPathInfo =
      Make<FindPathInfo>(type, npcId, pos, sceneId, data, conf, isDoGroup, panel, npcIdent, isAuto);
  RaiseEvent("EventFindPathByLua");
}

void FindPathManager::FindPathByLua(const Own<FindPathInfo>& info) {
  PATCHABLE(this, info);
  mCurrFindPathInfo = info;
  RaiseEvent("EventFindPathByLua");
}

void FindPathManager::SetLuaFindPathData(int type, int64_t npcId, const Vector3& pos, int sceneId,
                                         const Value& data, const Value& conf, const std::string& panel,
                                         bool isDoGroup, const ObjID& ident, bool isAuto) {
  PATCHABLE(this, type, npcId, pos, sceneId, data, conf, panel, isDoGroup, ident, isAuto);
  mCurrFindPathInfo =
      Make<FindPathInfo>(type, npcId, pos, sceneId, data, conf, isDoGroup, panel, ident, isAuto);
  RaiseEvent("EventSetLuaFindPathData");
}

void FindPathManager::SetLuaFindPathData(const Own<FindPathInfo>& info) {
  PATCHABLE(this, info);
  mCurrFindPathInfo = info;
  RaiseEvent("EventSetLuaFindPathData");
}

void FindPathManager::LuaStopAutoMove() {
  PATCHABLE(this);
  // Dropped before the event, so that a handler which looks for a current request finds none.
  mCurrFindPathInfo = nullptr;
  RaiseEvent("LuaStopAutoMove");
}

void FindPathManager::ClearCSFindPathData() {
  PATCHABLE(this);
  mCurrFindPathInfo = nullptr;
}

}  // namespace game
