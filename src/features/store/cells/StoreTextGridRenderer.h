#pragma once

#include "features/store/StoreRows.h"
#include "ui/lists/smart/SmartCustomGridItem.h"

namespace engine {
class Text;
}

namespace game {

class UGUISpriteName;

// A line of the list of filters. A tap on its label raises "StoreTextName".
class StoreTextGridRenderer : public SmartCustomGridItem {
 public:
  StoreTextGridRenderer() = default;
  StoreTextGridRenderer(SceneObject* cell, SceneObject* grid);

  void setData(const Value& value) override;
  Value getData() override;
  void destroy() override;
  void select(bool status) override;

 private:
  OPEN_TO_SCRIPTS;

  void OnClickLabel();

  Ref<UGUISpriteName> WIDGET(bg, "bg");
  Ref<Text> WIDGET(Label, "Label");  // with a button
  bool selected = false;
  Own<SubTypeDataItem> data;
};

}  // namespace game
