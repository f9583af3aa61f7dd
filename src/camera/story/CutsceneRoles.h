#pragma once

namespace engine {
class AnimatorTrack;
class CutsceneGroup;
}  // namespace engine

namespace game {

// Puts the players' own figures and movements into a cutscene. The group "CGRole" is the own role, and a
// group "Sworn_N" the role of slot N.
class EXTENSIONS CutsceneRoles {
 public:
  static void SetModelData(CutsceneGroup& group, const std::string& index);
  // Exchanges the track's animations for those of the same names that the job and sex have.
  static void SetPlayerAction(AnimatorTrack& track, int job, int sex);

  HIDDEN static void Install();
};

}  // namespace game
