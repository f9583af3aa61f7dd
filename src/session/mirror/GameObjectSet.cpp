#include "session/mirror/GameObjectSet.h"

#include "net/codec/Tools.h"
#include "net/values/VarList.h"

namespace game {

static void Name(GameObj& object, const std::string& ident) {
  object.mIdent = ident;
  object.mHash = Tools::GetHashValueCase(ident);
}

template <class Key>
static GameObj* Lookup(const auto& members, const Key& key) {
  auto found = members.find(key);
  return found == members.end() ? nullptr : found->second.object.Get();
}

template <class Key>
static bool RemoveFrom(auto& members, const Key& key) {
  auto found = members.find(key);
  if (found == members.end()) return false;
  found->second.object->onRemoveObject();
  members.erase(found);
  return true;
}

template <class Key>
std::vector<const Key*> GameObjectSet::InOrder(const Members<Key>& members) {
  std::vector<std::pair<uint64_t, const Key*>> placed;
  placed.reserve(members.size());
  for (const auto& [key, member] : members) placed.emplace_back(member.place, &key);
  std::ranges::sort(placed);
  std::vector<const Key*> keys;
  keys.reserve(placed.size());
  for (const auto& [place, key] : placed) keys.push_back(key);
  return keys;
}

bool GameObjectSet::Add(const std::string& ident, const Own<GameObj>& obj) {
  if (ident.empty()) return false;
  Name(*obj, ident);
  auto [member, isNew] = mObjects.try_emplace(ident);
  if (isNew) member->second.place = mNextPlace++;
  member->second.object = obj;
  return true;
}

bool GameObjectSet::Remove(const std::string& ident) {
  return RemoveFrom(mObjects, ident);
}

bool GameObjectSet::Change(const std::string& old_ident, const std::string& new_ident) {
  GameObj* oldObject = GetObjectByIdent(old_ident);
  GameObj* newObject = GetObjectByIdent(new_ident);
  if (!oldObject || !newObject) return false;
  Name(*oldObject, new_ident);
  Name(*newObject, old_ident);
  return true;
}

bool GameObjectSet::Find(const std::string& ident) const {
  return GetObjectByIdent(ident);
}

GameObj* GameObjectSet::GetObjectByIdent(const std::string& ident) const {
  return Lookup(mObjects, ident);
}

ObjID GameObjectSet::GetObjectID(const std::string& ident) const {
  const GameObj* object = GetObjectByIdent(ident);
  return object ? object->objId : ObjID::zero;
}

int32_t GameObjectSet::GetObjectCount() const {
  return int32_t(mObjects.size());
}

void GameObjectSet::GetObjectList(VarList& result) const {
  for (const std::string* ident : InOrder(mObjects)) result.AddString(*ident);
}

bool GameObjectSet::Add(const ObjID& objId, const Own<GameObj>& obj) {
  if (objId.IsNull()) return false;
  Name(*obj, objId.ToString());
  obj->objId = objId;
  return mSceneObjects.try_emplace(objId, Member{obj, mNextPlace++}).second;
}

bool GameObjectSet::Remove(const ObjID& ident) {
  return RemoveFrom(mSceneObjects, ident);
}

GameObj* GameObjectSet::GetObjectByIdent(const ObjID& ident) const {
  return Lookup(mSceneObjects, ident);
}

int32_t GameObjectSet::GetSceneObjectCount() const {
  return int32_t(mSceneObjects.size());
}

void GameObjectSet::GetSceneObjectList(VarList& result) const {
  for (const ObjID* ident : InOrder(mSceneObjects)) result.AddObject(*ident);
}

void GameObjectSet::Clear() {
  for (const auto& [ident, member] : mObjects) member.object->onRemoveObject();
  mObjects.clear();
  mSceneObjects.clear();
}

}  // namespace game
