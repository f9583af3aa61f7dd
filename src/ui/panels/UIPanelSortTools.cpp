/*
 * Keeps the renderers below it within the sorting orders of the panel above. The first frame finds
 * the panel and sorts with a raise; later frames sort again only when the panel's order has
 * changed.
 */
#include "ui/panels/UIPanelSortTools.h"

#include "engine/render/Renderer.h"
#include "ui/panels/IView.h"
#include "ui/panels/SecondUITools.h"
#include "ui/panels/SortingOrders.h"

namespace game {

void UIPanelSortTools::OnFirstFrame() {
  PATCHABLE(this);
  InitEffectSort();
  GetTransform().SetLocalPosition({0, GetTransform().LocalPosition().y, 0});
}

void UIPanelSortTools::InitEffectSort() {
  PATCHABLE(this);
  constexpr int kOverPanel = 10;
  mPanel = SecondUITools::OrLogged(GetSceneObject().GetInParents<IView>());
  if (!mPanel) return;
  PanelName = mPanel->GetSceneObject().Name();
  ByPanelNameGetY();
  Sort(kOverPanel);
}

void UIPanelSortTools::OnFrame() {
  PATCHABLE(this);
  // No raise here, as the remainder that Sort keeps already contains it.
  if (mPanel && mPanel->SortOrder() != mPanelOrder) Sort(0);
}

// Within the panel's band, a renderer keeps its place but for `raised`.
void UIPanelSortTools::Sort(int raised) {
  // Counts on panel orders that are multiples of 1000. An order of 5 in a panel at 2000 first
  // becomes 2000 + 10 + 5 = 2015; when the panel moves to 3000, 2015 % 1000 = 15 gives 3015.
  mPanelOrder = mPanel->SortOrder();
  for (Renderer* renderer : GetSceneObject().GetAll<Renderer>())
    renderer->sortingOrder = mPanelOrder + raised + renderer->sortingOrder % kOrdersOfPanel;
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
