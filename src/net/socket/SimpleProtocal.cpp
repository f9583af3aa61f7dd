/*
 * Rewrites server messages that arrive in a short form into their full form and hands back the
 * others as they are. ExpandAny chooses by the first byte; the chosen function copies the message
 * field by field into a FullForm, widening some fields and leaving out others. Expand returns a
 * view, either of the data it got or of the buffer written to, while Replace puts the result into
 * the caller's vector. A message too short for its fixed part comes back unchanged.
 */
#include "net/codec/BitUtils.h"
#include "net/codec/FirstBytes.h"
#include "net/receiving/SocketRevMsgHandle.h"

namespace game {

namespace {

using Bytes = std::span<const uint8_t>;

constexpr size_t kIdentity = 8;
// In bytes: 8 + 8 = 16, so a movement takes 16 + 8 + 4 = 28.
constexpr size_t kPlace = kIdentity + 4 * 2;      // x, y, z and the orientation
constexpr size_t kMovement = kPlace + 4 * 2 + 4;  // speeds, gravity and the mode

// The full form of a message, at the beginning of a buffer that grows when it is too short.
struct FullForm {
  std::vector<uint8_t>& buffer;
  size_t size = 0;

  operator Bytes() const { return std::span(buffer).first(size); }
};

void Append(FullForm& to, Bytes bytes) {
  // The size never exceeds the buffer's, so the subtraction can't wrap. The bytes must not lie in
  // this buffer, as growing may move it.
  if (to.buffer.size() - to.size < bytes.size()) to.buffer.resize(to.size + bytes.size());
  std::ranges::copy(bytes, to.buffer.begin() + to.size);
  to.size += bytes.size();
}

void Append(FullForm& to, const auto& value) {
  // The type decides how many bytes are written, so the callers cast to the width that the full
  // form has.
  Append(to, Bytes(reinterpret_cast<const uint8_t*>(&value), sizeof(value)));
}

// The orientation is sent in hundredths like the coordinates, instead of as a float.
void AppendPlace(FullForm& to, Bytes place) {
  constexpr size_t orient = kPlace - 2;
  Append(to, place.first(orient));
  // The low byte comes first, and the cast brings back the sign: 0x9C 0xFF is 0xFF9C, or -100, and
  // becomes -1.0.
  Append(to, float(int16_t(place[orient] | place[orient + 1] << 8) / 100.0));
}

// There is a gravity, which the full form leaves out.
void AppendMovement(FullForm& to, Bytes movement) {
  AppendPlace(to, movement.first(kPlace));
  // Takes bytes 16 to 21; the next line goes on at 24. The two bytes left out make up for the two
  // that the orientation gains, so 28 bytes become 28.
  Append(to, movement.subspan(kPlace, 3 * 2));
  Append(to, movement.subspan(kPlace + 4 * 2));
}

// The kind of the target, the index of its record and a count share the word behind the identity.
Bytes ExpandTarget(FullForm full, Bytes data, int kindBit, int indexBit = 0) {
  // Needs the id, the identity and the word: 1 + 8 + 2 = 11 bytes.
  if (data.size() < 1 + kIdentity + 2) return data;
  const Bytes body = data.subspan(1);
  uint16_t word = uint16_t(body[kIdentity] | body[kIdentity + 1] << 8);
  Append(full, data.first(1));
  Append(full, uint8_t(BitUtils::GetValue(word, kindBit, 15)));
  Append(full, body.first(kIdentity));
  // An indexBit of 0 means that the message has no index. For a grid, with 14 and 6, the kind is
  // asked for from bits 14 to 15 and the index from bits 6 to 13.
  if (indexBit) Append(full, uint16_t(BitUtils::GetValue(word, indexBit, kindBit - 1)));
  // The word is passed on whole, with the kind and the index still in it.
  Append(full, word);
  Append(full, body.subspan(kIdentity + 2));
  return full;
}

Bytes ExpandObjectProperty(FullForm full, Bytes data) {
  return ExpandTarget(full, data, 14);
}

Bytes ExpandRecordRow(FullForm full, Bytes data) {
  return ExpandTarget(full, data, 12);
}

Bytes ExpandRecordGrid(FullForm full, Bytes data) {
  return ExpandTarget(full, data, 14, 6);
}

Bytes ExpandLocation(FullForm full, Bytes data) {
  if (data.size() < 1 + kPlace) return data;
  Append(full, data.first(1));
  // Grows by two bytes, from 17 to 19; what follows the place is not copied.
  AppendPlace(full, data.subspan(1, kPlace));
  return full;
}

Bytes ExpandMoving(FullForm full, Bytes data) {
  if (data.size() < 1 + kMovement) return data;
  Append(full, data.first(1));
  AppendMovement(full, data.subspan(1, kMovement));
  return full;
}

Bytes ExpandAllDest(FullForm full, Bytes data) {
  constexpr size_t kCount = 2;
  if (data.size() < 1 + kCount) return data;
  Append(full, data.first(1 + kCount));
  // Goes by the bytes that are there and not by the count, which is only copied. A rest shorter
  // than 28 bytes is dropped: 60 bytes behind the count give two movements and lose 4.
  for (Bytes rest = data.subspan(1 + kCount); rest.size() >= kMovement; rest = rest.subspan(kMovement))
    AppendMovement(full, rest.first(kMovement));
  return full;
}

Bytes ExpandAny(FullForm full, Bytes data) {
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

}  // namespace

std::vector<uint8_t>& SocketRevMsgHandle::RoomToExpand(size_t size, std::vector<uint8_t>& other) {
  // One byte for the kind and two for the index; a location gains two and a movement none.
  constexpr size_t kMostAdded = 3;  // to the cells of a record
  // With this much room Append never has to resize the shared buffer. While that is being read, or
  // when it is too small, the caller's vector takes the message.
  return !mExpanded.isRead && size + kMostAdded <= mExpanded.bytes.size() ? mExpanded.bytes : other;
}

// The result may point into the data, the shared buffer or the other vector, so it must not be
// used after these change.
Bytes SocketRevMsgHandle::Expand(Bytes data, std::vector<uint8_t>& other) {
  return ExpandAny({RoomToExpand(data.size(), other)}, data);
}

int32_t SocketRevMsgHandle::Replace(std::vector<uint8_t>& data, int32_t length, auto expand) {
  std::vector<uint8_t> other;
  Bytes message = FirstBytes(Bytes(data), length);
  Bytes full = expand({RoomToExpand(message.size(), other)}, message);
  // An expansion with nothing to do returns the very span it was given, so equal addresses mean
  // that the data can stay.
  if (full.data() == message.data()) return length;  // nothing was short
  data.assign(full.begin(), full.end());
  return int32_t(full.size());
}

const std::vector<uint8_t>& SocketRevMsgHandle::m_pBuffer_SP() const {
  return mExpanded.bytes;
}

// Chooses by the first byte, whereas each proc_ method below applies its one expansion whatever
// the id.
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
