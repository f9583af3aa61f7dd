#pragma once

#include "engine/ui/events/PointerHandlers.h"
#include "ui/lists/cells/CellRenderer.h"
#include "ui/lists/pooled/CustomListData.h"

namespace game {

class CustomList;

// A row of a CustomList. A subclass without a script sets mSetData in its Initialize.
class CustomCellRenderer : public CellRenderer, public ClickHandler {
 public:
  READABLE CustomList* Owner() const;
  void SetOwner(CustomList* value);
  READABLE Own<CustomListData> Data() const;
  void SetData(const Own<CustomListData>& value);

  void SubClassReg() override;
  void SubClassUnReg() override;
  void OnPointerClick(PointerEvent& eventData) override;

 protected:
  OPEN_TO_SCRIPTS;

  virtual void OnClickItem();

  Ref<CustomList> mOwner;
  Own<CustomListData> mData;
  Delegate<void(const Own<CustomListData>&)> mSetData;
};

}  // namespace game
