#pragma once

#include "engine/scene/Component.h"

namespace game {

class VarList;

// Tells the server which device the client runs on, when it asks.
class DataBackManager : public Component {
 public:
  static inline Ref<DataBackManager> Instance;

  void OnCustomMsg(const VarList& args);

  void OnCreated() override;
};

}  // namespace game
