#include "ui/UIPanelData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void UIPanelData::Init() {
  uiDatarLoaded = true;  // the start-up waits for it
  NOT_BUILT_YET();
}

bool UIPanelData::UIDatarLoaded() {
  return uiDatarLoaded;
}

std::string UIPanelData::GetUIPanelName(uint16_t) {
  NOT_BUILT_YET();
}

}  // namespace game
