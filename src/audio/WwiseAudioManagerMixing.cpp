/*
 * Turns the player's stored volumes and mutes into parameters of the sound engine, and mutes or
 * stops whole groups of sounds by posting named events. Volumes are read from PlayerPrefsManager,
 * become 0 when muted, and are scaled on their way to SetRTPCValueByName. Pausing leaves these
 * parameters alone and posts a mute event, which the matching unmute event takes back.
 */
#include "audio/WwiseAudioManager.h"

#include "app/settings/PlayerPrefsManager.h"
#include "audio/GameSoundManager.h"
#include "audio/SoundRules.h"
#include "engine/scene/SceneObject.h"

namespace game {

namespace {

// Stored volumes go from 0 to 1 and the engine's parameters from 0 to 100, so 0.5 is sent as 50.
constexpr float kFullVolume = 100;
constexpr int kLoudestVoice = 150;

}  // namespace

float WwiseAudioManager::MusicVolume() const {
  PATCHABLE(this);
  return PlayerPrefsManager::Instance->MusicVolume();
}

// While music is muted the new volume is stored but 0 is sent. It is first heard when
// SetMuteMusic(false) reads it back.
void WwiseAudioManager::SetMusicVolume(float value) {
  PATCHABLE(this, value);
  PlayerPrefsManager::Instance->SetMusicVolume(value);
  SetMusicValue(MuteMusic() ? 0 : value);
}

// The stored number says whether music is on, so 0 means muted.
bool WwiseAudioManager::MuteMusic() const {
  PATCHABLE(this);
  return PlayerPrefsManager::Instance->Music() == 0;
}

void WwiseAudioManager::SetMuteMusic(bool value) {
  PATCHABLE(this, value);
  SoundRules::StoreMusicMute(value);
  SetMusicValue(value ? 0 : MusicVolume());
}

float WwiseAudioManager::AudioVolume() const {
  PATCHABLE(this);
  return PlayerPrefsManager::Instance->AudioVolume();
}

void WwiseAudioManager::SetAudioVolume(float value) {
  PATCHABLE(this, value);
  PlayerPrefsManager::Instance->SetAudioVolume(value);
  SetAudioValue(MuteAudio() ? 0 : value);
}

bool WwiseAudioManager::MuteAudio() const {
  PATCHABLE(this);
  return PlayerPrefsManager::Instance->Audio() == 0;
}

// MuteAudio keeps giving the stored setting after this call. If that says "on" with a volume of
// 0.5, SetMuteAudio(true) sends 0, and the next SetAudioSwitch sends 50 again.
void WwiseAudioManager::SetMuteAudio(bool value) {
  PATCHABLE(this, value);
  SetAudioValue(value ? 0 : AudioVolume());
}

float WwiseAudioManager::VoiceVolume() const {
  PATCHABLE(this);
  float volume = PlayerPrefsManager::Instance->VoiceVolume();
  SoundRules::SetVoiceLevel(volume, kLoudestVoice, kLoudestVoice);
  return volume;
}

void WwiseAudioManager::SetVoiceVolume(float value) {
  PATCHABLE(this, value);
  PlayerPrefsManager::Instance->SetVoiceVolume(value);
  SoundRules::SetVoiceLevel(value, kLoudestVoice, kLoudestVoice);
}

bool WwiseAudioManager::MuteVoice() const {
  PATCHABLE(this);
  return PlayerPrefsManager::Instance->Voice() == 0;
}

void WwiseAudioManager::SetMuteVoice(bool value) {
  PATCHABLE(this, value);
  SoundRules::StoreVoiceMute(value);
}

// The voices need no call of their own, because SetAudioSwitch reaches their parameter through
// SetAudioValue.
void WwiseAudioManager::InitMusicSwitch() {
  PATCHABLE(this);
  SetMusicSwitch();
  SetAudioSwitch();
}

void WwiseAudioManager::SetMusicSwitch() {
  PATCHABLE(this);
  SetMusicValue(MuteMusic() ? 0 : MusicVolume());
}

void WwiseAudioManager::SetAudioSwitch() {
  PATCHABLE(this);
  SetAudioValue(MuteAudio() ? 0 : AudioVolume());
}

// Reading VoiceVolume also sets the level of the voice chat. While muted it isn't read, so only
// the engine's parameter changes.
void WwiseAudioManager::SetVoiceSwitch() {
  PATCHABLE(this);
  SetVoiceValue(MuteVoice() ? 0 : VoiceVolume());
}

void WwiseAudioManager::SetMusicValue(float value) {
  PATCHABLE(this, value);
  SetRTPCValueByName(mMusicRTPCName, value * kFullVolume);
}

// Overwrites the voice, player and UI parameters too. A value of their own for one of these has to
// be set after this call to last.
void WwiseAudioManager::SetAudioValue(float value) {
  PATCHABLE(this, value);
  SetRTPCValueByName(mSFXRTPCName, value * kFullVolume);
  SetVoiceValue(value);
  SetPlayerAudioValue(value);
  SetUIAudioValue(value);
}

void WwiseAudioManager::SetVoiceValue(float value) {
  PATCHABLE(this, value);
  SetRTPCValueByName(mVoiceRTPCName, value * kFullVolume);
}

void WwiseAudioManager::SetPlayerAudioValue(float value) {
  PATCHABLE(this, value);
  SetRTPCValueByName(mPlayerRTPCName, value * kFullVolume);
}

void WwiseAudioManager::SetUIAudioValue(float value) {
  PATCHABLE(this, value);
  SetRTPCValueByName(mUIRTPCName, value * kFullVolume);
}

void WwiseAudioManager::SetRTPCValueByName(const std::string& name, float value) {
  PATCHABLE(this, name, value);
  SoundEngine::SetParameter(name, value);
}

void WwiseAudioManager::SetTimeOfDayValue(int value) {
  PATCHABLE(this, value);
  // Sent as it is, without the factor for volumes; 30 becomes 24 and -1 becomes 0.
  SetRTPCValueByName(mTimeOfDayRTPCName, float(std::clamp(value, 0, 24)));
}

// The stored settings aren't touched, so getting the focus back only has to read them again. The
// voices return through SetAudioSwitch.
void WwiseAudioManager::SetApplicationFocus(bool flag) {
  PATCHABLE(this, flag);
  if (flag) {
    SetMusicValue(0);
    SetAudioValue(0);
    SetVoiceValue(0);
  } else {
    SetMusicSwitch();
    SetAudioSwitch();
  }
}

// Wwise finds an event only if a loaded bank holds it, so the mute and unmute events need their
// bank first. Without `mAttachObj` nothing is posted.
void WwiseAudioManager::SetBusSwitchStatus(const std::string& eventName) {
  PATCHABLE(this, eventName);
  if (mAttachObj) PostEvent(eventName, mAttachObj.Get());
}

void WwiseAudioManager::PauseAudio() {
  PATCHABLE(this);
  SetBusSwitchStatus("Sfx_mute");
}

void WwiseAudioManager::ResumeAudio() {
  PATCHABLE(this);
  SetBusSwitchStatus("Sfx_unmute");
}

void WwiseAudioManager::PauseVoice() {
  PATCHABLE(this);
  SetBusSwitchStatus("Voice_mute");
}

void WwiseAudioManager::ResumeVoice() {
  PATCHABLE(this);
  SetBusSwitchStatus("Voice_unmute");
}

void WwiseAudioManager::PausePlayerAudio() {
  PATCHABLE(this);
  SetBusSwitchStatus("Player_mute");
}

void WwiseAudioManager::ResumePlayerAudio() {
  PATCHABLE(this);
  SetBusSwitchStatus("Player_unmute");
}

void WwiseAudioManager::PauseUIAudio() {
  PATCHABLE(this);
  SetBusSwitchStatus("UI_mute");
}

void WwiseAudioManager::ResumeUIAudio() {
  PATCHABLE(this);
  SetBusSwitchStatus("UI_unmute");
}

// Posted on the music's own object, and therefore without effect before PlaySceneBGM has made it.
void WwiseAudioManager::PauseSceneBGM() {
  PATCHABLE(this);
  if (mBgmOgj) PostEvent("Music_mute", MusicObject());
}

void WwiseAudioManager::ResumeSceneBGM() {
  PATCHABLE(this);
  if (mBgmOgj) PostEvent("Music_unmute", MusicObject());
}

// The two directions differ. (true, false, true) mutes effects, voices and players but spares the
// music and the UI, while false unmutes all five whatever the other arguments are. It thus also
// ends a pause of the music that ControllerBGMStatus began.
void WwiseAudioManager::SetAudioStatus(bool status, bool bgmStatus, bool isCG) {
  PATCHABLE(this, status, bgmStatus, isCG);
  if (status) {
    if (bgmStatus) PauseSceneBGM();
    PauseAudio();
    PauseVoice();
    PausePlayerAudio();
    if (!isCG) PauseUIAudio();
  } else {
    ResumeSceneBGM();
    ResumeAudio();
    ResumeVoice();
    ResumePlayerAudio();
    ResumeUIAudio();
  }
}

void WwiseAudioManager::SetAllMusicStatus(bool flag, bool bgmStatus, bool isCG) {
  PATCHABLE(this, flag, bgmStatus, isCG);
  SetAudioStatus(flag, bgmStatus, isCG);
}

// The hold doesn't silence what is already playing: `needControllerBgm` only turns new sounds
// away, in PostEvent for a SoundEvent and in PlayAudio for an id with a scene object. The music
// follows `state` alone, whatever `flag` says.
void WwiseAudioManager::ControllerBGMStatus(bool flag, bool state) {
  PATCHABLE(this, flag, state);
  needControllerBgm = flag;
  if (flag) restoreMute = MuteAudio();
  GameSoundManager::Instance->UpdateMuteAudio = flag;
  SetMuteAudio(MuteAudio() || restoreMute);
  // Cleared only after SetMuteAudio, because a mute remembered from the start of the hold still
  // counts when the hold ends.
  if (!flag) restoreMute = false;
  state ? PauseSceneBGM() : ResumeSceneBGM();
}

void WwiseAudioManager::StopAudio(SceneObject* obj) {
  PATCHABLE(this, obj);
  PostEvent("SFX_stop", obj);
  PostEvent("Player_stop", obj);
}

void WwiseAudioManager::StopVoice(SceneObject* obj) {
  PATCHABLE(this, obj);
  PostEvent("Voice_stop", obj);
}

void WwiseAudioManager::StopAMB(SceneObject* obj) {
  PATCHABLE(this, obj);
  PostEvent("AMB_stop", obj);
}

// Reaches what was posted on the shared object. The scene's music has an object of its own and
// gets no stop event here.
void WwiseAudioManager::SwitchSceneStopAll() {
  PATCHABLE(this);
  StopAudio(mAttachObj.Get());
  StopVoice(mAttachObj.Get());
  StopAMB(mAttachObj.Get());
}

void WwiseAudioManager::ClearAllVoiceAudio() {
  PATCHABLE(this);
  if (mAttachObj) StopVoice(mAttachObj.Get());
}

// `mBgmEventName` keeps its value, and PlaySceneBGM returns early for the event it names.
// ClearSceneBgm has to be called before the same music can be posted again.
void WwiseAudioManager::StopAll() {
  PATCHABLE(this);
  SoundEngine::StopAll();
}

}  // namespace game
