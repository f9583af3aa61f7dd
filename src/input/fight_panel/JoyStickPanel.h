#pragma once

#include "config/binary/TbXmlNodeTemplate.h"
#include "config/static/StaticDataType.h"
#include "engine/Description.h"
#include "engine/assets/Sprite.h"
#include "engine/scene/Routine.h"
#include "input/fight_panel/CDAdepter.h"
#include "input/fight_panel/CDFillAmount.h"
#include "net/values/ObjID.h"
#include "ui/panels/IView.h"
#include "ui/panels/Widgets.h"
#include "world/loading/SceneMode.h"

namespace engine {
class CanvasGroup;
class Image;
class PointerEvent;
class RectTransform;
class SceneObject;
class Text;
class Transform;
}  // namespace engine

namespace game {

class ChangeRoleData;
class GameSceneObj;
class RoleControlManager;
class RoleObject;
class TouchButton;
class TouchPad;
class UGUITweenColor;
class VirtualJoystick;

// The panel with the joystick, the camera pad and the buttons of a fight. A slot's index counts from 0, its
// number, as in "Skill1", from 1. Each theme below has a source file.
class JoyStickPanel : public IView {
 public:
  enum class STICK_SKILL_TYPE { NORMAL_SKILL, PARTNER_SKILL, SPECIAL_SKILL, ATTACK_SKILL };
  // Indices: the main slots come first.
  static constexpr int kAttack = -1, kMainSlots = 4, kStunt = 4, kRoll = 5, kPartner1 = 6, kPartner2 = 7,
                       kRedMedicine = 8, kBlueMedicine = 9, kAnger = 10, kArtifact = 11, kExtra = 12,
                       kGranted = 13, kSlots = 14;
  static constexpr int64_t kRedMedicineId = 9999998, kBlueMedicineId = 9999999;
  static constexpr int kLocked = 0, kReadyToUnlock = 1, kUnlocked = 2;

  // ---- Its life, and the scene's mode (JoyStickPanel.cpp)

  SceneMode mode = SceneMode::None;
  bool mCanControl = true;

  void OnStart(const ValueList& args) override;
  void OnDestroy() override;
  void AddEvent();
  void RemoveEvent();
  Ref<RoleObject> GetRole() const;
  void CheckLoginChangeRole();
  bool CheckNoTrickScene(SceneMode mode) const;
  bool CheckOpenFuncSceneMode(SceneMode mode, bool showTip);
  void HideGuideNoUsePanel();
  void isDIY(bool isOpen);
  void OnSwitchScene(const Value& obj);
  void OnSceneStartLoading(const Value& obj);
  void OnHideAttackPanel(const Value& obj);  // true shows it
  void OnCanControl(const Value& obj);
  void OnDisConnectBuffClear();

  // ---- The frame, the keys and the camera (JoyStickPanelFrame.cpp)

  float distance = 0.1f;  // the last step of a pinch
  Vector2 oldPosition1{0}, oldPosition2{0}, mLastPos{0};
  bool mPadMove = false;

  void OnFrame() override;
  void CustomizeKeyCode();
  void ClickPoint();
  bool isEnlarge(const Vector2& oP1, const Vector2& oP2, const Vector2& nP1, const Vector2& nP2) const;
  void SetPosition(bool change, bool isPanter, bool isQuitCR, bool isNature, uint8_t showSkillCount);
  void SetSkillPos(uint8_t count);
  void onEnemyLockChange(SceneObject* go);
  void onResetCamera(SceneObject* go);
  void OnPadMoveStart();
  void OnMove(const Vector2& v);
  void OnPadMoveEnd();
  void OnPadPressUp();

  // ---- The joystick, jumps and the fast run (JoyStickPanelMoving.cpp)

  static inline bool sPressedFastRunBtn = false;
  bool mIsMoving = false, mOnJoyStickMove = false, HandStandBool = false;
  double mJumpExecuteInterval = 0;  // when the last jump was asked for
  int StaminaJump = 0, StaminaJumpTwo = 0, StaminaFightJump = 0, StaminaFightJumpTwo = 0;
  int applyStaminaJump = 0, applyStaminaJumpTwo = 0;

  void OnJump(SceneObject* go, bool pressed);
  void OnJoyStickDown(SceneObject* go, bool val);
  void OnJoyStickUp(SceneObject* go, bool val);
  void OnMoveJoyStick(const Value& obj);
  void MoveDirect(float angle);
  void OnShowFastRunButton(const Value& obj);
  void OnEnter(SceneObject* go);
  void OnCancelJoyStickMove(const Value& obj);
  void OnPaiZhaoCreateJoyStickEvent(const Value& obj);
  void SetHandStandState(const Value& handStandState);
  bool CheckFlyState() const;

  // ---- What the slots hold, and their locks (JoyStickPanelSlots.cpp)

  tsl::ordered_map<int, int64_t> mSkillIds;
  tsl::ordered_map<int, int64_t> mAutoFightSkillIds;  // the best first
  std::unordered_map<int64_t, int> mSkillLevels;
  std::unordered_map<int, Ref<SceneObject>> mLockEffectDic;  // by number
  int64_t mFormatSkillId1 = -1, mFormatSkillId2 = -1;        // the partners'
  bool mAngerLock = true, isNoRollBtn = false, mIsChangeRole = false;

  void SetSkillData();
  void InitAttackData(const Value& changeData);
  void OnRoleChangeResource(const Value& arg);
  void OnCreateRole_ChangeResource(const Value& arg);
  Routine DelaySetSkillData(std::string param);
  void OnPlayerLevelChange(GameSceneObj* sceneObj);
  void OnPlayerTricksChange(GameSceneObj* sceneObj);
  void SetSkillAndAutoData(int64_t skillId);
  void SkillIconLoadOver(const Own<Object>& res, const Value& args);
  void SetSkillIcon(int index, const Own<Sprite>& sp);
  void CheckSkillVisible(ChangeRoleData& data);
  int64_t GetSkillIdByIndex(int index) const;  // -1 for none, as the next
  int GetIndexBySkillId(int64_t skillid) const;
  int GetLockState(int index) const;  // by number; 5 is the anger slot
  bool CheckIsLock(int index);
  void SetSkillLevel(int64_t skillId);
  int GetSkillLevel(int64_t skillId);
  bool GetSkillStudy(int64_t skillId);
  void GetPassiveSkill(int64_t skillId, std::vector<int64_t>& skills) const;
  void on_record_grid(const std::string& strRecordName, int nCount) override;
  void on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) override;
  void OnSkillBarUnlockRecChanged(const std::string& strRecordName, int nRow, int nCol);
  void OnClickUnLock(SceneObject* go);
  void CheckSendUnLock(int index);
  void LoadLockEffectComplete(SceneObject* go, const Value& obj);

  // ---- Presses, and aiming (JoyStickPanelPresses.cpp)

  bool mOnKeyPress = false, mIsCancelSkill = false, mAutoFightAttack = false;
  double mLastSkill6Time = 0, mLastPressAttackTime = 0;
  float mAtkUpIndex = 0;  // seconds since the attack button was last used

  void OnSkill1();
  void OnSkill2();
  void OnSkill3();
  void OnSkill4();
  void OnSkill5();
  void OnSkill6();
  void OnSkill11();
  void OnSkill13();
  void OnUnlock();
  void CheckReleaseSpecailSkill(int index);
  bool CheckSkillState(int index);
  bool CheckStamina(int64_t skillID);
  bool GetSkillIgnoreControl(int64_t skillId);
  int GetSkillRangeType(int64_t skillId) const;  // above 0 it is aimed
  void TestReleaseSkill(int64_t skillId, int index, const Vector3& vec, bool cancelAutoPath);  // by number
  void OnAutoFightSkill(const Value& obj);
  void GuideFightSkill(const Value& obj);
  void CuttingWoodEvent(const Value& org);
  void OnAttack();
  void OnDownAttack(PointerEvent& eventData);
  void OnPressAttack();
  void OnUpEventAttack();
  void OnAttackUp();
  bool GetAttackPressTime();
  void PlayAttack(const Vector3& resealePos, bool cancelAutopath);
  void TestReleaseAttack(int64_t skillId, bool cancelAutopath);
  void OnAutoFightAttackCheck(const Value& obj);
  void SetStickState(PointerEvent& eventData, int index);
  void SetStickRange(const Vector3& pos, int index, STICK_SKILL_TYPE skillType);
  void SetStickRangeInfomation(int skillRangeType, const Vector3& pos);
  void OnDragStickRange(PointerEvent& eventData);
  void HideStickRange();
  void InCancelPartnerSkill();
  void OutCancelPartnerSkill();
  void OnDownCanelPartnerSkill();

  // ---- Cooldowns and charges (JoyStickPanelCooldowns.cpp)

  tsl::ordered_map<int64_t, Own<CDAdepter>> mCDDic;
  float mAllSkillCD = 1, mAllSkillCDTrick = 3,
        mAllSkillCDSkill = 1;  // the shared one: the next, and its two lengths
  int mSkill6Num = 3;          // the charges of roll and stunt
  Own<CDFillAmount> mSkill6CD;

  static bool IsMedicine(int64_t id);
  bool HasCDObj(int64_t id) const;
  void CreateCD(int64_t id);
  void StartCD(int64_t id, float _currentTime, float _endTime, float _cdAllTime);
  void Recovery(CDAdepter& cd);
  void RecoveryAll();
  bool CheckSkillInCD(int index);
  void OnMainRoleSkillCD(const Value& obj);
  void OnVertufySkillCD(const Value& obj);
  void OnMainRoleClearSkillCD(const Value& obj);
  void ResetAllSkillCD();
  void CheckCD();
  void VertifyCD();
  void SetSkillCD(const Value& obj);
  Routine DelaySetSkillCD();
  Routine DelaySetSkillCharge();
  void OnCoolEnd(int64_t skillId);
  void OnMainRoleSkillChargeNum(const Value& obj);
  void OnMainRoleSkillCharge(const Value& obj);
  void SetSkill6Resume(int64_t resumeTime);
  void FillAmountComplete();

  // ---- Bans, hurts, anger and effects (JoyStickPanelMarks.cpp)

  void OnRoleUseSkillChange(const Value& obj);
  void OnMainRoleHpHurt(const Value& obj);
  void OnMainRoleBeHurt(const Value& obj);
  void SetRoleAngerStatus(int64_t id);
  void ChangeSkillAnger(const Value& obj);
  void OnDealLogicStateChange(bool isAttact);
  bool ShowUIEffect() const;  // not under the large panels
  void PlayDefaultUIEffect(Transform* parent);

 private:
  OPEN_TO_SCRIPTS;

  struct HIDDEN Slot {
    Ref<RectTransform> root, cooldown, ban, lock, blank;
    Ref<TouchButton> button;
    Vector2 home{0};  // the root's place in the template
  };

  HIDDEN static void Raise(const std::string& event, const Value& argument = {});
  HIDDEN static RoleControlManager& Control();
  HIDDEN bool InBellBattle() const;
  HIDDEN bool IsGuided() const;
  HIDDEN bool HasHandsFull() const;
  HIDDEN bool MayPress() const;
  HIDDEN void FindSlots();
  HIDDEN void ListenToButtons();
  HIDDEN void ShowSlot(int index, bool shown);
  HIDDEN void ShowRoll(bool shown);
  HIDDEN bool LayOutForShape(RoleObject& role);
  HIDDEN void Zoom();
  HIDDEN void EndJoystickMove(bool held);
  HIDDEN bool FillMainSlot(int index, int64_t id, bool alwaysKnown);
  HIDDEN void TakeShape(ChangeRoleData& shape);
  HIDDEN void LoadIcon(int64_t skillId, int index, bool async = false);
  HIDDEN void ShowLockGlow(int index);
  HIDDEN bool IsAimed(int index) const;
  HIDDEN void PressSkill(int index);
  HIDDEN bool MayUse(int index);
  HIDDEN void Accept(int index, int64_t skillId, const Vector3& aim);
  HIDDEN void PlaySkill(int index, const Vector3& aim, bool cancelAutoPath);
  HIDDEN void RefreshCooldowns();
  HIDDEN void ShowCooldowns(const Value& cooldown, bool restarts);
  HIDDEN std::vector<Own<CDAdepter>> SkillCooldowns() const;
  HIDDEN bool MayShowAnger() const;
  HIDDEN void Flash(const std::string& timer, const std::string& effect, Transform* parent, float seconds);
  HIDDEN void PlayPressEffect(int index);

  HIDDEN std::unordered_map<std::string, Ref<SceneObject>> mFlashes;  // by their timers
  HIDDEN std::array<Slot, kSlots> mSlots;
  Ref<VirtualJoystick> WIDGET(mJoystick, "Joystick");
  Ref<Image> WIDGET(mJoyStickImage, "TouchJoystickPos");
  Ref<Transform> WIDGET(mMoveDirect, "Joystick/Direct");
  Ref<RectTransform> WIDGET(mFastRunRect, "Joystick/Direct/jipao");
  Ref<Image> WIDGET(mFastRunTrigger, "Joystick/Direct/FastRunTrigger");
  Ref<TouchPad> WIDGET(mPad, "FreeLookTouchPad");
  Ref<SceneObject> WIDGET(mAttackPanel, "RB/RB");
  Ref<CanvasGroup> WIDGET(mCanvasGroup, "RB/RB");
  Ref<TouchButton> WIDGET(mAttack, "RB/RB/Attack");
  Ref<Image> WIDGET(mAttackBg, "RB/RB/_AttackFram");
  Ref<Transform> WIDGET(mTJump, "RB/RB/Jump");
  Ref<Image> WIDGET(mJump, "RB/RB/Jump/mask3/imgSkill3");
  Ref<SceneObject> WIDGET(mEnemyLockChangeBtn, "RB/RB/LockChange");
  Ref<Image> WIDGET(mResetCameraIma, "RB/RB/BtnResetCamera");
  Ref<VirtualJoystick> WIDGET(mSkillStickJoy, "RB/RB/SkillStickRange", Widgets::kOptional);
  Ref<TouchButton> WIDGET(mSkillStickCancel, "RB/StickCancel", Widgets::kOptional);
  Ref<RectTransform> WIDGET(mSkillJoy, "RB/RB/SkillJoyStick");
  Ref<SceneObject> WIDGET(mCDObj, "RB/CD");
  Ref<RectTransform> WIDGET(mCDCache, "RB/CDCache");
  Ref<Text> WIDGET(mSkill6NumTxt, "RB/RB/Skill56Num/Text");
  Ref<Image> WIDGET(mSkill6CDImage, "RB/RB/Skill6/Skill56CD");
  Ref<Image> WIDGET(mAngerImg, "RB/RB/Skill11/mask11/Anger");
  Ref<Image> WIDGET(mAngerMaskIma, "RB/RB/Skill11/Mask");
  Ref<Text> WIDGET(mAngerText, "RB/RB/Skill11/Mask/RateText");
  Ref<UGUITweenColor> WIDGET(mBloodImage, "Blood");
  Ref<UGUITweenColor> WIDGET(mBloodDeadImage, "BloodDead");
};

}  // namespace game
