#pragma once

#include <unordered_map>

#include "net/receiving/SocketEvent.h"

namespace game {

// At most one callback for each socket event. A failure inside a callback is logged and goes no further.
class CallBacks : public std::unordered_map<SocketEvent, CallBack> {
 public:
  using std::unordered_map<SocketEvent, CallBack>::unordered_map;

  bool Register(SocketEvent event, const CallBack& callback);  // false for E_NONE and for no callback
  bool Remove(SocketEvent event);                              // false for E_NONE
  bool Has(SocketEvent event) const;
  bool Call(SocketEvent event, VarList& arguments) const;  // false when none is there, or it fails
};

}  // namespace game
