/*
 * Sends the client's session messages, each as a message id with its values through Send, whose
 * result goes back to the caller.
 */
#include "engine/core/WallClock.h"
#include "net/messages/GlobalClineMsgId.h"
#include "net/sending/GameSender.h"

namespace game {

bool GameSender::ClientReady() {
  return Send(GlobalClineMsgId::CLIENT_READY);
}

bool GameSender::ClientRetEncode() {
  static constexpr std::array<uint8_t, 16> none{};
  return Send(GlobalClineMsgId::CLIENT_RET_ENCODE, none, -1, none);
}

bool GameSender::GetWorldInfo(int32_t type) {
  return Send(GlobalClineMsgId::CLIENT_WORLD_INFO, type);
}

bool GameSender::GetWorldInfo2(int32_t type, const std::string& info) {
  return Send(GlobalClineMsgId::CLIENT_WORLD_INFO, type, info);
}

bool GameSender::SendBeat() {
  return Send(GlobalClineMsgId::CLIENT_BEAT);
}

bool GameSender::SendTracert(int32_t uType) {
  // Stays between 0 and 999: after 999 comes (999 + 1) % 1000 = 0.
  uSerial = (uSerial + 1) % 1000;
  return Send(GlobalClineMsgId::CLIENT_TRACERT, TraceClock(), uint8_t(uType), uSerial, uint16_t(0));
}

uint32_t GameSender::TraceClock() {
  constexpr int64_t millisecondsUntil1970 = 62'135'596'800'000;  // the clock counts from the year 1
  // Only the low 28 bits are kept, so the value starts over after 2^28 ms, about 74.6 hours.
  return uint32_t(WallClock::LocalNow().time_since_epoch().count() + millisecondsUntil1970) & 0x0FFFFFFF;
}

}  // namespace game
