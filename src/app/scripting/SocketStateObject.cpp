/*
 * Lets scripts drive one TCP connection through two buffers of fixed size. Send passes the start
 * of one buffer to the link, and Receive gathers the chunks that have queued up into the other.
 * Errors don't come back from Receive but wait in the link's reports until TakeFaults collects
 * them.
 */
#include "app/scripting/SocketStateObject.h"

#include "net/codec/FirstBytes.h"
#include "net/socket/TcpLink.h"

namespace game {

TcpSock* SocketStateObject::workSocket() {
  PATCHABLE(this);
  return GetSocket();
}

bool SocketStateObject::Connect(const IPEndPoint& ioEndPoint) {
  PATCHABLE(this, ioEndPoint);
  return mLink->Connect(ioEndPoint, ioEndPoint);
}

bool SocketStateObject::Send(int size) {
  PATCHABLE(this, size);
  std::span<const uint8_t> bytes = FirstBytes(std::span(sendBuffer), size);
  return mLink->Send({bytes.begin(), bytes.end()});
}

int SocketStateObject::Receive() {
  PATCHABLE(this);
  // Scripts can reach the vector and may have resized it; the copies below rely on its full size.
  buffer.resize(BufferSize);
  size_t size = 0;
  std::optional<RecvBufferData> data;
  // Goes on only while a chunk of the greatest length would still fit; what is left stays queued
  // for the next call. Events are passed over, and each is reset before the next peek.
  for (std::optional<EventData> event;
       size + ASYNCRECVBUF_LENGTH <= BufferSize && m_AsyncEvent->PeekData(data, event); event.reset()) {
    if (event) continue;
    std::span<const uint8_t> received = data->Received();
    std::ranges::copy(received, buffer.begin() + size);
    size += received.size();
    // The received bytes are a view into this chunk, so it is given back only after they have been
    // copied.
    m_AsyncEvent->PushFreeData(std::move(*data));
  }
  mLink->TakeMore();
  return int(size);
}

std::vector<std::string> SocketStateObject::TakeFaults() {
  PATCHABLE(this);
  std::vector<std::string> faults;
  for (const TcpLink::Report& report : mLink->TakeReports())
    if (report.error) faults.push_back(report.text);
  return faults;
}

void SocketStateObject::Dispose() {
  PATCHABLE(this);
  mLink->Close(false);
}

}  // namespace game
