/*
 * Keeps the team matching display in step with the role's TeamAutoMatch and TeamTarget properties.
 * A change of either one refreshes the buttons, the target text and the label, while two repeating
 * timers animate the waiting texts through WriteWaiting. The click handlers change no widgets
 * themselves: they ask TeamDataProvider to start or stop, or open the panel for choosing a target.
 * The display then follows from the property handlers.
 */
#include "app/timing/TimerManager.h"
#include "config/texts/TextData.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/social/team/TeamData.h"
#include "features/social/team/TeamDataProvider.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/main/left/MainLeftPanel.h"
#include "ui/panels/PanelSteps.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

constexpr float kSecondsPerDot = 0.3f;

// A target below 1 means that none is chosen. The result may be null, so callers check it or pass
// it to WriteTarget, which then leaves the old text standing.
const TeamItem* TargetOfTeam() {
  int64_t target = RoleMirror().QueryPropInt64("TeamTarget");
  return target >= 1 ? TeamData::GetItemById(target) : nullptr;
}

void WriteTarget(Text& text, const TeamItem* target) {
  if (target) text.SetContent(TextWith("UI_Team_96", {TextData::GetText(target->desc)}));
}

}  // namespace

void MainLeftPanel::updateTeamMatch() {
  PATCHABLE(this);
  if (!UnitObjectManager::RoleData()) return;
  const bool matching = RoleMirror().QueryPropInt("TeamAutoMatch") != 0;
  if (matching) {
    TimerManager::Instance->AddRepeatTimer(kNoTeamMatchTimer, kSecondsPerDot, -1,
                                           {this, &MainLeftPanel::upateNoTeamMatchStatus});
  } else {
    TimerManager::Instance->RemoveTimer(kNoTeamMatchTimer, true);
  }
  ShowByScale(*mNotTeamWaitIma, matching);
  for (Image* button : {&*mNewTeamIma, &*mTeamHallIma, &*mAroundTeamIma}) ShowByScale(*button, !matching);
  if (!matching) return;
  WriteTarget(*mNotTeamWaitTex, TargetOfTeam());
  mNotTeamMatchBtnTex->SetContent(TextData::GetText("UI_Team_38"));
  // Matching without a team is shown on the team tab, so the panel switches there as if it had
  // been clicked. The handler gets a null object here and must cope with it.
  if (tabIndex != kTeamTab) onClickTeamButtonHandler(nullptr);
}

void MainLeftPanel::updateTeamMathTimer() {
  PATCHABLE(this);
  if (!UnitObjectManager::RoleData()) return;
  if (RoleMirror().QueryPropInt("TeamAutoMatch") == 0)
    return TimerManager::Instance->RemoveTimer(kMatchTimer, true);
  // The timer starts only once the team has members. With none, a timer that is already running is
  // left alone.
  if (TeamDataProvider::GetTeamNum() > 0)
    TimerManager::Instance->AddRepeatTimer(kMatchTimer, kSecondsPerDot, -1,
                                           {this, &MainLeftPanel::upateMatchStatus});
}

void MainLeftPanel::WriteWaiting(Text& text, const std::string& words) {
  // The index wraps before it is used: with three endings it goes 0, 1, 2, and the 3 left behind
  // becomes 0 on the next call. The waiting texts share idx, so they advance the same sequence.
  if (idx < 0 || idx >= std::ssize(arr)) idx = 0;
  text.SetContent(words + arr.at(idx++));
}

void MainLeftPanel::upateMatchStatus(const ValueList& args) {
  PATCHABLE(this, args);
  // While the button is inactive nothing is written and the sequence doesn't advance.
  if (IsActivated(*mBtnAutoMatchSmall)) WriteWaiting(*mBtnAutoMatchSmallTex, TextData::GetText("UI_Team_10"));
}

void MainLeftPanel::upateNoTeamMatchStatus(const ValueList& args) {
  PATCHABLE(this, args);
  if (IsActivated(*mNotTeamWaitIma)) WriteWaiting(*mBtnNoTeamMatchSmallTex, TextData::GetText("UI_Team_10"));
}

void MainLeftPanel::updateTeamMatchRGU(const ValueList& args) {
  PATCHABLE(this, args);
  WriteWaiting(*mNotTeamWaitTex, TextData::GetText("UI_Team_10"));
}

void MainLeftPanel::ShowMatchingInTeam() {
  constexpr int kTooManyToMatch = 5;
  ShowAutoMatchTeam(TeamDataProvider::GetTeamNum() < kTooManyToMatch);
}

void MainLeftPanel::ShowAutoMatchTeam(bool value) {
  PATCHABLE(this, value);
  // The grid has no matching strip, and SetTeamTypeStatus hides it there, so this must not bring
  // it back.
  if (IsShowNinjaPanel() || !UnitObjectManager::RoleData()) return;
  const int matching = RoleMirror().QueryPropInt("TeamAutoMatch");
  const TeamItem* target = TargetOfTeam();
  if (matching == 1) WriteTarget(*mTargetText, target);
  // With a target, its own limit counts: 6 members against a maxmember of 10 leave room unless
  // BtnHide is 1. Without one, the usual team size applies, and only when value is true.
  const bool hasRoom =
      target ? target->BtnHide != 1 && TearmCount < target->maxmember : !value || TearmCount < kUsualTeamSize;
  const bool waits = value && matching >= 1 && IsLeader();
  Activate(*mAutoMatchBg, value);
  ShowByScale(*mAutoMatchBg, IsLeader() && hasRoom);
  // Exactly one of these two buttons is active: the small waiting one for a leader who is
  // matching, the normal one otherwise.
  Activate(*mBtnAutoMatchSmall, waits);
  Activate(*mBtnAutoMatch, !waits);
  if (!value) return;
  Activate(*mEffectAutoMatch, waits);
  // The label tells what a click will do in OnClickTeamMatch: stop when matching is 1, choose a
  // target when there is none, or else start.
  const char* action = matching == 1                                   ? "UI_Team_95"
                       : RoleMirror().QueryPropInt64("TeamTarget") < 1 ? "UI_Team_19"
                                                                       : "UI_Team_97";
  mBtnAutoText->SetContent(TextData::GetText(action));
}

void MainLeftPanel::onTeamMatchChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  updateTeamMatch();
  hasTeam ? ShowMatchingInTeam() : updateTeamMatch();
  updateTeamMathTimer();
}

void MainLeftPanel::OnTeamTargetChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (!UnitObjectManager::RoleData()) return;
  const bool inTeam = RoleMirror().QueryPropInt("TeamID") > 0;
  // A target of 0 clears both texts, so an old target can't linger whether or not the role is in a
  // team.
  if (RoleMirror().QueryPropInt64("TeamTarget") == 0) {
    mTargetText->SetContent("");
    mNotTeamWaitTex->SetContent("");
    if (inTeam) mBtnAutoText->SetContent(TextData::GetText("UI_Team_19"));
  } else if (const TeamItem* target = TargetOfTeam()) {
    WriteTarget(inTeam ? *mTargetText : *mNotTeamWaitTex, target);
    if (inTeam) ShowMatchingInTeam();
  }
  // This runs for a cleared target too, so a team that gives up the ninja train target gets its
  // ordinary list back.
  if (inTeam) SetTeamPanel();
}

void MainLeftPanel::SetTeamPanel() {
  PATCHABLE(this);
  SetTeamTypeStatus(RoleMirror().QueryPropInt64("TeamTarget"));
  updateTeamData();
}

void MainLeftPanel::OnClickTeamMatch(SceneObject* go) {
  PATCHABLE(this, go);
  if (!GetRole() || RefusesTeamChanges()) return;
  // The same button starts and stops. The stop comes before the target check, so a running
  // recruitment can be ended even without a target.
  if (RoleMirror().QueryPropInt("TeamAutoMatch") == 1) return TeamDataProvider::StopRecruit();
  RoleMirror().QueryPropInt64("TeamTarget") < 1 ? OpenPanel("AdjustGroupTargetPanel")
                                                : TeamDataProvider::StartRecruit();
}

void MainLeftPanel::OnClickNotTeamMatch(SceneObject* go) {
  PATCHABLE(this, go);
  if (RoleMirror().QueryPropInt("TeamAutoMatch") == 1)
    TeamDataProvider::StopMatch(RoleMirror().QueryPropInt64("TeamTarget"));
}

}  // namespace game
