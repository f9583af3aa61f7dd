/*
 * Starts the fight panel, ends it and refits it to the kind of scene. OnStart finds the slots'
 * parts first, then reads the settings and the mode, and after that fills the slots, partly
 * through handlers that take an event's value. The shared field mode drives the rest: it decides
 * between the skills of a bell battle and the role's own. OnSwitchScene clears what the old scene
 * left, stores the new mode and lets EnterMode fill the slots again; OnDestroy gives back what was
 * registered.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "app/defines/GameDefine.h"
#include "app/settings/GlobalData.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "input/fight_overlay/JoyStickOtherPanel.h"
#include "input/joystick/TouchButton.h"
#include "input/joystick/VirtualJoystick.h"
#include "input/role_control/RoleControlManager.h"
#include "session/connection/NetManager.h"
#include "session/mirror/GameScene.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/BuffComponent.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
#include "units/base/GameObjectLayerManager.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/LoadingManager.h"

namespace game {

// The two lists hold a row for each operation, and the header expands the same rows into
// declarations. Here a row becomes a whole method: its arguments bring their own parentheses for
// PATCHABLE, and the variadic tail lets a body contain commas.
#define OPERATION(name, parameters, arguments, ...) \
  void JoyStickPanel::name parameters {             \
    PATCHABLE arguments;                            \
    __VA_ARGS__;                                    \
  }
#include "input/fight_panel/JoyStickPanelButtons.def"
#include "input/fight_panel/JoyStickPanelEffects.def"
#undef OPERATION

namespace {

using LayerMask = GameObjectLayerManager::LayerMask;
constexpr LayerMask kPartnerMasks[] = {LayerMask::Layer_UI3DScene, LayerMask::TalkDialogPanel};
const std::string kOverlay = "JoyStickOtherPanel";

}  // namespace

void JoyStickPanel::OnPreView() {
  PATCHABLE(this);
  mWiring.Clear();  // of an earlier start, if it had one
  IView::OnPreView();
}

void JoyStickPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  IView::OnStart(args);
  // Slot goes through mIcons, so FindPlaces and each ShowSlot below depend on this call.
  // FindPlaces follows at once, to note the places before later steps can move the slots.
  FindSlots();
  FindPlaces();
  if (mSkillStickJoy) mSkillStickJoy->SetVisibleState(false);
  Activate(mSkillStickCancel, false);
  ShowSlot(kStunt, false);
  ShowSlot(kRoll, true);
  HideFastRun();
  Activate(mMoveDirect, false);
  ReadSettings();
  // InBellBattle and CheckNoTrickScene below test mode, so it must be read before them.
  ReadMode();

  CheckLoginChangeRole();
  OnRoleUseSkillChange({});
  InitAttackData({});
  SetSkillData();
  SetPartnerSkillData();
  AddEvent();
  OnRoleBuffChange({});
  ShowBuffSkill();
  ChangeSkillAnger({});
  SetSkillCD({});
  ReadJumpCosts();
  Start(DelaySetSkillCharge());
  OnPlayerLevelChange(nullptr);
  OnPlayerTricksChange(nullptr);
  if (InBellBattle()) {
    // Ids of the role's own skills must not stay in the bar when SetAllLingdangSkillData fills it.
    mSkillIds.clear();
    OpenPanel("LingdangPanel");
  }
  UpdateSkillOpentePanel(InBellBattle());
  if (InBellBattle()) SetAllLingdangSkillData();
  Activate(mTrickBG, !CheckNoTrickScene(mode));
  PartnerBtnBySceneId(SceneModeNow());
  Activate(mAutoRecorvyPanel, !NetManager::Instance->mbFightServer);
  PartnerMatch(true, true);
  for (const Ref<TouchButton>& partner : {mSkill7, mSkill8})
    for (LayerMask mask : kPartnerMasks) GameObjectLayerManager::Register(mask, ScenePart(partner).Object());
  SetCarrierSkill();
}

void JoyStickPanel::FindSlots() {
  Widgets parts;
  std::deque<std::string> paths;  // the declarations point into them
  // A deque keeps its strings in place as it grows at the end; in a vector the pointers from c_str
  // could dangle.
  auto declare = [&](auto& field, std::string path) {
    parts.Declare(&field, paths.emplace_back(path).c_str());
  };
  // Declarations keep the address of each field until Find runs, so the vectors get their full
  // size first; growing them later could move the fields. The maps mCDs and mEnergys may gain
  // entries on the way, since a map's nodes stay where they are.
  mIcons.resize(kSlots), mLocks.resize(kSlots), mBlanks.resize(kSlots), mBanList.resize(kSlots);
  mSmallFightSkills.assign(kStunt + 1, nullptr);
  mSmallFightSkillNumT.resize(kStunt + 1), mSmallFightSkillsNum.resize(kStunt + 1);
  for (int index = 0; index < kSlots; ++index) {
    const int number = index + 1;
    const bool isPotion = index == kRedMedicine || index == kBlueMedicine;
    // Index 0 gives "RB/RB/Skill1" with the icon "RB/RB/Skill1/mask1/imgSkill1"; the red potion,
    // index 8, gives "RB/RB2/Skill9". Slot relies on the icon lying two levels below this root.
    const std::string root = fmt::format("RB/{}/Skill{}", isPotion ? "RB2" : "RB", number);
    declare(mBanList[index], root + "/Ban");
    declare(mCDs[index], root + "/CD");
    declare(mLocks[index], root + "/Lock");
    declare(mIcons[index], fmt::format("{0}/mask{1}/imgSkill{1}", root, number));
    declare(mBlanks[index], fmt::format("{}/blankSkill{}", root, number));
    if (index < kMarkedSlots) declare(mEnergys[index], root + "/energy");
    if (index < kMainSlots) declare(mSmallFightSkillNumT[index], root + "/Main_BtnSkill2");
  }
  parts.Find(GetTransform());
  for (int index = 0; index < kMainSlots; ++index) {
    mSmallFightSkillsNum[index] = ScenePart(mSmallFightSkillNumT[index]).Object()->GetInChildren<Text>(true);
    UGUIEventListener::Get(*ScenePart(mLocks[index]).Object()).onClick = {this,
                                                                          &JoyStickPanel::OnClickUnLock};
  }
}

void JoyStickPanel::FindPlaces() {
  auto create = [](Ref<SceneObject>& holder, const char* name, Transform& parent) {
    // A panel that starts again keeps the holder that it has.
    if (holder) return;
    holder = &SceneObject::Create(name, &parent);
    GameTools::ResetTransform(&holder->GetTransform());
  };
  create(mFastEffectGo, "FastEffect", thumpCanvas->GetTransform());
  create(mJoyStickEffectGo, "JoyStickEffect", mJoystick->GetTransform());
  mSkill1AnchoredPos = Slot(0).AnchoredPosition();
  mSkill2AnchoredPos = Slot(1).AnchoredPosition();
  mSkill3AnchoredPos = Slot(2).AnchoredPosition();
  mSkill7AnchoredPos = Slot(kPartner1).AnchoredPosition();
  mSkill8AnchoredPos = Slot(kPartner2).AnchoredPosition();
}

void JoyStickPanel::ReadSettings() {
  mAllSkillCDTrick = GameTools::FloatParse(GameData::GetGameData("AllSkillCDTrick"));
  mAllSkillCD = mAllSkillCDSkill = GameTools::FloatParse(GameData::GetGameData("AllSkillCDSkill"));
}

void JoyStickPanel::ReadJumpCosts() {
  StaminaJump = GameTools::IntParse(GameData::GetGameData("StaminaJump"));
  StaminaJumpTwo = GameTools::IntParse(GameData::GetGameData("StaminaJumpTwo"));
  StaminaFightJump = GameTools::IntParse(GameData::GetGameData("StaminaFightJump"));
  StaminaFightJumpTwo = GameTools::IntParse(GameData::GetGameData("StaminaFightJumpTwo"));
}

void JoyStickPanel::OnResume() {
  PATCHABLE(this);
  IView::OnResume();
  mHasNewRole = true;
  CarryObjOperate();
  RemovePartnerData();
  PartnerMatch(true, true);
}

void JoyStickPanel::OnDestroy() {
  PATCHABLE(this);
  // The second call comes with the object's end, when the shared state may be a new panel's.
  if (mLocks.empty()) return IView::OnDestroy();
  for (const Ref<TouchButton>& partner : {mSkill7, mSkill8})
    for (LayerMask mask : kPartnerMasks)
      GameObjectLayerManager::Unregister(mask, ScenePart(partner).Object());
  IView::OnDestroy();
  if (Ref<SceneObject> effect = std::exchange(mJoyStickEff, nullptr)) effect->Destroy();
  // The field is static, so without the reset the next panel would start with this one's
  // countdown.
  DownTimes = 0;
  if (TimerManager::Instance) TimerManager::Instance->RemoveTimer("PartnerTrickMaskKey");
  ClearPartnerEffect();
  mSmallFightSkillNumT.clear();
  mSmallFightSkills.clear();
  mSmallFightSkillsNum.clear();
  GameDefine::RoleLingdangeSkill::Clear();
  RemovePartnerData();
  RemoveEvent();
}

Ref<RoleObject> JoyStickPanel::GetRole() const {
  PATCHABLE(this);
  return UnitObjectManager::Role();
}

// The result is a reference, so the object for the case without a role is static and outlives the
// call. Callers can query properties without checking for a role.
const GameSceneObj& JoyStickPanel::RoleData() const {
  static const GameSceneObj nobody;
  return GetRole() ? MirrorOf(*GetRole()) : nobody;
}

IUnitObject* JoyStickPanel::Carrier() const {
  return GetRole() ? GetRole()->AttachedUnit() : nullptr;
}

RoleControlManager& JoyStickPanel::Control() {
  return *RoleControlManager::Instance;
}

// Climbs from the icon over its mask to the slot's root. Buttons with an index below 0 have no
// slot, and at throws for them.
RectTransform& JoyStickPanel::Slot(int index) const {
  return ParentOf(&ParentOf(mIcons.at(index)));
}

RectTransform& JoyStickPanel::Charges() const {
  return ParentOf(mSkill6NumTxt);
}

void JoyStickPanel::ShowSlot(int index, bool shown) {
  Activate(&Slot(index), shown);
}

void JoyStickPanel::ShowRoll(bool shown) {
  ShowSlot(kRoll, shown);
  Activate(&Charges(), shown);
}

void JoyStickPanel::CheckLoginChangeRole() {
  PATCHABLE(this);
  if (!UnitObjectManager::RoleData()) return;
  RoleObject& role = *GetRole();
  const int64_t shape = RoleData().QueryPropInt64("TransfigurationModel");
  role.ChangeResource = shape >= 1;
  // A changed shape ends the method here: SetChangeRoleData gets the number as text, 12 as "12",
  // and the binding and the event below are left to the role's own shape.
  if (role.ChangeResource) return role.SetChangeRoleData(std::to_string(shape));
  role.BindModelSkill(RoleData().QueryPropString("Resource"));
  RaiseEvent("CreateRole_ChangeResource", "");
}

void JoyStickPanel::ReadMode() {
  // With no scene yet, mode keeps its former value, which is None in a new panel.
  if (GameScene* scene = SceneNow()) mode = SceneMode(scene->QueryPropInt("SceneType"));
}

bool JoyStickPanel::InBellBattle() const {
  using enum SceneMode;
  return IsOneOf(mode, {SmallBattPre, SmallBattReal, SCENE_BASE_TYPE_SMALL_SMALL_FIGHT});
}

// The parameter hides the member of the same name, so the answer is about the mode passed in, not
// the present one.
bool JoyStickPanel::CheckNoTrickScene(SceneMode mode) const {
  PATCHABLE(this, mode);
  using enum SceneMode;
  return IsOneOf(mode, {ArenaScene, PraceticePartner, PraceticePartner_VANGUARD, PraceticePartner_LOGISTICS,
                        PraceticePartner_ASSAULT});
}

bool JoyStickPanel::CheckOpenFuncSceneMode(SceneMode mode, bool showTip) {
  PATCHABLE(this, mode, showTip);
  using enum SceneMode;
  if (IsOneOf(mode, {NormalScene, GuildScene, JailScene})) return true;
  if (showTip) ShowTip(TextData::GetText("UI_MainPanel_Panter_Tips01"));
  return false;
}

bool JoyStickPanel::IsGuided() const {
  return RoleData().QueryPropInt("PlayerTemp") || LoadingManager::Instance->IsNewBattleScene();
}

void JoyStickPanel::HideGuideNoUsePanel() {
  PATCHABLE(this);
  constexpr int kGuideWithoutLocks = 2;
  const int guide = RoleData().QueryPropInt("PlayerTemp");
  const bool isFirstBattle = LoadingManager::Instance->IsNewBattleScene();
  if (!guide && !isFirstBattle) return;
  for (int index : {kPartner1, kPartner2, kAnger}) ShowSlot(index, false);
  for (const Ref<Image>& part : {mTrickBG, mSkill7Add, mSkill8Add}) Activate(part, false);
  Activate(mEnemyLockChangeBtn, false);
  Activate(mTJump, false);
  if (guide == kGuideWithoutLocks)
    for (int index = 0; index < kMainSlots; ++index) Activate(mLocks.at(index), false);
  // Has to come last: with the DIY flag set it shows mTJump again, which was hidden above. A false
  // flag changes nothing.
  isDIY(GlobalData::IsDIYOpen);
}

void JoyStickPanel::isDIY(bool isOpen) {
  PATCHABLE(this, isOpen);
  if (isOpen) Activate(mTJump, true);
}

void JoyStickPanel::OnSwitchScene(const Value& obj) {
  PATCHABLE(this, obj);
  RemovePartnerData();
  HideFastRun();
  Activate(mMoveDirect, false);
  SetSpecialSkill(false, SpecialSkillType::None, 0);
  CarryObjOperate();
  EndAim();
  // The steps above still run under the old scene's mode; from here on it is the new one, which
  // EnterMode depends on.
  mode = SceneMode(obj.AsInt());
  ShowSafely(mTrickBG, !CheckNoTrickScene(mode));
  EnterMode();
  PartnerBtnBySceneId(mode);
  OnBossBreakSkillEnd({});
}

void JoyStickPanel::EnterMode() {
  // The entries are emptied, not erased, so the vector keeps its kStunt + 1 = 5 places, one for
  // each bell slot.
  std::ranges::fill(mSmallFightSkills, nullptr);
  if (InBellBattle()) {
    GameDefine::RoleLingdangeSkill::Clear();
    ResetLingdangSkillIcon(false);
    OpenPanel("LingdangPanel");
    mSkillIds.clear();
    SetAllLingdangSkillData();
    return UpdateSkillOpentePanel(true);
  }
  ResetLingdangSkillIcon(true);
  UpdateSkillOpentePanel(false);
  SetPartnerSkillData();
  SetSkillData();
  InitAttackData({});
}

void JoyStickPanel::OnSceneStartLoading(const Value& obj) {
  PATCHABLE(this, obj);
  // In a bell battle the stunt slot stays, because it is the last of the five that the battle
  // fills.
  if (!InBellBattle()) ShowSlot(kStunt, false);
  ShowSlot(kRoll, true);
}

void JoyStickPanel::OnSwitchFightServer(const Value& obj) {
  PATCHABLE(this, obj);
  Activate(mAutoRecorvyPanel, !obj.As<bool>());
}

void JoyStickPanel::OnHideAttackPanel(const Value& obj) {
  PATCHABLE(this, obj);
  mAttackPanel->SetActive(obj.As<bool>());
}

void JoyStickPanel::OnCanControl(const Value& obj) {
  PATCHABLE(this, obj);
  mCanControl = obj.As<bool>();
}

// Null when there was one already, and while its template loads.
JoyStickOtherPanel* JoyStickPanel::MakeOverlay() {
  // The overlay subscribes on its first frame and so misses an event that led to its making; the
  // returned pointer lets a caller hand that one over.
  if (GUIManager::Instance->HasView(kOverlay)) return nullptr;
  OpenPanel(kOverlay);
  return dynamic_cast<JoyStickOtherPanel*>(GUIManager::Instance->GetView(kOverlay));
}

void JoyStickPanel::ShowBuffProgress() {
  PATCHABLE(this);
  Ref<RoleObject> role = GetRole();
  // Opening is enough, as the overlay's own OnFrame draws the progress from then on. The role and
  // its BuffComponent are checked first because either may be absent.
  if (role && role->BuffComponent && role->BuffComponent->GetProgressBuff() &&
      !GUIManager::Instance->HasView(kOverlay))
    OpenPanel(kOverlay);
}

}  // namespace game
