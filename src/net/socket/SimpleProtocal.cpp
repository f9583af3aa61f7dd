#include "net/codec/BitUtils.h"
#include "net/receiving/SocketRevMsgHandle.h"

namespace game {

namespace {

using Bytes = std::span<const uint8_t>;

constexpr size_t kIdentity = 8;
constexpr size_t kPlace = kIdentity + 4 * 2;      // x, y, z and the orientation
constexpr size_t kMovement = kPlace + 4 * 2 + 4;  // speeds, gravity and the mode

void Append(std::vector<uint8_t>& to, const auto& value) {
  const auto* bytes = reinterpret_cast<const uint8_t*>(&value);
  to.insert(to.end(), bytes, bytes + sizeof(value));
}

void Append(std::vector<uint8_t>& to, Bytes bytes) {
  to.insert(to.end(), bytes.begin(), bytes.end());
}

// The orientation is sent in hundredths like the coordinates, instead of as a float.
void AppendPlace(std::vector<uint8_t>& to, Bytes place) {
  constexpr size_t orient = kPlace - 2;
  Append(to, place.first(orient));
  Append(to, float(int16_t(place[orient] | place[orient + 1] << 8) / 100.0));
}

// There is a gravity, which the full form leaves out.
void AppendMovement(std::vector<uint8_t>& to, Bytes movement) {
  AppendPlace(to, movement.first(kPlace));
  Append(to, movement.subspan(kPlace, 3 * 2));
  Append(to, movement.subspan(kPlace + 4 * 2));
}

// The kind of the target, the index of its record and a count share the word behind the identity.
Bytes ExpandTarget(std::vector<uint8_t>& full, Bytes data, int kindBit, int indexBit = 0) {
  if (data.size() < 1 + kIdentity + 2) return data;
  const Bytes body = data.subspan(1);
  uint16_t word = uint16_t(body[kIdentity] | body[kIdentity + 1] << 8);
  full.assign(1, data[0]);
  Append(full, uint8_t(BitUtils::GetValue(word, kindBit, 15)));
  Append(full, body.first(kIdentity));
  if (indexBit) Append(full, uint16_t(BitUtils::GetValue(word, indexBit, kindBit - 1)));
  Append(full, word);
  Append(full, body.subspan(kIdentity + 2));
  return full;
}

}  // namespace

Bytes SocketRevMsgHandle::InnerSimpleProtocal(Bytes data) {
  if (data.empty()) return data;
  switch (GlobalServerMsg(data[0])) {
    case GlobalServerMsg::SERVER_OBJECT_PROPERTY:
      return proc_server_object_property(data);
    case GlobalServerMsg::SERVER_RECORD_ADDROW:
      return proc_server_record_addrow(data);
    case GlobalServerMsg::SERVER_RECORD_DELROW:
      return proc_server_record_delrow(data);
    case GlobalServerMsg::SERVER_RECORD_GRID:
      return proc_server_record_grid(data);
    case GlobalServerMsg::SERVER_LOCATION:
      return proc_server_location(data);
    case GlobalServerMsg::SERVER_MOVING:
      return proc_server_moving(data);
    case GlobalServerMsg::SERVER_ALL_DEST:
      return proc_server_all_dest(data);
    default:
      return data;
  }
}

Bytes SocketRevMsgHandle::proc_server_object_property(Bytes data) {
  return ExpandTarget(m_pBuffer_SP, data, 14);
}

Bytes SocketRevMsgHandle::proc_server_record_addrow(Bytes data) {
  return ExpandTarget(m_pBuffer_SP, data, 12);
}

Bytes SocketRevMsgHandle::proc_server_record_delrow(Bytes data) {
  return ExpandTarget(m_pBuffer_SP, data, 12);
}

Bytes SocketRevMsgHandle::proc_server_record_grid(Bytes data) {
  return ExpandTarget(m_pBuffer_SP, data, 14, 6);
}

Bytes SocketRevMsgHandle::proc_server_location(Bytes data) {
  if (data.size() < 1 + kPlace) return data;
  m_pBuffer_SP.assign(1, data[0]);
  AppendPlace(m_pBuffer_SP, data.subspan(1, kPlace));
  return m_pBuffer_SP;
}

Bytes SocketRevMsgHandle::proc_server_moving(Bytes data) {
  if (data.size() < 1 + kMovement) return data;
  m_pBuffer_SP.assign(1, data[0]);
  AppendMovement(m_pBuffer_SP, data.subspan(1, kMovement));
  return m_pBuffer_SP;
}

Bytes SocketRevMsgHandle::proc_server_all_dest(Bytes data) {
  constexpr size_t count = 2;
  if (data.size() < 1 + count) return data;
  m_pBuffer_SP.assign(data.begin(), data.begin() + 1 + count);
  for (Bytes rest = data.subspan(1 + count); rest.size() >= kMovement; rest = rest.subspan(kMovement))
    AppendMovement(m_pBuffer_SP, rest.first(kMovement));
  return m_pBuffer_SP;
}

}  // namespace game
