#pragma once

#include "engine/scene/Component.h"

namespace game {

// The server's containers: bag, equipment, partners, skills.
class ViewPortManager : public Component {
 public:
  static inline Ref<ViewPortManager> Instance;

  void ClearData();

  HIDDEN void OnCreated() override;
};

}  // namespace game
