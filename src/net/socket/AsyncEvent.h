#pragma once

#include <cstdint>
#include <deque>
#include <mutex>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

enum class e_SocketEvent : int32_t {
  E_SOCKETEVENT_CONNECTED = 0,
  E_SOCKETEVENT_CONNECTFAILED = 1,
  E_SOCKETEVENT_CLOSED = 2,
};

inline constexpr size_t ASYNCRECVBUF_LENGTH = 4096;

struct RecvBufferData {
  std::vector<uint8_t> m_abyRecvBuffer = std::vector<uint8_t>(ASYNCRECVBUF_LENGTH);
  int32_t m_iRecvSize = 0;

  HIDDEN std::span<const uint8_t> Received() const;
};

struct EventData {
  e_SocketEvent m_eEvent = e_SocketEvent::E_SOCKETEVENT_CONNECTED;
  Nullable<std::string> m_strIP;  // the destination; none for a close
  int32_t m_iPort = 0;
};

// Where the I/O thread hands over to the main thread: connection events and received bytes. Buffers go round
// and are never given up. Both threads call its operations.
class AsyncEvent : public engine::Object {
 public:
  RecvBufferData GetBufferData();  // empty, all zeros
  void PushFreeData(RecvBufferData buffer);
  void PushRecvData(RecvBufferData buffer);
  void PushEvent(e_SocketEvent eEvent, const std::string& strIP, int32_t iPort);
  void PushEvent(e_SocketEvent eEvent);

  // Takes the oldest event or, when there is none, the oldest filled buffer. False when there is neither.
  bool PeekData(std::optional<RecvBufferData>& Data, std::optional<EventData>& Event);
  HIDDEN void DropData();  // frees the filled buffers unread

 private:
  OPEN_TO_SCRIPTS;

  // Copies, as the I/O thread is at work with the queues.
  READABLE std::vector<RecvBufferData> m_queueRecvBufferFree() const;
  READABLE std::vector<RecvBufferData> m_queueRecvBufferRecv() const;
  READABLE std::vector<EventData> m_queueEvents() const;

  mutable std::mutex mLock;
  HIDDEN std::deque<RecvBufferData> mFree, mFilled;
  HIDDEN std::deque<EventData> mEvents;
};

}  // namespace game
