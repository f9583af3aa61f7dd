/*
 * Draws a sub-tab's button and reports clicks on it. The constructor binds to an existing button,
 * and setData keeps the tab and switches between the selected and the unselected look. A click
 * changes nothing here: it sends the kept tab out as an event, and the look follows only when
 * setData is called again.
 */
#include "features/store/cells/StoreSubTypeItemRenderer.h"

#include "config/texts/TextData.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "ui/panels/PanelSteps.h"
#include "units/shared/Surroundings.h"

namespace game {

StoreSubTypeItemRenderer::StoreSubTypeItemRenderer(SceneObject& button) : mObj(&button) {
  mWidgets.Find(button.GetTransform());
  // Only the unselected mark takes clicks. It is hidden while the tab is selected, so a selected
  // tab can't be clicked again.
  SetClick(*NoCheckMark, {this, &StoreSubTypeItemRenderer::OnNoCheckMark});
  PATCHABLE_CONSTRUCTOR(this, button);
}

Ref<SceneObject> StoreSubTypeItemRenderer::gameObject() const {
  PATCHABLE(this);
  return mObj;
}

void StoreSubTypeItemRenderer::setData(const Own<SubTypeDataItem>& tab, const SubTypeItemInfo& info) {
  PATCHABLE(this, tab, info);
  // Without a tab, the button keeps its former data and look.
  if (!tab) return;
  data = tab;
  std::string caption = TextData::GetText(tab->text);
  Label->SetContent(caption);
  Label_2->SetContent(caption);
  Activate(*Checkmark, tab->isSelect);
  Activate(*NoCheckMark, !tab->isSelect);
  Activate(*Red, info.mask);
}

Own<SubTypeDataItem> StoreSubTypeItemRenderer::getData() const {
  PATCHABLE(this);
  return data;
}

void StoreSubTypeItemRenderer::destroy() {
  PATCHABLE(this);
  // The handler points to this object, so it must come off before the object goes.
  if (NoCheckMark) SetClick(*NoCheckMark, nullptr);
}

void StoreSubTypeItemRenderer::OnNoCheckMark(SceneObject* go) {
  PATCHABLE(this, go);
  RaiseEvent("StoreSubTypeItemRenderer_gameClick", ToValue(data));
}

}  // namespace game
