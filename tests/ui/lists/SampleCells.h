#pragma once

#include "engine/ui/graphics/Text.h"
#include "ui/lists/slots/CSCustomGridItem.h"

namespace game {

// Shows its record's name, and a star while it is selected.
class SampleSlotCell : public CSCustomGridItemEx {
 public:
  void UpdateData() override { mName->SetContent(mData ? mData->Name : "none"); }
  void OnSelect(bool selected) override { mName->SetContent(mData->Name + (selected ? "*" : "")); }

  Ref<Text> WIDGET(mName, "Name");
};

}  // namespace game
