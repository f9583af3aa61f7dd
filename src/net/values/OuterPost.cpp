/*
 * Reads a position of three scaled coordinates and a float orient, and appends it to a list as
 * four floats.
 */
#include "net/values/OuterPost.h"

#include "net/codec/StreamByteReader.h"

namespace game {

OuterPost::OuterPost(float x, float y, float z, float orient) : x(x), y(y), z(z), orient(orient) {}

bool OuterPost::initOuterPost(StreamByteReader& ar) {
  return ReadHundredths(ar, x) && ReadHundredths(ar, y) && ReadHundredths(ar, z) && ar.ReadFloat(orient);
}

// The number stays untouched when the word can't be read.
bool ReadHundredths(StreamByteReader& ar, float& number) {
  int16_t hundredths;
  if (!ar.ReadWord(hundredths)) return false;
  // The divisor is a double, as an integer division would drop the fraction: 1234 becomes 12.34.
  // The range is -327.68 to 327.67.
  number = float(hundredths / 100.0);
  return true;
}

void OuterPost::addVarList(VarList& args) const {
  for (float value : {x, y, z, orient}) args.AddFloat(value);
}

float OuterPost::getX() const {
  return x;
}

float OuterPost::getY() const {
  return y;
}

float OuterPost::getZ() const {
  return z;
}

float OuterPost::getOrient() const {
  return orient;
}

}  // namespace game
