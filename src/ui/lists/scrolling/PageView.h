#pragma once

#include "app/events/Callbacks.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"

namespace engine {
class RectTransform;
class ScrollRect;
}  // namespace engine

namespace game {

// Beside a horizontal scroll view: each child of the content is a page, and after a drag the view glides to
// the nearest one. Positions are shares of the way.
class UNPATCHABLE PageView : public Component, public DragHandler {
 public:
  IntDelegate OnPageChanged;
  Ref<RectTransform> content;
  float smooting = 4;         // the glide takes 1 / smooting seconds
  float sensitivity = 0;      // the share by which a drag is carried on
  Ref<Transform> toggleList;  // may be absent; its children are the pages' toggles

  void init();  // once the pages are there
  void pageTo(int index);
  void SetPageIndex(int index);
  void GetIndex(int index);  // switches the page's toggle on

  void OnBeginDrag(PointerEvent& eventData) override;
  void OnEndDrag(PointerEvent& eventData) override;
  void OnFirstFrame() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<ScrollRect> rect;
  float targethorizontal = 0;
  bool isDrag = false;
  std::vector<float> posList;
  int currentPageIndex = -1;
  bool stopMove = true;
  float startTime = 0;  // since the glide began
  float startDragHorizontal = 0;
};

}  // namespace game
