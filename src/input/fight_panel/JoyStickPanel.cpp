#include "input/fight_panel/JoyStickPanel.h"
#include "engine/ui/graphics/Text.h"

#include "app/events/ClientEventManager.h"
#include "app/events/Subscriptions.h"
#include "app/settings/GlobalData.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/core/NotBuiltYet.h"
#include "engine/scene/Component.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/graphics/Image.h"
#include "input/fight_panel/PanelParts.h"
#include "input/joystick/TouchButton.h"
#include "input/joystick/TouchPad.h"
#include "input/joystick/VirtualJoystick.h"
#include "input/role_control/RoleControlManager.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

void JoyStickPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  IView::OnStart(args);
  FindSlots();
  HideStickRange();
  ShowSlot(kStunt, false);
  ShowSlot(kRoll, true);
  ShowPart(mFastRunTrigger, false);
  ShowPart(mFastRunRect, false);
  ShowPart(mMoveDirect, false);
  mAllSkillCDTrick = GameTools::FloatParse(GameData::GetGameData("AllSkillCDTrick"));
  mAllSkillCD = mAllSkillCDSkill = GameTools::FloatParse(GameData::GetGameData("AllSkillCDSkill"));
  for (auto [cost, key] : {std::pair(&StaminaJump, "StaminaJump"),
                           {&StaminaJumpTwo, "StaminaJumpTwo"},
                           {&StaminaFightJump, "StaminaFightJump"},
                           {&StaminaFightJumpTwo, "StaminaFightJumpTwo"}})
    *cost = GameTools::IntParse(GameData::GetGameData(key));
  mode = GameSceneManager::Instance->SceneModel();
  CheckLoginChangeRole();
  OnRoleUseSkillChange({});
  InitAttackData({});
  SetSkillData();
  AddEvent();
  ChangeSkillAnger({});
  SetSkillCD({});
  Start(DelaySetSkillCharge());
  OnPlayerLevelChange(nullptr);
  OnPlayerTricksChange(nullptr);
  if (InBellBattle()) mSkillIds.clear();
}

void JoyStickPanel::FindSlots() {
  for (int index = 0; index < kSlots; ++index) {
    const int number = index + 1;
    const std::string root =
        fmt::format("RB/{}/Skill{}", index == kRedMedicine || index == kBlueMedicine ? "RB2" : "RB", number);
    auto part = [&](const std::string& path) { return GetChild<RectTransform>(root + path); };
    mSlots[index] = {part(""),
                     part("/CD"),
                     part("/Ban"),
                     part("/Lock"),
                     part(fmt::format("/blankSkill{}", number)),
                     GetChild<TouchButton>(fmt::format("{0}/mask{1}/imgSkill{1}", root, number))};
    if (!mSlots[index].button) throw Error("JoyStickPanel: the template lacks the button of {}", root);
    mSlots[index].home = mSlots[index].root->AnchoredPosition();
  }
}

void JoyStickPanel::AddEvent() {
  PATCHABLE(this);
  using P = JoyStickPanel;
  static constexpr std::pair<const char*, void (P::*)(const Value&)> kEvents[] = {
      {"JoyStickPanel_CanControl", &P::OnCanControl},
      {"UIMoveJoyStick", &P::OnMoveJoyStick},
      {"RoleUseSkillChange", &P::OnRoleUseSkillChange},
      {"Role_BeHurt", &P::OnMainRoleBeHurt},
      {"Role_HpHurt", &P::OnMainRoleHpHurt},
      {"Role_SkillCD", &P::OnMainRoleSkillCD},
      {"VertufySkillCD", &P::OnVertufySkillCD},
      {"Role_ClearSkillCD", &P::OnMainRoleClearSkillCD},
      {"Role_SkillChargeNum", &P::OnMainRoleSkillChargeNum},
      {"Role_SkillCharge", &P::OnMainRoleSkillCharge},
      {"SceneStartLoading", &P::OnSceneStartLoading},
      {"CancelJoyStickMove", &P::OnCancelJoyStickMove},
      {"SkillAnger_Change", &P::ChangeSkillAnger},
      {"ShowFastRunButton", &P::OnShowFastRunButton},
      {"SendHandStandState", &P::SetHandStandState},
      {"PaiZhaoCreateJoyStickEvent", &P::OnPaiZhaoCreateJoyStickEvent},
      {"AutoFight_Skill", &P::OnAutoFightSkill},
      {"GuideFight_Skill", &P::GuideFightSkill},
      {"AutoFight_AttackCheck", &P::OnAutoFightAttackCheck},
      {"HideRBPanel", &P::OnHideAttackPanel},
      {"Role_ChangeResource", &P::OnRoleChangeResource},
      {"CreateRole_ChangeResource", &P::OnCreateRole_ChangeResource},
      {"SwitchScene", &P::OnSwitchScene},
      {"SceneLoaded", &P::SetSkillCD},
      {"CuttingWood", &P::CuttingWoodEvent}};
  ListenToButtons();
  for (auto [event, handler] : kEvents) mSubscriptions.Event(event, {this, handler});
  mSubscriptions.RoleProperty("CurSkillCategory", {this, &P::OnPlayerTricksChange});
  mSubscriptions.RoleProperty("Level", {this, &P::OnPlayerLevelChange});
  for (const char* record :
       {"SkillColumnRecord", "PartnerSkillColumnRecord", "skill_category_level_rec", "skill_bar_unlock_rec"})
    mSubscriptions.RoleRecord(record, this);
}

void JoyStickPanel::ListenToButtons() {
  using P = JoyStickPanel;
  using B = TouchButton;
  Subscriptions& all = mSubscriptions;
  all.Join(*mAttack, &B::onPressed, {this, &P::OnPressAttack});
  all.Join(*mAttack, &B::onDownData, {this, &P::OnDownAttack});
  all.Join(*mAttack, &B::onDrag, {this, &P::OnDragStickRange});
  all.Join(*mAttack, &B::onUp, {this, &P::OnUpEventAttack});
  all.Join(*mAttack, &B::onUp, {this, &P::OnAttackUp});
  all.Join(*mSlots[kStunt].button, &B::onDown, {this, &P::OnSkill5});
  all.Join(*mSlots[kRoll].button, &B::onUp, {this, &P::OnSkill6});
  all.Join(*mSlots[kAnger].button, &B::onDown, {this, &P::OnSkill11});
  // An aimed skill goes when the finger lifts, any other when it lands.
  for (auto [slot, handler] : {std::pair(0, &P::OnSkill1),
                               {1, &P::OnSkill2},
                               {2, &P::OnSkill3},
                               {3, &P::OnSkill4},
                               {kExtra, &P::OnSkill13}}) {
    B& button = *mSlots[slot].button;
    all.Join(button, &B::onDownData, {this, [this, index = slot, press = handler](PointerEvent& eventData) {
                                        if (index < kMainSlots) CheckReleaseSpecailSkill(index);
                                        if (IsAimed(index)) return SetStickState(eventData, index);
                                        mIsCancelSkill = false;
                                        (this->*press)();
                                      }});
    all.Join(button, &B::onUp, {this, [this, index = slot, press = handler] {
                                  if (IsAimed(index)) (this->*press)();
                                }});
    all.Join(button, &B::onDrag, {this, &P::OnDragStickRange});
  }
  for (Slot& slot : mSlots) all.Join(*slot.button, &B::onUp, {this, &P::OnUnlock});
  for (int index = 0; index < kMainSlots; ++index) all.Click(*mSlots[index].lock, {this, &P::OnClickUnLock});
  if (mSkillStickCancel) {
    all.Join(*mSkillStickCancel, &B::onEnter, {this, &P::InCancelPartnerSkill});
    all.Join(*mSkillStickCancel, &B::onOut, {this, &P::OutCancelPartnerSkill});
    all.Join(*mSkillStickCancel, &B::onDown, {this, &P::OnDownCanelPartnerSkill});
  }
  auto listener = [](Component& widget) -> UGUIEventListener& {
    return UGUIEventListener::Get(widget.GetSceneObject());
  };
  all.Join(listener(*mJump), &UGUIEventListener::onPress, {this, &P::OnJump});
  all.Join(listener(*mFastRunTrigger), &UGUIEventListener::onEnter, {this, &P::OnEnter});
  all.Join(listener(*mJoyStickImage), &UGUIEventListener::onPress, {this, &P::OnJoyStickDown});
  all.Join(listener(*mJoystick), &UGUIEventListener::onPress, {this, &P::OnJoyStickUp});
  all.Click(*mEnemyLockChangeBtn, {this, &P::onEnemyLockChange});
  all.Click(*mResetCameraIma, {this, &P::onResetCamera});
  all.Join(*mPad, &TouchPad::onTouchStart, {this, &P::OnPadMoveStart});
  all.Join(*mPad, &TouchPad::onMove, {this, &P::OnMove});
  all.Join(*mPad, &TouchPad::onTouchUp, {this, &P::OnPadMoveEnd});
  all.Join(*mPad, &TouchPad::onTouchUp, {this, &P::OnPadPressUp});
}

void JoyStickPanel::RemoveEvent() {
  PATCHABLE(this);
  mSubscriptions.Clear();
  for (const auto& [id, cooldown] : mCDDic)
    if (cooldown) cooldown->InCD = false;
}

void JoyStickPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  RemoveEvent();
}

Ref<RoleObject> JoyStickPanel::GetRole() const {
  PATCHABLE(this);
  return UnitObjectManager::Role();
}

RoleControlManager& JoyStickPanel::Control() {
  return *RoleControlManager::Instance;
}

void JoyStickPanel::Raise(const std::string& event, const Value& argument) {
  ClientEventManager::Instance->DispatchEvent(event, argument);
}

void JoyStickPanel::ShowSlot(int index, bool shown) {
  ShowPart(mSlots[index].root, shown);
}

void JoyStickPanel::ShowRoll(bool shown) {
  ShowSlot(kRoll, shown);
  ShowPart(mSkill6NumTxt->GetTransform().Parent(), shown);
}

void JoyStickPanel::CheckLoginChangeRole() {
  PATCHABLE(this);
  GameSceneObj* data = UnitObjectManager::RoleData();
  if (!data) return;
  RoleObject& role = *GetRole();
  const int64_t shape = data->QueryPropInt64("TransfigurationModel");
  role.ChangeResource = shape >= 1;
  if (role.ChangeResource) return role.SetChangeRoleData(std::to_string(shape));
  role.BindModelSkill(data->QueryPropString("Resource"));
  Raise("CreateRole_ChangeResource", "");
}

bool JoyStickPanel::InBellBattle() const {
  return mode == SceneMode::SmallBattPre || mode == SceneMode::SmallBattReal ||
         mode == SceneMode::SCENE_BASE_TYPE_SMALL_SMALL_FIGHT;
}

bool JoyStickPanel::CheckNoTrickScene(SceneMode mode) const {
  PATCHABLE(this, mode);
  using enum SceneMode;
  return mode == ArenaScene || mode == PraceticePartner || mode == PraceticePartner_VANGUARD ||
         mode == PraceticePartner_LOGISTICS || mode == PraceticePartner_ASSAULT;
}

bool JoyStickPanel::CheckOpenFuncSceneMode(SceneMode mode, bool showTip) {
  PATCHABLE(this, mode, showTip);
  if (mode == SceneMode::NormalScene || mode == SceneMode::GuildScene || mode == SceneMode::JailScene)
    return true;
  if (showTip) Raise("TipsPanel_ShowTip", TextData::GetText("UI_MainPanel_Panter_Tips01"));
  return false;
}

bool JoyStickPanel::IsGuided() const {
  return GetRole()->DataObject()->QueryPropInt("PlayerTemp") || LoadingManager::Instance->IsNewBattleScene();
}

void JoyStickPanel::HideGuideNoUsePanel() {
  PATCHABLE(this);
  constexpr int kGuideWithoutLocks = 2;
  if (!IsGuided()) return;
  for (int index : {kPartner1, kPartner2, kAnger}) ShowSlot(index, false);
  mEnemyLockChangeBtn->SetActive(false);
  ShowPart(mTJump, false);
  if (GetRole()->DataObject()->QueryPropInt("PlayerTemp") == kGuideWithoutLocks)
    for (int index = 0; index < kMainSlots; ++index) ShowPart(mSlots[index].lock, false);
  isDIY(GlobalData::IsDIYOpen);
}

void JoyStickPanel::isDIY(bool isOpen) {
  PATCHABLE(this, isOpen);
  if (isOpen) ShowPart(mTJump, true);
}

void JoyStickPanel::OnSwitchScene(const Value& obj) {
  PATCHABLE(this, obj);
  ShowPart(mFastRunTrigger, false);
  ShowPart(mFastRunRect, false);
  ShowPart(mMoveDirect, false);
  ShowPart(mAttack, true);
  HideStickRange();
  mode = SceneMode(obj.AsInt());
  if (InBellBattle()) return mSkillIds.clear();
  SetSkillData();
  InitAttackData({});
}

void JoyStickPanel::OnSceneStartLoading(const Value& obj) {
  PATCHABLE(this, obj);
  if (!InBellBattle()) ShowSlot(kStunt, false);
  ShowSlot(kRoll, true);
}

void JoyStickPanel::OnHideAttackPanel(const Value& obj) {
  PATCHABLE(this, obj);
  mAttackPanel->SetActive(obj.As<bool>());
}

void JoyStickPanel::OnCanControl(const Value& obj) {
  PATCHABLE(this, obj);
  mCanControl = obj.As<bool>();
}

void JoyStickPanel::OnDisConnectBuffClear() {
  NOT_BUILT_YET();
}

void JoyStickPanel::OnSkill1() {
  PATCHABLE(this);
  PressSkill(0);
}

void JoyStickPanel::OnSkill2() {
  PATCHABLE(this);
  PressSkill(1);
}

void JoyStickPanel::OnSkill3() {
  PATCHABLE(this);
  PressSkill(2);
}

void JoyStickPanel::OnSkill4() {
  PATCHABLE(this);
  PressSkill(3);
}

void JoyStickPanel::OnSkill13() {
  PATCHABLE(this);
  PressSkill(kExtra);
}

void JoyStickPanel::OnUnlock() {
  PATCHABLE(this);
  mOnKeyPress = false;
}

bool JoyStickPanel::IsMedicine(int64_t id) {
  PATCHABLE(id);
  return id == kRedMedicineId || id == kBlueMedicineId;
}

}  // namespace game
