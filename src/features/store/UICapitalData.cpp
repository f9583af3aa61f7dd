#include "features/store/UICapitalData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void UICapitalData::Init() {
  mDataLoaded = true;  // the start-up waits for it
  NOT_BUILT_YET();
}

bool UICapitalData::UIDatarLoaded() {
  return mDataLoaded;
}

TabCapitalData* UICapitalData::GetTabData(int) {
  NOT_BUILT_YET();
}

}  // namespace game
