#pragma once

#include "app/events/Callbacks.h"
#include "ui/lists/cells/CSBaseCellRenderer.h"

namespace game {

// A cell without a script that can be selected and counts its presses.
class CSCellRenderer : public CSBaseCellRenderer {
 public:
  float mInterval = 0.4f;   // seconds after the last press until the presses are counted
  IntDelegate mClickCount;  // gets 1 for one press, 2 for more

  READABLE bool Select() const;
  void SetSelect(bool value);
  virtual void OnSelect(bool selected);
  virtual void OnUpdate();

  void OnFrame() override;

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void CountPress();

  bool mSelected = false;
  double mDownTime = 0;
  int mDownCount = 0;
};

}  // namespace game
