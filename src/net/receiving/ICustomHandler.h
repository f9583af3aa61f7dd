#pragma once

#include "engine/core/Object.h"

namespace game {

class VarList;

// Takes the server's custom messages in place of everybody else, see GameReceiver::SetCustomHandler. Scripts
// may implement it.
class ICustomHandler : public Object {
 public:
  virtual bool Process(VarList& args) = 0;
};

}  // namespace game
