/*
 * Sets up containers for the known views and passes their changes on to listeners kept by view id.
 * A container reports to OnEventCallBack, which calls that view's listeners in list order.
 * OnCreated makes the containers and at once stops them from following; Init starts them again,
 * and Clear stops them without emptying them.
 */
#include "session/containers/ViewPortManager.h"

#include "app/log/LogManager.h"
#include "engine/core/Lookup.h"
#include "session/hubs/Guarded.h"

namespace game {

// By value, as a script's operation may add and remove containers.
static void ForEach(tsl::ordered_map<std::string, Own<ViewPortData>> containers,
                    void (ViewPortData::*operation)()) {
  for (const auto& [viewId, container] : containers) (container.Get()->*operation)();
}

void ViewPortManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  // The bag, another one, the worn equipment, the partners, and skills.
  for (const char* viewId : {"2", "7", "1", "6", "40", "43"}) RegistContinerCallback(viewId);
  Clear();  // until there is a role: Init
}

void ViewPortManager::Init() {
  PATCHABLE(this);
  ForEach(packageDic, &ViewPortData::RegistViewCallback);
}

void ViewPortManager::Clear() {
  PATCHABLE(this);
  ForEach(packageDic, &ViewPortData::UnRegistViewCallback);
}

void ViewPortManager::ClearData() {
  PATCHABLE(this);
  // The whole map is taken out first and the lasting listeners are put back in their old order, so
  // a view without such listeners leaves no entry behind.
  for (const auto& [viewId, listeners] : std::exchange(viewCallBack, {}))
    for (const Own<ViewCallClass>& listener : listeners)
      if (listener->noClear) viewCallBack[viewId].push_back(listener);
  ForEach(packageDic, &ViewPortData::ClearData);
}

void ViewPortManager::RegistContinerCallback(const std::string& viewId) {
  PATCHABLE(this, viewId);
  Own<ViewPortData>& container = packageDic[viewId];
  // A view that is known already keeps its container and just registers again.
  if (!container) {
    container = Make<ViewPortData>();
    container->Init(viewId, {this, &ViewPortManager::OnEventCallBack});
  }
  container->RegistViewCallback();
}

void ViewPortManager::AddViewCallBack(const std::string& viewId, const OnViewCallBack& callback,
                                      bool priority, bool noClear) {
  PATCHABLE(this, viewId, callback, priority, noClear);
  std::vector<Own<ViewCallClass>>& listeners = viewCallBack[viewId];
  // Equality of the callback alone decides, so adding a known one with another priority or noClear
  // changes nothing.
  if (std::ranges::any_of(listeners, [&](const auto& known) { return known->callBack == callback; })) {
    LogManager::LogError("视图回调添加重复");
    return;
  }
  Own<ViewCallClass> listener = Make<ViewCallClass>();
  listener->noClear = noClear;
  listener->callBack = callback;
  // With A and B in the list, a priority C gives C, A, B; a later priority one goes before C.
  listeners.insert(priority ? listeners.begin() : listeners.end(), listener);
}

void ViewPortManager::RemoveViewCallBack(const std::string& viewId, const OnViewCallBack& callback) {
  PATCHABLE(this, viewId, callback);
  auto list = viewCallBack.find(viewId);
  if (list == viewCallBack.end()) return;
  // The map's iterators give read access to the entry; value() is tsl's way to one that may be
  // changed.
  std::vector<Own<ViewCallClass>>& listeners = list.value();
  auto found =
      std::ranges::find_if(listeners, [&](const auto& known) { return known->callBack == callback; });
  if (found != listeners.end()) listeners.erase(found);
}

void ViewPortManager::OnEventCallBack(const std::string& viewId, ViewEventType eventType,
                                      const std::string& obj_index, const std::string& name) {
  PATCHABLE(this, viewId, eventType, obj_index, name);
  for (size_t i = 0;; ++i) {  // a listener may add and remove others
    // Looked up afresh in each round, as a callback may reallocate or drop the list. The callback
    // itself is copied, so it outlives its entry if it removes itself.
    const std::vector<Own<ViewCallClass>>* listeners = Lookup(viewCallBack, viewId);
    if (!listeners || i >= listeners->size()) return;
    OnViewCallBack callback = (*listeners)[i]->callBack;
    Guarded([&] { callback(eventType, obj_index, name, viewId); });
  }
}

}  // namespace game
