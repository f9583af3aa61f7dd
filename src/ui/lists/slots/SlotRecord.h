#pragma once

#include <string>
#include "engine/core/Value.h"

namespace game {

// What a slot of a SlotGrid shows.
class SlotRecord : public Object {
 public:
  Value AppendData;  // without it, the cell counts no presses
  std::string Name = "ItemGrid";
  std::string Icon;
};

class CustomGridData : public SlotRecord {
 public:
  int Index = -1;  // for the caller's use
};

class CSCustomGridData : public SlotRecord {
 public:
  int magaID = -1;  // for the caller's use
};

}  // namespace game
