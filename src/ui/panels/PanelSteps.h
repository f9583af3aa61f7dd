#pragma once

#include "app/events/Callbacks.h"
#include "app/events/RaiseEvent.h"
#include "app/objects/ScenePart.h"
#include "engine/scene/SceneObject.h"
#include "resources/LoadComplete.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace engine {
class Component;
class SceneObject;
class Text;
class Transform;
}  // namespace engine

namespace game {

// Small steps that panels and their cells share.

inline constexpr int kEffectAbovePanel = 10;  // in sorting orders

HIDDEN void SetClick(Component& widget, const GameObjectDelegate& handler);
// In one line: a long name becomes smaller, as other texts lie below and beside it.
HIDDEN void ShowName(Text& field, const std::string& name);
HIDDEN std::string TextWith(const std::string& key, const ValueList& values);
HIDDEN bool ShowsUIEffects();  // not at the low quality
HIDDEN void LoadUITemplate(const std::string& path, const LoadComplete& arrived, bool async = true);

HIDDEN void OpenPanel(const std::string& name);
HIDDEN void OpenPanel(uint16_t id);
HIDDEN void OpenPanel(const std::string& name, const Value& data);  // which it asks for
HIDDEN void OpenPanel(uint16_t id, const Value& data);
HIDDEN void ReopenPanel(uint16_t id, const Value& data);
HIDDEN void PutPanelAway(uint16_t id);  // out of sight, also one that the manager only takes for hidden
// OK calls agreed(argument); Cancel nothing.
HIDDEN void AskPlayer(const std::string& question, const std::string& title, const ObjectDelegate& agreed,
                      const Value& argument = {});
HIDDEN void ShowLevelTip(const std::string& key, const Value& level);

// Adds copies of a template until there are `count` cells.
template <class Cell>
HIDDEN void GrowCells(SceneObject& original, Transform& parent, std::vector<Ref<Cell>>& cells, int count) {
  constexpr int kMostCells = 1000;
  if (count > kMostCells) throw Error("{} cells of {} are too many", count, original.Name());
  while (int(cells.size()) < count) {
    SceneObject& copy = *CopyUnder(&original, parent);
    copy.SetActive(true);
    cells.push_back(copy.Get<Cell>());
  }
}

}  // namespace game
