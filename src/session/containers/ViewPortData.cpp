/*
 * Keeps a local copy of one server container, with its items by slot, and reports what happens to
 * it through one callback. Init has to come first, since it sets the name under which the object
 * registers and the callback that Report calls unchecked. on_create_view then fetches the
 * container; until that succeeds, the other events are ignored. Events for containers of another
 * name are ignored too.
 */
#include "session/containers/ViewPortData.h"

#include "engine/core/Lookup.h"
#include "session/connection/NetManager.h"
#include "session/hubs/ViewSystem.h"
#include "session/mirror/GameClient.h"

namespace game {

int ViewPortData::mAmount() const {
  PATCHABLE(this);
  return int(mPackItems.size());
}

// A capacity of 50 with 10 locked slots and 35 items leaves 5.
int ViewPortData::mFreeBoxNum() const {
  PATCHABLE(this);
  return std::abs(mCapactity - mLockedGrid - mAmount());
}

// Registering and unregistering both use the name set here, so an object that is registered has to
// be unregistered before it gets another name.
void ViewPortData::Init(const std::string& viewId, const OnUpdataCallBack& callBack) {
  PATCHABLE(this, viewId, callBack);
  mPackItems.clear();
  mPackViewID = viewId;
  onUpdataCallBack = callBack;
}

void ViewPortData::RegistViewCallback() {
  PATCHABLE(this);
  ViewSystem::RegistViewCallback(mPackViewID, this);
}

void ViewPortData::UnRegistViewCallback() {
  PATCHABLE(this);
  ViewSystem::UnRegistViewCallback(mPackViewID, this);
}

// Nothing is reported, and the container is still followed: later events fill the slots again.
void ViewPortData::ClearData() {
  PATCHABLE(this);
  mPackItems.clear();
}

void ViewPortData::on_create_view(const std::string& view_id, int capacity) {
  PATCHABLE(this, view_id, capacity);
  if (view_id != mPackViewID) return;
  // Cleared before the container is looked up: if it isn't found, the old items are gone all the
  // same and nobody is told.
  mPackItems.clear();
  mPackView = Own<IGameView>(NetManager::Instance->GameClient()->GetView(view_id));
  if (!mPackView) return;
  mCapactity = capacity;
  Report(ViewEventType::CREATE);
}

void ViewPortData::on_delete_view(const std::string& view_id) {
  PATCHABLE(this, view_id);
  if (!Follows(view_id)) return;
  mPackItems.clear();
  Report(ViewEventType::DELETE);
}

void ViewPortData::on_view_property(const std::string& view_id, int count) {
  PATCHABLE(this, view_id, count);
  if (!Follows(view_id)) return;
  // Read again whichever property has changed; mFreeBoxNum depends on it.
  mLockedGrid = mPackView->QueryPropInt("LockedSize");
  Report(ViewEventType::PROPERTY);
}

void ViewPortData::on_view_add(const std::string& view_id, const std::string& obj_index) {
  PATCHABLE(this, view_id, obj_index);
  if (!Follows(view_id)) return;
  int slot = ParseText<int>(obj_index);
  Own<IGameViewObj> object = ObjectAt(obj_index);
  // Only here does an item that stays get another object.
  if (const Own<ViewItem>* item = Lookup(mPackItems, slot); item && object) (*item)->viewObj = object;
  ReadSlot(slot, object);
  Report(ViewEventType::ADD, obj_index);
}

void ViewPortData::on_view_remove(const std::string& view_id, const std::string& obj_index) {
  PATCHABLE(this, view_id, obj_index);
  if (!Follows(view_id)) return;
  int slot = ParseText<int>(obj_index);
  const Own<ViewItem>* held = Lookup(mPackItems, slot);
  if (!held) return;
  Own<ViewItem> removed = *held;  // lives until everybody has been told
  Report(ViewEventType::REMOVE_BEFORE, obj_index);
  // Erased by slot and not through held, which is stale if a listener has emptied the container
  // meanwhile. During REMOVE_BEFORE the slot can still be looked up, during REMOVE no longer.
  mPackItems.erase(slot);
  Report(ViewEventType::REMOVE, obj_index);
}

// The changes of the single properties came before this one.
void ViewPortData::on_view_object_property(const std::string& view_id, const std::string& obj_index,
                                           int count) {
  PATCHABLE(this, view_id, obj_index, count);
}

void ViewPortData::on_view_object_property_change(const std::string& view_id, const std::string& obj_index,
                                                  const std::string& name) {
  PATCHABLE(this, view_id, obj_index, name);
  if (!Follows(view_id)) return;
  int slot = ParseText<int>(obj_index);
  const Own<ViewItem>* item = Lookup(mPackItems, slot);
  if (!item) return;
  (*item)->index = slot;
  Own<IGameViewObj> object = ObjectAt(obj_index);
  // A change of "Amount" gives three reports. Going from 5 to 8, listeners first find 5, then the
  // slot is read again, and CHANGE_COUNT_AFTER and CHANGE follow. Other names give CHANGE alone.
  bool isAmount = name == "Amount";
  if (isAmount) Report(ViewEventType::CHANGE_COUNT_BEFORE, obj_index, name);
  if (Lookup(mPackItems, slot)) ReadSlot(slot, object);  // unless a listener has emptied the container
  if (isAmount) Report(ViewEventType::CHANGE_COUNT_AFTER, obj_index, name);
  Report(ViewEventType::CHANGE, obj_index, name);
}

bool ViewPortData::Follows(const std::string& view_id) const {
  PATCHABLE(this, view_id);
  // The second half is what lets on_view_property and ObjectAt use mPackView without a check of
  // their own, so handlers have to ask this first.
  return view_id == mPackViewID && mPackView;
}

Own<IGameViewObj> ViewPortData::ObjectAt(const std::string& obj_index) const {
  PATCHABLE(this, obj_index);
  return Own<IGameViewObj>(mPackView->GetViewObjByIdent(obj_index));
}

// Listeners run inside this call and may change mPackItems; pointers into it have to be looked up
// again afterwards.
void ViewPortData::Report(ViewEventType eventType, const std::string& obj_index, const std::string& name) {
  PATCHABLE(this, eventType, obj_index, name);
  onUpdataCallBack(mPackViewID, eventType, obj_index, name);
}

}  // namespace game
