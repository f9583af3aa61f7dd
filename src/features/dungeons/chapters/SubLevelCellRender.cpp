/*
 * Shows a chapter's map and lays one star cell on it for each level. SetData stores the row and
 * loads a map prefab only when the chapter changes; loadComplete puts the map under the
 * background, and updateData then places the cells. levelId is set when the load is requested, so
 * it can already name a chapter while currObj is still null.
 */
#include "features/dungeons/chapters/SubLevelCellRender.h"

#include "app/log/LogManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "features/dungeons/chapters/ChildrenPositionGetter.h"
#include "features/dungeons/chapters/CopyStarCellRenderer.h"
#include "features/dungeons/copies/ChapterData.h"
#include "resources/PrefabsCollector.h"
#include "ui/panels/PanelSteps.h"

namespace game {

void SubLevelCellRender::InitComponents() {
  PATCHABLE(this);
  CSCellRenderer::InitComponents();
  mCopyItem = mPrefabCollector->prefabs.at(0);
}

void SubLevelCellRender::Release() {
  PATCHABLE(this);
  items.clear();
  if (currObj) currObj->Destroy();
  currObj = nullptr;
  mMapLoad.Cancel();
  renderData = nullptr;
  // With the id reset, the next SetData loads a map even for the chapter shown before.
  levelId = 0;
}

Own<CopyKindItemData> SubLevelCellRender::Data() const {
  PATCHABLE(this);
  return renderData;
}

void SubLevelCellRender::SetData(const Own<CopyKindItemData>& value) {
  PATCHABLE(this, value);
  if (!value) return;
  renderData = value;
  if (levelId == value->kind) {
    // If the map is still on its way, nothing is lost: loadComplete draws from renderData, which
    // already holds the new row.
    if (currObj) updateData();
    return;
  }
  levelId = value->kind;
  DropMap();
  LoadUITemplate(fmt::format("Prefab/CopyMap/{}", levelId),
                 mMapLoad.Newest(this, &SubLevelCellRender::loadComplete));
}

// The flags come back at once: the next map may be there before the frame ends, and takes them.
void SubLevelCellRender::DropMap() {
  PATCHABLE(this);
  if (!currObj) return;
  if (auto* map = currObj->Get<ChildrenPositionGetter>()) map->OnDestroyed();
  currObj->Destroy();
  currObj = nullptr;
}

void SubLevelCellRender::loadComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  currObj = CopyUnder(o.Get(), *mBgRaw);
  if (currObj) updateData();
}

void SubLevelCellRender::updateData() {
  PATCHABLE(this);
  // Needs currObj. The map's component is also published through ChapterData for use elsewhere.
  Ref<ChildrenPositionGetter> map = ChapterData::MapComponent = currObj->Get<ChildrenPositionGetter>();
  auto levels = renderData->arr;
  ReAssignItems(*mCopyItem, mCopySidesIma->GetTransform(), items, int(levels.size()), {}, true);
  // Hiding all cells first keeps leftovers out of sight: after a chapter of 10 levels, one of 6
  // leaves 4 cells hidden. The loop walks a copy of the list, so a change to items cannot upset
  // it.
  for (const auto& cell : std::vector(items)) ShowSafely(*cell, false);
  for (size_t i = 0; i < levels.size(); ++i) {
    Ref<CopyStarCellRenderer> cell = items.at(i);
    ShowSafely(*cell, true);
    cell->SetData(levels[i]);
    const std::string place = fmt::format("side{}", i + 1);
    // Places count from 1, so levels[0] belongs at side1. A missing place is logged, and the cell
    // still goes wherever GetPositionByName puts it.
    if (!map->GetTransform().FindChild(place))
      LogManager::LogError("Prefab/CopyMap/", levelId, " has no ", place, " for the chapter's level ", i + 1);
    RectOf(cell->GetSceneObject()).SetAnchoredPosition(map->GetPositionByName(place));
  }
}

void SubLevelCellRender::ReAssignItems(SceneObject& prefab, Transform& parent,
                                       std::vector<Ref<CopyStarCellRenderer>>& list, int useCount,
                                       const Value& type, bool isUI) {
  PATCHABLE(this, prefab, parent, list, useCount, type, isUI);
  GrowCells(prefab, parent, list, useCount);
}

}  // namespace game
