/*
 * Sends the player's bell battle choices to the server and turns its news into cached data and
 * events. OnSmallFightData picks a reader by the kind of news, and the reader takes its values
 * from the place after the kind. Members, scores and times go into LingdangCacheData, so they are
 * not lost while the panel is closed. The member list should arrive before the end time, whose
 * panel is filled from it, and before isMyCamp is asked.
 */
#include "features/events/bell/LingdangDataProvider.h"

#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "features/character/CreateRoleData.h"
#include "net/messages/CustomHeader.h"
#include "net/values/VarList.h"
#include "session/clock/TimeSyncManager.h"
#include "session/commands/GameCommand.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

constexpr int kBellSkillMessage = 2;
constexpr int kBellNewsKind = 2, kBellNewsBody = 3;  // places in the list of values

bool IsBellPanelOpen() {
  return GUIManager::Instance->HasView("LingdangPanel");
}

}  // namespace

void LingdangDataProvider::SignUp() {
  PATCHABLE(this);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_SMALL_FIGHT,
                          CustomHeader::C2S_SMALL_FIGHT_APPLY_FIGHT);
}

void LingdangDataProvider::ExitScene() {
  PATCHABLE(this);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_SMALL_FIGHT, CustomHeader::C2S_SMALL_FIGHT_EXIT);
}

void LingdangDataProvider::Ready(int flag) {
  PATCHABLE(this, flag);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_PREPARE_PANEL, flag);
}

void LingdangDataProvider::UseSkillInLingdang(int index) {
  PATCHABLE(this, index);
  GameCommand::SendCustom(kBellSkillMessage, 2, index);
}

void LingdangDataProvider::OnSmallFightData(const VarList& varlist) {
  PATCHABLE(this, varlist);
  // A kind that is not listed, 4 for one, is dropped without an event.
  enum { kMembers = 0, kScore = 1, kOtherScore = 2, kEndTime = 3, kMemberLeft = 5, kMatchTime = 6 };
  switch (varlist.GetInt(kBellNewsKind)) {
    case kMembers:
      return ReadMembers(varlist);
    case kScore:
    case kOtherScore:
      return ReadScore(varlist);
    case kEndTime:
      return ReadEndTime(varlist);
    case kMemberLeft:
      // Sent on whether or not the panel is open, unlike the member list and the match time.
      return RaiseEvent(ClientEventDefine::DeleteLingdangMember, varlist.GetInt64(kBellNewsBody));
    case kMatchTime:
      return ReadMatchTime(varlist);
  }
}

void LingdangDataProvider::ReadMembers(const VarList& news) {
  constexpr int kValuesOfMember = 10;
  const RoleObject* role = UnitObjectManager::Role();
  std::vector<Own<LingdangTeamData>> members;
  // Takes no more members than the list has room for. With 24 values, (24 - 3 - 1) / 10 allows 2,
  // even if the news claims 5.
  int count = std::min(news.GetInt(kBellNewsBody), (news.GetCount() - kBellNewsBody - 1) / kValuesOfMember);
  // The reads below move the position on, and together they must take exactly kValuesOfMember
  // values, or every later member is read out of step.
  for (int at = kBellNewsBody + 1; std::ssize(members) < count;) {
    LingdangTeamData& member = *members.emplace_back(Make<LingdangTeamData>());
    member.rguid = news.GetInt64(at++);
    member.memName = news.GetString(at++);
    // This order is the order of the values in the message, so it cannot be changed on this side
    // alone.
    for (int* number : {&member.score, &member.camp, &member.job, &member.sex, &member.level,
                        &member.fightVal, &member.skillGenre, &member.status})
      *number = news.GetInt(at++);
    // The icon is not in the message; it is worked out from the job and sex just read.
    member.path = CreateRoleData::GetPlayerHeadIcon(member.job, member.sex);
    // The player's own camp is recognised by name. Without a role, myCamp keeps its earlier value.
    if (role && member.memName == role->XName) LingdangCacheData::myCamp = member.camp;
  }
  // Replaces the whole list and is done even with the panel closed, so that later calls find the
  // members.
  LingdangCacheData::initData = members;
  if (IsBellPanelOpen()) RaiseEvent(ClientEventDefine::InitLingdangMemberData, ToValue(members));
}

void LingdangDataProvider::ReadScore(const VarList& news) {
  auto score = Make<UpdateLingdangData>(news.GetInt64(kBellNewsBody), news.GetInt(kBellNewsBody + 1));
  // An open panel gets the score at once; otherwise scores queue up in order of arrival.
  IsBellPanelOpen() ? RaiseEvent(ClientEventDefine::UpdateLingdangMember, ToValue(score))
                    : LingdangCacheData::updateData.push_back(score);
}

void LingdangDataProvider::ReadEndTime(const VarList& news) {
  constexpr int kSceneWithReadyPanel = 25;
  auto times = Make<SendTimeInfo>();
  times->eTime = news.GetInt64(kBellNewsBody);
  int64_t readyUntil = LingdangCacheData::pTime = times->pTime = news.GetInt64(kBellNewsBody + 1);
  // Raised before the checks below, so the end time goes out even when no panel is opened.
  RaiseEvent(ClientEventDefine::ShowLingdangeEndTime, ToValue(times));
  // The ready panel opens only in its own kind of scene and while the server's clock is still
  // before readyUntil; at that very second it is already too late.
  if (TimeSyncManager::Instance->ServerNowSecond() >= readyUntil ||
      GameSceneManager::Instance->GetSceneType() != kSceneWithReadyPanel)
    return;
  OpenPanel("TeamPVPReadyPanel", GetStringData(LingdangCacheData::initData));
}

void LingdangDataProvider::ReadMatchTime(const VarList& news) {
  auto times = Make<SendTimeInfo>();
  // Both times are cached first, and only the event depends on the panel.
  LingdangCacheData::sTime = times->sTime = news.GetInt64(kBellNewsBody);
  LingdangCacheData::aTime = times->aTime = news.GetInt(kBellNewsBody + 1);
  if (IsBellPanelOpen()) RaiseEvent(ClientEventDefine::ShowLingdangMatchTime, ToValue(times));
}

// Searches the cached members, so an id that is not among them gives false. The player's own id
// counts as in the camp.
bool LingdangDataProvider::isMyCamp(int64_t rguid) {
  PATCHABLE(rguid);
  auto isIt = [&](const Own<LingdangTeamData>& member) {
    return member->rguid == rguid && member->camp == LingdangCacheData::myCamp;
  };
  return std::ranges::any_of(LingdangCacheData::initData, isIt);
}

bool LingdangDataProvider::isRole(int64_t rguid) const {
  PATCHABLE(this, rguid);
  const RoleObject* role = UnitObjectManager::Role();
  return role && role->RGuid == rguid;
}

// Packs the members into one text, camp 1 before the # and camp 2 after it. Member 7 named A in
// camp 1, with sex 0, job 2, level 30, fightVal 900 and skillGenre 1, gives 7:A:0:2:30:900:1# when
// alone. No members give just #.
std::string LingdangDataProvider::GetStringData(const std::vector<Own<LingdangTeamData>>& memebers) const {
  PATCHABLE(this, memebers);
  std::string camps[2];
  for (const Own<LingdangTeamData>& member : memebers) {
    // The camp becomes an index into two strings, so any other value would reach outside the
    // array.
    if (member->camp != 1 && member->camp != 2) continue;
    std::string& camp = camps[member->camp - 1];
    // The comma goes in only when the camp already has a member, which avoids a leading one. Sex
    // comes before job here, the other way round from the message.
    camp += fmt::format("{}{}:{}:{}:{}:{}:{}:{}", camp.empty() ? "" : ",", member->rguid, member->memName,
                        member->sex, member->job, member->level, member->fightVal, member->skillGenre);
  }
  return camps[0] + "#" + camps[1];
}

}  // namespace game
