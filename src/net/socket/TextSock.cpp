/*
 * Runs one question and answer with the text server. Connect hooks ProcessMessage into the frame
 * updates, where it empties the event queue: data goes to RecieveData, which gathers a line,
 * decodes it and calls back with the values. An end of the connection is reported as a failed
 * connect only if no answer was decoded. Close empties the queue and unhooks the updates.
 */
#include "net/socket/TextSock.h"

#include "app/timing/NoneDisplayUpdaterManager.h"
#include "net/codec/FirstBytes.h"
#include "net/socket/TcpLink.h"
#include "net/socket/TextProtocal.h"
#include "net/values/VarList.h"

namespace game {

static constexpr size_t kLongestLine = 65536;

TextSock::TextSock(const OnConnected& onConnected, const OnConnectFailed& onConnectFailed,
                   const OnRecieveData& onRecieveData)
    : monConnected(onConnected), monConnectFailed(onConnectFailed), monRecieve(onRecieveData) {}

TextSock::~TextSock() {
  FollowFrames(false);
}

void TextSock::FollowFrames(bool follow) {
  auto* frames = NoneDisplayUpdaterManager::Instance.Get();
  if (!frames) return;
  NoneDisplayUpdaterManager::ExcuteUpdate call(this, &TextSock::ProcessMessage);
  // Taking the call out first keeps a repeated Connect from running ProcessMessage twice a frame.
  frames->onExcute -= call;
  if (follow) frames->onExcute += call;
}

bool TextSock::Connect(const std::string& addr, int32_t port) {
  if (!StartConnect(addr, port)) return false;
  mAnswered = false;
  FollowFrames(true);
  return true;
}

bool TextSock::Send(const std::string& strSendInfo) {
  return Connected() && SendData(strSendInfo);
}

bool TextSock::SendData(const std::string& data) {
  std::string line = data + "\r\n";
  return mLink->Send(std::vector<uint8_t>(line.begin(), line.end()));
}

bool TextSock::StartReceive() {
  return GetSocket();
}

bool TextSock::Disconnect() {
  return Close();
}

bool TextSock::Close() {
  mLink->Close(true);
  std::optional<RecvBufferData> data;
  std::optional<EventData> event;
  while (m_AsyncEvent->PeekData(data, event)) continue;  // nobody is told of an end that was asked for
  FollowFrames(false);
  return true;
}

void TextSock::ProcessMessage() {
  // A callback may let go of the socket, so this holds it until the method is done with its
  // members.
  const Own<TextSock> kept = KeepOwned(this);
  bool ended = false;
  std::optional<RecvBufferData> data;
  std::optional<EventData> event;
  while (m_AsyncEvent->PeekData(data, event)) {
    if (!event) {
      RecieveData(data->Received());
      m_AsyncEvent->PushFreeData(std::move(*data));
    } else if (event->m_eEvent == e_SocketEvent::E_SOCKETEVENT_CONNECTED) {
      monConnected(*this);
    } else {
      ended = true;  // an answer may still lie behind it
    }
    event.reset();
  }
  mLink->TakeMore();
  // mAnswered stays set until the next Connect, so a server that closes some frames after its
  // answer doesn't count as a failure either.
  if (ended && !mAnswered) monConnectFailed(*this);
}

bool TextSock::RecieveData(std::span<const uint8_t> data) {
  // mBuffer never grows beyond kLongestLine, so the subtraction can't wrap.
  if (kLongestLine - mBuffer.size() < data.size()) return false;
  // With "1 2\r" in the buffer the search starts at 3 and finds the end once "\n" arrives.
  size_t from = mBuffer.empty() ? 0 : mBuffer.size() - 1;  // the line's end may have been cut in two
  mBuffer.append(data.begin(), data.end());
  size_t end = mBuffer.find("\r\n", from);
  if (end == mBuffer.npos) return false;
  std::string line = mBuffer.substr(0, end);
  // Emptied before the callback, so that the callback finds the socket ready for a new line.
  mBuffer.clear();
  Own<VarList> args = Make<VarList>();
  // The line was complete, hence true, but mAnswered stays false: if the server now ends the
  // connection, that is a failed connect.
  if (!TextProtocal::DeocdeMessage(line, *args)) return true;
  mAnswered = true;
  monRecieve(*this, *args);
  return true;
}

bool TextSock::RecieveData(std::span<const uint8_t> data, int32_t iSize) {
  return RecieveData(FirstBytes(data, iSize));
}

}  // namespace game
