#pragma once

#include "app/events/Subscriptions.h"
#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {
class CanvasGroup;
class RectTransform;
}  // namespace engine

namespace game {

// Hides a panel of the main screen, at once and with its effects, while another has the screen to itself.
class PanelHideTween : public Component {
 public:
  bool listenerEvent = true;  // it follows the clearing and restoring of the screen
  // For scripts; the client doesn't read them.
  bool bPlay = false, bReset = false;
  float fadeSpeed = 2;
  Vector2 moveSpeed{10};
  READABLE Vector2 propPos() const;
  void SetpropPos(const Vector2& value);

  void OnCreated() override;
  void OnFirstFrame() override;
  void OnDestroyed() override;
  void AddEvent();
  void RemoveEvent();
  void OnClearScreenPanel(const Value& obj);
  void OnRestoreScreenPanel(const Value& obj);
  void Play();        // hides it
  void ResetPanel();  // shows it, unless a story or a dialogue is still open

 private:
  OPEN_TO_SCRIPTS;

  Ref<CanvasGroup> mGroup;
  Ref<RectTransform> mRect;
  Vector2 mPos{0};
  bool bRegistEvent = false;
  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
