#pragma once

#include "engine/core/math/Math.h"

namespace game {

// What a member of a group offers for being given its place.
struct HIDDEN IUnitAssignmentController {
  virtual ~IUnitAssignmentController() = default;
  virtual void setActive(bool flag) = 0;
};

struct HIDDEN IPositionController {
  virtual ~IPositionController() = default;
  virtual void setPosition(const Vector3& position) = 0;
  virtual Vector3 getPosition() const = 0;
};

struct HIDDEN IIndexController {
  virtual ~IIndexController() = default;
  virtual int getIndex() const = 0;
  virtual void setIndex(int index) = 0;
};

struct HIDDEN IUnitRankController {
  virtual ~IUnitRankController() = default;
  virtual uint8_t getRank() const = 0;
  virtual void setRank(uint8_t rank) = 0;
};

// Puts the members of a group in formation as it switches them on or off. A derived class gives the places.
template <class Member>
class HIDDEN UnitGroupAssignmentController : public IUnitAssignmentController {
 public:
  explicit UnitGroupAssignmentController(std::vector<Member*> units) : Units(std::move(units)) {}

  void setActive(bool flag) override {
    for (Member* member : Units) {
      member->setPosition(locate(member->getIndex()));
      member->setActive(flag);
    }
  }
  virtual Vector3 locate(int index) const = 0;

  std::vector<Member*> Units;
};

}  // namespace game
