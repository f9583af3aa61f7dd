#include "net/socket/AsyncEvent.h"

namespace game {

AsyncEvent::Buffer AsyncEvent::GetBufferData() {
  Buffer buffer;
  {
    std::lock_guard lock(mLock);
    if (!m_queueRecvBufferFree.empty()) {
      buffer = std::move(m_queueRecvBufferFree.front());
      m_queueRecvBufferFree.pop_front();
    }
  }
  if (!buffer) return std::make_unique<RecvBufferData>();
  *buffer = RecvBufferData();
  return buffer;
}

void AsyncEvent::PushFreeData(Buffer buffer) {
  std::lock_guard lock(mLock);
  m_queueRecvBufferFree.push_back(std::move(buffer));
}

void AsyncEvent::PushRecvData(Buffer buffer) {
  std::lock_guard lock(mLock);
  m_queueRecvBufferRecv.push_back(std::move(buffer));
}

void AsyncEvent::PushEvent(e_SocketEvent eEvent, const std::string& strIP, int32_t iPort) {
  std::lock_guard lock(mLock);
  m_queueEvents.push_back({eEvent, strIP, iPort});
}

bool AsyncEvent::PeekData(Buffer& data, std::optional<EventData>& event) {
  std::lock_guard lock(mLock);
  if (!m_queueEvents.empty()) {
    event = std::move(m_queueEvents.front());
    m_queueEvents.pop_front();
    return true;
  }
  if (m_queueRecvBufferRecv.empty()) return false;
  data = std::move(m_queueRecvBufferRecv.front());
  m_queueRecvBufferRecv.pop_front();
  return true;
}

void AsyncEvent::DropData() {
  std::lock_guard lock(mLock);
  std::ranges::move(m_queueRecvBufferRecv, std::back_inserter(m_queueRecvBufferFree));
  m_queueRecvBufferRecv.clear();
}

}  // namespace game
