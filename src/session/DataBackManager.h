#pragma once

#include "engine/scene/Component.h"

namespace game {

// Answers of the server to requests for data.
class DataBackManager : public Component {
 public:
  static inline Ref<DataBackManager> Instance;

  void OnCreated() override;
};

}  // namespace game
