#pragma once

#include "engine/core/Nullable.h"
#include "ui/hud/numbers/HUDAnimBase.h"

namespace game {

// The animations that a number's recipe is made of. Each sets its first value when it starts, delayed or not.

class ScaleAnim : public HUDAnimBase {
 public:
  float mStartSize = 1, mEndSize = 1;
  float scaleSpeed = 1, scaleTime = 1;

  void Start() override;
  void OnUpdate() override;

 private:
  OPEN_TO_SCRIPTS;

  float mSubstruct = 0, mChangeSize = 0;  // the change, with and without its sign
  Vector3 mSacle{1};
};

class AlphaAnim : public HUDAnimBase {
 public:
  float alphaSpeed = 1, alphaTime = 1;
  float startAlpha = 1, endAlpha = 1;

  void Start() override;
  void OnUpdate() override;

 private:
  OPEN_TO_SCRIPTS;

  float mSubStruct = 0, mSubSize = 0;  // the change, with and without its sign
};

// What moves a number along a list of screen points, with the same time for each leg.
class PathAnim : public HUDAnimBase {
 public:
  Nullable<std::vector<Vector2>> ptList;  // those still ahead
  Vector2 endPos{0};
  float moveTime = 1;
  float mSubstruct = 0;  // what is left of the leg
  Vector3 adder{0};      // the way so far

  void UnInit() override;
  void Start() override;
  void ForceOffsetPos(const Vector3& pos) override;
  bool NextPos();  // begins the next leg, if there is one

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN virtual Vector3 Spot() const;
  HIDDEN void BeginLeg(const Vector2& from);
  HIDDEN bool Step();  // false at the end of the last leg
  HIDDEN void Show();

  Vector2 startPos{0};
  float moveSpeed = 1;
  int ptCount = 0;
  float eachMoveTime = 0;
  Vector2 outPos{0};
};

// Ends with the way.
class MoveAnim : public PathAnim {
 public:
  void OnUpdate() override;
};

// Then holds the number in its place, for a fixed life.
class RoleInfoMoveAnim : public PathAnim {
 public:
  float endTimeDelay = 5;

  void Start() override;
  void OnUpdate() override;
  Vector3 WorldToSceenPos() const;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Vector3 Spot() const override;

  float endTime = 0;
};

// Holds the number at its spot. Without a time it does so for as long as other animations keep the number
// alive.
class PinAnim : public HUDAnimBase {
 public:
  float moveTime = 0;

  void OnUpdate() override;

 private:
  OPEN_TO_SCRIPTS;

  Vector2 outPos{0};
};

}  // namespace game
