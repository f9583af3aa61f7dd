#pragma once

#include "net/values/VarList.h"

namespace game {

class StreamByteReader;

// Where an object is going, and how: 20 bytes of a message, which have no gravity.
class OuterDest {
 public:
  OuterDest() = default;
  OuterDest(float x, float y, float z, float orient, float MoveSpeed, float RotateSpeed, float JumpSpeed,
            float Gravity, int32_t Mode);
  static OuterDest zero;  // also the last one that a message had

  bool initOuterDest(StreamByteReader& ar);  // false at the first incomplete field
  void addVarList(VarList& args) const;
  float getX() const;
  float getY() const;
  float getZ() const;
  float getOrient() const;
  float getMoveSpeed() const;
  float getRotateSpeed() const;
  float getJumpSpeed() const;
  float getGravity() const;
  int32_t getMode() const;

  float x = 0;
  float y = 0;
  float z = 0;
  float orient = 0;
  float MoveSpeed = 0;
  float RotateSpeed = 0;
  float JumpSpeed = 0;
  float Gravity = 0;
  int32_t Mode = 0;
};

inline OuterDest OuterDest::zero{9999, 9999, 9999, 0, 8, 100, 100, 0, 1};

// As a field of a message, see MessageLayout.h.
inline bool ReadField(StreamByteReader& ar, OuterDest& destination) {
  bool complete = OuterDest::zero.initOuterDest(ar);
  destination = OuterDest::zero;
  return complete;
}

}  // namespace game
