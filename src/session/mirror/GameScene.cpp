/*
 * Creates scene objects and passes lookup, removal and listing on to the identity side of a
 * GameObjectSet.
 */
#include "session/mirror/GameScene.h"

namespace game {

Own<GameSceneObj> GameScene::AddSceneObj(const ObjID& object_ident) {
  Own<GameSceneObj> object = Make<GameSceneObj>();
  m_Objects.Add(object_ident, object);
  return object;
}

bool GameScene::RemoveSceneObj(const ObjID& object_ident) {
  return m_Objects.Remove(object_ident);
}

GameSceneObj* GameScene::GetSceneObjByIdent(const ObjID& object_ident) const {
  // The set stores its members as GameObj, so the cast gives null both for a missing identity and
  // for an object of another type.
  return dynamic_cast<GameSceneObj*>(m_Objects.GetObjectByIdent(object_ident));
}

GameSceneObj* GameScene::GetSceneObj(const ObjID& object_ident) const {
  return GetSceneObjByIdent(object_ident);
}

int32_t GameScene::GetSceneObjCount() const {
  return m_Objects.GetSceneObjectCount();
}

void GameScene::GetSceneObjList(const VarList*, VarList& result) const {
  m_Objects.GetSceneObjectList(result);
}

void GameScene::Clear() {
  m_Objects.Clear();
}

}  // namespace game
