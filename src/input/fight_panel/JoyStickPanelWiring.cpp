/*
 * Connects the panel to what drives it: named events, role properties, server records, buttons and
 * touch areas. AddEvent makes the connections, mostly through mWiring, which remembers them so
 * that RemoveEvent can undo them with one Clear. Where a handler is assigned to a listener instead
 * of joined, a clean-up step is registered by hand. Record changes arrive in the callbacks at the
 * end, which compare the record's name and rebuild slots, partners or cooldowns accordingly.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "input/fight_panel/parts/CDAdepter.h"
#include "input/joystick/TouchButton.h"
#include "input/joystick/TouchPad.h"
#include "input/joystick/VirtualJoystick.h"
#include "session/containers/ViewEventType.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RoleRecord.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/pointer/UGUIEventListener.h"

namespace game {

namespace {

using Panel = JoyStickPanel;

// These handlers take the event's value as their argument. The names must match those used when
// raising the events letter for letter, because nothing checks them at compile time.
constexpr std::pair<const char*, void (Panel::*)(const Value&)> kEvents[] = {
    {"JoyStickPanel_CanControl", &Panel::OnCanControl},
    {"UIMoveJoyStick", &Panel::OnMoveJoyStick},
    {"RoleUseSkillChange", &Panel::OnRoleUseSkillChange},
    {"Role_BeHurt", &Panel::OnMainRoleBeHurt},
    {"Role_HpHurt", &Panel::OnMainRoleHpHurt},
    {"Role_SkillCD", &Panel::OnMainRoleSkillCD},
    {"VertufySkillCD", &Panel::OnVertufySkillCD},
    {"Role_ClearSkillCD", &Panel::OnMainRoleClearSkillCD},
    {"Role_SkillChargeNum", &Panel::OnMainRoleSkillChargeNum},
    {"Role_SkillCharge", &Panel::OnMainRoleSkillCharge},
    {"MainPanel_RoleBuffChange", &Panel::OnRoleBuffChange},
    {"SceneStartLoading", &Panel::OnSceneStartLoading},
    {"CancelJoyStickMove", &Panel::OnCancelJoyStickMove},
    {"SkillEnergy_Change", &Panel::ChangeSkillEnergy},
    {"SkillAnger_Change", &Panel::ChangeSkillAnger},
    {"PartnerNpcAngerChange", &Panel::OnNpcAngerChange},
    {"PartnerBattleChangeEvent", &Panel::OnPartnerPlayCallback},
    {"PartnerReviveEvent", &Panel::OnPartnerReviveEvent},
    {"ShowFastRunButton", &Panel::OnShowFastRunButton},
    {"SwitchFightServer", &Panel::OnSwitchFightServer},
    {"RoleBuff_SkillUI", &Panel::OnShowRoleBuffSkillUI},
    {"RoleBuff_Skill123UI", &Panel::OnShowRoleBuffSkill123UI},
    {"RoleRemoveBuffEvent", &Panel::OnRoleRemoveBuff},
    {"RoleAddBuffEvent", &Panel::OnRoleAddBuff},
    {"SendHandStandState", &Panel::SetHandStandState},
    {"MainPanel_ComboMsg", &Panel::AddCombo},
    {"EndGatherEvent", &Panel::SetPartnerBtnEffectClose},
    {"BossBreakSkillStartEvent", &Panel::OnBossBreakSkillStart},
    {"BossBreakSkillEndEvent", &Panel::OnBossBreakSkillEnd},
    {"PaiZhaoCreateJoyStickEvent", &Panel::OnPaiZhaoCreateJoyStickEvent}};

// Heard only once the role's properties have been shown for the first time.
constexpr std::pair<const char*, void (Panel::*)(const Value&)> kLaterEvents[] = {
    {"AutoFight_Skill", &Panel::OnAutoFightSkill},
    {"GuideFight_Skill", &Panel::GuideFightSkill},
    {"AutoFight_AttackCheck", &Panel::OnAutoFightAttackCheck},
    {"HideRBPanel", &Panel::OnHideAttackPanel},
    {"EnemySmallSkill", &Panel::OnEnemySmallSkill},
    {"EnemyDBM", &Panel::OnEnemyDBM},
    {"ServerDBM", &Panel::OnServerDBM},
    {"EnemyBigSkill", &Panel::OnEnemyBigSkill},
    {"Role_ChangeResource", &Panel::OnRoleChangeResource},
    {"CreateRole_ChangeResource", &Panel::OnCreateRole_ChangeResource},
    {"Role_Muti_Skill", &Panel::OnRoleMutiSkill},
    {"SwitchScene", &Panel::OnSwitchScene},
    {"SceneLoaded", &Panel::SetSkillCD},
    {"CuttingWood", &Panel::CuttingWoodEvent},
    {"BuffGreySkillAdd", &Panel::OnBuffGreySkillAdd},
    {"BuffGreySkillDel", &Panel::OnBuffGreySkillDel},
    {"MainPanel_NpcHpMsg", &Panel::OnNpcHpChange},
    {"PartnerBattleChangeByLuaEvent", &Panel::OnPartnerChangeBattleByLua}};

// The last field is handed to RoleProperty as its firstCall flag. Experience, partner scene and
// squad type set it; the others, such as Level and CurSkillCategory, go without.
constexpr std::tuple<const char*, void (Panel::*)(GameSceneObj*), bool> kProperties[] = {
    {"PlayerExp", &Panel::OnPlayerExpChange, Subscriptions::kFirstCall},
    {"CurSkillCategory", &Panel::OnPlayerTricksChange, false},
    {"PartnerFormation", &Panel::OnPlayerFormatChange, false},
    {"Level", &Panel::OnPlayerLevelChange, false},
    {"CarryObject", &Panel::OnCarryObjChange, false},
    {"PartnerScene", &Panel::PartnerBtnByProp, Subscriptions::kFirstCall},
    {"WorldWarSquadType", &Panel::WorldWarSquadTypeChange, Subscriptions::kFirstCall},
    {"LogicState", &Panel::OnLogicStateChange, false}};

// The record callbacks compare against these names, so a record newly handled there needs its
// entry here too.
constexpr const char* kRecords[] = {
    "SkillColumnRecord",   "PartnerSkillColumnRecord", "cool_down_rec",       "small_fight_skill_rec",
    "PartnerFormationRec", "skill_category_level_rec", "skill_bar_unlock_rec"};

}  // namespace

// The order counts: widgets first, then events, properties and records, and kLaterEvents after the
// properties.
void JoyStickPanel::AddEvent() {
  PATCHABLE(this);
  ListenToButtons();
  ListenToTouches();
  for (auto [event, handler] : kEvents) mWiring.Event(event, {this, handler});
  for (auto [name, handler, firstCall] : kProperties) mWiring.RoleProperty(name, {this, handler}, firstCall);
  // The panel itself is passed as the listener; its mOnRecord fields, filled next, hold the
  // handlers.
  for (const char* record : kRecords) mWiring.RoleRecord(record, this);
  mOnRecordGrid = {this, &Panel::OnRecordGrid};
  mOnRecordSingleGrid = {this, &Panel::OnRecordGridChange};
  mOnRecordClear = {this, &Panel::OnRecordClear};
  mOnRecordBeforeRemoveRow = {this, &Panel::OnRecordBeforeRemoveRow};
  mOnRecordRemoveRow = {this, &Panel::OnRecordRemoveRow};
  mOnRecordAddRow = {this, &Panel::OnRecordAddRow};
  for (auto [event, handler] : kLaterEvents) mWiring.Event(event, {this, handler});
  SetProgress();
}

void JoyStickPanel::ListenToButtons() {
  using B = TouchButton;
  // Skips a button that the panel doesn't have, so the calls below need no tests of their own.
  auto on = [this](const Ref<B>& button, auto chain, auto handler) {
    if (button) mWiring.Join(*button, chain, {this, handler});
  };
  // Wires a button that can aim. The press handler is joined ahead of EndAbandonedAim because it
  // still needs the aim that the latter clears up. A lost touch gets only the clean-up, so it ends
  // the aim without using the skill.
  auto aimed = [&](const Ref<B>& button, auto down, auto up) {
    on(button, &B::onUp, up);
    on(button, &B::onUp, &Panel::EndAbandonedAim);
    on(button, &B::onLost, &Panel::EndAbandonedAim);
    on(button, &B::onDownData, down);
    on(button, &B::onDrag, &Panel::OnDragStickRange);
  };
  on(mAttack, &B::onPressed, &Panel::OnPressAttack);
  // Stunt and anger act on touching down and the roll on letting go. None of the three can be
  // aimed, so they don't go through aimed.
  on(mSkill5, &B::onDown, &Panel::OnSkill5);
  on(mSkill6, &B::onUp, &Panel::OnSkill6);
  on(mSkill11, &B::onDown, &Panel::OnSkill11);
  aimed(mAttack, &Panel::OnDownAttack, &Panel::OnUpEventAttack);
  aimed(mThrowBtn, &Panel::OnDownThrowBtn, &Panel::OnUpEventThrowBtn);
  aimed(mSkill1, &Panel::OnDownSkill1, &Panel::OnUpEventSkill1);
  aimed(mSkill2, &Panel::OnDownSkill2, &Panel::OnUpEventSkill2);
  aimed(mSkill3, &Panel::OnDownSkill3, &Panel::OnUpEventSkill3);
  aimed(mSkill4, &Panel::OnDownSkill4, &Panel::OnUpEventSkill4);
  aimed(mSkill7, &Panel::OnDownSkill7, &Panel::OnUpEventSkill7);
  aimed(mSkill8, &Panel::OnDownSkill8, &Panel::OnUpEventSkill8);
  aimed(mSkill13, &Panel::OnDownSkill13, &Panel::OnUpEventSkill13);
  aimed(mSkill14, &Panel::OnDownSkill14, &Panel::OnUpEventSkill14);
  on(mAttack, &B::onUp, &Panel::OnAttackUp);
  // Lets an event end the hold on the attack button in place of the finger.
  mWiring.Event("ReleaseAttack", {this, [this](const Value&) { mAttack->LetGo(); }});
  // Accept sets mOnKeyPress, and OnUnlock clears it. Both ways in which a touch can end are
  // joined, or a touch that gets lost would leave the flag set.
  for (int index : {0, 1, 2, 3, kStunt, kRoll, kPartner1, kPartner2, kAnger})
    for (auto end : {&B::onUp, &B::onLost}) on(mIcons.at(index), end, &Panel::OnUnlock);
  // These come on top of the onDownData handlers that aimed has joined to the same buttons.
  on(mSkill1, &B::onDown, &Panel::OnDown1);
  on(mSkill2, &B::onDown, &Panel::OnDown2);
  on(mSkill3, &B::onDown, &Panel::OnDown3);
  on(mSkill4, &B::onDown, &Panel::OnDown4);
  on(mTakeOff, &B::onDown, &Panel::OnDownTakeOff);
  on(mSkillStickCancel, &B::onEnter, &Panel::FollowCancel);
  on(mSkillStickCancel, &B::onOut, &Panel::FollowCancel);
  on(mSkillStickCancel, &B::onDown, &Panel::OnDownCanelPartnerSkill);
}

void JoyStickPanel::ListenToTouches() {
  using L = UGUIEventListener;
  auto listener = [](const auto& widget) -> L& { return L::Get(*Ref(ScenePart(widget).Object())); };
  // Joins a handler beside those already in the chain; mWiring takes it out again.
  auto add = [&](const auto& widget, auto chain, auto handler) {
    mWiring.Join(listener(widget), chain, {this, handler});
  };
  // Replaces whatever the chain held, so it suits events with a single handler. A second set on
  // the same chain of a widget would silence the first.
  auto set = [&](const auto& widget, auto chain, auto handler) {
    Ref<L> source = &listener(widget);
    (*source).*chain = {this, handler};
    // An assigned handler isn't known to mWiring, so it is emptied here. The listener may be gone
    // by then, hence the test.
    mWiring.OnClear([source, chain] {
      if (source) (*source).*chain = {};
    });
  };
  set(mJump, &L::onPress, &Panel::OnJump);
  set(mFastRunTrigger, &L::onEnter, &Panel::OnEnter);
  add(mHigh1, &L::onClick, &Panel::OnClickHigh1);
  add(mHigh2, &L::onClick, &Panel::OnClickHigh2);
  add(mHigh3, &L::onClick, &Panel::OnClickHigh3);
  add(mHigh4, &L::onClick, &Panel::OnClickHigh4);
  set(mPress1, &L::onPress, &Panel::OnClickPress1);
  set(mPress2, &L::onPress, &Panel::OnClickPress2);
  // The medicine widgets use both ways: onPress is assigned above, while onClick is joined here.
  // They are separate chains and don't disturb each other.
  add(mPress1, &L::onClick, &Panel::OnClickMedicine1);
  add(mPress2, &L::onClick, &Panel::OnClickMedicine2);
  set(mJoyStickImage, &L::onPress, &Panel::OnJoyStickDown);
  set(mJoyStickBg, &L::onPress, &Panel::OnJoyStickUp);
  set(mEnemyLockChangeBtn, &L::onClick, &Panel::onEnemyLockChange);
  listener(mSkill7Add).onClick = {this, &Panel::onClickSkill7Add};
  listener(mSkill8Add).onClick = {this, &Panel::onClickSkill8Add};
  set(mResetCameraIma, &L::onClick, &Panel::onResetCamera);
  Ref<Button> formation = mTrickBG->GetSceneObject().Get<Button>();
  // The lambda is needed because a click brings no argument, while OnClickTrick expects one.
  formation->onClick += {this, [this] { OnClickTrick(nullptr); }};
  // Clearing empties the button's whole onClick, including handlers added elsewhere.
  mWiring.OnClear([formation] {
    if (formation) formation->onClick = {};
  });
  mWiring.Join(*mJoystick, &VirtualJoystick::onMoveStart, {this, [this] { mIsMoving = true; }});
  mWiring.Join(*mPad, &TouchPad::onTouchStart, {this, &Panel::OnPadMoveStart});
  mWiring.Join(*mPad, &TouchPad::onMove, {this, &Panel::OnMove});
  // Lifting the finger from the pad has two handlers, one for the end of the movement and one for
  // the press.
  mWiring.Join(*mPad, &TouchPad::onTouchUp, {this, &Panel::OnPadMoveEnd});
  mWiring.Join(*mPad, &TouchPad::onTouchUp, {this, &Panel::OnPadPressUp});
}

// Undoes AddEvent and stops the running cooldowns. The locks are forgotten as well, which
// OnSkillBarUnlockRecChanged checks before it touches them.
void JoyStickPanel::RemoveEvent() {
  PATCHABLE(this);
  mWiring.Clear();
  mOnRecordGrid = nullptr;
  mLocks.clear();
  // Goes by position and reads the size anew each time, so an entry added or removed during StopCD
  // doesn't leave an invalid iterator. The Own copy keeps the cooldown alive during the call.
  for (size_t i = 0; i < mCDDic.size(); ++i)
    if (Own<CDAdepter> cooldown = mCDDic.nth(i)->second) cooldown->StopCD();
}

void JoyStickPanel::OnRecordGrid(const std::string& view_id, int count) {
  PATCHABLE(this, view_id, count);
  if (InBellBattle()) return;
  // The slots are filled before the cooldowns are refreshed below, since these are shown for the
  // skills now in place. Partner skills have their own record and need just the cooldowns.
  if (view_id == "SkillColumnRecord") SetSkillData();
  if (view_id == "SkillColumnRecord" || view_id == "PartnerSkillColumnRecord") RefreshCooldowns();
  if (view_id == "PartnerFormationRec") SetPartnerSkillData();
}

void JoyStickPanel::OnRecordGridChange(const std::string& strRecordName, int nRow, int nCol) {
  PATCHABLE(this, strRecordName, nRow, nCol);
  if (strRecordName == "PartnerSkillColumnRecord") RefreshCooldowns();
  if (strRecordName == "PartnerFormationRec") SetPartnerSkillData();
  // A rebuild is needed when a skill has just been learnt, as its icon was hidden until then.
  // Raising a skill from 4 to 5 triggers none, unless another one of the genre is at level 1.
  if (strRecordName == "skill_category_level_rec" && HasNewSkill()) SetSkillData();
  // Unlocking works on one slot, so the row is passed on: row 2 is the third main slot.
  if (strRecordName == "skill_bar_unlock_rec") OnSkillBarUnlockRecChanged(strRecordName, nRow, nCol);
  if (strRecordName == "small_fight_skill_rec") OnBellSkillChanged(nRow);
}

void JoyStickPanel::OnSkillViewCallBack(ViewEventType eventType, const std::string& obj_index,
                                        const std::string& name, const std::string& view_id) {
  PATCHABLE(this, eventType, obj_index, name, view_id);
  constexpr const char *kSkills = "40", *kPartners = "6";
  // View "40" refills the slots and then the cooldowns, view "6" renews the cooldowns alone, and
  // other views are ignored. The kind of change and the row don't matter.
  if (view_id == kSkills) SetSkillData();
  if (view_id == kSkills || view_id == kPartners) RefreshCooldowns();
}

}  // namespace game
