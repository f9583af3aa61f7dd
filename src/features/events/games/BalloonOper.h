#pragma once

#include "app/events/Subscriptions.h"
#include "engine/scene/Component.h"
#include "resources/LoadRequest.h"
#include "ui/panels/Widgets.h"

namespace engine {
class Text;
class Transform;
}  // namespace engine

namespace game {

class BalloonMain;
class UGUIImageLoader;

// A target of the game with shurikens. A tap only tells the scripts. A special hit takes it away.
class BalloonOper : public Component {
 public:
  int index = 0;
  int score = 0;

  void UpdateData(int idx, int num, bool get);
  void ResetTarget();  // with a look drawn by lot
  void SetHitStatus(bool status);
  void ChangeStatue();  // the look after a hit

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  READABLE Ref<BalloonMain> balloonMain();
  HIDDEN void Show(bool target, bool shuriken);
  HIDDEN void ShowScore(bool shown);
  HIDDEN void PlayHitEffect(Ref<Transform>& effect, LoadRequest& request, const std::string& name);

  Widgets mWidgets;
  Ref<Transform> WIDGET(m_Break, "Img_bazi_2_25");
  Ref<Transform> WIDGET(m_Normal, "Img_bazi_1_24");
  Ref<UGUIImageLoader> WIDGET(m_ImageLoader, "Img_bazi_1_24");
  Ref<Transform> WIDGET(m_Shuriken, "Img_zhuanpan_zhuangshi_23");
  Ref<Text> WIDGET(m_AddNum, "AddNum");
  Ref<Transform> m_NormalEffect, m_HardEffect;
  HIDDEN LoadRequest mNormalRequest, mHardRequest;
  bool m_bHard = false;
  Ref<BalloonMain> m_GameMain;
  Subscriptions mSubscriptions;
};

// Ends a target's hit effect after a while, and has the target change its look.
class ShurikenEffectUtil : public Component {
 public:
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<BalloonOper> m_Parent;
  float m_DisalbeTime = 2;
  float m_EndTime = 0;
};

}  // namespace game
