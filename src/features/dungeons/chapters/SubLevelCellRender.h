#pragma once

#include "features/dungeons/chapters/ChapterRows.h"
#include "resources/LoadRequest.h"
#include "ui/lists/cells/CSCellRenderer.h"

namespace engine {
class Image;
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class CopyStarCellRenderer;
class PrefabsCollector;

// The map of a chapter, with a cell for each level.
class SubLevelCellRender : public CSCellRenderer {
 public:
  void InitComponents() override;
  void Release() override;

  READABLE Own<CopyKindItemData> Data() const;
  void SetData(const Own<CopyKindItemData>& value);
  void updateData();
  void loadComplete(const Own<Object>& o, const Value& obj);
  void ReAssignItems(SceneObject& prefab, Transform& parent, std::vector<Ref<CopyStarCellRenderer>>& list,
                     int useCount, const Value& type, bool isUI);

 private:
  OPEN_TO_SCRIPTS;

  void DropMap();

  Ref<Image> WIDGET(mCopySidesIma, "CopySides");
  Ref<PrefabsCollector> WIDGET(mPrefabCollector, "");
  Ref<Transform> WIDGET(mBgRaw, "Bg");
  Own<CopyKindItemData> renderData;
  Ref<SceneObject> currObj;
  int64_t levelId = 0;  // the chapter whose map is shown or on its way
  Ref<SceneObject> mCopyItem;
  std::vector<Ref<CopyStarCellRenderer>> items;
  HIDDEN LoadRequest mMapLoad;
};

}  // namespace game
