#pragma once

#include <set>

#include "engine/core/Value.h"
#include "engine/scene/Component.h"

namespace game {

// Stands behind the native bridge where there is no phone: the system-tool plug-in, the package's
// configuration and the analytics SDKs. What the app does to it is kept as state. It shares its object with
// the publisher's SDK.
class HIDDEN SimulatedPhone : public Component {
 public:
  struct Notification {
    int64_t seconds = 0;
    std::string title, content;
  };
  struct Event {
    std::string sdk, name;
    ValueMap properties;
  };

  // `roots` are those of the web configuration, joined by "|".
  static SimulatedPhone& Install(const std::string& roots);

  std::string roots;
  std::map<std::string, std::string> config;  // of the package
  int notch = 0;
  bool grantsPermissions = true;  // the player's answer

  std::set<int64_t> permissions;
  std::map<int64_t, Notification> notifications;
  std::vector<Event> events;  // of all analytics SDKs

 private:
  Value SystemTool(std::string_view method, const ValueList& arguments);
  Value Fact(std::string_view method) const;
  Value Track(const std::string& sdk, std::string_view method, const ValueList& arguments);

  std::string mReceiver;  // the object that gets the plug-in's messages
};

}  // namespace game
