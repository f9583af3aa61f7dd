/*
 * Creates items and forwards the rest of its slot handling to the text side of a GameObjectSet.
 */
#include "session/mirror/GameView.h"

namespace game {

void GameView::SetCapaticty(int32_t value) {
  m_nCapacity = value;
}

int32_t GameView::GetCapacity() const {
  return m_nCapacity;
}

Own<GameViewObj> GameView::AddViewObj(const std::string& item_ident) {
  Own<GameViewObj> item = Make<GameViewObj>();
  // The set refuses an empty slot name, and the caller then gets an item that the view doesn't
  // hold. An item replaced here leaves without a call of onRemoveObject.
  m_Objects.Add(item_ident, item);
  return item;
}

bool GameView::RemoveViewObj(const std::string& item_ident) {
  return m_Objects.Remove(item_ident);
}

bool GameView::ChangeViewObj(const std::string& old_item_ident, const std::string& new_item_ident) {
  return m_Objects.Change(old_item_ident, new_item_ident);
}

GameViewObj* GameView::GetViewObjByIdent(const std::string& item_ident) const {
  return dynamic_cast<GameViewObj*>(m_Objects.GetObjectByIdent(item_ident));
}

ObjID GameView::GetViewObj(const std::string& item_ident) const {
  // Gives ObjID::zero when the slot has no item.
  return m_Objects.GetObjectID(item_ident);
}

int32_t GameView::GetViewObjCount() const {
  return m_Objects.GetObjectCount();
}

void GameView::GetViewObjList(const VarList*, VarList& result) const {
  m_Objects.GetObjectList(result);
}

}  // namespace game
