/*
 * Passes the player's mute and volume settings to and from PlayerPrefsManager, and reads the
 * game's three loudness factors once, when they are first needed. Setters for music and voice also
 * act on what is playing or on the room. Those for sounds only store, since Begin reads the volume
 * when a sound starts.
 */
#include "audio/GameSoundManager.h"

#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/ParseNumber.h"
#include "audio/SoundRules.h"
#include "config/game/GameData.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/text/Text.h"

namespace game {

namespace {

constexpr int kFullVoiceLevel = 200, kMostVoiceLevel = 199;

}  // namespace

// Fills the three factors from a text such as "0.8,0.6,0.5": music 0.8, skill sounds 0.6, UI
// sounds 0.5. With fewer than three fields they stay 0 and the flag stays unset, so the next call
// tries again; fields after the third are ignored. Code that reads the members directly, such as
// Begin and FadeIn, relies on an earlier call.
void GameSoundManager::CheckSoundLevelData() {
  PATCHABLE(this);
  if (mSoundLevelDataInited) return;
  // The views in factors point into this string, so it must live as long as they do.
  const std::string setting = GameData::GetGameData("SoundVolumeDel");
  std::vector<std::string_view> factors = Split(setting, ',');
  if (factors.size() < 3) return;
  mSceneBGSoundDel = ParseNumber<float>(factors[0]);
  mSkillSoundDel = ParseNumber<float>(factors[1]);
  mUISoundDel = ParseNumber<float>(factors[2]);
  mSoundLevelDataInited = true;
}

float GameSoundManager::SceneBGSoundDel() {
  PATCHABLE(this);
  CheckSoundLevelData();
  return mSceneBGSoundDel;
}

void GameSoundManager::SetSceneBGSoundDel(float value) {
  PATCHABLE(this, value);
}

float GameSoundManager::SkillSoundDel() {
  PATCHABLE(this);
  CheckSoundLevelData();
  return mSkillSoundDel;
}

void GameSoundManager::SetSkillSoundDel(float value) {
  PATCHABLE(this, value);
}

float GameSoundManager::UISoundDel() {
  PATCHABLE(this);
  CheckSoundLevelData();
  return mUISoundDel;
}

void GameSoundManager::SetUISoundDel(float value) {
  PATCHABLE(this, value);
}

bool GameSoundManager::MuteMusic() const {
  PATCHABLE(this);
  return PlayerPrefsManager::Instance->Music() == 0;
}

void GameSoundManager::SetMuteMusic(bool value) {
  PATCHABLE(this, value);
  // The setting is stored first because ResumeSceneBGM returns unless it reads 1.
  SoundRules::StoreMusicMute(value);
  // The 0 asks for the usual fade speed; if PauseMusic is set, the music halts without a fade.
  value ? PauseSceneBGM(0) : ResumeSceneBGM();
}

float GameSoundManager::MusicVolume() const {
  PATCHABLE(this);
  return PlayerPrefsManager::Instance->MusicVolume();
}

// The new volume is applied at once, without a fade: a piece at 0.8 with a value of 0.5 and a
// factor of 0.5 goes to 0.2. A fade-in under way is thereby at its goal and ends at the next tick,
// while a fade-out goes on from the new volume.
void GameSoundManager::SetMusicVolume(float value) {
  PATCHABLE(this, value);
  PlayerPrefsManager::Instance->SetMusicVolume(value);
  RaiseEvent(ClientEventDefine::MusicVolumeChange);
  if (mSceneBgSound) mSceneBgSound->volume = mSceneBgVolume * value * SceneBGSoundDel();
}

bool GameSoundManager::MuteAudio() const {
  PATCHABLE(this);
  return PlayerPrefsManager::Instance->Audio() == 0;
}

// Sounds that already play are left alone. New ones are held back in PlayAudio, and those still
// loading in LoadSoundComplete.
void GameSoundManager::SetMuteAudio(bool value) {
  PATCHABLE(this, value);
  PlayerPrefsManager::Instance->SetAudio(!value);
}

float GameSoundManager::AudioVolume() const {
  PATCHABLE(this);
  return PlayerPrefsManager::Instance->AudioVolume();
}

// A playing sound keeps the volume it began with.
void GameSoundManager::SetAudioVolume(float value) {
  PATCHABLE(this, value);
  PlayerPrefsManager::Instance->SetAudioVolume(value);
}

bool GameSoundManager::MuteVoice() const {
  PATCHABLE(this);
  return PlayerPrefsManager::Instance->Voice() == 0;
}

void GameSoundManager::SetMuteVoice(bool value) {
  PATCHABLE(this, value);
  SoundRules::StoreVoiceMute(value);
}

// Although const, it sends the level to the room. OnEnterRoomComplete calls it for that effect
// alone, since a level set before the room was entered has not been sent.
float GameSoundManager::VoiceVolume() const {
  PATCHABLE(this);
  float volume = PlayerPrefsManager::Instance->VoiceVolume();
  SoundRules::SetVoiceLevel(volume, kFullVoiceLevel, kMostVoiceLevel);
  return volume;
}

// Outside a room the value is only stored, and reaches the voice service on entry.
void GameSoundManager::SetVoiceVolume(float value) {
  PATCHABLE(this, value);
  PlayerPrefsManager::Instance->SetVoiceVolume(value);
  SoundRules::SetVoiceLevel(value, kFullVoiceLevel, kMostVoiceLevel);
}

}  // namespace game
