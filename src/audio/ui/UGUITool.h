#pragma once

namespace engine {
class AudioClip;
class AudioListener;
class AudioSource;
class Component;
class SceneObject;
}  // namespace engine

namespace game {

// The short sounds of the UI.
class UGUITool {
 public:
  static constexpr float kAudible = 0.01f;  // nothing is played at this volume or below

  // Not again within a tenth of a second. The pitch isn't applied, and the result is always null.
  static AudioSource* PlaySound(AudioClip* clip, float volume = 1, float pitch = 1);
  static bool GetActive(const Component* behaviour);
  static bool GetActive(const SceneObject* go);

 private:
  OPEN_TO_SCRIPTS;

  static inline Ref<AudioListener> mListener;
  static inline bool mLoaded = false;
  static inline float mGlobalVolume = 1;
  static inline float mLastTimestamp = 0;
  static inline Ref<AudioClip> mLastClip;
};

}  // namespace game
