/*
 * Reads a destination from a message in a fixed field order and passes it on as nine list entries.
 * Six fields come as 16-bit hundredths, orient as a float and Mode as 32 bits, which makes 6 * 2 +
 * 4 + 4 = 20 bytes.
 */
#include "net/values/OuterDest.h"

#include "net/codec/StreamByteReader.h"
#include "net/values/OuterPost.h"

namespace game {

OuterDest::OuterDest(float x, float y, float z, float orient, float MoveSpeed, float RotateSpeed,
                     float JumpSpeed, float Gravity, int32_t Mode)
    : x(x),
      y(y),
      z(z),
      orient(orient),
      MoveSpeed(MoveSpeed),
      RotateSpeed(RotateSpeed),
      JumpSpeed(JumpSpeed),
      Gravity(Gravity),
      Mode(Mode) {}

bool OuterDest::initOuterDest(StreamByteReader& ar) {
  // This is the wire order. The chain stops at the first field that fails: those before it are
  // already overwritten, those after it keep their old values.
  return ReadHundredths(ar, x) && ReadHundredths(ar, y) && ReadHundredths(ar, z) && ar.ReadFloat(orient) &&
         ReadHundredths(ar, MoveSpeed) && ReadHundredths(ar, RotateSpeed) && ReadHundredths(ar, JumpSpeed) &&
         ar.ReadInt32(Mode);
}

void OuterDest::addVarList(VarList& args) const {
  // Gravity goes in as well, so Mode is the ninth entry, at offset 8.
  for (float value : {x, y, z, orient, MoveSpeed, RotateSpeed, JumpSpeed, Gravity}) args.AddFloat(value);
  args.AddInt(Mode);
}

float OuterDest::getX() const {
  return x;
}

float OuterDest::getY() const {
  return y;
}

float OuterDest::getZ() const {
  return z;
}

float OuterDest::getOrient() const {
  return orient;
}

float OuterDest::getMoveSpeed() const {
  return MoveSpeed;
}

float OuterDest::getRotateSpeed() const {
  return RotateSpeed;
}

float OuterDest::getJumpSpeed() const {
  return JumpSpeed;
}

float OuterDest::getGravity() const {
  return Gravity;
}

int32_t OuterDest::getMode() const {
  return Mode;
}

}  // namespace game
