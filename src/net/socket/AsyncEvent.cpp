/*
 * Passes buffers and events between threads through three queues under one mutex. A buffer goes
 * round: GetBufferData takes it from the free ones or makes it, the caller fills it, PushRecvData
 * queues it, PeekData hands it out and PushFreeData makes it available again.
 */
#include "net/socket/AsyncEvent.h"

#include "engine/core/Error.h"

namespace game {

std::span<const uint8_t> RecvBufferData::Received() const {
  // Needs a size between 0 and the buffer's length; PushRecvData refuses others.
  return std::span(m_abyRecvBuffer).first(m_iRecvSize);
}

RecvBufferData AsyncEvent::GetBufferData() {
  std::unique_lock lock(mLock);
  if (mFree.empty()) return {};
  RecvBufferData buffer = std::move(mFree.front());
  mFree.pop_front();
  // The buffer now belongs to this call alone, so clearing it needn't hold up the other thread.
  lock.unlock();
  buffer.m_abyRecvBuffer.assign(ASYNCRECVBUF_LENGTH, 0);
  buffer.m_iRecvSize = 0;
  return buffer;
}

void AsyncEvent::PushFreeData(RecvBufferData buffer) {
  std::lock_guard lock(mLock);
  mFree.push_back(std::move(buffer));
}

void AsyncEvent::PushRecvData(RecvBufferData buffer) {
  // The cast turns a negative size into a huge one, so this one comparison refuses it too.
  if (size_t(buffer.m_iRecvSize) > std::min(buffer.m_abyRecvBuffer.size(), ASYNCRECVBUF_LENGTH))
    throw engine::Error("a receive buffer can't hold {} bytes", buffer.m_iRecvSize);
  std::lock_guard lock(mLock);
  mFilled.push_back(std::move(buffer));
}

void AsyncEvent::PushEvent(e_SocketEvent eEvent, const std::string& strIP, int32_t iPort) {
  std::lock_guard lock(mLock);
  mEvents.push_back({eEvent, strIP, iPort});
}

void AsyncEvent::PushEvent(e_SocketEvent eEvent) {
  // Takes no lock here, because the mutex isn't recursive and the other overload locks it.
  PushEvent(eEvent, kAbsentText, 0);
}

bool AsyncEvent::PeekData(std::optional<RecvBufferData>& Data, std::optional<EventData>& Event) {
  std::lock_guard lock(mLock);
  // An event goes ahead of filled buffers, even of those pushed before it. One call sets only one
  // of the two results.
  if (!mEvents.empty()) {
    Event = std::move(mEvents.front());
    mEvents.pop_front();
    return true;
  }
  if (mFilled.empty()) return false;
  Data = std::move(mFilled.front());
  mFilled.pop_front();
  return true;
}

void AsyncEvent::DropData() {
  std::lock_guard lock(mLock);
  // The old bytes stay in the buffers until GetBufferData clears them.
  std::ranges::move(mFilled, std::back_inserter(mFree));
  mFilled.clear();
}

std::vector<RecvBufferData> AsyncEvent::m_queueRecvBufferFree() const {
  std::lock_guard lock(mLock);
  return {mFree.begin(), mFree.end()};
}

std::vector<RecvBufferData> AsyncEvent::m_queueRecvBufferRecv() const {
  std::lock_guard lock(mLock);
  return {mFilled.begin(), mFilled.end()};
}

std::vector<EventData> AsyncEvent::m_queueEvents() const {
  std::lock_guard lock(mLock);
  return {mEvents.begin(), mEvents.end()};
}

}  // namespace game
