#pragma once

#include "skills/steps/shared/CommonStep.h"

namespace game {

// A step with a schedule of hits, each of which has a region of the skill's row.
class TimedHitStep : public CommonStep {
 public:
  std::vector<float> mSendTime;  // the hit moments
  int mRangeIndex = 0;           // the next of them
  Texts mRangeId;
  Vector3 mPos{0};  // the centre

  void OnDestroy() override;

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void ReadHits();
  HIDDEN void ComplainWithoutHits() const;
  // One hit a frame at most. Those who are struck reel from `from`.
  HIDDEN void ReportDueHit(const Vector3& centre, const Vector3& from);
  HIDDEN void ReportDueHit();
  HIDDEN virtual void Strike(const Vector3& centre, const Vector3& from);
  HIDDEN void StrikeRange(const Vector3& centre, const Vector3& from);
};

}  // namespace game
