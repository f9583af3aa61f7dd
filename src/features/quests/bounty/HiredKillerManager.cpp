/*
 * Turns each bounty request into one custom message. The public methods hand their arguments
 * unchanged to SendBounty, which sends them under a single message id. No method waits for an
 * answer or keeps any state about the request.
 */
#include "features/quests/bounty/HiredKillerManager.h"

#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"

namespace game {

namespace {

// These numbers are what is sent, counting up from Publish as 1 to AskAccept as 9. A new request
// belongs at the end, since one put in the middle would renumber those after it.
enum class BountyRequest {
  Publish = 1,
  Accept,
  List,
  GiveUp,
  StartChase,
  Follow,
  AskFollow,
  AskInfo,
  AskAccept
};

// The request's number goes first and the values follow in the order given, so the order of
// arguments in each caller is part of the message.
void SendBounty(BountyRequest request, const auto&... values) {
  GameCommand::SendCustom(CustomHeader::MSG_CLIENT_CUSTOMMSG_HIREDKILLER_MSG, int(request), values...);
}

}  // namespace

void HiredKillerManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void HiredKillerManager::SendPublishMsg(int64_t targetRguid, int isAnonymity, const std::string& levelMessage,
                                        int hiredLevel, int hiredReward) {
  PATCHABLE(this, targetRguid, isAnonymity, levelMessage, hiredLevel, hiredReward);
  SendBounty(BountyRequest::Publish, targetRguid, isAnonymity, levelMessage, hiredLevel, hiredReward);
}

void HiredKillerManager::SendAcceptMsg(const std::string& hiredGuid) {
  PATCHABLE(this, hiredGuid);
  SendBounty(BountyRequest::Accept, hiredGuid);
}

void HiredKillerManager::SendGetListMsg(int isRefresh) {
  PATCHABLE(this, isRefresh);
  SendBounty(BountyRequest::List, isRefresh);
}

void HiredKillerManager::SendGiveUpMsg(const std::string& hiredGuid) {
  PATCHABLE(this, hiredGuid);
  SendBounty(BountyRequest::GiveUp, hiredGuid);
}

void HiredKillerManager::SendStartChaseMsg() {
  PATCHABLE(this);
  SendBounty(BountyRequest::StartChase);
}

void HiredKillerManager::SendFollowMsg() {
  PATCHABLE(this);
  SendBounty(BountyRequest::Follow);
}

void HiredKillerManager::SendAskFollowMsg() {
  PATCHABLE(this);
  SendBounty(BountyRequest::AskFollow);
}

void HiredKillerManager::SendAskHiredInfo() {
  PATCHABLE(this);
  SendBounty(BountyRequest::AskInfo);
}

void HiredKillerManager::SendAskAcceptMsg(const std::string& guid) {
  PATCHABLE(this, guid);
  SendBounty(BountyRequest::AskAccept, guid);
}

}  // namespace game
