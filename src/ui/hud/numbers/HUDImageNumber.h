#pragma once

#include "engine/scene/Component.h"
#include "ui/hud/numbers/HUDAnimBase.h"

namespace engine {
class CanvasGroup;
class Image;
class RectTransform;
class Transform;
}  // namespace engine

namespace game {

class HUDNumSpriteName;

// A number or a word that floats over a unit, drawn with an image for each character. It is styled, then
// started with SetPosition, and goes back to its pool when its animations have ended.
class HUDImageNumber : public Component {
 public:
  enum class HUD_NUM_TYPE : int {
    CRITICAL,
    RECOVERY_CRITICAL,
    PLAYER_HURT,
    ENEMY_HURT,
    RECOVERY,
    PLAYER_MPHURT,
    PLAYER_MPRECOVERY,
    JYUTSU,
    NINBOU,
    PARTNER_HURT
  };
  enum class HUD_ANIMATION_TYPE : int {
    CRITICAL,
    RECOVERY_CRITICAL,
    PLAYER_HURT,
    ENEMY_HURT,
    RECOVERY,
    ENEMY_INFO,
    PLAYER_INFO
  };

  class ImageNumItem : public Object {
   public:
    Ref<RectTransform> rect;
    Ref<Image> image;
    Ref<HUDNumSpriteName> numSpriteName;
  };

  int mValue = 0;  // for scripts, as the next two
  bool mSwitchTimer = true;
  std::string mTimerID;
  Vector3 mScreenOffset{0};  // of its motion, in pixels
  Vector3 mUserOffset{0};    // in a stack

  READABLE bool SwitchTimer() const;
  void SetSwitchTimer(bool value);
  READABLE Ref<CanvasGroup> CG() const;
  Ref<RectTransform> GetRect() const;
  Vector2 GetSize() const;
  Vector2 GetOffset() const;
  Vector3 WorldToSceenPos() const;

  void SetNumber(int num, HUD_NUM_TYPE type);
  void SetTextImage(int typeIndex, bool isRole);
  void SetTextImage(const std::string& typeStr, bool isRole);
  void SetAnimationType(HUD_ANIMATION_TYPE type);
  void SetPosition(Transform* pos);
  void SetAnimation();  // HUDImageNumberMotions.cpp
  void Play();
  void OffsetMoveAnima(const Vector3& offset);
  READABLE bool Running();  // releases it when it has just ended
  void Release();

  void OnCreated() override;
  void OnFrame() override;

  // Ends the first of the numbers when they are as many as `most`.
  HIDDEN static void MakeRoom(std::vector<Ref<HUDImageNumber>>& numbers, int most);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void DrawText(const std::string& key, bool isRole);
  HIDDEN Vector2 DrawCharacter(size_t index, const std::string& prefix, std::string_view name, float x,
                               float scale);
  HIDDEN Own<HUDAnimBase> AnimationAt(size_t index) const;
  template <class Animation>
  Animation& Append(HUDAnimType type, float delay);
  HIDDEN void Scale(float from, float to, float seconds, float delay);
  HIDDEN void Fade(float from, float to, float seconds, float delay);
  HIDDEN void Pin(const Vector3& offset, float seconds);
  HIDDEN HUDAnimBase& Move(HUDAnimType type, const Vector2& to, float seconds, float delay);
  HIDDEN void StepAside(const Vector2& spot);

  Ref<RectTransform> mRT;
  Ref<CanvasGroup> mGroup;
  std::string mTempStr;
  Ref<Transform> targetPos;
  bool running = false;
  HUD_ANIMATION_TYPE mAnimation = HUD_ANIMATION_TYPE::ENEMY_HURT;
  std::vector<Own<ImageNumItem>> mNumbers;  // they stay with it; those not in use have no size
  std::vector<Own<HUDAnimBase>> anims;
  static inline int m_MoveIndex = 5;  // the height of the next enemy damage number
};

}  // namespace game
