/*
 * Keeps the receiver it is given and a flag for the token, which ResetToken lowers so that
 * TokenSended answers false from then on.
 */
#include "net/GameSender.h"

#include "engine/core/NotBuiltYet.h"
#include "net/GameReceiver.h"

namespace game {

void GameSender::SetSocket(UserSock*) {
  NOT_BUILT_YET();
}

void GameSender::SetReceiver(GameReceiver* receiver) {
  mRecver = receiver;
}

bool GameSender::TokenSended() const {
  return m_TokenSended;
}

void GameSender::ResetToken() {
  m_TokenSended = false;
}

void GameSender::SendToken() {
  NOT_BUILT_YET();
}

bool GameSender::Deliver(std::span<const uint8_t>) {
  NOT_BUILT_YET();
}

}  // namespace game
