/*
 * Builds its whole window in OnCreated: a canvas, an input field on a picture, and the red text
 * that serves as the field's label. ShowLog replaces the field's content, so OnCreated must have
 * run before it.
 */
#include "app/log/TestLog.h"

#include "engine/assets/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/GraphicRaycaster.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/graphics/Text.h"

namespace game {

void TestLog::OnCreated() {
  PATCHABLE(this);
  Instance = this;

  SceneObject& screen = SceneObject::Create("Screen", &GetTransform());
  screen.Add<Canvas>().sortingOrder = INT16_MAX;  // over all panels
  screen.Add<GraphicRaycaster>();

  SceneObject& area = SceneObject::Create("Area", &screen.GetTransform());
  area.Add<RawImage>().texture = Make<Texture>(600, 400);
  mArea = &area.Add<InputField>();
  mArea->multiLine = true;
  RectTransform& place = mArea->GetRectTransform();
  // Anchors and pivot are all the top left corner, so the position below puts the window's corner
  // 50 to the right and 50 down.
  place.SetAnchors({0, 1}, {0, 1});
  place.SetPivot({0, 1});
  place.SetAnchoredPosition({50, -50});
  place.SetSizeDelta({800, 400});

  auto& text = SceneObject::Create("Text", &area.GetTransform()).Add<Text>();
  text.GetRectTransform().FillParent();
  text.SetFontSize(30);
  text.SetColor({1, 0, 0, 1});
  // The text fills the field; this leaves the pointer to the field beneath it.
  text.takesPointer = false;
  mArea->label = &text;
  mArea->SetContent("日志采集");
  // The screen hangs below this object and so stays with it.
  GetSceneObject().SurviveSceneLoads();
}

void TestLog::ShowLog(const std::string& log) {
  PATCHABLE(this, log);
  mArea->SetContent(log);
}

}  // namespace game
