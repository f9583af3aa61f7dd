#include "net/socket/TextSock.h"

#include "net/socket/TextProtocal.h"
#include "net/values/VarList.h"

namespace game {

static constexpr size_t kLongestLine = 65536;

TextSock::TextSock(OnConnected onConnected, OnConnectFailed onConnectFailed, OnRecieveData onRecieveData)
    : monConnected(std::move(onConnected)),
      monConnectFailed(std::move(onConnectFailed)),
      monRecieve(std::move(onRecieveData)) {}

bool TextSock::Connect(const std::string& addr, int32_t port) {
  return StartConnect(addr, port);
}

bool TextSock::Send(const std::string& strSendInfo) {
  if (!Connected()) return false;
  std::string line = strSendInfo + "\r\n";
  return StartSend(std::vector<uint8_t>(line.begin(), line.end()));
}

bool TextSock::Disconnect() {
  return Close();
}

bool TextSock::Close() {
  return EndConnection(true);
}

void TextSock::OnConnectEnded(bool connected) {
  const auto& callback = connected ? monConnected : monConnectFailed;
  if (callback) callback(*this);
}

bool TextSock::OnReceived(const Connection&, std::span<const uint8_t> bytes) {
  RecieveData(bytes);
  return true;
}

void TextSock::OnEnded() {
  if (!mAnswered && monConnectFailed) monConnectFailed(*this);
}

bool TextSock::RecieveData(std::span<const uint8_t> data) {
  if (kLongestLine - mBuffer.size() < data.size()) return false;
  size_t from = mBuffer.empty() ? 0 : mBuffer.size() - 1;  // the line's end may have been cut in two
  mBuffer.append(data.begin(), data.end());
  size_t end = mBuffer.find("\r\n", from);
  if (end == mBuffer.npos) return false;
  std::string line = mBuffer.substr(0, end);
  mBuffer.clear();
  VarList args;
  if (!TextProtocal::DeocdeMessage(line, args)) return true;
  mAnswered = true;
  if (monRecieve) monRecieve(*this, args);
  return true;
}

}  // namespace game
