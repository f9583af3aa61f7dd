/*
 * Keeps an on-screen marker pointing at one bell. Each frame OnFrame decides whether the marker
 * shows, updates its distance text and lets Place put it over the bell or at the edge.
 * SetCanvasAndRoot must come before the first frame with a unit, since Place uses both without a
 * check. DistSort ranks markers by the same view and distance tests, so that a panel can choose
 * among them.
 */
#include "features/events/bell/DirectRenderer.h"

#include "config/texts/TextData.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Text.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

void DirectRenderer::OnCreated() {
  PATCHABLE(this);
  // Has to run before SetData, which already uses the name widget.
  mWidgets.Find(GetTransform());
}

void DirectRenderer::SetCanvasAndRoot(RectTransform& root, Canvas& canvas) {
  PATCHABLE(this, root, canvas);
  mRoot = &root;
  mCanvas = &canvas;
}

void DirectRenderer::SetData(IUnitObject* targetObject) {
  PATCHABLE(this, targetObject);
  constexpr int kFirstBell = 18, kLastBell = 20;
  mUnit = targetObject;
  // Types 18, 19 and 20 take sprites lingdang_1, lingdang_2 and lingdang_3. Other units leave the
  // sprite as it was.
  if (mUnit && mUnit->NpcType >= kFirstBell && mUnit->NpcType <= kLastBell)
    mName->SetSpriteName(fmt::format("lingdang_{}", mUnit->NpcType - kFirstBell + 1));
}

bool DirectRenderer::InShowList() const {
  PATCHABLE(this);
  return mInShowList;
}

void DirectRenderer::SetInShowList(bool value) {
  PATCHABLE(this, value);
  mInShowList = value;
}

IUnitObject* DirectRenderer::GetObject() const {
  PATCHABLE(this);
  return mUnit.Get();
}

void DirectRenderer::Destory() {
  PATCHABLE(this);
  mWidgets.Forget();
  mRoot = nullptr;
  mCanvas = nullptr;
  // With no unit left, OnFrame returns at its first check.
  mUnit = nullptr;
}

bool DirectRenderer::InCamera() const {
  PATCHABLE(this);
  return CameraNow() && mUnit && CameraNow()->Sees(mUnit->Position());
}

bool DirectRenderer::IsBehindCollision() const {
  PATCHABLE(this);
  constexpr float kAboveGround = 0.05f;
  return CameraNow() && mUnit &&
         Physics::CastLine(Ref(CameraNow())->GetTransform().Position(),
                           mUnit->Position() + kUp * kAboveGround,
                           Layers::Mask({"Default", "Ground", "Build"}));
}

float DirectRenderer::GetDistance() const {
  PATCHABLE(this);
  // Stands in when there is no role or unit, which ranks the marker as far away.
  constexpr float kFarAway = 1000;
  const RoleObject* role = UnitObjectManager::Role();
  return role && mUnit ? glm::distance(mUnit->Position(), role->Position()) : kFarAway;
}

void DirectRenderer::OnFrame() {
  PATCHABLE(this);
  const RoleObject* role = UnitObjectManager::Role();
  if (!role || !mUnit || !CameraNow()) return;
  bool chosen = InShowList(), inView = chosen && InCamera();
  float distance = glm::distance(role->Position(), mUnit->Position());
  // Nearness hides the marker only while the bell is in view: at distance 5 a bell behind the
  // player still gets one.
  bool hide = !chosen || (inView && distance < kNear);
  // The scale is touched only when the state flips, not on every frame.
  if (std::exchange(mHide, hide) != hide) mSelfTransform->SetLocalScale(Vector3(hide ? 0 : 1));
  if (hide) return;
  mArrow->GetSceneObject().SetActive(!inView);
  // The fraction is cut off, so 7.9 shows as 7.
  mDistanceText->SetContent(std::to_string(int(distance)) + TextData::GetText("UI_bell_026"));
  Place(*Ref(CameraNow()));
}

void DirectRenderer::Place(const Camera& camera) {
  Vector3 seen = camera.WorldToScreen(mUnit->Position());
  // How far the marker may go from the centre. A root of 1280 by 720 and a marker of 80 by 80 give
  // 560 by 280.
  Vector2 reach = mRoot->Size() / 2.f - mSelfTransform->SizeDelta();
  Vector2 place = glm::max(
      glm::min(mRoot->ScreenToLocal(seen, mCanvas->ViewCamera()).value_or(Vector2(0)), reach), -reach);
  // Flipping x after the clamp keeps it within reach, and y goes to the bottom edge.
  if (seen.z < 0) place = {-place.x, -reach.y};  // what is behind the camera is seen mirrored
  mSelfTransform->SetAnchoredPosition(place);
  TurnUpTo(*mArrow, place);
}

std::pair<int, float> DistSort::RankOf(const DirectRenderer& marker) {
  // Lower ranks sort first. Bells out of view at 10, 40 and 3 come in the order 10, 40, 3, because
  // one nearer than kNear falls to rank 3; a bell in plain sight follows them.
  if (marker.InCamera()) return {marker.IsBehindCollision() ? 1 : 4, 0};
  float distance = marker.GetDistance();
  return distance >= DirectRenderer::kNear ? std::pair(2, distance) : std::pair(3, 0.f);
}

int DistSort::Compare(const DirectRenderer& x, const DirectRenderer& y) const {
  PATCHABLE(this, x, y);
  auto first = RankOf(x), second = RankOf(y);
  // Gives -1, 0 or 1. Pairs compare by rank first, so distance decides only between equal ranks.
  return (first > second) - (first < second);
}

}  // namespace game
