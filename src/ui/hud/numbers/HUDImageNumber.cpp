/*
 * Draws a number or word from pooled images and runs the animations that carry it over a unit.
 * SetNumber or SetTextImage fills the images, SetAnimationType picks the motion, and SetPosition,
 * which must come after it, sets up and starts the animations and hands some kinds to a stack.
 * OnFrame then updates them until Running finds none still going and calls Release, which gives
 * the number back to the pool and its animations to the cache. The images stay with the number for
 * its next use.
 */
#include "ui/hud/numbers/HUDImageNumber.h"

#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "ui/hud/HUDManager.h"
#include "ui/hud/numbers/HUDNumPool.h"
#include "ui/hud/numbers/HUDNumSpriteName.h"
#include "ui/hud/numbers/QueueAnims.h"

namespace game {

namespace {

struct DigitStyle {
  const char* prefix = "";
  const char* sign = "";
  float scale = 1;
};

// By HUD_NUM_TYPE.
constexpr DigitStyle kDigitStyles[] = {
    {"baoji_"},       {"combo_shuzi1_"}, {"shanghai_", "-"}, {"pugong_"}, {"zhiliao_", "+"},
    {"huilan_", "-"}, {"huilan_", "+"},  {"tishu_"},         {"dunshu_"}, {"zhandouli_", "", 0.8f}};

}  // namespace

void HUDImageNumber::OnCreated() {
  PATCHABLE(this);
  mRT = RectTransform::Of(&GetTransform());
  mGroup = GetSceneObject().Get<CanvasGroup>();
  mTimerID = std::to_string(InstanceNumber());
}

bool HUDImageNumber::SwitchTimer() const {
  PATCHABLE(this);
  return mSwitchTimer;
}

void HUDImageNumber::SetSwitchTimer(bool value) {
  PATCHABLE(this, value);
  mSwitchTimer = value;
}

Ref<CanvasGroup> HUDImageNumber::CG() const {
  PATCHABLE(this);
  return mGroup;
}

Ref<RectTransform> HUDImageNumber::GetRect() const {
  PATCHABLE(this);
  return mRT;
}

Vector2 HUDImageNumber::GetSize() const {
  PATCHABLE(this);
  return mRT->SizeDelta();
}

Vector2 HUDImageNumber::GetOffset() const {
  PATCHABLE(this);
  return mRT->AnchoredPosition();
}

Vector3 HUDImageNumber::WorldToSceenPos() const {
  PATCHABLE(this);
  // Follows the target as it moves, unlike the animations, which keep the position they got in
  // Init.
  return targetPos ? HUDAnimBase::OnScreen(targetPos->Position()) : Vector3(0);
}

// Drawing.

void HUDImageNumber::SetNumber(int num, HUD_NUM_TYPE type) {
  PATCHABLE(this, num, type);
  mValue = num;
  // A type outside the table, negative ones included, gets no prefix, no sign and scale 1.
  DigitStyle style = size_t(type) < std::size(kDigitStyles) ? kDigitStyles[size_t(type)] : DigitStyle();
  mTempStr = style.sign + GameTools::IntMoney2String(num);
  Vector2 size(0);
  for (size_t i = 0; i < mTempStr.size(); ++i) {
    // With PLAYER_HURT, the text "1,200" becomes "-1,200", and its comma is looked up as
    // "shanghai_dh". Each character starts at the summed widths of those before it. Images beyond
    // the end of the text aren't touched here; Release is what shrinks them to nothing.
    Vector2 drawn = DrawCharacter(i, style.prefix, mTempStr[i] == ',' ? "dh" : mTempStr.substr(i, 1), size.x,
                                  style.scale);
    size = {size.x + drawn.x, drawn.y};
  }
  mRT->SetSizeDelta(size);
}

void HUDImageNumber::SetTextImage(int typeIndex, bool isRole) {
  PATCHABLE(this, typeIndex, isRole);
  DrawText(std::to_string(typeIndex), isRole);
}

void HUDImageNumber::SetTextImage(const std::string& typeStr, bool isRole) {
  PATCHABLE(this, typeStr, isRole);
  DrawText(typeStr, isRole);
}

void HUDImageNumber::DrawText(const std::string& key, bool isRole) {
  mRT->SetSizeDelta(DrawCharacter(0, isRole ? "m_" : "e_", key, 0, 1));
}

// Returns its size, whatever the scale.
Vector2 HUDImageNumber::DrawCharacter(size_t index, const std::string& prefix, std::string_view name, float x,
                                      float scale) {
  if (index >= mNumbers.size()) {
    Image* image = HUDManager::Instance->GetHudNum()->GetBloodNum();
    if (!image) return Vector2(0);
    Own<ImageNumItem> added = mNumbers.emplace_back(Make<ImageNumItem>());
    added->rect = &image->GetRectTransform();
    added->image = image;
    added->numSpriteName = image->GetSceneObject().Get<HUDNumSpriteName>();
    added->rect->SetParent(&*mRT, false);
  }
  Own<ImageNumItem> item = mNumbers.at(index);
  item->rect->SetLocalPosition(Vector3(0));
  item->rect->SetLocalScale(Vector3(scale));
  item->rect->SetLocalRotation(kNoRotation);
  item->numSpriteName->SetSpriteName(prefix, prefix + std::string(name));
  // The native size comes from the sprite, so the name must be set first; the width returned below
  // places the next character.
  item->image->SetNativeSize();
  item->image->GetSceneObject().SetActive(true);
  item->rect->SetAnchoredPosition({x, 0});
  return item->rect->SizeDelta();
}

// Its flight.

void HUDImageNumber::SetAnimationType(HUD_ANIMATION_TYPE type) {
  PATCHABLE(this, type);
  mAnimation = type;
}

void HUDImageNumber::SetPosition(Transform* pos) {
  PATCHABLE(this, pos);
  // Must precede Place below, which reads it through WorldToSceenPos.
  targetPos = pos;
  running = true;
  SetAnimation();
  Play();
  HUDAnimBase::Place(*mRT, WorldToSceenPos() + mScreenOffset);
  HUDManager& manager = *HUDManager::Instance;
  if (mAnimation == HUD_ANIMATION_TYPE::RECOVERY) manager.QueueAdder->AddImageNumber(*this);
  if (mAnimation == HUD_ANIMATION_TYPE::ENEMY_HURT) manager.CheckAddHurtAnim(*this);
  if (mAnimation == HUD_ANIMATION_TYPE::PLAYER_HURT) manager.QueueMove->AddImageNumber(*this);
}

// Null when a script has taken it away meanwhile.
Own<HUDAnimBase> HUDImageNumber::AnimationAt(size_t index) const {
  return index < anims.size() ? anims[index] : nullptr;
}

void HUDImageNumber::Play() {
  PATCHABLE(this);
  for (size_t i = 0; i < anims.size(); ++i)
    if (Own<HUDAnimBase> animation = AnimationAt(i)) animation->Start();
}

void HUDImageNumber::OffsetMoveAnima(const Vector3& offset) {
  PATCHABLE(this, offset);
  // Replaces the former offset: 20 and then 40 give 40, not 60.
  mUserOffset = offset;
  HUDAnimBase::Place(*mRT, WorldToSceenPos() + mScreenOffset + mUserOffset);
  for (size_t i = 0; i < anims.size(); ++i)
    if (Own<HUDAnimBase> animation = AnimationAt(i)) animation->ForceOffsetPos(offset);
}

void HUDImageNumber::OnFrame() {
  PATCHABLE(this);
  // An animation that ends in the loop below is noticed here on the next frame, and the number is
  // released then if no other is running.
  if (!Running()) return;
  for (size_t i = anims.size(); i-- > 0;)
    if (Own<HUDAnimBase> animation = AnimationAt(i)) animation->OnUpdate();
}

bool HUDImageNumber::Running() {
  PATCHABLE(this);
  if (!running) return false;
  // An animation still in its delay counts as running, since HUDAnimBase::Start sets the flag at
  // once. With no animations at all, the number is released at the first call.
  for (size_t i = 0; i < anims.size(); ++i)
    if (Own<HUDAnimBase> animation = AnimationAt(i); animation && animation->Running()) return true;
  running = false;
  Release();
  return false;
}

void HUDImageNumber::Release() {
  PATCHABLE(this);
  HUDManager& manager = *HUDManager::Instance;
  manager.RemoveHurtAnim(*this);
  // At once: it may fly again, in another way, before the stacks next look at it.
  manager.QueueMove->Forget(*this);
  manager.QueueAdder->Forget(*this);
  // A scale of 0 hides the images without deactivating them; DrawCharacter restores the scale of
  // those it uses again.
  for (const Own<ImageNumItem>& item : mNumbers) item->rect->SetLocalScale(Vector3(0));
  mGroup->SetAlpha(1);
  manager.GetHudNum()->FreeBloodNum(*this);
  for (size_t i = 0; i < anims.size(); ++i) {
    Own<HUDAnimBase> animation = AnimationAt(i);
    if (!animation) continue;
    // Drops the references to this number before the cache can hand the animation to another.
    animation->UnInit();
    manager.HUDAnimIntoCache(animation);
  }
  anims.clear();
  running = false;
  targetPos = nullptr;
  mScreenOffset = mUserOffset = Vector3(0);
}

// With most at 4, a list of 4 loses its first and has room for one more, while a list of 6 still
// keeps 5. The entry leaves the list before Release runs, and the local Ref holds on to it, so
// nothing here depends on the list afterwards.
void HUDImageNumber::MakeRoom(std::vector<Ref<HUDImageNumber>>& numbers, int most) {
  if (numbers.empty() || std::ssize(numbers) < most) return;
  Ref<HUDImageNumber> oldest = numbers.front();
  numbers.erase(numbers.begin());
  if (oldest) oldest->Release();
}

}  // namespace game
