#include "ui/panels/UIPanelSortTools.h"

#include "app/tools/GameTools.h"
#include "ui/panels/IView.h"
#include "ui/panels/SecondUITools.h"

namespace game {

void UIPanelSortTools::OnFirstFrame() {
  PATCHABLE(this);
  InitEffectSort();
  GetTransform().SetLocalPosition({0, GetTransform().LocalPosition().y, 0});
}

void UIPanelSortTools::InitEffectSort() {
  PATCHABLE(this);
  constexpr int kOverPanel = 10;
  IView* panel = SecondUITools::PanelOf(*this);
  if (!panel) return;
  PanelName = panel->GetSceneObject().Name();
  ByPanelNameGetY();
  GameTools::SetRendererOrderByParent(&GetSceneObject(), panel->SortOrder() + kOverPanel);
}

void UIPanelSortTools::ByPanelNameGetY() {
  PATCHABLE(this);
  if (PanelName == "RankPanel") return;
  bool isFramePanel = PanelName == "ChangekuangPanel";
  mMaxY = isFramePanel ? 1040 : 0;
  mMinY = isFramePanel ? 946 : 0;
}

void UIPanelSortTools::EffectShow() {
  PATCHABLE(this);
}

}  // namespace game
