/*
 * Keeps two keyed maps of objects, one by text and one by ObjID, and handles both with the same
 * steps. Lookups and removals of either kind go through the templates Member and RemoveFrom, and
 * both forms of Add name the object through Name, so its ident and hash are set together.
 * tsl::ordered_map keeps insertion order, so the lists come out in the order in which the keys
 * were added. The pointers handed out don't own their object, so they mustn't outlast its
 * membership unless something else holds it.
 */
#include "session/mirror/GameObjectSet.h"

#include "app/log/LogManager.h"
#include "net/codec/Tools.h"
#include "net/values/VarList.h"

namespace game {

static void Name(GameObj& object, const std::string& ident) {
  object.mIdent = ident;
  object.mHash = Tools::GetHashValueCase(ident);
}

template <class Key>
static GameObj* Member(const auto& members, const Key& key) {
  auto found = members.find(key);
  return found == members.end() ? nullptr : found->second.Get();
}

template <class Key>
static bool RemoveFrom(auto& members, const Key& key) {
  GameObj* member = Member(members, key);
  if (!member) return false;
  // Must run before the erase, which may drop the last reference to the object and leave the
  // pointer dangling.
  member->onRemoveObject();
  members.erase(key);
  return true;
}

static bool IsThere(const Own<GameObj>& obj) {
  if (!obj) LogManager::LogError("Error,GameObjectSet.Add Exception:", "there is no object");
  return bool(obj);
}

bool GameObjectSet::Add(const std::string& ident, const Own<GameObj>& obj) {
  if (ident.empty() || !IsThere(obj)) return false;
  Name(*obj, ident);
  mObjects[ident] = obj;
  return true;
}

bool GameObjectSet::Remove(const std::string& ident) {
  return RemoveFrom(mObjects, ident);
}

bool GameObjectSet::Change(const std::string& old_ident, const std::string& new_ident) {
  GameObj* oldObject = GetObjectByIdent(old_ident);
  GameObj* newObject = GetObjectByIdent(new_ident);
  if (!oldObject || !newObject) return false;
  // Both keys were found above, so operator[] adds nothing. The objects trade keys, and the
  // pointers taken earlier still go with their objects: with A under 1 and B under 2, A ends under
  // 2 and is then named 2.
  std::swap(mObjects[old_ident], mObjects[new_ident]);
  Name(*oldObject, new_ident);
  Name(*newObject, old_ident);
  return true;
}

bool GameObjectSet::Find(const std::string& ident) const {
  return GetObjectByIdent(ident);
}

GameObj* GameObjectSet::GetObjectByIdent(const std::string& ident) const {
  return Member(mObjects, ident);
}

ObjID GameObjectSet::GetObjectID(const std::string& ident) const {
  const GameObj* object = GetObjectByIdent(ident);
  return object ? object->objId : ObjID::zero;
}

int32_t GameObjectSet::GetObjectCount() const {
  return int32_t(mObjects.size());
}

void GameObjectSet::GetObjectList(VarList& result) const {
  for (const auto& [ident, object] : mObjects) result.AddString(ident);
}

bool GameObjectSet::Add(const ObjID& objId, const Own<GameObj>& obj) {
  if (objId.IsNull() || !IsThere(obj)) return false;
  Name(*obj, objId.ToString());
  obj->objId = objId;
  return mSceneObjects.try_emplace(objId, obj).second;
}

bool GameObjectSet::Remove(const ObjID& ident) {
  return RemoveFrom(mSceneObjects, ident);
}

GameObj* GameObjectSet::GetObjectByIdent(const ObjID& ident) const {
  return Member(mSceneObjects, ident);
}

int32_t GameObjectSet::GetSceneObjectCount() const {
  return int32_t(mSceneObjects.size());
}

void GameObjectSet::GetSceneObjectList(VarList& result) const {
  for (const auto& [ident, object] : mSceneObjects) result.AddObject(ident);
}

void GameObjectSet::Clear() {
  for (const auto& [ident, object] : mObjects)
    if (object) object->onRemoveObject();
  mObjects.clear();
  mSceneObjects.clear();
}

}  // namespace game
