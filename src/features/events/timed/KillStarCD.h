#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Image;
class Text;
class Transform;
}  // namespace engine

namespace game {

// For scripts: the cooldown of a boss's skill.
class KillStarBossSkillCD : public Object {
 public:
  int64_t BossID = 0, StartTime = 0, CDTime = 0;
};

// Shows such a cooldown: as an image that empties, with the seconds left, and as a star that climbs a track.
class KillStarCD : public Component {
 public:
  // The first two are on its own object unless they are set.
  Ref<Transform> mTran;
  Ref<Image> mIma;
  Ref<Text> mTex;

  // `outTime` seconds are over and `time` are left.
  void SetSkillImaCD(float outTime, float time);
  void SetSkillStarTime(float start, float end, float outTime, float time);
  void Remove();

  void OnCreated() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Climb(float seconds);
  HIDDEN void CountDown(float seconds);
  HIDDEN void ShowSeconds();

  bool mIsKillStarCD = false;
  float skillStarHeightStart = 0, skillStarHeight = 0, skillStarGoHeight = 0, skillStarCD = 0;
  bool mIsStartImaCD = false;
  float mNeedImaTime = 0;
  float mCurrentRota = 0, mIndexTime = 0;  // the fill at the start, and what is used up
  float mTextCurrentTime = 0;
  float index = 0;  // seconds since the text changed
};

}  // namespace game
