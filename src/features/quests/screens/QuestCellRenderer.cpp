/*
 * Gets the row's RectTransform from its own transform when it is initialized.
 */
#include "features/quests/screens/QuestCellRenderer.h"

#include "engine/ui/RectTransform.h"

namespace game {

void QuestCellRenderer::Initialize() {
  PATCHABLE(this);
  mRect = RectTransform::Of(&GetTransform());
}

}  // namespace game
