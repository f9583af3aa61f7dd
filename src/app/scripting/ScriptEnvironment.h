#pragma once

#include "script/Table.h"

namespace game {

// The environment that the scripts run in, as they see it themselves.
class ScriptEnvironment : public Object {
 public:
  // Without a table the chunk's globals are the environment's.
  void Run(const std::string& source, const std::string& chunkName, const Own<script::Table>& globals = {});
  Own<script::Table> Globals();
  Own<script::Table> NewTable();
  void Tick();  // lets go of what the client has dropped
  void CollectGarbage();
};

}  // namespace game
