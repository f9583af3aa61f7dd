#pragma once

#include "engine/core/Nullable.h"

namespace game {

// What one quality tier turns on.
class QualityInfo : public Object {
 public:
  Nullable<std::string> mQualityName;
  int mQualityType = 0;  // 0 is "Low", 1 "Mid", 2 "High"
  bool mPostEffect = false;
  bool mCameraBloom = false;
  bool mCameraDepth = false;  // for scripts
  bool mCameraColorGrading = false;
  float mCameraFar = 0;
  bool mCameraMSAA = false;
  float mMaxScreenWidth = 0;  // the share of the device's width and height that is rendered
  bool mShadowOcclusion = false;
  bool mSelfShadow = false;
  int mMaxLOD = 0;
  bool mCurveFog = false;
  float mCullingParam = 0;
  bool mOutline = false;
};

}  // namespace game
