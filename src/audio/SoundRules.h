#pragma once

namespace game {

class IUnitObject;
class SkillSoundInfo;

// What both sound managers and the UI's sounds go by.
class HIDDEN SoundRules {
 public:
  static bool IsOutOfScope(const SkillSoundInfo& sound, IUnitObject& unit);
  static bool IsFighting();             // a fight scene, or the role in a fight
  static bool IsAtPeace();              // neither, and there is a role
  static float UiVolume(float volume);  // with the player's settings, and quieter in a fight

  static void StoreMusicMute(bool mute);  // and tells of it
  static void StoreVoiceMute(bool mute);  // and switches the room's microphone and speaker
  static void OpenVoiceAsWanted();
  static void SetVoiceLevel(float volume, int fullLevel, int mostLevel);  // only in a room
};

}  // namespace game
