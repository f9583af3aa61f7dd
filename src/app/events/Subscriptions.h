#pragma once

#include <functional>
#include <string>
#include <vector>

#include "app/events/Callbacks.h"

namespace engine {
class Component;
class SceneObject;
}  // namespace engine

namespace game {

class GameSceneObj;
class IDataView;
class IRecord;
class ITable;
class ObjID;
class VarList;

enum class ViewEventType : int32_t;

// All that an object listens to, undone together by Clear or with the object:
//
//   Subscriptions mSubscriptions;  // a member; panels have one
//   mSubscriptions.Event("SwitchScene", {this, &Panel::OnSwitchScene});
//   mSubscriptions.RoleProperty("Level", {this, &Panel::OnLevelChanged}, Subscriptions::kFirstCall);
//   mSubscriptions.Click(*mExitIma, {this, &Panel::OnExit});
class HIDDEN Subscriptions {
 public:
  using PropertyCallback = Delegate<void(GameSceneObj* sceneObj)>;
  using ContainerCallback = Delegate<void(ViewEventType eventType, const std::string& obj_index,
                                          const std::string& name, const std::string& view_id)>;
  using ClickCallback = Delegate<void(SceneObject* object)>;
  static constexpr bool kFirstCall = true;  // the callback also runs when it is bound

  Subscriptions() = default;
  Subscriptions(const Subscriptions&) = delete;
  Subscriptions& operator=(const Subscriptions&) = delete;
  ~Subscriptions();

  void Event(const std::string& name, const ObjectDelegate& listener);
  void Message(int customId, const Delegate<void(VarList& args)>& handler);

  // Of the player's role, whatever object that is and also before there is one.
  void RoleProperty(const std::string& name, const PropertyCallback& callback, bool firstCall = false);
  void RoleRecord(const std::string& name, IRecord* follower);
  // Of one object.
  void Property(const ObjID& object, const std::string& name, const PropertyCallback& callback,
                bool firstCall = false);
  void Record(const ObjID& object, const std::string& name, IRecord* follower);

  void View(const std::string& viewId, IDataView* follower);
  void Container(const std::string& viewId, const ContainerCallback& callback, bool priority = false,
                 bool noClear = false);
  void Table(const std::string& name, ITable* follower);

  // Takes the place of the UI object's earlier click handler.
  void Click(SceneObject& object, const ClickCallback& handler);
  void Click(Component& widget, const ClickCallback& handler);

  // Joins the chain of an object's callbacks: Join(*mList, &ScrollRect::onValueChanged, {this,
  // &Panel::OnScroll}).
  template <class Source, class Base, class Chain>
  void Join(Source& source, Chain Base::*chain, const std::type_identity_t<Chain>& callback) {
    source.*chain += callback;
    OnClear([source = Ref<Source>(&source), chain, callback] {
      if (source) (*source).*chain -= callback;
    });
  }
  // Anything else that is to be undone with the rest.
  void OnClear(std::function<void()> undo);

  void Clear();
  bool IsEmpty() const { return mUndo.empty(); }

 private:
  std::vector<std::function<void()>> mUndo;
};

}  // namespace game
