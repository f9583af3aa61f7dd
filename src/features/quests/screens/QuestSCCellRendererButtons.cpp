/*
 * Drives the award icon and the help button of a quest cell, which share one place: the award is
 * shown only while the button is inactive. ShowHelp therefore has to settle the button before
 * SetSpecialAwardItem reads its state. A click on the button goes through onClickBangzhu, which
 * opens a panel, turns to CheckTeamOpen or asks for random play; for a bounty it sends a follow
 * request instead. A click on the award finds its item through the name of the icon's scene
 * object.
 */
#include "app/events/RaiseEvent.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/items/RewardData.h"
#include "features/partners/PartnerData.h"
#include "features/quests/QuestCriteriaItem.h"
#include "features/quests/bounty/HiredKillerDataInfo.h"
#include "features/quests/bounty/HiredKillerManager.h"
#include "features/quests/screens/QuestSCCellRenderer.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/IView.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "ui/widgets/pointer/UGUIEventListener.h"

namespace game {

namespace {

// The timer named "RandomPlay" doubles as the lock: while it exists, a click brings only a tip,
// and no second request goes out for 3 seconds.
void AskForRandomPlay() {
  constexpr float kPauseSeconds = 3;
  TimerManager& timers = *TimerManager::Instance;
  if (timers.HasTimer("RandomPlay")) return ShowTip(TextData::GetCSharpText("NinjaTrain24"));
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_RANDOM_PLAY, 1);
  // The callback removes the timer by name, since HasTimer must be false before the next request
  // can pass.
  timers.AddOnceTimer("RandomPlay", kPauseSeconds,
                      [](const ValueList&) { TimerManager::Instance->RemoveTimer("RandomPlay"); });
}

// The first entry when it is for every job, or else the first for this job.
std::vector<std::string> AwardToShow(const std::string& viewItems, int job) {
  // Entries are split by ";" and their fields by ",". With job 3, "101,1,0,2;102,5,1,3" gives the
  // second entry, as its fourth field is 3.
  const auto entries = ReadDelimited<std::vector<std::vector<std::string>>>(viewItems, ";,");
  // Three fields mean that no job is named. This counts for the first entry only; a later one of
  // three fields is skipped by the loop, which wants four.
  if (!entries.empty() && entries[0].size() == 3) return entries[0];
  for (const std::vector<std::string>& entry : entries)
    if (entry.size() == 4 && GameTools::IntParse(entry[3]) == job) return entry;
  return {};
}

}  // namespace

void QuestSCCellRenderer::SetSpecialAwardItem(int64_t taskId) {
  PATCHABLE(this, taskId);
  const int job = RolePropQueryMgr::Job();
  // Needs a task, a known job and an inactive help button. Without a job even an award for every
  // job stays hidden.
  const bool hasRoom = taskId != 0 && job > 0 && !mBangzhu->GetSceneObject().IsSelfActive();
  const std::vector<std::string> award =
      AwardToShow(FieldOr(hasRoom ? RewardData::GetItem(taskId) : nullptr, &RewardItem::ViewItems), job);
  award.empty() ? ShowByScale(*mAwardRect, false) : ShowItemAward(award);
}

// The item, its count, and whether it is bound.
void QuestSCCellRenderer::ShowItemAward(const std::vector<std::string>& itemStr) {
  PATCHABLE(this, itemStr);
  constexpr float kBindMarkScale = 1.5f;
  ShowByScale(*mAwardRect, itemStr.size() >= 3);
  // The fields below are read by index, so a shorter entry stops here, with the award already
  // hidden.
  if (itemStr.size() < 3) return;
  const int64_t item = GameTools::LongParse(itemStr[0]);
  const bool several = GameTools::IntParse(itemStr[1]) > 1;
  // "101,5,1" shows the number 5 and the bound mark; "101,1,0" shows neither, as a count of 1 goes
  // without saying.
  ShowByScale(*mNumIma, several);
  if (several) mNumText->SetContent(itemStr[1]);
  // The mark is hidden by a scale of 0 and drawn at 1.5 when bound, so its scale is set on both
  // paths.
  mBindIma->GetTransform().SetLocalScale(Vector3(itemStr[2] == "1" ? kBindMarkScale : 0));
  ShowByScale(*mTypeIma, PartnerData::ByChipIdGetPartner(item));
  mQuality->SetSpriteName("Common_ItemFrame_" +
                          GameTools::QualityLevelToStr(GameTools::GetConfigItemQuality(item)));
  mIconlader->SetImagePath(GameTools::GetConfigItemIconPath(item));
  // The name carries the item's ID to IconClickEvent, which hands it to the item panel. Renaming
  // this object would break the click.
  mIconlader->GetSceneObject().SetName(itemStr[0]);
}

void QuestSCCellRenderer::IconClickEvent(SceneObject* obj) {
  PATCHABLE(this, obj);
  OpenPanel(UIPanelIDDefine::ItemInfoPanel, mIconlader->GetSceneObject().Name());
}

// For the first criterion that has a guide, or else for the bounty; hidden without either.
void QuestSCCellRenderer::ShowHelp(const QuestCriteriaItem* guided, const HiredKillerDataInfo* bounty) {
  SceneObject& button = mBangzhu->GetSceneObject();
  // SetSpecialAwardItem reads this same flag to decide whether the award has room.
  button.SetActive(guided || bounty);
  if (guided) {
    // Written "PANEL;SPRITE". With any other number of parts the button takes the sprite
    // "bangzhu".
    const auto parts = ReadDelimited<std::vector<std::string>>(guided->GuidePanel, ";");
    mBangzhu->SetSpriteName(parts.size() == 2 ? parts[1] : "bangzhu");
    // The panel and the ID are copied into the handler, so a later click does not depend on
    // `guided` still being there.
    UGUIEventListener::Get(button).onClick = [self = Ref(this), panel = parts.size() <= 2 ? parts[0] : "",
                                              id = guided->ID](SceneObject*) {
      self->onClickBangzhu(panel, id);
    };
  } else if (bounty) {
    mBangzhu->SetSpriteName("xshdianji");
    mHelpAnimatorImage->GetSceneObject().SetActive(bounty->CanFollow == 1);
    UGUIEventListener::Get(button).onClick = [self = Ref(this)](SceneObject*) { self->onClickHiredFollow(); };
  }
}

void QuestSCCellRenderer::onClickBangzhu(const std::string& panel, int64_t criteriaID) {
  PATCHABLE(this, panel, criteriaID);
  // Tested first and by substring: a panel text with "Team" anywhere in it goes to CheckTeamOpen,
  // which splits off the goal.
  if (panel.find("Team") != std::string::npos) return CheckTeamOpen(panel);
  if (panel == "NoPanel") return AskForRandomPlay();
  // The criterion's ID is stored for the panel before OpenPanel runs.
  if (panel == "AdventureTipsPanel") IView::SetUIData(panel, criteriaID);
  OpenPanel(panel);
}

// "Team,GOAL"
void QuestSCCellRenderer::CheckTeamOpen(const std::string& panel) {
  PATCHABLE(this, panel);
  const auto parts = ReadDelimited<std::vector<std::string>>(panel, ",");
  // A team ID below 1 means no team, so the player gets the hall. "Team,12" passes 12 to either
  // panel, as a floored float to the hall and as an int to the other; without a goal an empty
  // Value goes along.
  if (RolePropQueryMgr::TeamID() < 1) {
    OpenPanel(UIPanelIDDefine::JoinGroupHallPanel,
              parts.size() > 1 ? Value(std::floor(GameTools::FloatParse(parts[1]))) : Value());
  } else {
    OpenPanel(UIPanelIDDefine::JoinGroupPanel,
              parts.size() > 1 ? Value(GameTools::IntParse(parts[1])) : Value());
  }
}

// ShowHelp wires this for each bounty it shows; CanFollow only switches the animated image, not
// the click.
void QuestSCCellRenderer::onClickHiredFollow() {
  PATCHABLE(this);
  HiredKillerManager::Instance->SendAskFollowMsg();
}

}  // namespace game
