/*
 * Builds the list of animations that a floating number plays, one recipe for each animation type.
 * SetAnimation picks the recipe, and its helpers take animations from HUDManager's cache through
 * Append, fill in their settings and leave them in anims. Nothing plays here: the settings are
 * read when the animations start, so they must be complete by then.
 */
#include "ui/hud/numbers/HUDImageNumber.h"

#include "engine/core/math/Random.h"
#include "engine/scene/Time.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "ui/hud/HUDManager.h"
#include "ui/hud/numbers/NumberAnims.h"

namespace game {

// The recipes. Each step ends with its seconds and its delay; offsets are pixels, upwards and to the right.
void HUDImageNumber::SetAnimation() {
  PATCHABLE(this);
  Vector2 spot = WorldToSceenPos();
  switch (mAnimation) {
    case HUD_ANIMATION_TYPE::CRITICAL:
    case HUD_ANIMATION_TYPE::RECOVERY_CRITICAL:
      // The number shrinks from double size in 0.1 s, rests until 0.6 s, then grows and fades out
      // together by 0.8 s. The pin has no time of its own and holds the place meanwhile.
      Scale(2, 1, 0.1f, 0);
      Scale(1, 2, 0.1f, 0.6f);
      Fade(1, 0, 0.2f, 0.6f);
      Pin(Vector3(0), 0);
      break;
    case HUD_ANIMATION_TYPE::PLAYER_HURT:
      Fade(1, 0, 0.2f, 0.6f);
      Move(HUDAnimType::ROLE_INFO_MOVE, spot + Vector2(-60, 0), 0.3f, 0);
      // PathAnim copies mScreenOffset in its Start, so setting it after Move is still in time.
      mScreenOffset = {0, -120, 0};
      break;
    case HUD_ANIMATION_TYPE::ENEMY_HURT:
      StepAside(spot);
      Fade(1, 0, 0.2f, 0.2f);
      break;
    case HUD_ANIMATION_TYPE::RECOVERY:
      Fade(1, 0, 0.2f, 0.3f);
      Move(HUDAnimType::ROLE_INFO_MOVE, spot + Vector2(-50, 0), 0.2f, 0.1f);
      mScreenOffset = {100, -100, 0};
      break;
    case HUD_ANIMATION_TYPE::ENEMY_INFO:
    case HUD_ANIMATION_TYPE::PLAYER_INFO:
      Move(HUDAnimType::MOVE, spot + Vector2{80 + Random::Range(0, 30), 80 + Random::Range(50, 100)}, 0.3f,
           0);
      Fade(0, 1, 0.1f, 0);
      Fade(1, 0, 0.15f, 1);
      mScreenOffset = {0, -150, 0};
      break;
  }
}

// Enemy damage stands a step lower than the one before it, then slides away. The hits of one frame make one
// column.
void HUDImageNumber::StepAside(const Vector2& spot) {
  constexpr int kTopStep = 5;
  constexpr float kStepHeight = 15;
  static struct {
    int64_t frame = -1;
    float jitter = 0, slide = 0;
  } column;
  // The column is static, so numbers of the same frame share one jitter and one slide; a new frame
  // draws both again.
  if (column.frame != Time::Frame())
    column = {Time::Frame(), float(Random::Range(-20, 20)), Random::Range(50.0f, 100.0f)};

  // The index runs from 5 down to 0, which gives heights of 75, 60, 45, 30, 15 and 0, then begins
  // at the top again.
  if (m_MoveIndex < 0) m_MoveIndex = kTopStep;
  Vector3 offset(column.jitter, kStepHeight * float(m_MoveIndex--), 0);
  // The pin lasts 0.2 s, just as long as the move is delayed. Both use the same offset, or the
  // number would jump between them.
  Pin(offset, 0.2f);
  Move(HUDAnimType::MOVE, spot + Vector2(column.slide, 0), 0.2f, 0.2f).userOffset = offset;
}

template <class Animation>
Animation& HUDImageNumber::Append(HUDAnimType type, float delay) {
  // The type chooses the cached object and Animation the class it is cast to, so the two must
  // agree.
  Own<HUDAnimBase> animation = HUDManager::Instance->GetCacheAnim(type);
  animation->Init(mRT.Get(), targetPos.Get(), mGroup.Get(), type, this);
  animation->SetDelay(delay);
  anims.push_back(animation);
  return *Ref(dynamic_cast<Animation*>(animation.Get()));
}

void HUDImageNumber::Scale(float from, float to, float seconds, float delay) {
  auto& scale = Append<ScaleAnim>(HUDAnimType::SCALE, delay);
  scale.mStartSize = from;
  scale.mEndSize = to;
  scale.scaleTime = seconds;
}

void HUDImageNumber::Fade(float from, float to, float seconds, float delay) {
  auto& fade = Append<AlphaAnim>(HUDAnimType::ALPHA, delay);
  fade.startAlpha = from;
  fade.endAlpha = to;
  fade.alphaTime = seconds;
}

void HUDImageNumber::Pin(const Vector3& offset, float seconds) {
  auto& pin = Append<PinAnim>(HUDAnimType::PIN, 0);
  pin.screenoffset = offset;
  pin.moveTime = seconds;
}

HUDAnimBase& HUDImageNumber::Move(HUDAnimType type, const Vector2& to, float seconds, float delay) {
  auto& move = Append<PathAnim>(type, delay);
  move.ptList = std::vector{to};
  move.moveTime = seconds;
  return move;
}

}  // namespace game
