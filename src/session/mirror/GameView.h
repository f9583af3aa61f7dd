#pragma once

#include "session/mirror/GameObjectSet.h"
#include "session/mirror/GameViewObj.h"

namespace game {

// A container that the server shows, such as the bag or the equipment: its own properties and records, and
// items by slot.
class UNPATCHABLE GameView : public GameObj {
 public:
  void SetCapaticty(int32_t value);
  int32_t GetCapacity() const;  // as the server gave it; nothing enforces it

  // Replaces the item of that slot.
  Own<GameViewObj> AddViewObj(const std::string& item_ident);
  bool RemoveViewObj(const std::string& item_ident);
  bool ChangeViewObj(const std::string& old_item_ident, const std::string& new_item_ident);
  GameViewObj* GetViewObjByIdent(const std::string& item_ident) const;
  ObjID GetViewObj(const std::string& item_ident) const;
  int32_t GetViewObjCount() const;
  void GetViewObjList(const VarList* args, VarList& result) const;  // `args` isn't read

  int32_t m_nCapacity = 0;
  GameObjectSet m_Objects;
};

using IGameView = GameView;

}  // namespace game
