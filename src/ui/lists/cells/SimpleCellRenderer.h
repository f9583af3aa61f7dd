#pragma once

#include "engine/ui/events/PointerHandlers.h"
#include "ui/lists/cells/CellRenderer.h"

namespace game {

class ISelectItem;

// A scripted cell with a record, which a tap reports to the list directly above it and to the script.
class SimpleCellRenderer : public CellRenderer, public ClickHandler {
 public:
  READABLE Value Data() const;
  void SetData(const Value& value);
  READABLE int Index() const;  // for the owner's use
  void SetIndex(int value);

  void SubClassReg() override;
  void SubClassUnReg() override;
  void OnPointerClick(PointerEvent& eventData) override;

 private:
  OPEN_TO_SCRIPTS;

  Value mData;
  ObjectDelegate mSetData;
  Ref<ISelectItem> mSelectFunc;
  ObjectDelegate mSelectLCall;
  int mIndex = 0;
  bool mLookup = false;  // the parent is searched at the first tap only
};

}  // namespace game
