#pragma once

#include "session/mirror/GameObjectSet.h"
#include "session/mirror/GameSceneObj.h"

namespace game {

// The scene that the player is in: its own properties and records, and the objects in it by identity.
class UNPATCHABLE GameScene : public GameObj {
 public:
  // The new object is given back even when it wasn't added, because its identity is null or taken.
  Own<GameSceneObj> AddSceneObj(const ObjID& object_ident);
  bool RemoveSceneObj(const ObjID& object_ident);
  GameSceneObj* GetSceneObjByIdent(const ObjID& object_ident) const;
  GameSceneObj* GetSceneObj(const ObjID& object_ident) const;
  int32_t GetSceneObjCount() const;
  void GetSceneObjList(const VarList* args, VarList& result) const;  // `args` isn't read
  void Clear();

  GameObjectSet m_Objects;
};

using IGameScene = GameScene;

}  // namespace game
