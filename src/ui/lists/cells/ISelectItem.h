#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Value.h"
#include "engine/scene/Component.h"

namespace game {

// A list or grid to which the SimpleCellRenderers directly below it report the record that was tapped.
class ISelectItem : public Component {
 public:
  using SelectItem = Delegate<void(const Value& data)>;
  SelectItem onSelectItem;
};

}  // namespace game
