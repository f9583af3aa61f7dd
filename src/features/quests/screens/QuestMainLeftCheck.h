#pragma once

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace engine {
class CanvasGroup;
class RectTransform;
class Text;
}  // namespace engine

namespace game {

class CustomCellRenderer;
class IView;

// Beside a QuestSCCellRenderer. Every tenth frame it counts the deadline down, and switches the row's effects
// off while the row can't be seen: nothing clips or fades them.
class QuestMainLeftCheck : public Component {
 public:
  static inline bool mMainLeftHide = false;  // the main screen's list is folded away
  READABLE static bool MainLeftHide();
  static void SetMainLeftHide(bool value);

  void OnFirstFrame() override;
  void OnEnabled() override;
  void OnFrame() override;
  void UpdateQuestDeadlineTime();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN bool IsListVisible();
  HIDDEN void UpdateHelpEffect(float top, bool listVisible);
  HIDDEN void UpdateRing(float top, bool listVisible);

  Ref<RectTransform> mSelf, mParent;
  Ref<SceneObject> mBangZhu;  // the help button
  Ref<RectTransform> mBangZhuTrans;
  Ref<Text> mTimeText;
  Ref<CustomCellRenderer> mRenderer;
  // These three are looked up anew after each enabling.
  Nullable<std::vector<Ref<CanvasGroup>>> canvasGroupArr;
  Ref<Transform> taskRoundEffectTrans, bangzhuEffect;
  std::string deadLineTime;  // the pattern
  Ref<IView> panel;
};

}  // namespace game
