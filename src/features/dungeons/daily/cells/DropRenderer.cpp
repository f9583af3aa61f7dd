/*
 * Fills a reward cell from either a reward row or a bare item id, bringing both down to the one id
 * in data. That id picks the picture and the quality frame, is the answer of getData, and goes to
 * the item panel on a tap. The click is set once the widgets are found, and taken off again in
 * destroy.
 */
#include "features/dungeons/daily/cells/DropRenderer.h"

#include "config/RowIn.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "features/dungeons/chapters/CopyDataProvider.h"
#include "features/dungeons/daily/ActivityDisplay.h"
#include "features/dungeons/daily/NinjaDelegaRows.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

DropRenderer::DropRenderer(SceneObject* cell, SceneObject* grid) : SmartCustomGridItem(cell, grid) {
  FindWidgets();
  SetClick(*icon, {this, &DropRenderer::OnClickIcon});
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

void DropRenderer::setData(const Value& _data) {
  PATCHABLE(this, _data);
  constexpr int64_t kDoubledOnlySpecially = 39999901;
  mdata = _data;
  if (Own<NinJaRenderItem> reward = RowIn<NinJaRenderItem>(_data)) {
    data = reward->AwardId;
    // Reads data, so the id must be stored first. A kDoubled reward with id 39999901 gets no mark,
    // while kSpeciallyDoubled shows it for that id too.
    ShowSafely(*DoubleObj,
               reward->doubleType == NinJaRenderItem::kSpeciallyDoubled ||
                   (reward->doubleType == NinJaRenderItem::kDoubled && data != kDoubledOnlySpecially));
  } else {
    data = _data.AsInt();
  }
  auto look = CopyDataProvider::LookOf(data);
  if (!look.icon.empty()) sprloader->SetImagePath(look.icon);
  dynSprite->SetSpriteName(FrameOfQuality(look.quality));
}

Value DropRenderer::getData() {
  PATCHABLE(this);
  return data;
}

void DropRenderer::destroy() {
  PATCHABLE(this);
  SmartCustomGridItem::destroy();
  if (icon) SetClick(*icon, {});
}

SceneObject* DropRenderer::getObject() const {
  PATCHABLE(this);
  return &mTran->GetSceneObject();
}

void DropRenderer::OnClickIcon(SceneObject* go) {
  PATCHABLE(this, go);
  ReopenPanel(UIPanelIDDefine::ItemInfoPanel, data);
}

}  // namespace game
