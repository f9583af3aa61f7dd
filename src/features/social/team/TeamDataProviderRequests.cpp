/*
 * Sends the team's requests to the server. Most go through AskForTeam, which puts the request's
 * number first and its values after it in one custom message. Nothing here waits for an answer or
 * changes the provider's state, so results show up later through the records or other messages.
 * The answer to a call to gather and the last request use messages of their own.
 */
#include "features/social/team/TeamDataProvider.h"

#include "app/events/RaiseEvent.h"
#include "config/texts/TextData.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"

namespace game {

namespace {

// These numbers are sent as they are, so they must agree with the server; don't renumber them to
// close the gaps.
enum class TeamRequest {
  Create = 1,
  Leave = 3,
  StartRecruit = 7,
  StopRecruit = 8,
  StartMatch = 9,
  StopMatch = 10,
  Gather = 23,
  Follow = 24,
  CancelFollow = 25,
  CancelConvey = 26,
  FollowAgain = 28,
  Health = 30,
  CanFollow = 32,
};

// The values follow in the order and with the types of the call: a target goes out as an int from
// CreateGroup but as an int64_t from StartMatch.
void AskForTeam(TeamRequest request, const auto&... values) {
  GameCommand::SendCustom(CustomHeader::MSG_CLIENT_CUSTOMMSG_TEAM, int(request), values...);
}

void TellSearchStopped() {
  ShowTip(TextData::GetText("UI_Team_38"));
}

}  // namespace

void TeamDataProvider::CreateGroup(int targetId) {
  PATCHABLE(targetId);
  AskForTeam(TeamRequest::Create, targetId);
}

void TeamDataProvider::ExitGroup() {
  PATCHABLE();
  AskForTeam(TeamRequest::Leave);
}

void TeamDataProvider::StartRecruit() {
  PATCHABLE();
  AskForTeam(TeamRequest::StartRecruit);
}

void TeamDataProvider::StopRecruit() {
  PATCHABLE();
  AskForTeam(TeamRequest::StopRecruit);
  // The tip appears as soon as the request is sent, not when the server confirms it.
  TellSearchStopped();
}

void TeamDataProvider::StartMatch(int64_t targetId) {
  PATCHABLE(targetId);
  AskForTeam(TeamRequest::StartMatch, targetId);
}

void TeamDataProvider::StopMatch(int64_t targetId) {
  PATCHABLE(targetId);
  AskForTeam(TeamRequest::StopMatch, targetId);
  TellSearchStopped();
}

void TeamDataProvider::ArrayTeam() {
  PATCHABLE();
  AskForTeam(TeamRequest::Gather);
}

void TeamDataProvider::FollowCaptain() {
  PATCHABLE();
  AskForTeam(TeamRequest::Follow);
}

void TeamDataProvider::CancelFollow() {
  PATCHABLE();
  AskForTeam(TeamRequest::CancelFollow);
}

void TeamDataProvider::CancelConvey() {
  PATCHABLE();
  AskForTeam(TeamRequest::CancelConvey);
}

void TeamDataProvider::AgainFollowCaptain() {
  PATCHABLE();
  AskForTeam(TeamRequest::FollowAgain);
}

void TeamDataProvider::sendSyncTeamHPMP() {
  PATCHABLE();
  AskForTeam(TeamRequest::Health);
}

void TeamDataProvider::CheckLeaderCanBeFollow(int initiative) {
  PATCHABLE(initiative);
  AskForTeam(TeamRequest::CanFollow, initiative);
}

void TeamDataProvider::AgreeOrRefuseArray(int64_t rguid, int val) {
  PATCHABLE(rguid, val);
  // The request's type goes first, here 34, the same number by which GetArrayRequest picks these
  // calls from the record; then come who asked and the answer.
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_ANSWER, kArrayRequest, rguid, val);
}

void TeamDataProvider::QuestTeamAddExMSG() {
  PATCHABLE();
  GameCommand::SendCustom(CustomHeader::CLIENT_SERVER_TEAM_ADDEX_MESSAGE, 0);
}

}  // namespace game
