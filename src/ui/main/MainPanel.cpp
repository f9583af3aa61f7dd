/*
 * Runs the main panel's life and the parts that belong to no single theme. OnPreView fills the
 * frame, subscribes to events and takes over a target that is already locked; OnUpdate then does
 * cheap work in each frame and the rest every few frames; OnDestroy undoes the subscriptions and
 * the gather countdown. Taps on an NPC lead to a walk, and events about a target go to the fight
 * panel if it had to be opened for them.
 */
#include "ui/main/MainPanel.h"

#include "app/settings/GlobalData.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/guilds/guild/GuildDataProvider.h"
#include "net/messages/CallbackDefine.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/main/target/MainFightPanel.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/LoadingManager.h"

namespace game {

namespace {

constexpr Color kGoodState{0, 1, 0, 1}, kFairState{1, 1, 0, 1}, kPoorState{1, 0, 0, 1};

// Null when it was open already.
MainFightPanel* OpenClosedFightPanel() {
  const std::string name = "MainFightPanel";
  if (GUIManager::Instance->HasView(name)) return nullptr;
  OpenPanel(name);
  // The cast also gives null when the view isn't there or is of another type, so callers test the
  // result.
  return dynamic_cast<MainFightPanel*>(GUIManager::Instance->GetView(name));
}

}  // namespace

void MainPanel::OnPreView() {
  PATCHABLE(this);
  constexpr int kFramesPerSecond = 30;
  IView::OnPreView();
  // The setting counts seconds and OnUpdate counts frames: 8 seconds become 240.
  mWeddingNPCDrinkingTime =
      GameTools::IntParse(GameData::GetGameData("WeddingNPCDrinkingTime")) * kFramesPerSecond;
  InitBuff();
  // The handlers are called by hand with empty arguments, to fill the frame before a first event
  // comes.
  OnRoleChange(nullptr);
  OnRoleBuffChange({});
  CheckSystemState();
  InitGather();
  AddEvent();
  SetStartLockTarget();
}

void MainPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  RemoveEvent();
  StopGatherCountdown();  // or it would keep the next panel's from starting
}

void MainPanel::AddEvent() {
  PATCHABLE(this);
  // What is added here goes through mSubscriptions, because RemoveEvent clears just that. A
  // handler registered elsewhere would outlive the panel.
  Subscriptions& on = mSubscriptions;
  on.Event("MainPanel_LockTarget", {this, &MainPanel::OnLockTarget});
  on.Event("CarrierMainHpAndMpEvent", {this, &MainPanel::FrushCarrierHpAndMp});
  on.Event("MainPanel_RoleInfoMsg", {this, &MainPanel::OnRoleInfoChange});
  on.Event("MainPanel_RoleBuffChange", {this, &MainPanel::OnRoleBuffChange});
  on.Event("ShowOtherPlayerInfo", {this, &MainPanel::OnShowOtherPlayerInfo});
  on.Event("QuestMainLeftRefresh", {this, &MainPanel::WhenQuestUpdate});
  on.Event("SwitchScene", {this, &MainPanel::OnSwitchScene});
  on.Event("ClickNpc", {this, &MainPanel::OnClickNpc});
  // Who steps away gives up what he chose, also before the server has answered.
  on.Event("Break_Gather", {this, [this](const Value&) { mGatherIndex = -1; }});
  for (const char* property : {"MaxHp", "MaxHpAdd", "MaxMp", "MaxMpAdd"})
    on.RoleProperty(property, {this, &MainPanel::FrushMaxHpAndMp});
  on.RoleProperty("PlayerExp", {this, &MainPanel::onRoleExpChanged});
  on.RoleProperty("FightingCapacity", {this, &MainPanel::onFightingCapacity});
  on.RoleProperty("TransfigurationModel", {this, &MainPanel::OnRoleChange});
  on.RoleProperty("SP", {this, &MainPanel::OnSPChange});
  on.Message(CallbackDefine::SERVER_CUSTOMMSG_GUILD, GuildDataProvider::GetSubMsgGuildInCustomPanel);
  on.Click(*mGatherBtn, {this, &MainPanel::OnClickGather});
  // The shake prompt can be tapped as well; OnClickGather then takes button 0 whatever the
  // object's name is.
  on.Click(*mGatherYaoyiyao, {this, &MainPanel::OnClickGather});
  on.Click(*mMarryDrinkBtn, {this, &MainPanel::OnClickMarryDrinkBtn});
}

void MainPanel::RemoveEvent() {
  PATCHABLE(this);
  mSubscriptions.Clear();
}

void MainPanel::OnUpdate() {
  PATCHABLE(this);
  constexpr int kSlowFrames = 20, kWillFrames = 5;
  IView::OnUpdate();
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  if (EveryFrames(kSlowFrames)) CheckSystemState();
  // The frame that takes up a role does no more than that. SetRoleInfo follows from the next frame
  // on, and is called again as long as mRoleInfoInited stays false.
  if (!mRole) {
    mRole = role;
    mGatherPlace.reset();  // what another had chosen
  } else if (!mRoleInfoInited) {
    SetRoleInfo();
  }
  if (EveryFrames(kWillFrames)) OnRoleWillChange();
  if (EveryFrames(kSlowFrames)) CheckMarryDrink();
  // The test for a positive number comes first, so a setting of zero or less turns the guests'
  // rounds off and never reaches EveryFrames.
  if (mIsMarryScene && mWeddingNPCDrinkingTime > 0 && EveryFrames(mWeddingNPCDrinkingTime))
    CheckMarryNpcDrink();
  // Called in each frame, unlike the checks above, because it adds up the time that frames take.
  OnGatherUpdate();
}

void MainPanel::CheckSystemState() {
  PATCHABLE(this);
  mTimeTex->SetContent(GameTools::GetCurrentTime());
  mPingTimeTex->SetContent(GameTools::GetPingTime());
  ShowBattery();
  ShowNetwork();
}

void MainPanel::ShowBattery() {
  constexpr float kWellCharged = 0.6f, kNearlyEmpty = 0.2f;
  float level = GlobalData::DeviceBatteryLevel();
  if (level < 0) level = 1;  // unknown
  // Both bounds belong to the lower colour: exactly 0.6 is yellow and exactly 0.2 is red. An
  // unknown level has become 1 by now and shows a full green bar.
  Color color = level > kWellCharged ? kGoodState : level > kNearlyEmpty ? kFairState : kPoorState;
  mPowerFillIma->SetFillAmount(level);
  mPowerFillIma->SetColor(color);
  mPoewerIma->SetColor(color);
}

void MainPanel::ShowNetwork() {
  constexpr int kPoor = 1, kFair = 2, kPoorReadingsForTip = 3;
  int reading = GameTools::GetPing();
  // Readings other than 1 and 2 count as good, 0 among them.
  auto [fill, color] = reading == kPoor   ? std::pair(0.3f, kPoorState)
                       : reading == kFair ? std::pair(0.7f, kFairState)
                                          : std::pair(1.0f, kGoodState);
  mPingCellFillIma->SetFillAmount(fill);
  mPingCellFillIma->SetColor(color);
  mPingTimeTex->SetColor(color);
  // The tip comes at the third poor reading in a row and then not again until a better one.
  // Readings 1, 1, 1 raise the index to 3, show the tip and clear the flag; further 1s stay
  // silent; a single 2 sets the flag again and starts the count from 0.
  if (reading != kPoor) {
    mRedPingTips = true;
    mRedPingIndex = 0;
  } else if (++mRedPingIndex >= kPoorReadingsForTip && mRedPingTips) {
    ShowTip(TextData::GetSystemText("sys_network_003"));
    mRedPingTips = false;
    mRedPingIndex = 0;
  }
}

void MainPanel::OnClickNpc(const Value& obj) {
  PATCHABLE(this, obj);
  IUnitObject* npc = UnitIn(obj);
  // The unit is dereferenced from here on, so a null one must not get past this test.
  if (!BeginNpcClick(npc)) return;
  const std::string script = MirrorOf(*npc).QueryPropString("Script");
  if (script == "AdventureManualDelegaNpc") {
    WalkToOpen(*npc, "AdventureManualDeletaPanel");
  } else if (script == "LeiTaiFlagNpc") {
    ClickLeiTaiFlagNpc(npc);
  } else {
    WalkToNpc(*npc);
  }
}

void MainPanel::ClickLeiTaiFlagNpc(IUnitObject* npc) {
  PATCHABLE(this, npc);
  RoleObject* role = UnitObjectManager::Role();
  // The owner of the flag is not led to the challenge panel, and there is no plain walk to the NPC
  // instead.
  if (role && npc && MirrorOf(*npc).QueryPropInt64("OwnerUid") != role->RGuid)
    WalkToOpen(*npc, "ArenaChallengePanel");
}

void MainPanel::OnLockTarget(const Value& obj) {
  PATCHABLE(this, obj);
  if (MainFightPanel* panel = OpenClosedFightPanel()) panel->OnLockTarget(obj, false);
}

void MainPanel::OnShowOtherPlayerInfo(const Value& obj) {
  PATCHABLE(this, obj);
  if (MainFightPanel* panel = OpenClosedFightPanel()) panel->OnSelectPlayer(obj);
}

void MainPanel::SetStartLockTarget() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  // A target locked before this panel opened sends it no event any more, so the handler is called
  // with the same kind of value, the target's identity.
  if (LoadingManager::Instance->IsNewBattleScene() && role && role->mLockTarget())
    OnLockTarget(ToValue(role->mLockTarget()->Ident()));
}

}  // namespace game
