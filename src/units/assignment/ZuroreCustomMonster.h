/*
 * Meets the four controller interfaces so that an object of this type can be made, while each of
 * their methods throws through Refuse.
 */
#pragma once

#include "engine/core/Error.h"
#include "units/assignment/UnitGroupAssignmentController.h"

namespace game {

// Holds the place of a group's member: it can do nothing of what one does.
class HIDDEN ZuroreCustomMonster : public IUnitAssignmentController,
                                   public IPositionController,
                                   public IIndexController,
                                   public IUnitRankController {
 public:
  int Direction() const { return 0; }
  void setActive(bool) override { Refuse(); }
  void setPosition(const Vector3&) override { Refuse(); }
  Vector3 getPosition() const override { Refuse(); }
  // A group's setActive needs the index before it can place a member, so it would throw here and
  // not reach the members after this one.
  int getIndex() const override { Refuse(); }
  void setIndex(int) override { Refuse(); }
  uint8_t getRank() const override { Refuse(); }
  void setRank(uint8_t) override { Refuse(); }

 private:
  // Being noreturn, it lets the getters do without a return value.
  [[noreturn]] static void Refuse() { throw Error("ZuroreCustomMonster: not implemented"); }
};

}  // namespace game
