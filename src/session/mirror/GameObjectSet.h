#pragma once

#include "session/mirror/GameObj.h"

namespace game {

// Holds mirrored objects by text (views, items) or by identity (scene objects); each set uses one of the two.
// A member leaves with its records emptied, except by Clear of the second kind or when another takes its key.
class UNPATCHABLE GameObjectSet : public Object {
 public:
  // By text. Add replaces the member that has the key.
  bool Add(const std::string& ident, const Own<GameObj>& obj);
  bool Remove(const std::string& ident);
  // Swaps the names that two members carry; each stays under its key.
  bool Change(const std::string& old_ident, const std::string& new_ident);
  bool Find(const std::string& ident) const;
  GameObj* GetObjectByIdent(const std::string& ident) const;
  ObjID GetObjectID(const std::string& ident) const;
  int32_t GetObjectCount() const;
  void GetObjectList(VarList& result) const;

  // By identity. Add refuses an identity that is taken, but has named the object after it by then.
  bool Add(const ObjID& objId, const Own<GameObj>& obj);
  bool Remove(const ObjID& ident);
  GameObj* GetObjectByIdent(const ObjID& ident) const;
  int32_t GetSceneObjectCount() const;
  void GetSceneObjectList(VarList& result) const;

  void Clear();

 private:
  OPEN_TO_SCRIPTS;

  tsl::ordered_map<std::string, Own<GameObj>> mObjects;
  tsl::ordered_map<ObjID, Own<GameObj>> mSceneObjects;
};

}  // namespace game
