/*
 * Counts a skill's cooldown up from currentTime to endTime and draws what is left as a fill and a
 * number. SetCD starts it and ResetCDImage picks the image for the skill's slot; OnUpdate then
 * drives UpdateCD until End hides both, tells the listener and hands the object back to the panel
 * through Recovery.
 */
#include "input/fight_panel/parts/CDAdepter.h"

#include "engine/core/math/Nearly.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "input/fight_panel/JoyStickPanel.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/Widgets.h"
#include "ui/widgets/texts/CustomImageNumber.h"

namespace game {

CDAdepter::CDAdepter(JoyStickPanel* joy, RectTransform& rect, int64_t skillId)
    : mJoy(joy),
      mRect(&rect),
      mCDImage1(Widgets::At<Image>(&rect, "CDImage1")),
      mCDImage2(Widgets::At<Image>(&rect, "CDImage2")),
      mImageNum(Widgets::At<CustomImageNumber>(&rect, "CDNum")),
      mSkillId(skillId) {
  Activate(mImageNum, false);
  PATCHABLE_CONSTRUCTOR(this, joy, rect, skillId);
}

void CDAdepter::SetCD(float _currentTime, float _endTime, float _cdAllTime) {
  PATCHABLE(this, _currentTime, _endTime, _cdAllTime);
  currentTime = _currentTime;
  endTime = _endTime;
  cdAllTime = _cdAllTime;
  InCD = true;
  ResetCDImage();
}

// Hides whatever was showing and leaves it hidden; the next UpdateCD turns the chosen image on
// again.
void CDAdepter::ResetCDImage() {
  PATCHABLE(this);
  constexpr float kSizes[JoyStickPanel::kSlots] = {0,  0,  0,  0,  78,  78, 62,
                                                   62, 69, 69, 85, 100, 0,  0};  // 0: as it is
  mSkillIndex = mJoy->GetIndexBySkillId(mSkillId);
  if (mSkillIndex >= 0 && mSkillIndex < JoyStickPanel::kSlots) {
    mImageObj = mSkillIndex == JoyStickPanel::kArtifact ? mCDImage2 : mCDImage1;
    Activate(mCDImage1, false);
    Activate(mCDImage2, false);
    // Slot 4 gives a 78 by 78 image and slot 11 one of 100, while slot 0 keeps the size it has.
    if (float size = kSizes[mSkillIndex])
      Ref(RectTransform::Of(&mCDImage1->GetTransform()))->SetSizeDelta(Vector2(size));
  }
  Activate(mImageObj, false);
}

void CDAdepter::OnUpdate() {
  PATCHABLE(this);
  if (!InCD) return;
  // A skill that no longer sits in a slot goes back to the panel; medicines are exempt from the
  // test. UpdateCD still runs afterwards.
  if (mJoy && !JoyStickPanel::IsMedicine(mSkillId) &&
      std::ranges::none_of(mJoy->mSkillIds, [this](const auto& slot) { return slot.second == mSkillId; }))
    Recovery();
  UpdateCD();
}

void CDAdepter::UpdateCD() {
  PATCHABLE(this);
  if (!mImageObj) return;
  currentTime += float(Time::Delta());
  // At exactly endTime the cooldown still shows, with an empty fill and the number 0.
  if (currentTime > endTime) return End();
  InCD = true;
  Activate(mImageObj, true);
  // With currentTime 3.5 and both other times 10, the fill is 0.65 and the number rounds up to 7.
  mImageObj->SetFillAmount((endTime - currentTime) / cdAllTime);
  Activate(mImageNum, true);
  if (mImageNum) mImageNum->SetNumber(ToWhole(std::ceil(endTime - currentTime)));
}

void CDAdepter::SetParent(RectTransform* parent) {
  PATCHABLE(this, parent);
  if (!mRect) return;
  mRect->SetParent(parent, false);
  mRect->SetAnchoredPosition(Vector2(0));
  mRect->SetLocalScale(Vector3(1));
}

void CDAdepter::Recovery() {
  PATCHABLE(this);
  InCD = false;
  if (mJoy) mJoy->Recovery(*this);
}

void CDAdepter::StopCD() {
  PATCHABLE(this);
  IsAllCD = false;
  Recovery();
}

void CDAdepter::ClearCD() {
  PATCHABLE(this);
  currentTime = endTime = 0;
  End();
}

// The flags drop before the callback, so a listener that reads them finds the cooldown over.
void CDAdepter::End() {
  InCD = IsAllCD = false;
  Activate(mImageObj, false);
  Activate(mImageNum, false);
  OnCoolCDEnd(mSkillId);
  Recovery();
}

int64_t CDAdepter::SkillId() const {
  PATCHABLE(this);
  return mSkillId;
}

int CDAdepter::SkillIndex() const {
  PATCHABLE(this);
  return mSkillIndex;
}

}  // namespace game
