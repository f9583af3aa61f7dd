#pragma once

#include <array>
#include <cstdint>
#include <deque>
#include <memory>
#include <mutex>
#include <optional>
#include <string>

#include "engine/core/Markers.h"

namespace game {

enum class e_SocketEvent : int32_t {
  E_SOCKETEVENT_CONNECTED = 0,
  E_SOCKETEVENT_CONNECTFAILED = 1,
  E_SOCKETEVENT_CLOSED = 2,
};

inline constexpr size_t ASYNCRECVBUF_LENGTH = 4096;

struct RecvBufferData {
  std::array<uint8_t, ASYNCRECVBUF_LENGTH> m_abyRecvBuffer{};
  int32_t m_iRecvSize = 0;
};

struct EventData {
  e_SocketEvent m_eEvent;
  std::string m_strIP;  // the destination; none for a close
  int32_t m_iPort = 0;
};

// Where the I/O thread hands over to the main thread: connection events and received bytes. Buffers go round
// and are never given up.
class HIDDEN AsyncEvent {
 public:
  using Buffer = std::unique_ptr<RecvBufferData>;

  Buffer GetBufferData();  // empty, all zeros
  void PushFreeData(Buffer buffer);
  void PushRecvData(Buffer buffer);
  void PushEvent(e_SocketEvent eEvent, const std::string& strIP = "", int32_t iPort = 0);

  // Takes the oldest event or, when there is none, the oldest filled buffer. False when there is neither.
  bool PeekData(Buffer& data, std::optional<EventData>& event);
  // Frees the filled buffers unread.
  void DropData();

 private:
  std::mutex mLock;
  std::deque<Buffer> m_queueRecvBufferFree;
  std::deque<Buffer> m_queueRecvBufferRecv;
  std::deque<EventData> m_queueEvents;
};

}  // namespace game
