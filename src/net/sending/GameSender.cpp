/*
 * Holds the socket and makes sure that, where encoding is on, the masked token goes out before the
 * first message. Messages reach the socket through Deliver, which tries the token again until it
 * has been accepted.
 */
#include "net/sending/GameSender.h"

#include "app/settings/GlobalData.h"
#include "app/settings/ServiceKeys.h"
#include "engine/core/text/TextForm.h"
#include "net/codec/KRV.h"
#include "net/receiving/GameReceiver.h"

namespace game {

GameSender::GameSender() = default;

uint32_t GameSender::g_encode_key() const {
  return mEncodeKey ? *mEncodeKey : ParseText<uint32_t>(ServiceKeys::Get("token_mask"));
}

void GameSender::Setg_encode_key(uint32_t value) {
  mEncodeKey = value;
}

// Another socket means another connection, which needs its own token.
void GameSender::SetSocket(const Own<UserSock>& socket) {
  m_sender = socket;
  m_TokenSended = false;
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

// [i32 length of the rest][token, masked][DD DD], outside the cipher that the token is about.
void GameSender::SendToken() {
  if (!GlobalData::QXEncode || !m_sender) return;
  const std::string& token = KRV::Krv_get_token();
  StreamByteWriter frame(int32_t(token.size()) + 6);
  // Counts the token and the two closing bytes, not itself: a token of 32 bytes gives 34 in a
  // frame of 38.
  frame.WriteInt32(int32_t(token.size()) + 2);
  uint32_t key = g_encode_key();
  // The key's bytes are used in turn, lowest first: 0x44332211 masks with 11, 22, 33, 44 and then
  // 11 again.
  for (size_t i = 0; i < token.size(); ++i) frame.WriteUInt8(token[i] ^ (key >> i % 4 * 8));
  frame.WriteUInt16(0xDDDD);
  std::span<const uint8_t> bytes = frame.GetData().first(frame.GetLength());
  if (m_sender->SendPlain({bytes.begin(), bytes.end()})) m_TokenSended = true;
}

// The server can't read anything that comes before the token.
bool GameSender::Deliver(std::span<const uint8_t> message) {
  if (!m_sender) return false;
  if (!m_TokenSended) SendToken();
  return m_sender->Send(message);
}

}  // namespace game
