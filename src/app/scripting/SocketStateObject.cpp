#include "app/scripting/SocketStateObject.h"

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

bool SocketStateObject::Send() {
  PATCHABLE(this);
  return mLink->Send(sendBuffer);
}

bool SocketStateObject::Receive() {
  PATCHABLE(this);
  buffer.clear();
  AsyncEvent::Buffer data;
  for (std::optional<EventData> event;
       buffer.size() + ASYNCRECVBUF_LENGTH <= BufferSize && mLink->Take(data, event); event.reset()) {
    if (event) continue;
    buffer.insert(buffer.end(), data->m_abyRecvBuffer.begin(),
                  data->m_abyRecvBuffer.begin() + data->m_iRecvSize);
    mLink->GiveBack(std::move(data));
  }
  mLink->TakeMore();
  return !buffer.empty();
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
