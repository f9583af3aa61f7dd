/*
 * Keeps one piece of background music and a wish for the next. RequestMusic notes the wish in
 * waitingPath, LoadWaitingMusic asks for its template, and LoadMusicComplete puts the copy in
 * place of the old music. From then on OnTickFunc moves the volume, upwards while mAdd is set and
 * downwards while mReduce is. When FadeOut reaches silence, NeedLoadMusic decides whether the wish
 * is loaded or the same music waits for ResumeSceneBGM.
 */
#include "audio/GameSoundManager.h"

#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillSoundInfo.h"

namespace game {

void GameSoundManager::PlaySceneBGM(int bgmId) {
  PATCHABLE(this, bgmId);
  RequestMusic(bgmId);
}

// While a source exists, a new wish only waits: ResumeSceneBGM doesn't load it, and it takes a
// PauseSceneBGM to fade the old music out and let FadeOut load it. An unknown id leaves the former
// wish as it was.
void GameSoundManager::RequestMusic(int bgmId) {
  const SkillSoundInfo* music = SkillData::GetSkillSoundInfo(bgmId);
  if (!music) return LogManager::LogError("SkillSoundInfo null:", bgmId);
  mIsLoop = true;
  waitingPath = ResourcesDefine::mSkillSoundPath + music->mSkillSoundPath;
  waitingVolume = music->mVolume;
  mSceneBgSound ? ResumeSceneBGM() : LoadWaitingMusic();
}

void GameSoundManager::LoadingSceneBGM(int bgmId) {
  PATCHABLE(this, bgmId);
  // With the flag set, PauseSceneBGM halts the music at once instead of fading it; this method
  // doesn't clear it again.
  SetPauseMusic(true);
  RequestMusic(bgmId);
}

void GameSoundManager::LoadWaitingMusic() {
  // A row without a template asks for silence.
  if (waitingPath.empty() || waitingPath == ResourcesDefine::mSkillSoundPath) return;
  // Path and volume travel with the request, so that LoadMusicComplete can tell whether the wish
  // has changed meanwhile.
  IResManager::Instance->LoadAsset(waitingPath, {this, &GameSoundManager::LoadMusicComplete},
                                   ToValue(ValueList{waitingPath, waitingVolume}), IResExtend::Prefab, true,
                                   true);
}

void GameSoundManager::LoadMusicComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto* original = dynamic_cast<SceneObject*>(o.Get());
  if (!original) return;
  // FadeIn multiplies by mSceneBGSoundDel directly; were it still 0, the music would never be
  // heard.
  CheckSoundLevelData();
  auto request = obj.As<ValueList>();
  auto path = request.at(0).As<std::string>();
  SceneObject& music = SceneObject::Copy(*original);
  music.SurviveSceneLoads();
  music.GetTransform().SetLocalPosition(Vector3(0));
  music.GetTransform().SetParent(mParent.Get());
  // Another piece was asked for during the load, so this copy goes and the present music stays
  // untouched.
  if (waitingPath != path) return music.Destroy();

  DropMusic();  // music that nobody holds any longer would play on
  mSceneBgObj = &music;
  mSceneSoundPath = path;
  mSceneBgSound = mSceneBgObj->Get<AudioSource>();
  // FadeIn raises the volume from here.
  mSceneBgSound->volume = 0;
  mSceneBgSound->loop = mIsLoop;
  mSceneBgVolume = request.at(1).As<float>();
  // Muted music is kept ready without mAdd. ResumeSceneBGM finds it not playing, starts it and
  // fades it in.
  if (MuteMusic()) return PauseMusic() ? mSceneBgSound->Pause() : mSceneBgSound->Stop();
  mSceneBgSound->Play();
  mAdd = true;
  mReduce = false;
}

// Music that isn't playing has nothing to fade, so a different wish is loaded at once. Otherwise
// it is halted or faded, as PauseMusic says. At the usual 0.05 a tick, a volume of 0.6 is gone
// after about 12 ticks, or 0.6 s.
void GameSoundManager::PauseSceneBGM(float speed) {
  PATCHABLE(this, speed);
  if (!mSceneBgSound) return;
  if (!mSceneBgSound->IsPlaying()) {
    if (NeedLoadMusic()) LoadWaitingMusic();
  } else if (PauseMusic()) {
    mSceneBgSound->Pause();
  } else {
    reduceSpeed = speed == 0 ? mReduceSpeed : speed;
    mAdd = false;
    mReduce = true;
  }
}

void GameSoundManager::ResumeSceneBGM() {
  PATCHABLE(this);
  if (PlayerPrefsManager::Instance->Music() != 1) return;
  // FadeOut has destroyed the object, so the music has to be loaded again. The setting is asked
  // before this, so a call while muted doesn't use up the flag.
  if (std::exchange(mHasFadedOut, false)) return LoadWaitingMusic();
  // A fade towards silence is turned round, but one that makes room for another piece goes on. If
  // A fades and A is wanted, A comes back; if B is wanted, A fades out and FadeOut loads B.
  bool endsInSilence = mReduce && !NeedLoadMusic();
  if (!mSceneBgSound || (mSceneBgSound->IsPlaying() && !endsInSilence)) return;
  mSceneBgSound->Play();
  mAdd = true;
  mReduce = false;
}

void GameSoundManager::ClearSceneBg() {
  PATCHABLE(this);
  DropMusic();
}

// mSceneSoundPath stays, because NeedLoadMusic compares the wish with it after the music has gone.
void GameSoundManager::DropMusic() {
  if (mSceneBgObj) mSceneBgObj->Destroy();
  mSceneBgObj = nullptr;
  mSceneBgSound = nullptr;
  mHasFadedOut = false;
}

void GameSoundManager::OnTickFunc(const ValueList& args) {
  PATCHABLE(this, args);
  if (mAdd && mSceneBgSound) FadeIn();
  if (mReduce && mSceneBgSound) FadeOut();
}

// The goal is worked out at each tick, so it follows the player's setting. With a goal of 0.4 and
// steps of 0.03, the 13th tick reaches 0.39 and the 14th is capped at 0.4, which ends the fade.
void GameSoundManager::FadeIn() {
  constexpr float kStep = 0.03f;
  float full = mSceneBgVolume * PlayerPrefsManager::Instance->MusicVolume() * mSceneBGSoundDel;
  mSceneBgSound->volume = std::min(mSceneBgSound->volume + kStep, full);
  mAdd = mSceneBgSound->volume < full;
}

void GameSoundManager::FadeOut() {
  mSceneBgSound->volume = std::max(mSceneBgSound->volume - reduceSpeed, 0.f);
  if (mSceneBgSound->volume > 0) return;
  reduceSpeed = mReduceSpeed;
  mSceneBgSound->Stop();
  DropMusic();
  Clear();
  mReduce = false;
  // This has to follow DropMusic, which clears the flag.
  mHasFadedOut = !NeedLoadMusic();
  if (!mHasFadedOut) LoadWaitingMusic();
}

bool GameSoundManager::PauseMusic() const {
  PATCHABLE(this);
  return isPauseMusic;
}

void GameSoundManager::SetPauseMusic(bool value) {
  PATCHABLE(this, value);
  isPauseMusic = value;
}

// The path of the music loaded last, even after it was dropped; a wish that still waits doesn't
// show here.
const std::string& GameSoundManager::BGMusic() const {
  PATCHABLE(this);
  return mSceneSoundPath;
}

// It is also true before anything has been asked for.
bool GameSoundManager::NeedLoadMusic() const {
  PATCHABLE(this);
  return !waitingPath.IsThere() || waitingPath != mSceneSoundPath;
}

}  // namespace game
