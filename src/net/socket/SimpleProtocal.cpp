#include "net/codec/BitUtils.h"
#include "net/codec/FirstBytes.h"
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

Bytes ExpandObjectProperty(std::vector<uint8_t>& full, Bytes data) {
  return ExpandTarget(full, data, 14);
}

Bytes ExpandRecordRow(std::vector<uint8_t>& full, Bytes data) {
  return ExpandTarget(full, data, 12);
}

Bytes ExpandRecordGrid(std::vector<uint8_t>& full, Bytes data) {
  return ExpandTarget(full, data, 14, 6);
}

Bytes ExpandLocation(std::vector<uint8_t>& full, Bytes data) {
  if (data.size() < 1 + kPlace) return data;
  full.assign(1, data[0]);
  AppendPlace(full, data.subspan(1, kPlace));
  return full;
}

Bytes ExpandMoving(std::vector<uint8_t>& full, Bytes data) {
  if (data.size() < 1 + kMovement) return data;
  full.assign(1, data[0]);
  AppendMovement(full, data.subspan(1, kMovement));
  return full;
}

Bytes ExpandAllDest(std::vector<uint8_t>& full, Bytes data) {
  constexpr size_t count = 2;
  if (data.size() < 1 + count) return data;
  full.assign(data.begin(), data.begin() + 1 + count);
  for (Bytes rest = data.subspan(1 + count); rest.size() >= kMovement; rest = rest.subspan(kMovement))
    AppendMovement(full, rest.first(kMovement));
  return full;
}

Bytes ExpandAny(std::vector<uint8_t>& full, Bytes data) {
  if (data.empty()) return data;
  switch (GlobalServerMsg(data[0])) {
    case GlobalServerMsg::SERVER_OBJECT_PROPERTY:
      return ExpandObjectProperty(full, data);
    case GlobalServerMsg::SERVER_RECORD_ADDROW:
    case GlobalServerMsg::SERVER_RECORD_DELROW:
      return ExpandRecordRow(full, data);
    case GlobalServerMsg::SERVER_RECORD_GRID:
      return ExpandRecordGrid(full, data);
    case GlobalServerMsg::SERVER_LOCATION:
      return ExpandLocation(full, data);
    case GlobalServerMsg::SERVER_MOVING:
      return ExpandMoving(full, data);
    case GlobalServerMsg::SERVER_ALL_DEST:
      return ExpandAllDest(full, data);
    default:
      return data;
  }
}

int32_t Replace(std::vector<uint8_t>& data, int32_t length, Bytes (*expand)(std::vector<uint8_t>&, Bytes)) {
  std::vector<uint8_t> full;
  expand(full, FirstBytes(Bytes(data), length));
  if (full.empty()) return length;  // nothing was short
  data = std::move(full);
  return int32_t(data.size());
}

}  // namespace

Bytes SocketRevMsgHandle::Expand(Bytes data) {
  return ExpandAny(mExpanded, data);
}

const std::vector<uint8_t>& SocketRevMsgHandle::m_pBuffer_SP() const {
  return mExpanded;
}

int32_t SocketRevMsgHandle::InnerSimpleProtocal(std::vector<uint8_t>& data, int32_t length) {
  return Replace(data, length, ExpandAny);
}

int32_t SocketRevMsgHandle::proc_server_object_property(std::vector<uint8_t>& data, int32_t length) {
  return Replace(data, length, ExpandObjectProperty);
}

int32_t SocketRevMsgHandle::proc_server_record_addrow(std::vector<uint8_t>& data, int32_t length) {
  return Replace(data, length, ExpandRecordRow);
}

int32_t SocketRevMsgHandle::proc_server_record_delrow(std::vector<uint8_t>& data, int32_t length) {
  return Replace(data, length, ExpandRecordRow);
}

int32_t SocketRevMsgHandle::proc_server_record_grid(std::vector<uint8_t>& data, int32_t length) {
  return Replace(data, length, ExpandRecordGrid);
}

int32_t SocketRevMsgHandle::proc_server_location(std::vector<uint8_t>& data, int32_t length) {
  return Replace(data, length, ExpandLocation);
}

int32_t SocketRevMsgHandle::proc_server_moving(std::vector<uint8_t>& data, int32_t length) {
  return Replace(data, length, ExpandMoving);
}

int32_t SocketRevMsgHandle::proc_server_all_dest(std::vector<uint8_t>& data, int32_t length) {
  return Replace(data, length, ExpandAllDest);
}

}  // namespace game
