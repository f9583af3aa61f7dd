#pragma once

namespace engine {
class AudioClip;
}  // namespace engine

namespace game {

// The sounds of the UI.
class UGUITool {
 public:
  static void PlaySound(AudioClip* clip, float volume, float pitch);
};

}  // namespace game
