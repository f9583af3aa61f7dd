#pragma once

#include "net/values/VarList.h"

namespace game {

class StreamByteReader;

// Where an object is: 10 bytes of a message.
class OuterPost {
 public:
  OuterPost() = default;
  OuterPost(float x, float y, float z, float orient);
  static OuterPost zero;  // also the last one that a message had

  bool initOuterPost(StreamByteReader& ar);  // false at the first incomplete field
  void addVarList(VarList& args) const;
  float getX() const;
  float getY() const;
  float getZ() const;
  float getOrient() const;

  float x = 0;
  float y = 0;
  float z = 0;
  float orient = 0;
};

inline OuterPost OuterPost::zero;

// A number that is sent as hundredths in 16 bits.
bool ReadHundredths(StreamByteReader& ar, float& number);

// As a field of a message, see MessageLayout.h.
inline bool ReadField(StreamByteReader& ar, OuterPost& position) {
  bool complete = OuterPost::zero.initOuterPost(ar);
  position = OuterPost::zero;
  return complete;
}

}  // namespace game
