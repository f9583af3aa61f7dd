/*
 * Gathers the calls that panels make to the GUI manager, the resource loader and the text table.
 * Opening by name and by number take the same path and differ only in the key. With data, the
 * value is handed to IView before the manager creates the view. AskPlayer and ShowLevelTip are
 * built on the other helpers.
 */
#include "ui/panels/PanelSteps.h"

#include "app/defines/ClientConstDefine.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/text/FillPattern.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Text.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
#include "units/shared/Surroundings.h"

namespace game {

void SetClick(Component& widget, const GameObjectDelegate& handler) {
  // Assigned, not added: a handler set earlier gives way to this one.
  UGUIEventListener::Get(widget.GetSceneObject()).onClick = handler;
}

void ShowName(Text& field, const std::string& name) {
  field.SetHorizontalOverflow(Text::Overflow::Overflow);
  field.SetContent(name);
  // The text is measured after its content is set. A field 120 wide with a text of 160 gets the
  // scale 0.75; a text of 80 would give 1.5 and is held at 1.
  const float scale = std::min(1.f, field.GetRectTransform().Size().x / field.PreferredWidth());
  field.GetTransform().SetLocalScale(Vector3(scale));
}

std::string TextWith(const std::string& key, const ValueList& values) {
  return FillPattern(TextData::GetText(key), values);
}

bool ShowsUIEffects() {
  return !QualityIs("Low");
}

void LoadUITemplate(const std::string& path, const LoadComplete& arrived, bool async) {
  IResManager::Instance->LoadUIAsset(path, arrived, {}, IResExtend::Prefab, true, async);
}

void OpenPanel(const std::string& name) {
  GUIManager::Instance->CreateView(name, true);
}

void OpenPanel(const std::string& name, const Value& data) {
  // Stored first, so that the data is there when the panel asks for it.
  IView::SetUIData(name, data);
  OpenPanel(name);
}

void OpenPanel(uint16_t id) {
  GUIManager::Instance->CreateView(id, true);
}

void OpenPanel(uint16_t id, const Value& data) {
  IView::SetUIData(id, data);
  OpenPanel(id);
}

void ReopenPanel(uint16_t id, const Value& data) {
  GUIManager::Instance->DestroyView(id);
  OpenPanel(id, data);
}

void PutPanelAway(uint16_t id) {
  // Showing it first makes the manager take it for shown, so that the hiding after it has an
  // effect.
  GUIManager::Instance->ShowViewPosition(id, true);
  GUIManager::Instance->HideViewPosition(id);
}

void AskPlayer(const std::string& question, const std::string& title, const ObjectDelegate& agreed,
               const Value& argument) {
  constexpr int kOkOrCancel = 2;
  OpenPanel("MessageBoxPanel", ToValue(Make<ClientConstDefine::MessageBoxPanelData>(
                                   kOkOrCancel, question, title, argument, agreed, ObjectDelegate())));
}

void ShowLevelTip(const std::string& key, const Value& level) {
  ShowTip(TextWith(key, {level}));
}

}  // namespace game
