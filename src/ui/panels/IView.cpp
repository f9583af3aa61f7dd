#include "ui/panels/IView.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

bool IView::InShow() const {
  PATCHABLE(this);
  return mInShow;
}

void IView::SetInShow(bool value) {
  PATCHABLE(this, value);
  mInShow = value;
}

void IView::SetUIData(const std::string& uiName, const Value& data) {
  PATCHABLE(uiName, data);
  mUIData[uiName] = data;
}

void IView::SetUIData(uint16_t, const Value&) {
  NOT_BUILT_YET();
}

Value IView::GetUIData(const std::string& uiName) {
  PATCHABLE(uiName);
  auto found = mUIData.find(uiName);
  return found == mUIData.end() ? Value() : found->second;
}

Value IView::GetUIData(uint16_t) {
  NOT_BUILT_YET();
}

}  // namespace game
