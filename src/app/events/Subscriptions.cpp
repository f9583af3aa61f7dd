/*
 * Pairs each registration with a stored function that reverses it. A subscribing method copies its
 * arguments into that function and hands it to OnClear, which appends it to mUndo; Clear then runs
 * the list in the order of subscribing. Managers reached through an instance are held by a Ref and
 * tested again when undoing, since they may be gone by then, while the static systems are called
 * directly. Removal passes the same name and callback that registration got, so the copies are
 * what identifies a subscription.
 */
#include "app/events/Subscriptions.h"

#include "app/events/ClientEventManager.h"
#include "engine/core/InterfaceRef.h"
#include "engine/scene/LoopLists.h"
#include "engine/scene/SceneObject.h"
#include "session/containers/ViewPortManager.h"
#include "session/hubs/CustomSystem.h"
#include "session/hubs/IDataView.h"
#include "session/hubs/IRecord.h"
#include "session/hubs/ITable.h"
#include "session/hubs/RecordSystem.h"
#include "session/hubs/TableSystem.h"
#include "session/hubs/ViewSystem.h"
#include "session/role/RoleSafeCallbackManager.h"
#include "ui/widgets/pointer/UGUIEventListener.h"

namespace game {

// An owner that lives until the program ends may outlive the hubs.
static bool sProgramEnds = false;

Subscriptions::~Subscriptions() {
  if (!sProgramEnds) Clear();
}

void Subscriptions::OnClear(std::function<void()> undo) {
  // The first call registers the handler, once for the program. Exit handlers and static
  // destructors run in reverse order, so the flag is set before the destruction of a static owner
  // whose construction ended before that first call.
  [[maybe_unused]] static const int watchesEnd = std::atexit([] { sProgramEnds = true; });
  mUndo.push_back(std::move(undo));
}

// The list is swapped out before the first undo runs, so an undo that clears or subscribes again
// works on a fresh list and nothing is undone twice.
void Subscriptions::Clear() {
  // Each by itself: this also runs in destructors, which can't raise what a script's patch does.
  for (const std::function<void()>& undo : std::exchange(mUndo, {})) LoopLists::Guarded(std::ref(undo));
}

void Subscriptions::Event(const std::string& name, const ObjectDelegate& listener) {
  Ref<ClientEventManager> events = ClientEventManager::Instance;
  // Without a manager nothing is noted, so IsEmpty may stay true after the call.
  if (!events) return;
  events->AddEventListener(name, listener);
  OnClear([=] {
    if (events) events->RemoveEventListener(name, listener);
  });
}

void Subscriptions::Message(int customId, const CallBack& handler) {
  CustomSystem::RegistCustomCallback(customId, handler);
  OnClear([=] { CustomSystem::UnRegistCustomCallback(customId, handler); });
}

// The undoing is noted first where a first call may raise an error, or clear the subscriptions.
void Subscriptions::RoleProperty(const std::string& name, const PropertyCallback& callback, bool firstCall) {
  Ref<RoleSafeCallbackManager> role = RoleSafeCallbackManager::Instance;
  OnClear([=] {
    if (role) role->UnBandProp(name, callback);
  });
  role->BandProp(name, callback, firstCall);
}

void Subscriptions::Property(const ObjID& object, const std::string& name, const PropertyCallback& callback,
                             bool firstCall) {
  OnClear([=] { BindPropManager::UnBindProp(object, name, callback, false); });
  BindPropManager::BindProp(object, name, callback, firstCall, nullptr);
}

void Subscriptions::RoleRecord(const std::string& name, IRecord* follower) {
  Ref<RoleSafeCallbackManager> role = RoleSafeCallbackManager::Instance;
  role->RegisterRecord(name, follower);
  OnClear([=, follower = InterfaceRef(follower)] {
    if (role) role->UnRegisterRecord(name, follower.Get());
  });
}

void Subscriptions::Record(const ObjID& object, const std::string& name, IRecord* follower) {
  RecordSystem::RegistRecordCallback(name, follower, object.ToString());
  OnClear([=, follower = InterfaceRef(follower)] {
    RecordSystem::UnRegistRecordCallback(name, follower.Get(), object.ToString());
  });
}

void Subscriptions::View(const std::string& viewId, IDataView* follower) {
  ViewSystem::RegistViewCallback(viewId, follower);
  OnClear(
      [=, follower = InterfaceRef(follower)] { ViewSystem::UnRegistViewCallback(viewId, follower.Get()); });
}

void Subscriptions::Container(const std::string& viewId, const ContainerCallback& callback, bool priority,
                              bool noClear) {
  Ref<ViewPortManager> containers = ViewPortManager::Instance;
  containers->AddViewCallBack(viewId, callback, priority, noClear);
  OnClear([=] {
    if (containers) containers->RemoveViewCallBack(viewId, callback);
  });
}

void Subscriptions::Table(const std::string& name, ITable* follower) {
  TableSystem::RegistTableCallback(name, follower);
  OnClear(
      [=, follower = InterfaceRef(follower)] { TableSystem::UnRegistTableCallback(name, follower.Get()); });
}

void Subscriptions::Click(SceneObject& object, const ClickCallback& handler) {
  Ref<UGUIEventListener> listener = &UGUIEventListener::Get(object);
  listener->onClick = handler;
  // Takes out this handler alone: a different one assigned later stays, and the one displaced by
  // the assignment doesn't come back.
  OnClear([=] {
    if (listener) listener->onClick -= handler;
  });
}

void Subscriptions::Click(Component& widget, const ClickCallback& handler) {
  Click(widget.GetSceneObject(), handler);
}

}  // namespace game
