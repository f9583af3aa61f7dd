#pragma once

#include <optional>
#include "app/events/Subscriptions.h"
#include "engine/scene/SceneObject.h"
#include "ui/panels/Widgets.h"

namespace engine {
class RectTransform;
}  // namespace engine

namespace game {

// A cell without a script. A subclass declares its widgets and subscribes in AddEvent; its overrides call the
// base's, which find and forget the widgets and end the subscriptions.
class UNPATCHABLE CSBaseCellRenderer : public Component {
 public:
  virtual void InitComponents();
  virtual void AddEvent();     // whenever it is enabled
  virtual void RemoveEvent();  // and disabled
  virtual void Release();

  // The rectangle's set size.
  READABLE virtual float Width() const;
  READABLE virtual float Height() const;
  READABLE RectTransform* Rect() const;

  // The empty path stands for the cell itself; one that names nothing gives nothing.
  template <class T>
  HIDDEN Ref<T> GetChild(const std::string& path) const {
    return Widgets::At<T>(&GetTransform(), path);
  }
  Ref<Object> GetChild(const std::string& typeName, const std::string& path) const;
  // On that child and on all that is active below it.
  template <class T>
  HIDDEN std::optional<std::vector<T*>> GetChildren(const std::string& path) const {
    return Widgets::AllAt<T>(&GetTransform(), path);
  }
  std::optional<std::vector<Ref<Component>>> GetChildren(const std::string& typeName,
                                                         const std::string& path) const;

  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN Widgets mWidgets;
  HIDDEN Subscriptions mSubscriptions;
  Ref<RectTransform> mRect;
};

}  // namespace game
