#pragma once

#include "config/Column.h"

namespace game {

// A row of the table of camera shakes; CameraShaker tells what its numbers do.
class CameraShakeInfo : public Object {
 public:
  int mId = Column("ID");
  int mNumofShakes = Column("numberOfShakes");
  Vector3 mShakeAmount = Column("shakeAmount");
  Vector3 mRotationAmount = Column("rotationAmount");
  float mDistance = Column("distance").Or("");
  float mSpeed = Column("speed").Or("");
  float mDecay = Column("decay").Or("");
  float mGuiShakeModifier = Column("guiShakeModifier").Or("");
  bool mMultiplyByTimeScale = Column("multiplyByTimeScale").Is(1);
  bool mPingpong = Column("pingpong").Is(1);
  Nullable<std::string> mRadioBlur = Column("radioBlur");  // "FACTOR,SPEED,FRAMES"
  Nullable<std::string> mDesc = Column("Des").Or("desc");

  HIDDEN void Play() const;  // without the blur
};

}  // namespace game
