/*
 * Adds a selection flag and delayed press counting to the plain cell; each frame runs OnUpdate
 * first and then checks whether a burst of presses is over.
 */
#include "ui/lists/cells/CSCellRenderer.h"

#include "ui/lists/cells/ClickCounting.h"

namespace game {

bool CSCellRenderer::Select() const {
  PATCHABLE(this);
  return mSelected;
}

void CSCellRenderer::SetSelect(bool value) {
  PATCHABLE(this, value);
  // Stored first, so that OnSelect already sees the new value through Select().
  mSelected = value;
  OnSelect(value);
}

void CSCellRenderer::OnSelect(bool selected) {
  PATCHABLE(this, selected);
}

void CSCellRenderer::OnUpdate() {
  PATCHABLE(this);
}

void CSCellRenderer::OnFrame() {
  PATCHABLE(this);
  OnUpdate();
  ReportClicks(mClickCount, mDownTime, mDownCount, mInterval);
}

void CSCellRenderer::CountPress() {
  mDownTime = Time::Game();
  ++mDownCount;
}

}  // namespace game
