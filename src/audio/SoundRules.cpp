/*
 * Answers what the sound code needs to know about the role and the scene, and carries mute and
 * level changes on to the settings, the listeners and the voice room. It keeps no state of its
 * own: each answer is worked out from the managers at the time of the call.
 */
#include "audio/SoundRules.h"

#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/settings/PlayerPrefsManager.h"
#include "audio/GameSoundManager.h"
#include "audio/VoiceManager.h"
#include "net/values/ObjID.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/tables/SkillSoundInfo.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

// Nothing without a role.
std::optional<int> RoleLogicState() {
  const GameSceneObj* role = UnitObjectManager::RoleData();
  return role ? std::optional(role->QueryPropInt("LogicState")) : std::nullopt;
}

bool InFightScene() {
  return GameSceneManager::Instance && GameSceneManager::Instance->IsFightScene;
}

}  // namespace

// Only a row with mScope can be out of scope, and then for a unit with IsPlayer set or for a
// partner without a MasterRole.
bool SoundRules::IsOutOfScope(const SkillSoundInfo& sound, IUnitObject& unit) {
  return sound.mScope && (unit.IsPlayer || (IsPartner(&unit) && !unit.MasterRole()));
}

bool SoundRules::IsFighting() {
  return InFightScene() || RoleLogicState().value_or(0) != 0;
}

// Not the opposite of IsFighting: outside a fight scene and without a role, both are false,
// because an empty optional doesn't equal 0.
bool SoundRules::IsAtPeace() {
  return !InFightScene() && RoleLogicState() == 0;
}

// Muted audio gives 0. At an AudioVolume of 0.5 and a UI factor of 0.4, a volume of 1 becomes 0.5,
// and 0.2 in a fight.
float SoundRules::UiVolume(float volume) {
  if (const PlayerPrefsManager* settings = PlayerPrefsManager::Instance.Get())
    volume *= settings->Audio() == 0 ? 0 : settings->AudioVolume();
  return IsFighting() ? volume * GameSoundManager::Instance->UISoundDel() : volume;
}

// Stored before the event is raised, so a listener that reads the setting finds the new one.
void SoundRules::StoreMusicMute(bool mute) {
  PlayerPrefsManager::Instance->SetMusic(!mute);
  RaiseEvent(ClientEventDefine::MusicMuteChange, mute);
}

void SoundRules::StoreVoiceMute(bool mute) {
  // This must come first: EnableMic and EnableSpeaker ask MuteVoice and would refuse to open while
  // it still reads muted.
  PlayerPrefsManager::Instance->SetVoice(!mute);
  if (!VoiceManager::Instance->IsRoomEntered()) return;
  if (!mute) return OpenVoiceAsWanted();
  VoiceManager::Instance->EnableMic(false);
  VoiceManager::Instance->EnableSpeaker(false);
}

// It only switches on; what the player doesn't want is left as it is.
void SoundRules::OpenVoiceAsWanted() {
  if (PlayerPrefsManager::Instance->MacState() == 1) VoiceManager::Instance->EnableMic(true);
  if (PlayerPrefsManager::Instance->SpeakerState() == 1) VoiceManager::Instance->EnableSpeaker(true);
}

void SoundRules::SetVoiceLevel(float volume, int fullLevel, int mostLevel) {
  if (!VoiceManager::Instance->IsRoomEntered()) return;
  // With the manager's 200 and 199, a volume of 0.5 gives level 100, and 1 gives 199 instead of
  // 200.
  int level = int(std::min(volume * float(fullLevel), float(mostLevel)));
  VoiceManager::Instance->SetMicVolume(level);
  VoiceManager::Instance->SetSpeakerVolume(level);
}

}  // namespace game
