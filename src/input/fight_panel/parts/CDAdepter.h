#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Object.h"

namespace engine {
class Image;
class RectTransform;
}  // namespace engine

namespace game {

class CustomImageNumber;
class JoyStickPanel;

// The cooldown of one skill, shown over its slot and parked out of sight while it has none.
class CDAdepter : public Object {
 public:
  using CoolCDEnd = Delegate<void(int64_t skillId)>;

  CDAdepter(JoyStickPanel* joy, RectTransform& rect, int64_t skillId);

  Ref<JoyStickPanel> mJoy;
  Ref<RectTransform> mRect;
  Ref<Image> mCDImage1, mCDImage2, mImageObj;  // the last is the one in use
  Ref<CustomImageNumber> mImageNum;
  CoolCDEnd OnCoolCDEnd;
  float currentTime = 0, endTime = 0, cdAllTime = 0;
  bool InCD = false, IsAllCD = false;
  int64_t mSkillId = 0;
  int mSkillIndex = 0;

  READABLE int64_t SkillId() const;
  READABLE int SkillIndex() const;
  void SetCD(float _currentTime, float _endTime, float _cdAllTime);
  void ResetCDImage();
  void OnUpdate();
  void UpdateCD();
  void SetParent(RectTransform* parent);
  void Recovery();
  void StopCD();   // without the callback,
  void ClearCD();  // and with it

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void End();
};

}  // namespace game
