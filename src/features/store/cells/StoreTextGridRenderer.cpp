/*
 * Fills one line of a filter list from its row and turns a tap on the label into an event that
 * carries the row. The constructor binds the widgets and hooks the label's button, setData keeps
 * the row and writes its text, and destroy unhooks the button again.
 */
#include "features/store/cells/StoreTextGridRenderer.h"

#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Text.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/shared/Surroundings.h"

namespace game {

StoreTextGridRenderer::StoreTextGridRenderer(SceneObject* cell, SceneObject* grid)
    : SmartCustomGridItem(cell, grid) {
  // Must come first, as the next line already goes through Label.
  FindWidgets();
  Label->GetSceneObject().GetOrAdd<Button>().onClick += {this, &StoreTextGridRenderer::OnClickLabel};
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

void StoreTextGridRenderer::setData(const Value& value) {
  PATCHABLE(this, value);
  Own<SubTypeDataItem> filter = RowIn<SubTypeDataItem>(value);
  // A value that holds no such row leaves the earlier row and caption in place.
  if (!filter) return;
  data = filter;
  Activate(*bg, false);
  std::string caption = TextData::GetText(data->text);
  gameObject->SetName(caption);
  Label->SetContent(caption);
}

Value StoreTextGridRenderer::getData() {
  PATCHABLE(this);
  return ToValue(data);
}

void StoreTextGridRenderer::destroy() {
  PATCHABLE(this);
  SmartCustomGridItem::destroy();
  // Label is empty in a renderer made by the default constructor, and then there is nothing to
  // unhook.
  if (Button* button = Label ? Label->GetSceneObject().Get<Button>() : nullptr) button->onClick = nullptr;
}

void StoreTextGridRenderer::select(bool status) {
  PATCHABLE(this, status);
  SmartCustomGridItem::select(status);
}

void StoreTextGridRenderer::OnClickLabel() {
  PATCHABLE(this);
  if (data) RaiseEvent("StoreTextName", ToValue(data));
}

}  // namespace game
