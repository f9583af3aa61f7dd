#pragma once

#include "engine/scene/Component.h"
#include "world/paths/FindPathInfo.h"

namespace game {

// Hands the role's automatic walks to the scripts: it keeps the one request, and tells them by an event.
class FindPathManager : public Component {
 public:
  static inline Ref<FindPathManager> Instance;

  Own<FindPathInfo> mCurrFindPathInfo;

  // A walk now: "EventFindPathByLua".
  void FindPathByLua(int type, int64_t npcId, const Vector3& pos, int sceneId, const Value& data,
                     const Value& conf, const std::string& panel, bool isDoGroup, const ObjID& npcIdent,
                     bool isAuto = true);
  void FindPathByLua(const Own<FindPathInfo>& info);
  // A walk once the role is in the target's scene: "EventSetLuaFindPathData".
  void SetLuaFindPathData(int type, int64_t npcId, const Vector3& pos, int sceneId, const Value& data,
                          const Value& conf, const std::string& panel, bool isDoGroup, const ObjID& ident,
                          bool isAuto = true);
  void SetLuaFindPathData(const Own<FindPathInfo>& info);
  void LuaStopAutoMove();
  void ClearCSFindPathData();  // without telling the scripts

  void OnCreated() override;
};

}  // namespace game
