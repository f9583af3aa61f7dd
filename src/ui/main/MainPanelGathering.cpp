/*
 * Runs gathering for a quest, from finding a goal to reporting its end. While nothing is gathered,
 * OnGatherUpdate looks for a goal about every 30 usual frames and shows its buttons; a lone button
 * also starts a countdown. A click, a shake or the countdown's end records the choice in
 * mGatherIndex and mGatherPlace and asks the server to begin. Once GetGathering is true,
 * UpdateGather adds up mGatherProgressTime until FinishGather reports to the server. GetGathering
 * false with GetClientGathering still under way means that the gathering was broken off, which
 * BreakGather then tells the server.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/scene/Time.h"
#include "engine/tween/TweenAnimation.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/quests/QuestDataProvider.h"
#include "features/quests/executor/QuestManager.h"
#include "features/social/relations/SocialActionDataProvider.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/main/MainPanel.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/paths/FindPathManager.h"

namespace game {

namespace {

constexpr const char* kAutoGatherTimer = "AutoGatherTimer";
constexpr int kGatherIdle = 0, kGatherUnderWay = 1;  // as the client sees it
constexpr int kRingAbovePanel = 2;

void StopRoleAction() {
  SocialActionDataProvider::SendPlayAction(0);
}

// Input has ended the gathering, and the server doesn't know yet.
bool IsGatherBrokenOff() {
  const UnitObjectManager& units = *UnitObjectManager::Instance;
  return units.GetClientGathering() == kGatherUnderWay && !units.GetGathering();
}

}  // namespace

void MainPanel::InitGather() {
  PATCHABLE(this);
  LoadUITemplate(ResourcesDefine::mUIEffectPath + "UI_ZJM_commonring",
                 {this, &MainPanel::loadGatherRoundEffect}, false);
}

void MainPanel::loadGatherRoundEffect(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto* ring = dynamic_cast<SceneObject*>(o.Get());
  // A load that brings no scene object leaves mGatherRoundEffect as it was.
  if (!ring) return;
  mGatherRoundEffect = Own<SceneObject>(ring);
  GameTools::SetRendererOrderByParent(ring, SortOrder() + kRingAbovePanel);
}

float MainPanel::SecondsOfFrame() const {
  // Scales with the frame's length: one twice as long as kUsualFrame counts as 2/30 of a second,
  // so progress doesn't depend on the frame rate.
  return mDelay * float(Time::Delta() / Time::kUsualFrame);
}

void MainPanel::OnGatherUpdate() {
  PATCHABLE(this);
  // Tested before this frame's time is added. A check that falls due during a gathering is
  // dropped, and the count starts again from 0.
  bool checkIsDue = mGatherReadyTime >= 1;
  mGatherReadyTime = checkIsDue ? 0 : mGatherReadyTime + SecondsOfFrame();
  UnitObjectManager& units = *UnitObjectManager::Instance;
  // This ends the gathering on the client alone. The next goal check finds the two states apart
  // and has BreakGather send the message.
  if (units.GetGathering() && mGatherPlace && !KeepsGatherGoal()) units.SetGathering(false);
  if (units.GetGathering()) {
    Activate(*mGatherBar, true);
    UpdateGather();
  } else if (checkIsDue) {
    // With no progress yet, the server may still have to let the gathering begin, so the choice is
    // kept. Progress above 0 means it was cut short, and without the place FindGatherGoal is free
    // to look for another goal.
    if (mGatherProgressTime > 0) mGatherPlace.reset();  // it had begun
    CheckHaveCanGather();
  }
}

void MainPanel::CheckHaveCanGather() {
  PATCHABLE(this);
  // The search comes first, since it may replace or clear mGatherSubTask, on which the choice
  // between showing and dropping depends.
  FindGatherGoal();
  if (mShaking) PlayShakePrompt(false);
  mGatherSubTask ? ShowGatherGoal() : DropGatherGoal();
  if (mGatherCutTime < 0) return;
  // The countdown's number is written here and not at each tick of the timer, so a new value
  // appears with the next goal check.
  Activate(*mGatherCutTimeText, true);
  mGatherCutTimeText->SetContent(std::to_string(mGatherCutTime));
}

// What the player has chosen stays the goal until it is gathered, however late the server lets that begin and
// whatever comes nearer; but not when it is gone, or he has gone on.
bool MainPanel::KeepsGatherGoal() const {
  constexpr float kSamePlace = 2;  // in metres; he may have chosen as he ran up
  const RoleObject* role = UnitObjectManager::Role();
  // A role 1.5 metres from the place keeps the goal and one 2.5 metres away loses it. The null
  // tests stand first because the later ones dereference the role, the place and the goal.
  if (!mGatherPlace || mGatherIndex < 0 || !mGatherSubTask || !role || role->IsDead() ||
      role->IsFindingPath() || distance(role->Position(), *mGatherPlace) > kSamePlace)
    return false;
  const int kind = mGatherSubTask->CriteriaType;
  // A criterion of the gather type needs its unit to exist still, while other types may be spots
  // without one. In both cases the quest must still list the criterion, which stops being true
  // once it is fulfilled or given up.
  return (mGatherUnit || kind != QUEST_CRITERIA_TYPE_GATHER) &&
         std::ranges::any_of(QuestManager::Instance->GetTypeCondition(kind),
                             [&](const auto& target) { return target->sub_id == mGatherSubTask->ID; });
}

void MainPanel::FindGatherGoal() {
  if (KeepsGatherGoal()) return;
  Ref<IUnitObject> unit;
  Ref<QuestCriteriaItem> criterion;
  QuestManager::Instance->GetGatherUnit(unit, criterion);
  // Goals are compared by pointer. A search that finds nothing gives null here, which clears the
  // old goal and makes CheckHaveCanGather drop the offer.
  if (mGatherSubTask.Get() != criterion.Get()) {
    StopRoleAction();
    mGatherSubTask = Own<QuestCriteriaItem>(criterion.Get());
    if (criterion) Activate(*mGather, false);  // or it would keep the other's buttons
  }
  if (mGatherUnit.Get() != unit.Get()) StopRoleAction();
  mGatherUnit = unit;
  // A new search forgets the chosen button, even if it finds the same unit again.
  mGatherIndex = -1;
}

void MainPanel::ShowGatherGoal() {
  const Own<QuestCriteriaItem> goal = mGatherSubTask;  // a panel that closes below may check for another
  if (!goal->GatherBtnList().empty()) Activate(*mGatherBar, false);
  if (mGatherIndex < 0)  // else it tells of the chosen button
    mGatherDesc->SetContent(TextData::GetQuestText(goal->GatherDesc().empty() ? "QuestString_Button_04"
                                                                              : goal->GatherDesc().front()));
  // Read once for both branches below, so that a single call shows either the gathering or the
  // offer, even if the first branch changes the state.
  int state = UnitObjectManager::Instance->GetClientGathering();
  // A unit whose model is hidden, as FinishGather does for a while after a gathering, offers no
  // button, no shake and no countdown.
  if (mGatherUnit && !mGatherUnit->SelfVisible()) {
    Activate(*mGather, false);
    GameTools::UnregisterShakeDevice();
    return StopGatherCountdown();
  }
  if (state == kGatherUnderWay) ShowGatherUnderWay();
  if (state == kGatherIdle) ShowGatherOffer();
  // The second test fails when closing a panel has put another goal in place; the shake must not
  // be registered on behalf of the old one.
  if (goal->GatherIsShake == 1 && goal == mGatherSubTask)
    GameTools::RegisterShakeDevice({this, &MainPanel::GatherShake});
}

void MainPanel::ShowGatherUnderWay() {
  // Whether the block was hidden has to be known before OpenGatherBlock shows it, since the last
  // line depends on it.
  bool brokenOff = IsGatherBrokenOff(), hidden = !IsActivated(*mGather);
  if (brokenOff) BreakGather();
  if (hidden && !OpenGatherBlock()) return;
  if (brokenOff || hidden) HasOneGatherButton() ? StartGatherCountdown() : Activate(*mGatherBar, false);
}

void MainPanel::ShowGatherOffer() {
  constexpr float kIdleBarWidth = 207;
  // A block that is open already is not laid out again; then just the bar's width and the
  // countdown are seen to.
  if (!IsActivated(*mGather) && !OpenGatherBlock()) return;
  float seconds = mGatherSubTask->GatherTime;
  // A goal without a duration gets width 0 instead of a division by zero. With 1.5 of 3 seconds
  // the width is 103.5.
  SetWidth(mGatherProgress->GetSceneObject(),
           seconds > 0 ? mGatherProgressTime / seconds * kIdleBarWidth : 0);
  if (HasOneGatherButton()) StartGatherCountdown();
}

void MainPanel::LayOutGatherBlock() {
  const std::vector<std::string>& icons = mGatherSubTask->GatherBtnList();
  // One of three layouts is active at a time: the shake prompt, the single button or the list. A
  // goal that asks for shaking is never single, however few icons it has.
  bool shakes = mGatherSubTask->GatherIsShake == 1, single = HasOneGatherButton();
  Activate(*mGatherYaoyiyao, shakes);
  Activate(*mGatherBtn, single);
  Activate(*mGatherBtnList, !shakes && !single);
  Activate(*mGatherBar, false);
  if (!single) StopGatherCountdown();  // or that of the goal before would choose for the player
  if (shakes) return;
  GameTools::UnregisterShakeDevice();
  if (!single) return FillGatherButtons();
  // A goal without icons still gets its single button, with the usual picture.
  mGatherBtnIcon->SetImagePath(ResourcesDefine::mJiaoHuPath + (icons.empty() ? "Hud_PickUp01" : icons[0]));
}

void MainPanel::FillGatherButtons() {
  const std::vector<std::string> icons = mGatherSubTask->GatherBtnList();
  while (mGatherBtnListArr.size() < icons.size()) mGatherBtnListArr.push_back(&AddGatherButton());
  // Buttons are kept and reused, so there may be more than this goal needs: with 3 buttons and 2
  // icons the third is hidden. The loop skips it before icons[i] would reach past the end.
  for (int i = 0; i < std::ssize(mGatherBtnListArr); ++i) {
    SceneObject& button = *mGatherBtnListArr[i];
    button.SetActive(i < std::ssize(icons));
    if (!button.IsSelfActive()) continue;
    Widgets::At<UGUIImageLoader>(&button.GetTransform(), "Image")
        ->SetImagePath(ResourcesDefine::mJiaoHuPath + icons[i]);
    if (Transform* ring = button.GetTransform().FindChild("effect"))
      Activate(*ring, i == mGatherSubTask->NeedGatherIndex);
  }
}

SceneObject& MainPanel::AddGatherButton() {
  SceneObject& button = *CopyUnder(&*mGatherTempBtn, *mGatherBtnList);
  // The name is the button's index, which OnClickGather parses back. It is taken before the button
  // joins the list, so the first is "0".
  button.SetName(std::to_string(mGatherBtnListArr.size()));
  UGUIEventListener::Get(button).onClick = {this, &MainPanel::OnClickGather};
  if (SceneObject* ring = CopyUnder(mGatherRoundEffect.Get(), button.GetTransform())) {
    ring->SetName("effect");
    GameTools::SetRendererOrderByParent(ring, SortOrder() + kRingAbovePanel);
  }
  return button;
}

bool MainPanel::OpenGatherBlock() {
  QuestManager::Instance->isGathering = true;
  if (GUIManager::Instance->HasView("GatherPanel")) GUIManager::Instance->DestroyView("GatherPanel");
  if (!mGatherSubTask) return false;
  Activate(*mGather, true);
  LayOutGatherBlock();
  return true;
}

void MainPanel::DropGatherGoal() {
  // A changed quest and a finish close the block first; the countdown and the sensor would go on.
  const bool wasOffered = std::exchange(QuestManager::Instance->isGathering, false) || IsActivated(*mGather);
  // Stands before the early return, because a gathering that was broken off must be reported even
  // when the block is closed already.
  if (IsGatherBrokenOff()) BreakGather();
  // Goal checks come here again and again while there is no goal; this keeps them from sending the
  // stop action each time.
  if (!wasOffered) return;
  Activate(*mGather, false);
  StopRoleAction();
  StopGatherCountdown();
  GameTools::UnregisterShakeDevice();
}

void MainPanel::BreakGather() {
  // Without the place KeepsGatherGoal is false, so a caller that begins anew has to set it after
  // this call.
  mGatherPlace.reset();
  mGatherProgressTime = 0;
  mGatherCutTime = kGatherCountdown;
  StopRoleAction();
  SetWidth(mGatherProgress->GetSceneObject(), 0);
  QuestDataProvider::SendBreakGatherMsg();
}

void MainPanel::UpdateGather() {
  PATCHABLE(this);
  constexpr float kBarWidth = 200;
  const GameSceneObj* role = UnitObjectManager::RoleData();
  if (!role) return;
  if (!mGatherSubTask) {
    // The goal has gone while the role gathers. The message is sent only if the role's own data
    // says that a gathering is under way.
    if (role->QueryPropInt("Gathering") != kGatherUnderWay) return;
    UnitObjectManager::Instance->SetGathering(false);  // or it would ask in each frame until the answer comes
    StopRoleAction();
    return QuestDataProvider::SendBreakGatherMsg();
  }
  float seconds = mGatherSubTask->GatherTime;
  bool shakes = mGatherSubTask->GatherIsShake == 1;
  Activate(*mGatherCutTimeText, false);
  mGatherProgressTime += SecondsOfFrame();
  Activate(*mGatherBar, !shakes);
  if (shakes) {
    if (!mShaking) PlayShakePrompt(true);
    GameTools::UnregisterShakeDevice();  // or it would begin anew for who shakes on
  } else {
    if (IsActivated(*mGatherYaoyiyao)) {
      Activate(*mGatherYaoyiyao, false);
      GameTools::UnregisterShakeDevice();
    }
    // Goals of less than a second show no progress. Otherwise the share is capped at 1, as the
    // last frame may overshoot: 1.2 of 3 seconds gives 0.4 and a width of 80.
    Activate(*mGatherProgress, seconds >= 1);
    float share = seconds >= 1 ? std::min(mGatherProgressTime / seconds, 1.0f) : 0;
    SetWidth(mGatherProgress->GetSceneObject(), share * kBarWidth);
  }
  // Tested after this frame's time was added, so a goal with a duration of 0 finishes in its first
  // frame.
  if (seconds <= mGatherProgressTime) FinishGather();
}

void MainPanel::FinishGather() {
  constexpr int kOfUnit = 10, kOfSpot = 11;
  constexpr float kHiddenSeconds = 5;
  // Held here because the goal check further down may replace mGatherSubTask while this goal is
  // still in use.
  const Own<QuestCriteriaItem> goal = mGatherSubTask;
  if (goal->GatherIsShake != 1) StopRoleAction();
  // Sent before the goal check below, which may change the unit and reset the index. A unit is
  // reported by its ConfigId with kind 10, a spot by the criterion's ID with kind 11.
  QuestDataProvider::SendFinishGatherMsg(mGatherUnit ? kOfUnit : kOfSpot,
                                         mGatherUnit ? mGatherUnit->ConfigId() : goal->ID, mGatherIndex);
  if (mGatherUnit && goal->GatherDontHideObj != 1) {
    mGatherUnit->ShowModel(false, HiddenBy::Gathering);
    // A timer for each unit: of two with one name the second is dropped, and its unit would stay hidden.
    TimerManager::Instance->AddLuaOnceTimer(GatherTimerID + mGatherUnit->ObjectID, kHiddenSeconds,
                                            {this, &MainPanel::OnTimerCreateGatherUnit},
                                            ToValue(mGatherUnit->Ident()));
  }
  // Cleared before the goal check, or KeepsGatherGoal could hold on to the goal that has just been
  // finished.
  mGatherPlace.reset();
  mGatherProgressTime = 0;
  mGatherCutTime = kGatherCountdown;
  if (goal->GatherIsShake == 0) {
    Activate(*mGather, false);
    CheckHaveCanGather();
  }
  // Or it would gather the next one unasked until the answer comes.
  UnitObjectManager::Instance->SetGathering(false);
  // Starts the wait for the next goal check from the beginning, about 30 usual frames.
  mGatherReadyTime = 0;
}

void MainPanel::OnTimerCreateGatherUnit(const Value& arg) {
  PATCHABLE(this, arg);
  // The timer carries the identity and not a pointer, because the unit may have left within the
  // five seconds; then there is nothing to show.
  if (IUnitObject* unit = UnitObjectManager::Instance->FindUnitObject(IdentIn(arg)))
    unit->ShowModel(true, HiddenBy::Gathering);
}

void MainPanel::OnClickGather(SceneObject* go) {
  PATCHABLE(this, go);
  constexpr int kUsualAction = 5;
  RoleObject* role = UnitObjectManager::Role();
  const Own<QuestCriteriaItem> goal = mGatherSubTask;
  if (!role || !goal) return;
  // Also stops the timer when the countdown itself has called, and sets its number back to 3.
  StopGatherCountdown();
  if (role->IsFindingPath()) FindPathManager::Instance->LuaStopAutoMove();  // or he would gather from afar
  const bool shakes = goal->GatherIsShake == 1;
  if (IsGatherBrokenOff()) {  // the server hears of the end first, however late its answer comes
    BreakGather();
    UnitObjectManager::Instance->SetClientGathering(kGatherIdle);
  }
  mGatherProgressTime = 0;
  // The index comes from the button's name, and a negative one becomes 0. The countdown passes
  // null and gets 0 too, as does a goal that asks for shaking.
  int index = mGatherIndex = go && !shakes ? std::max(GameTools::IntParse(go->Name()), 0) : 0;
  if (index < std::ssize(goal->GatherDesc()))
    mGatherDesc->SetContent(TextData::GetQuestText(goal->GatherDesc()[index]));
  // The goal's own action for this button goes first; without one the usual action is played,
  // except for shaking, which then has none.
  if (index < std::ssize(goal->GatherAction())) {
    SocialActionDataProvider::SendPlayAction(goal->GatherAction()[index]);
  } else if (!shakes) {
    SocialActionDataProvider::SendPlayAction(kUsualAction);
  }
  if (index < std::ssize(goal->GatherBtnList()))
    mGatherIcon->SetImagePath(ResourcesDefine::mJiaoHuPath + goal->GatherBtnList()[index]);
  // Set after BreakGather above, which clears it. Together with the index it makes KeepsGatherGoal
  // hold this goal until the server lets the gathering begin.
  mGatherPlace = role->Position();
  // A gathering that is already under way is not begun a second time.
  if (role->ClientGathering != kGatherUnderWay) QuestDataProvider::SendBeginGatherMsg();
}

void MainPanel::onTimerGather(const Value& arg) {
  PATCHABLE(this, arg);
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  if (role->IsGathering) return StopGatherCountdown();  // or it would begin anew, once the pose has ended
  AnimatorComponent* animation = role->AnimatorComponent.Get();
  // A role that is busy with another movement starts the count over. For one that stands idle the
  // number goes from 3 to 2, 1 and 0, so the third tick gathers as a click would.
  if (animation && !animation->isIdle() && !animation->isFightIdle()) {
    mGatherCutTime = kGatherCountdown;
    CheckHaveCanGather();
  } else if (--mGatherCutTime <= 0) {
    OnClickGather(nullptr);
  }
}

void MainPanel::GatherShake() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  mGatherProgressTime = 0;
  if (role->ClientGathering == kGatherUnderWay) return;
  GameTools::UnregisterShakeDevice();  // until the next goal check: a shake is felt in many frames
  if (role->IsFindingPath()) FindPathManager::Instance->LuaStopAutoMove();
  // Shaking offers no choice, so the index is 0. It must not stay at -1, which KeepsGatherGoal
  // takes for no choice at all.
  mGatherIndex = 0;
  mGatherPlace = role->Position();
  QuestDataProvider::SendBeginGatherMsg();
}

void MainPanel::WhenQuestUpdate(const Value& arg) {
  PATCHABLE(this, arg);
  if (!IsActivated(*mGather)) return;
  // Closed first, because only a closed block is laid out anew, and the changed quest may need
  // other buttons.
  Activate(*mGather, false);
  CheckHaveCanGather();
}

bool MainPanel::HasOneGatherButton() const {
  // No icon counts as one button, like a single icon. The goal must not be null here, so callers
  // check it beforehand.
  return mGatherSubTask->GatherIsShake != 1 && mGatherSubTask->GatherBtnList().size() < 2;
}

void MainPanel::StartGatherCountdown() {
  // Goal checks call this repeatedly while the offer stands; a countdown that runs already goes on
  // undisturbed.
  if (!TimerManager::Instance->HasTimer(kAutoGatherTimer))
    TimerManager::Instance->AddLuaRepeatTimer(kAutoGatherTimer, 1, -1, {this, &MainPanel::onTimerGather});
}

void MainPanel::StopGatherCountdown() {
  mGatherCutTime = kGatherCountdown;
  // OnDestroy comes here as well, so the manager is tested before use.
  if (TimerManager::Instance) TimerManager::Instance->RemoveTimer(kAutoGatherTimer, true);
}

void MainPanel::PlayShakePrompt(bool play) {
  // UpdateGather reads this flag to start the tweens once and not in each frame, and the next goal
  // check reads it to rewind them.
  mShaking = play;
  for (TweenAnimation* tween : mGatherYaoyiyao->GetSceneObject().GetAll<TweenAnimation>())
    play ? tween->Restart() : tween->Rewind();
}

}  // namespace game
