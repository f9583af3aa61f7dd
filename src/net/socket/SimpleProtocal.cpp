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

}  // namespace

std::span<const uint8_t> SocketRevMsgHandle::InnerSimpleProtocal(std::span<const uint8_t> data) {
  if (data.empty()) return data;
  std::vector<uint8_t>& full = m_pBuffer_SP;
  full.assign(data.begin(), data.begin() + 1);
  Bytes body = data.subspan(1);

  // The kind of the target, the index of its record and a count share the word behind the identity.
  auto expandTarget = [&](int kindBit, int indexBit) {
    if (body.size() < kIdentity + 2) return false;
    uint16_t word = uint16_t(body[kIdentity] | body[kIdentity + 1] << 8);
    Append(full, uint8_t(BitUtils::GetValue(word, kindBit, 15)));
    Append(full, body.first(kIdentity));
    if (indexBit) Append(full, uint16_t(BitUtils::GetValue(word, indexBit, kindBit - 1)));
    Append(full, word);
    Append(full, body.subspan(kIdentity + 2));
    return true;
  };

  bool expanded = false;
  switch (GlobalServerMsg(data[0])) {
    case GlobalServerMsg::SERVER_OBJECT_PROPERTY:
      expanded = expandTarget(14, 0);
      break;
    case GlobalServerMsg::SERVER_RECORD_ADDROW:
    case GlobalServerMsg::SERVER_RECORD_DELROW:
      expanded = expandTarget(12, 0);
      break;
    case GlobalServerMsg::SERVER_RECORD_GRID:
      expanded = expandTarget(14, 6);
      break;
    case GlobalServerMsg::SERVER_LOCATION:
      if ((expanded = body.size() >= kPlace)) AppendPlace(full, body.first(kPlace));
      break;
    case GlobalServerMsg::SERVER_MOVING:
      if ((expanded = body.size() >= kMovement)) AppendMovement(full, body.first(kMovement));
      break;
    case GlobalServerMsg::SERVER_ALL_DEST:
      if ((expanded = body.size() >= 2)) Append(full, body.first(2));
      for (body = body.subspan(expanded ? 2 : 0); body.size() >= kMovement; body = body.subspan(kMovement))
        AppendMovement(full, body.first(kMovement));
      break;
    default:
      break;
  }
  return expanded ? full : data;
}

}  // namespace game
