#pragma once

#include <map>

#include "app/defines/ClientConstDefine.h"
#include "engine/assets/Sprite.h"
#include "engine/scene/LatestRoutine.h"
#include "engine/scene/Routine.h"
#include "input/fight_panel/parts/CDAdepter.h"
#include "input/fight_panel/parts/CDFillAmount.h"
#include "input/fight_panel/parts/HeldEffects.h"
#include "net/values/ObjID.h"
#include "resources/LoadRequest.h"
#include "session/containers/ViewItem.h"
#include "ui/panels/IView.h"
#include "world/loading/SceneMode.h"

namespace engine {
class CanvasGroup;
class Image;
class PointerEvent;
class RectTransform;
class Text;
}  // namespace engine

namespace game {

class ChangeRoleData;
class GameSceneObj;
class IBuff;
class IUnitObject;
class JoyStickOtherPanel;
class RoleControlManager;
class RoleObject;
class TouchButton;
class TouchPad;
class UGUIImageLoader;
class UGUITweenColor;
class UGUITweenFill;
class VirtualJoystick;

// The panel with the joystick, the camera pad and the buttons of a fight; see docs/controls.md. A slot's
// index counts from 0, its number, as in "Skill1", from 1. Each theme below has a source file.
class JoyStickPanel : public IView {
 public:
  enum class STICK_SKILL_TYPE { NORMAL_SKILL, PARTNER_SKILL, SPECIAL_SKILL, ATTACK_SKILL };
  enum class SpecialSkillType { None, ThrowSkill };
  enum class CarrierOperateType { GetOn, GetOff };
  enum class EffectType { On = 1, Loop, Click };
  using BellSkill = ClientConstDefine::SmallFightSkillData;
  using Fighter = ClientConstDefine::PartnerBattle;
  using Effects = std::vector<Ref<SceneObject>>;

  // The slots' indices; the main slots come first. Those below 0 are buttons without a slot.
  static constexpr int kTakeOff = -3, kThrow = -2, kAttack = -1, kMainSlots = 4, kStunt = 4, kRoll = 5,
                       kPartner1 = 6, kPartner2 = 7, kRedMedicine = 8, kBlueMedicine = 9, kAnger = 10,
                       kArtifact = 11, kSquad = 12, kGranted = 13, kSlots = 14;
  static constexpr int kMarkedSlots = 3;  // the first ones have marks of energy and of buffs
  static constexpr int64_t kRedMedicineId = 9999998, kBlueMedicineId = 9999999;
  static constexpr int kLocked = 0, kReadyToUnlock = 1, kUnlocked = 2;

  // ---- The operations of single buttons and effects

#define OPERATION(name, parameters, ...) void name parameters;
#include "input/fight_panel/JoyStickPanelButtons.def"
#include "input/fight_panel/JoyStickPanelEffects.def"
#undef OPERATION

  // ---- Its life, and the scene's mode (JoyStickPanel.cpp)

  static inline std::vector<std::string> ChangeSkillPath1 = {"Textures/Skill/Common_ChangeSkill12",
                                                             "Textures/Skill/Common_ChangeSkill22"};
  static inline std::vector<std::string> ChangeSkillPath2 = {"Textures/Skill/Common_ChangeSkill1",
                                                             "Textures/Skill/Common_ChangeSkill2"};
  SceneMode mode = SceneMode::None;
  bool mCanControl = true;
  float mResumeTime = 1.5f;

  void OnPreView() override;
  void OnStart(const ValueList& args) override;
  void OnResume() override;
  void OnDestroy() override;
  Ref<RoleObject> GetRole() const;
  void CheckLoginChangeRole();
  bool CheckNoTrickScene(SceneMode mode) const;
  bool CheckOpenFuncSceneMode(SceneMode mode, bool showTip);
  void HideGuideNoUsePanel();
  void isDIY(bool isOpen);
  void OnSwitchScene(const Value& obj);
  void OnSceneStartLoading(const Value& obj);
  void OnSwitchFightServer(const Value& obj);
  void OnHideAttackPanel(const Value& obj);  // true shows it
  void OnCanControl(const Value& obj);
  void ShowBuffProgress();

  // ---- What it listens to (JoyStickPanelWiring.cpp)

  void AddEvent();
  void RemoveEvent();
  void OnRecordGrid(const std::string& view_id, int count);
  void OnRecordGridChange(const std::string& strRecordName, int nRow, int nCol);
  void OnSkillViewCallBack(ViewEventType eventType, const std::string& obj_index, const std::string& name,
                           const std::string& view_id);

  // ---- The frame, the keys and the camera (JoyStickPanelFrame.cpp)

  float distance = 0.1f;  // the last step of a pinch
  Vector2 oldPosition1{0}, oldPosition2{0};
  Vector3 mLastPos{0};  // where the pad was touched
  bool mPadMove = false;
  // The slots' places in the template.
  Vector2 mSkill1AnchoredPos{0}, mSkill2AnchoredPos{0}, mSkill3AnchoredPos{0};
  Vector2 mSkill7AnchoredPos{0}, mSkill8AnchoredPos{0};
  Ref<SceneObject> mCameraEffect;

  void OnFrame() override;
  void CustomizeKeyCode();
  void TestButton();
  Routine test();  // a stunt every five seconds
  void ClickPoint();
  bool isEnlarge(const Vector2& oP1, const Vector2& oP2, const Vector2& nP1, const Vector2& nP2) const;
  void SetPosition(bool change, bool isPanter, bool isQuitCR, bool isNature, uint8_t showSkillCount);
  void SetSkillPos(uint8_t count);
  void onEnemyLockChange(SceneObject* go);
  void onResetCamera(SceneObject* go);
  void OnCameraEffectComplete(const Own<Object>& o, const Value& obj);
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

  // The parts of each slot, by its index.
  std::vector<Ref<TouchButton>> mIcons;
  std::vector<Ref<Image>> mLocks, mBlanks;
  std::vector<Ref<Transform>> mBanList;
  std::map<int, Ref<RectTransform>> mCDs;
  std::map<int, Ref<Transform>> mEnergys;

  tsl::ordered_map<int, int64_t> mSkillIds;
  tsl::ordered_map<int, int64_t> mAutoFightSkillIds;  // the best first
  std::unordered_map<int64_t, int> mSkillLevels;
  std::unordered_map<int, Ref<SceneObject>> mLockEffectDic;  // by number
  Own<Sprite> mEscapeIcon;                                   // the stunt's
  bool mAngerLock = true, isNoRollBtn = false, mIsChangeRole = false;

  void SetSkillData();
  void InitAttackData(const Value& changeData);
  void OnRoleChangeResource(const Value& arg);
  void OnCreateRole_ChangeResource(const Value& arg);
  Routine DelaySetSkillData(Nullable<std::string> param);
  void OnPlayerLevelChange(GameSceneObj* sceneObj);
  void OnPlayerTricksChange(GameSceneObj* sceneObj);
  void SetSkillAndAutoData(int64_t skillId);
  void SkillIconLoadOver(const Own<Object>& res, const Value& args);
  void SetSkillIcon(int index, const Own<Sprite>& sp);
  void CheckSkillVisible(ChangeRoleData& data);
  int64_t GetSkillIdByIndex(int index) const;  // -1 for none, as the next
  int GetIndexBySkillId(int64_t skillid) const;
  Transform* GetSkillTransByIndex(int index) const;      // a main slot's button
  Transform* GetSkillBuffTransByIndex(int index) const;  // its buff marks
  int GetLockState(int index) const;                     // by number; 5 is the anger slot
  bool CheckIsLock(int index);
  void SetSkillLevel(int64_t skillId);
  int GetSkillLevel(int64_t skillId);
  bool GetSkillStudy(int64_t skillId);
  void GetPassiveSkill(int64_t skillId, std::vector<int64_t>& skills) const;
  void OnSkillBarUnlockRecChanged(const std::string& strRecordName, int nRow, int nCol);
  void OnClickUnLock(SceneObject* go);
  void CheckSendUnLock(int index);
  void LoadLockEffectComplete(SceneObject* go, const Value& obj);  // a ready lock's glow
  void LoadUnLockEffectComplete(SceneObject* go);
  Routine DelayDestroyUnLockEffect(Ref<SceneObject> go);

  // ---- Presses of skills (JoyStickPanelPresses.cpp)

  bool mOnKeyPress = false;
  double mLastSkill6Time = 0;

  void OnSkill5();
  void OnSkill6();
  void OnSkill11();
  void PlaySkill5(const Vector3& vec, bool cancelAutoPath);
  void PlaySkill6(const Vector3& vec, bool cancelAutoPath);
  void PlaySkill11(const Vector3& vec, bool cancelAutoPath);
  void OnUnlock();
  void CheckReleaseSpecailSkill(int index);
  bool CheckSkillState(int index);
  bool CheckStamina(int64_t skillID);
  bool GetSkillIgnoreControl(int64_t skillId);
  void TestReleaseSkill(int64_t skillId, int index, const Vector3& vec, bool cancelAutoPath);  // by number
  void OnAutoFightSkill(const Value& obj);
  void GuideFightSkill(const Value& obj);

  // ---- The attack (JoyStickPanelAttack.cpp)

  bool mAutoFightAttack = false;  // waits for the running blow's end
  double mLastPressAttackTime = 0;
  float mAtkUpIndex = 0;  // seconds since the attack button was last used

  void OnAttack();
  void OnDownAttack(PointerEvent& eventData);
  void OnPressAttack();
  void OnUpEventAttack();
  void OnAttackUp();
  bool GetAttackPressTime();
  void PlayAttack(const Vector3& resealePos, bool cancelAutopath);
  void TestReleaseAttack(int64_t skillId, bool cancelAutopath);
  void OnAutoFightAttackCheck(const Value& obj);
  void CuttingWoodEvent(const Value& org);

  // ---- Aiming (JoyStickPanelAiming.cpp)

  bool mIsCancelSkill = false;

  // Above 0 it is aimed. A slot's skill isn't while the role carries, embraces or flies.
  int GetSkillRangeType(int64_t indexOrSkillId) const;
  void SetStickState(PointerEvent& eventData, int index);
  void SetStickRange(const Vector3& pos, int index, STICK_SKILL_TYPE skillType);
  void SetStickRangeInfomation(int skillRangeType, const Vector3& pos);
  void OnDragStickRange(PointerEvent& eventData);
  void HideStickRange();
  // The cancel button, of all aimed skills.
  void InCancelPartnerSkill();
  void OutCancelPartnerSkill();
  void OnDownCanelPartnerSkill();

  // ---- Cooldowns and charges (JoyStickPanelCooldowns.cpp)

  tsl::ordered_map<int64_t, Own<CDAdepter>> mCDDic;
  std::unordered_map<int, Ref<SceneObject>> mCdList;  // each slot's effect for a cooldown's end
  float mAllSkillCD = 1;                              // the length of the next shared cooldown:
  float mAllSkillCDTrick = 3, mAllSkillCDSkill = 1;   // after a change of genre, or after a skill
  int mSkill6Num = 3;                                 // the charges of roll and stunt
  Own<CDFillAmount> mSkill6CD;

  HIDDEN static bool IsMedicine(int64_t id);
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
  void OnCoolEndReSet(const ValueList& args);
  void OnMainRoleSkillChargeNum(const Value& obj);
  void LoadSkill6CDEffectComplete(SceneObject* go, const Value& obj);
  Routine DelayDestroySkill6CDEffect(float t, Ref<SceneObject> go);
  void OnMainRoleSkillCharge(const Value& obj);
  void SetSkill6Resume(int64_t resumeTime);
  void FillAmountComplete();

  // ---- Anger, energy, potions and experience (JoyStickPanelGauges.cpp)

  Own<ViewItem> mRedItemData, mBlueItemData;  // the controller script chooses them
  Own<Sprite> mAngerIcon;

  void SetRoleAngerStatus(int64_t id);
  void ChangeSkillAnger(const Value& obj);
  void OnDealLogicStateChange(bool isAttact);
  void PlaySkill11AppearEffect(bool isPlay);
  Routine DelayPlaySkill11AppearEffect();
  void CheckEnergy();
  void ChangeSkillEnergy(const Value& obj);
  void SetMedicineCD(bool isRed, int64_t itemId);
  std::string GetItemDi(int level) const;  // the sprite behind a potion of that quality
  void OnPlayerExpChange(GameSceneObj* sceneObj);
  void SetProgress();

  // ---- Bans, hurts, follow-ups and a boss's break (JoyStickPanelMarks.cpp)

  std::unordered_map<int64_t, int64_t> mMutiSkillId;  // the follow-ups on offer, by the bar's skill
  ObjID mMutiIdent;                                   // the target of the last offer
  std::unordered_map<int, Ref<SceneObject>> mBossSkillBreakEffectDic;
  bool mBreakStarting = false;
  HIDDEN int mCastsToBreak = 0;

  void OnRoleUseSkillChange(const Value& obj);
  void OnMainRoleHpHurt(const Value& obj);
  void OnMainRoleBeHurt(const Value& obj);
  void OnRoleMutiSkill(const Value& arg);
  void SetSkillHigh(int64_t skillId);
  Transform* GetSkillHigh(int64_t skillId) const;
  void HideSkillHigh(int64_t skillId);
  Routine DelayHideHigh(Ref<Transform> t);
  void OnBossBreakSkillStart(const Value& obj);
  void LoadBossSkillBreakEffectComplete(SceneObject* go, const Value& obj);
  void OnBossBreakSkillEnd(const Value& obj);

  // ---- Skills that a situation lends: throws, carriers, squads and buffs (JoyStickPanelLentSkills.cpp)

  int64_t mSpecialSkillId = 0;  // the throw button's
  SpecialSkillType mSpecialSkillType = SpecialSkillType::None;
  uint8_t mBuffSkillType = 0;  // 0: the skill that a buff grants is used once
  std::string mSpecialEffectName = "UI_ZJM_button_main_001";
  Ref<SceneObject> mSpecialEffect;

  void OnCarryObjChange(GameSceneObj* sceneObj);
  void CarryObjOperate();
  void SetSpecialSkill(bool status, SpecialSkillType type, int64_t skillId);
  void OnDownThrowBtn(PointerEvent& eventData);
  void OnUpEventThrowBtn();
  void OnThrow();
  void SetCarrierSkill();
  void SetTakeOffSkillImage(ChangeRoleData* data);
  void OnDownTakeOff();
  void SendGetOffCarMsg();
  bool CheckGetOffCarrier(int64_t skillId) const;
  void WorldWarSquadTypeChange(GameSceneObj* sceneObj);
  void SetSkill13Icon(int64_t skillId);
  void OnRoleAddBuff(const Value& obj);
  void OnRoleRemoveBuff(const Value& obj);
  void AddBuffSkill(IBuff& buff);
  void RemoveBuffSkill(IBuff& buff);
  void SetSkill14Icon(int64_t skillId);
  void SetSkill14AndAttack(bool flag);  // true puts the granted skill in the attack's place
  void LoadSpecialEffectComplete(SceneObject* go);

  // ---- The bell battle, where the server hands out the first five slots' skills (JoyStickPanelBells.cpp)

  std::vector<Own<BellSkill>> mSmallFightSkills;
  std::vector<Ref<Transform>> mSmallFightSkillNumT;  // the marks of the uses left; the stunt slot has none
  std::vector<Ref<Text>> mSmallFightSkillsNum;

  void SetAllLingdangSkillData();
  void InitSmallSkillData();
  void ResetLingdangSkillIcon(bool active);
  void UpdateSkillOpentePanel(bool isLingdangScene);
  void OnRecordAddRow(const std::string& strRecordName, int nRow, int nRows);
  void OnRecordBeforeRemoveRow(const std::string& strRecordName, int nRow);
  void LoadSkillIcon(const BellSkill& skillData);
  void SkillIconLoadEnd(const Own<Object>& res, const Value& args);
  void PlayGetSkillUIEffect(int index, const std::string& path);
  void OnLingdangSkill1();
  void PlayLingdangSkill(const Vector3& vec, bool cancelAutoPath);

  // ---- What the partners' buttons show (JoyStickPanelPartners.cpp). Here an index is 1 or 2 for those, and
  // 0 for the anger button. A partner's id serves as its slot's skill id.

  int64_t mChangePartnerId = 0, mFormatSkillId1 = -1, mFormatSkillId2 = -1;
  bool mBanPartner1 = false, mBanPartner2 = false;

  void SetPartnerSkillData();
  void SetPartnerSkill(int64_t partnerId, int64_t skillId, int index, Image* add, SceneObject* button,
                       Image* mask);
  void ShowPartnerIcon(int64_t partnerId, int index);
  void PartnerMatch(bool isHp, bool isMp);
  void SetPartnerIconInfo(const std::vector<Own<Fighter>>& dataList, int index, bool isHp, bool isMp);
  void UpdatePartnerHpOrMp(const Fighter* data, int index, bool isHp, bool isMp);
  void OnPartnerHpChange(const ObjID& objId, int index);
  void SetPartnerHpImage(float rate, int index);
  void SetPartnerImageColor(float rate, Image& maskImg);
  void OnPartnerAngerChange(const ObjID& objId, int rate, int index);
  void SetPartnerBtnAngle(int rate, Image& rateImg, Text& rateText);
  void SetPartnerMaskStatus(const ObjID& objId, int rate, int64_t partnerId, Image* maskImg, Image* lockImg);
  void SetPartnerMpText(Text& txt, float rate, bool flag);
  void OnPartneStateChange(const ObjID& objId, int index);
  void SetPartnerBtnGray(bool flag, int index);
  void RequestPartnerAlive();
  void RemovePartnerData();
  int GetPartnerIndex(int64_t partnerId) const;
  int64_t GetPartnerIdByIndex(int index) const;
  Transform* GetParSkillBtn(int index) const;
  void OnPartnerPlayCallback(const Value& obj);
  void OnNpcAngerChange(const Value& obj);
  void OnPartnerReviveEvent(const Value& obj);
  void OnNpcHpChange(const Value& obj);
  void OnLogicStateChange(GameSceneObj* sceneObj);
  void SetPartnerSkillBtnStatus(bool satrus);
  bool GetPartnerSkillUnLock() const;
  bool GetPartnerSkillSceneShowStatus() const;
  void PartnerBtnByProp(GameSceneObj* o);
  void SetPartnerBtnVisible();
  void CheckLockPartnerSKill();
  void PartnerBtnBySceneId(SceneMode mode);
  bool PartnerSkillTypeStatus(const std::vector<std::string>& check, int type) const;
  bool SetPartnerBanStatus(Transform& obj);  // whether the mark is that of a banned partner

  // ---- Their skills, and the formation (JoyStickPanelPartnerOrders.cpp)

  static inline float DownTimes = 0;  // seconds left on the formation button
  int mFormation = 1;
  float mPartnerChangeTime = 0;
  double mLastTrickTime = 0, mLastPartnerSkillTime = 0, mLastFormatSkillTime = 0;

  int GetPartnerRangeType(int64_t skillId) const;
  void ShowParnterPanel();
  void OnClickTrick(SceneObject* go);
  void OnPartnerChangeBattleByLua(const Value& obj);
  void GetChangeTrickTime();
  void GetLockPartner();  // switches, or asks first when the scene locks a partner out
  void Tip(const std::string& tips);
  void SwitchTeam(const Value& obj);
  int GetNextTrick() const;
  void OnPlayerFormatChange(GameSceneObj* sceneObj);

  // ---- Their effects (JoyStickPanelPartnerEffects.cpp)

  bool mPartnerBtnEff = true;
  // Of a skill that is ready: the effect that begins, and the one that repeats.
  Effects mParEffArray1 = Effects(2), mParEffArray2 = Effects(2), mRoleEffArray = Effects(2);
  // By the partner's type.
  std::vector<std::string> mParEffClickName = {"UI_ZJM_Skillbuttonclick", "UI_ZJM_NuqiClick",
                                               "UI_ZJM_NuqiClick_Red", "UI_ZJM_NuqiClick_Green"};
  std::vector<std::string> mParEffOnName = {"UI_ZJM_NuqiOn", "UI_ZJM_NuqiOn", "UI_ZJM_NuqiOn_Red",
                                            "UI_ZJM_NuqiOn_Green"};
  std::vector<std::string> mParEffLoopName = {"UI_ZJM_NuqiOn_loop", "UI_ZJM_NuqiOn_Loop",
                                              "UI_ZJM_NuqiOn_Loop_Red", "UI_ZJM_NuqiOn_Loop_Green"};

  void SetPartnerEffect(float rate, int index);
  void SetPartnerBtnEffectStatus(int index, bool status);
  void SetPartnerEffectStatus(SceneObject* obj, int index, bool status, EffectType eType);
  std::string GetParEffName(int64_t partnerId, EffectType type, bool isRole) const;
  Effects& GetPartnerEffectGameObj(int index);
  void LoadParEffectCallback(SceneObject* obj, const Value& arg);
  void SetPartnerEffectGameObj(SceneObject* obj, EffectType eType);
  void SetEffectLayer(SceneObject* obj);
  void DestroyParEffect(int64_t partnerId, int index, bool status);
  void ClearPartnerEffect();
  void ClickPartnerSkillEffect(int64_t partnerId, Transform* skillTras, int index, bool isRole);
  void LoadSkillEffectComplete(SceneObject* go, const Value& arg);
  void UpLoadSkillEffect(const ValueList& args);
  void SetPartnerBtnEffectClose(const Value& status);

  // ---- Buffs (JoyStickPanelBuffs.cpp)

  std::unordered_map<int64_t, Ref<SceneObject>> mSkillUIEffectDic;  // by skill
  std::unordered_map<int, Ref<SceneObject>> mSkillUIBuffEffectDic;  // by slot

  void OnRoleBuffChange(const Value& obj);
  void OnPressBuff(SceneObject* go, bool press);
  void OnDisConnectBuffClear();
  void OnShowRoleBuffSkillUI(const Value& obj);
  void PlaySkillUIEffect(int64_t skillId, float time);
  void LoadSkillUIEffectComplete(SceneObject* go, const Value& obj);
  void DelayDestroyUIEffect(const ValueList& args);
  void OnShowRoleBuffSkill123UI(const Value& obj);
  void PlaySkillBuffUIEffect(const std::string& effectName);
  void LoadSkillBuffUIEffectComplete(SceneObject* go, const Value& obj);
  void ClearSkill123BuffUIEffect();
  void ShowBuffUIEffect(bool show);

  // ---- The effects of presses (JoyStickPanelEffects.cpp)

  HIDDEN static constexpr const char* kSkillFlash = "UI_ZJM_Skillbuttonclick";
  std::string mAttackUIEffect = "UI_ZJM_Attackbuttonclick";
  std::string mSkill1UIEffect = kSkillFlash, mSkill2UIEffect = kSkillFlash, mSkill3UIEffect = kSkillFlash;
  std::string mSkill4UIEffect = kSkillFlash, mSkill6UIEffect = kSkillFlash, mSkill13UIEffect = kSkillFlash;
  std::string mSkill5UIEffect = "UI_skill_cos";
  std::string mJumpUIEffect = "UI_ZJM_buttonclick_jump";
  std::string mResetCameraEffect = "UI_ZJM_buttonclick_shanbi";
  std::string mLockChangeEffect = "UI_ZJM_Lock";
  std::string mFastRunEffect1 = "UI_FastRun_02", mFastRunEffect2 = "UI_FastRun_01";
  std::string UI_ZJM_timecd_shanbi = "UI_ZJM_timecd_shanbi";  // of a charge that is gained
  std::string mUIdefalutClickEffect = "UI_defalutClick_01";   // of a press that is refused
  Ref<SceneObject> mLockChangeEffectGo;
  Ref<SceneObject> mJoyStickEff, mJoyStickEff2;       // of a fast run: on the joystick, and on its thumb
  Ref<SceneObject> mJoyStickEffectGo, mFastEffectGo;  // their parents

  bool ShowUIEffect() const;  // not under the large panels
  void PlayDefaultUIEffect(Transform* parent);
  void PlayResetCameraEffect();
  void PlayLingdangEffect();
  void PlaySkill14Effect();
  void LoadLockEffectComplete(SceneObject* go);  // of the button that changes the target
  void UpLoadChangeEffect(const ValueList& args);
  void CollectLockChangeEffect();
  void PlaySkill9Effect();  // the fast run's, as the next six
  void LoadSkill9EffectComplete(SceneObject* go);
  void UpLoadSkill9Effect(const ValueList& args);
  void CollectJoystickEff2();
  void PlaySkill10Effect();
  void LoadSkill10EffectComplete(SceneObject* go);
  void CollectJoystickEff();

 private:
  OPEN_TO_SCRIPTS;

  using Press = void (JoyStickPanel::*)();
  using Play = void (JoyStickPanel::*)(const Vector3& vec, bool cancelAutoPath);
  using EffectArrival = void (JoyStickPanel::*)(SceneObject* go);
  using TaggedArrival = void (JoyStickPanel::*)(SceneObject* go, const Value& obj);
  struct HIDDEN PartnerPlace {
    int slot;
    int64_t& id;
    bool& banned;
    Ref<Image> health, anger, mask, add;
    Ref<Text> rate;
  };

  HIDDEN static RoleControlManager& Control();
  HIDDEN const GameSceneObj& RoleData() const;  // without a role, an object whose properties are all empty
  HIDDEN IUnitObject* Carrier() const;
  HIDDEN bool InBellBattle() const;
  HIDDEN bool IsGuided() const;
  HIDDEN void FindSlots();
  HIDDEN void FindPlaces();
  HIDDEN void ReadSettings();
  HIDDEN void ReadJumpCosts();
  HIDDEN void ReadMode();
  HIDDEN void EnterMode();
  HIDDEN JoyStickOtherPanel* MakeOverlay();
  HIDDEN RectTransform& Slot(int index) const;
  HIDDEN RectTransform& Charges() const;
  HIDDEN void ShowSlot(int index, bool shown);
  HIDDEN void ShowRoll(bool shown);

  HIDDEN void ListenToButtons();
  HIDDEN void ListenToTouches();

  HIDDEN bool LayOutForShape(RoleObject& role);
  HIDDEN void PressByKey(int index, Press press);
  HIDDEN void AttackByKey();
  HIDDEN void PlaceFirstSlots(const Vector2& first, const Vector2& second, const Vector2& third);
  HIDDEN void ZoomByWheel();
  HIDDEN void ZoomByPinch();
  HIDDEN void HideFastRun();
  HIDDEN void EndJoystickMove(bool held);

  HIDDEN void UnlockByLevel(const RoleObject& role);  // the slots of anger and the artifact
  HIDDEN bool FillMainSlot(int index, int64_t id, bool alwaysKnown);
  HIDDEN ChangeRoleData* ShapeNow() const;  // null in the role's own, or for one that the tables don't know
  HIDDEN void TakeShape(ChangeRoleData& shape);
  HIDDEN void LeaveShape();
  HIDDEN void ShowAttack();
  HIDDEN void ShowBuffSkill(const IBuff* ending = nullptr);
  HIDDEN bool LoadIcon(int64_t skillId, int index, bool async = false);  // whether the skill has a row
  HIDDEN void ShowLockGlow(int index, bool loads);
  HIDDEN int64_t SkillIn(int index) const;  // -1 for none
  HIDDEN bool HasNewSkill() const;

  HIDDEN bool MayPress() const;
  HIDDEN bool HasHandsFull() const;
  HIDDEN bool MayUse(int index);
  HIDDEN void TouchSkill(int index, PointerEvent& eventData, Press press);
  HIDDEN void PressSkill(int index, Play play);
  HIDDEN void PressAimed(int index, Play play);
  HIDDEN void Accept(int index, int64_t skillId, const Vector3& aim, Play play);
  HIDDEN bool IsAimed(int64_t skillId) const;
  HIDDEN int RangeTypeOf(int index, STICK_SKILL_TYPE kind);
  // Whether the press aims, and so goes when it ends; otherwise it goes at once. Null for a key's press.
  HIDDEN bool BeginAim(PointerEvent* press, int index, STICK_SKILL_TYPE kind);
  HIDDEN void ShowAim(PointerEvent* press, int index, STICK_SKILL_TYPE kind);
  HIDDEN void GiveAimTo(const PointerEvent* press);
  HIDDEN std::optional<Vector3> EndAimOf(const TouchButton* button);
  HIDDEN void FollowCancel();
  HIDDEN void EndAbandonedAim();
  HIDDEN Vector3 AimedPoint();  // ends the mark on the ground
  HIDDEN Vector3 EndAim();      // and the aim stick

  HIDDEN void RefreshCooldowns();
  HIDDEN bool IsCooling(int64_t skillId) const;
  HIDDEN void ShowCooldowns(const ValueList& cooldown, bool restarts);
  HIDDEN std::vector<Own<CDAdepter>> SkillCooldowns() const;
  HIDDEN bool MayShowAnger() const;
  HIDDEN bool LacksAnger() const;
  HIDDEN void DrinkPotion(int index);
  HIDDEN void ChoosePotion(int index);
  HIDDEN void UseFollowUp(int index);

  HIDDEN Own<BellSkill> ReadBellSkill(int row) const;
  HIDDEN void OnBellSkillChanged(int row);
  HIDDEN void ShowBellUses(int index, std::optional<int> uses);
  HIDDEN void EmptyBellSlot(int index);

  HIDDEN PartnerPlace Place(int index);
  HIDDEN bool RefusesBanned(int index);
  HIDDEN void TellWhyPartnerRests(int index);
  HIDDEN void TouchPartner(int index, PointerEvent& eventData, Press release);
  HIDDEN void ReleasePartner(int index);
  HIDDEN void AskForPartner();
  HIDDEN void CountFormationDown();

  HIDDEN void MarkBuffedSlot(int index, int64_t skillId, const std::vector<Own<IBuff>>& buffs, bool show);
  HIDDEN void DropSkillEffect(int64_t skillId);

  HIDDEN void LoadEffect(const std::string& effect, Transform* parent, EffectArrival arrival,
                         bool async = true);
  HIDDEN void LoadEffect(const std::string& effect, Transform* parent, TaggedArrival arrival,
                         const Value& tag, bool async = true);
  HIDDEN void AskForEffect(const std::string& timer, bool gated, const std::string& effect, Transform* parent,
                           EffectArrival arrival, bool async = true);

  HIDDEN Ref<TouchButton> mAiming;                         // whose finger has the aim
  HIDDEN std::map<int, LoadRequest> mIconLoads;            // by the slot's index
  HIDDEN std::unordered_map<int64_t, ObjID> mMutiTargets;  // of the follow-ups, by the bar's skill
  HIDDEN bool mHasNewRole = false;                         // since the last frame
  HIDDEN int64_t mGrantingBuff = 0;    // by its unique id, the last that put its skill in the attack's place
  HIDDEN bool mBuffSkillUsed = false;  // of a buff that grants it once
  HIDDEN HeldEffects mHeldEffects;
  HIDDEN std::array<LatestRoutine, kMainSlots> mHighEnds;  // of the follow-ups' lights
  HIDDEN Subscriptions mWiring;  // lasts until RemoveEvent, beyond the base class's OnDestroy

#include "input/fight_panel/JoyStickPanelWidgets.def"
};

}  // namespace game
