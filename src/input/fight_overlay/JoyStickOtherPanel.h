#pragma once

#include "engine/scene/LatestRoutine.h"
#include "engine/scene/Routine.h"
#include "ui/panels/IView.h"

namespace engine {
class RectTransform;
}  // namespace engine

namespace game {

class CustomImageNumber;
class UGUIImageLoader;

// What lies over a fight: a boss's warnings, the names of enemies' skills, a buff's progress and the count of
// the role's hits. The fight panel makes it when there is first something to show.
class JoyStickOtherPanel : public IView {
 public:
  int64_t mProgressBuffId = -1;                         // the unique id of the buff whose icon shows
  bool mLoad1Complete = false, mLoad2Complete = false;  // the two pictures of the big banner
  int mComboNum = 0;
  bool mComboVisable = false;
  double mComboEndTime = 0;  // in game time
  float mScale = 1;          // of the count, which pops with each hit
  Vector3 mVec{1};
  Vector2 mOrigPos{0};       // the places in the template: of the combo,
  Vector3 mCombocharPos{0};  // and of its word

  void OnPreView() override;
  void OnFirstFrame() override;
  void OnFrame() override;
  void OnDestroy() override;
  HIDDEN static bool IsCovered();  // a large panel hides the fight
  bool ShowUIEffect() const;

  void OnEnemyDBM(const Value& obj);   // a list: the skill, and what goes into its warning
  void OnServerDBM(const Value& obj);  // the id of a text "WARNING,SECONDS"
  void ShowDBM(int64_t skillId, const std::string& param);
  Routine HideDBM(float time);

  void OnEnemySmallSkill(const Value& obj);
  Routine OnShowEnemySmallSkill();
  Routine OnHideEnemySmallSkill();
  void OnEnemyBigSkill(const Value& obj);
  void LoadSkill1Complete();
  void LoadSkill2Complete();
  void CheckAllLoadComplete();
  Routine OnHideEnemyBigSkill();

  void ShowBuffProgress();

  void AddCombo(const Value& obj);
  void OnShowCombo();
  void ShowCombo();
  void UpdateCombo();
  void OnTimerCallBack();  // ends the combo
  void OnHideControl(const Value& obj);
  void OnSwitchScene(const Value& obj);
  void OnShiZhuangPanelOpenFlag(const Value& obj);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Warn(const std::string& warning);
  HIDDEN void ScaleCount(float scale);

  HIDDEN LatestRoutine mWarningEnd, mSmallBannerEnd, mBigBannerEnd;

  Ref<UGUIImageLoader> WIDGET(mSmallSkill, "LT/EnemySkillName/SmallSkill");
  Ref<SceneObject> WIDGET(mBigBanner, "LT/EnemySkillName/UI_boss_skilltext");
  Ref<UGUIImageLoader> WIDGET(mBigSkill1, "LT/EnemySkillName/UI_boss_skilltext/st/text");
  Ref<UGUIImageLoader> WIDGET(mBigSkill2, "LT/EnemySkillName/UI_boss_skilltext/st/t");
  Ref<Transform> WIDGET(mDBM, "CB/DBM");
  Ref<SceneObject> WIDGET(mBuffBar, "RT/BuffProgress");
  Ref<RectTransform> WIDGET(mBuffProgress, "RT/BuffProgress/Bar/Progress");
  Ref<UGUIImageLoader> WIDGET(mBuffProgressIcon, "RT/BuffProgress/tiaoyuetou");
  Ref<RectTransform> WIDGET(mRT, "RT/Combo");
  Ref<SceneObject> WIDGET(mComboIma, "RT/Combo/Combo");
  Ref<RectTransform> WIDGET(mComboImgIma, "RT/Combo/Combo/ComboImg");
  Ref<CustomImageNumber> WIDGET(mComboNumCus, "RT/Combo/Combo/ComboNum");
  Ref<Transform> WIDGET(mImageNumTrans, "RT/Combo/Combo/ComboNum");
};

}  // namespace game
