#pragma once

#include <string>
#include <unordered_map>

#include "engine/core/Markers.h"
#include "session/hubs/Followers.h"

namespace game {

class GameReceiver;
class IDataView;
class VarList;

// Tells of the server's changes to its containers, each to those who follow that view.
class UNPATCHABLE ViewSystem {
 public:
  static void RegistCallback(GameReceiver& iGameRecv, bool bClear);
  static void UnregistCallback(GameReceiver& iGameRecv);
  static void Clear();
  static void RegistViewCallback(const std::string& strViewID, IDataView* view);
  static void UnRegistViewCallback(const std::string& strViewID, IDataView* view);

  static void on_create_view(VarList& args);
  static void on_delete_view(VarList& args);
  static void on_view_property(VarList& args);
  static void on_view_add(VarList& args);
  static void on_view_remove(VarList& args);
  HIDDEN static void on_view_change(VarList& args);  // two slots have exchanged their things
  static void on_view_object_property(VarList& args);
  static void on_view_object_property_change(VarList& args);

 private:
  OPEN_TO_SCRIPTS;

  // Calls `operation` of each follower of the view that the event names. One that fails is logged. The values
  // are copies: a follower may bring in the next event, which takes the list of this one.
  template <class Operation, class... Values>
  static void Tell(const VarList& args, Operation operation, const Values... values);

  static inline std::unordered_map<std::string, Followers<IDataView>> mViews;
};

}  // namespace game
