/*
 * Turns a sound id into a playing source and takes the source back when it is done. The public
 * PlayAudio overloads find the row, PlayRow mutes the groups that don't go with it, and the
 * private PlayAudio reuses an idle source or asks for the template to be loaded. Both ways end in
 * Begin, which puts the source into mPlayingList; AddPool later moves it from there to mAudioPool,
 * where idle sources wait under their template's path. OnCreated has to run first, as it sets
 * Instance and the DelayCall that OnUpdate drives.
 */
#include "audio/GameSoundManager.h"

#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "audio/SoundCheck.h"
#include "audio/SoundRules.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillSoundInfo.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

// Without a unit, or with one that has no transform, the sound is placed at the origin.
Vector3 PlaceOfSound(const IUnitObject* unit) {
  return unit && unit->Transform() ? unit->Transform()->Position() : Vector3(0);
}

}  // namespace

void GameSoundManager::OnCreated() {
  PATCHABLE(this);
  constexpr float kFadeTick = 0.05f;
  Instance = this;
  mSceneBgSound = nullptr;
  mParent = &SceneObject::Create("Sound").GetTransform();
  SceneObject& ui = SceneObject::Create("UISoundBroadcaster");
  AudioS = &ui.Add<AudioSource>();
  AudioS->playOnStart = false;
  ui.SurviveSceneLoads();
  // A tick of 0.05 s makes the fades in OnTickFunc step 20 times a second, as long as OnUpdate
  // keeps passing the frames on.
  mDC = Make<DelayCall>(DelayCall::OnTick(this, &GameSoundManager::OnTickFunc), kFadeTick, false, true);
  mDC->Play();
}

void GameSoundManager::OnUpdate() {
  PATCHABLE(this);
  mDC->OnUpdate();
}

// mSceneBgObj is kept, so that DropMusic can still destroy the music's object afterwards. FadeOut
// calls this too, so the pool starts empty after each fade to silence.
void GameSoundManager::Clear() {
  PATCHABLE(this);
  mPlayingList.clear();
  mAudioPool.clear();
  mSceneBgSound = nullptr;
}

// The factors are read first because Begin uses mSkillSoundDel directly, and it is 0 until then. A
// missing row gives null and an error in the log, except for id 0 when zeroIsNone says that it
// stands for no sound.
const SkillSoundInfo* GameSoundManager::FindSound(int soundId, bool zeroIsNone) {
  CheckSoundLevelData();
  const SkillSoundInfo* sound = SkillData::GetSkillSoundInfo(soundId);
  if (!sound && (soundId != 0 || !zeroIsNone)) LogManager::LogError("PlayAudio null:", soundId);
  return sound;
}

void GameSoundManager::PlayAudio(int soundId, IUnitObject* iobj, bool stopLast,
                                 const GameObjectDelegate& callback) {
  PATCHABLE(this, soundId, iobj, stopLast, callback);
  const SkillSoundInfo* sound = iobj ? FindSound(soundId, true) : nullptr;
  // A row is looked up only for a unit, so once sound is set, iobj can be dereferenced.
  if (!sound || SoundRules::IsOutOfScope(*sound, *iobj)) return;
  PlayRow(*sound, PlaceOfSound(iobj), sound->mVolume, stopLast, callback);
}

// Here the caller's volume replaces the row's. Unlike the overload above, this one plays without a
// unit as well, doesn't ask for the scope, and logs id 0 as an error.
void GameSoundManager::PlayAudio(int soundId, IUnitObject* iobj, float volume, bool stopLast,
                                 const GameObjectDelegate& callback) {
  PATCHABLE(this, soundId, iobj, volume, stopLast, callback);
  if (const SkillSoundInfo* sound = FindSound(soundId, false))
    PlayRow(*sound, PlaceOfSound(iobj), volume, stopLast, callback);
}

void GameSoundManager::PlayAudio(int soundId, const Vector3& vec, bool stopLast,
                                 const GameObjectDelegate& callback) {
  PATCHABLE(this, soundId, vec, stopLast, callback);
  if (const SkillSoundInfo* sound = FindSound(soundId, true))
    PlayRow(*sound, vec, sound->mVolume, stopLast, callback);
}

// Other groups are muted even if the audio setting then keeps the new sound from playing.
void GameSoundManager::PlayRow(const SkillSoundInfo& sound, const Vector3& pos, float volume, bool stopLast,
                               const GameObjectDelegate& callback) {
  CheckAudioGroup(sound.mGroup);
  PlayAudio(sound, pos, volume, sound.mGroup, sound.mIsSkillSound, stopLast, callback);
}

// Group 0 goes with everything: it mutes nobody and is muted by nobody. When a sound of group 2
// starts, those of groups 1 and 3 fall silent, while those of 0 and 2 are heard on.
void GameSoundManager::CheckAudioGroup(int group) {
  PATCHABLE(this, group);
  if (group == 0) return;
  for (const Ref<SoundCheck>& playing : std::vector(mPlayingList))  // a script may change it
    if (playing && playing->Group != 0 && playing->Group != group) playing->Mute();
}

// The sources stay in mPlayingList until they stop and SoundCheck::OnFrame returns them. With
// their volume at 0, AddPool then doesn't start the sound that would follow.
void GameSoundManager::StopAllAudio() {
  PATCHABLE(this);
  for (const Ref<SoundCheck>& playing : std::vector(mPlayingList))
    if (playing) playing->Mute();
}

void GameSoundManager::PlayAudio(const SkillSoundInfo& info, const Vector3& pos, float volume, int group,
                                 bool isSkill, bool stopLast, const GameObjectDelegate& callback) {
  PATCHABLE(this, info, pos, volume, group, isSkill, stopLast, callback);
  // This comes before the settings are asked, so the earlier sounds fall silent even when the new
  // one isn't played.
  if (stopLast) StopAllAudio();
  // A row without a template is the other manager's alone.
  if (PlayerPrefsManager::Instance->Audio() != 1 || info.mSkillSoundPath.empty()) return;
  Sound sound{ResourcesDefine::mSkillSoundPath + info.mSkillSoundPath,
              pos,
              volume,
              group,
              isSkill,
              callback,
              info.mSoundId};
  // The source leaves the pool before it begins, so no second sound can take it. An entry whose
  // source has ended reads as null; it is dropped and the template is loaded instead.
  if (auto* idle = Lookup(mAudioPool, sound.path); idle && !idle->empty()) {
    Ref<SoundCheck> source = idle->front();
    idle->erase(idle->begin());
    if (source) return Begin(*source, sound);
  }
  // LoadSoundComplete reads these by position, so the order here and the indices there must change
  // together.
  ValueList request{sound.path, ToValue(pos), volume, group, isSkill, ToValue(callback), sound.id};
  IResManager::Instance->LoadAsset(sound.path, {this, &GameSoundManager::LoadSoundComplete}, ToValue(request),
                                   IResExtend::Prefab, true, true);
}

void GameSoundManager::LoadSoundComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto* original = dynamic_cast<SceneObject*>(o.Get());
  // The setting is asked again because the player may have muted the audio while the template was
  // loading.
  if (!original || PlayerPrefsManager::Instance->Audio() == 0) return;
  auto request = obj.As<ValueList>();
  Sound sound{request.at(0).As<std::string>(), request.at(1).As<Vector3>(),
              request.at(2).As<float>(),       request.at(3).As<int>(),
              request.at(4).As<bool>(),        request.at(5).As<GameObjectDelegate>(),
              request.at(6).As<int>()};
  SceneObject& object = SceneObject::Copy(*original, mParent.Get());
  if (!object.Get<AudioSource>()) return LogManager::LogError("LoadSound Error:", sound.path);
  auto& source = object.Add<SoundCheck>();
  // AddPool files the source under this path, and the private PlayAudio looks for it under the
  // same one.
  source.Path = sound.path;
  source.AUS = object.Get<AudioSource>();
  Begin(source, sound);
}

// Common end for pooled and newly loaded sources. The volume is the player's times the sound's,
// times mSkillSoundDel for a skill sound at peace. With 0.5, 0.8 and a factor of 0.5, a skill
// sound gets 0.2 at peace, but 0.4 in a fight or while there is no role.
void GameSoundManager::Begin(SoundCheck& source, const Sound& sound) {
  source.GetTransform().SetPosition(sound.position);
  source.GetSceneObject().SetActive(true);
  source.Group = sound.group;
  source.mSoundId = sound.id;
  // A new count makes every HeldSound of an earlier play stale. It has to rise before the
  // callback, which may make a HeldSound from this source.
  ++source.plays;
  source.AUS->volume = PlayerPrefsManager::Instance->AudioVolume() * sound.volume *
                       (sound.isSkill && SoundRules::IsAtPeace() ? mSkillSoundDel : 1);
  source.AUS->Play();
  std::erase(mPlayingList, nullptr);  // those that a change of scene has ended
  mPlayingList.push_back(&source);
  if (sound.callback) sound.callback(&source.GetSceneObject());
}

// Takes back a source that has stopped or was cancelled, and starts the sound that follows it, if
// there is one. A null source is ignored.
void GameSoundManager::AddPool(SoundCheck* sc, bool inactive) {
  PATCHABLE(this, sc, inactive);
  if (!sc) return;
  const std::string path = sc->Path;
  // It looks into the pool afresh at each call, because the PlayAudio between the two calls may
  // change it.
  auto isIdle = [&] { return Contains(mAudioPool[path], Ref(sc)); };
  const SkillSoundInfo* sound = SkillData::GetSkillSoundInfo(sc->mSoundId);
  // A muted source ends the chain, as does one that is already idle. This source isn't in the pool
  // yet, so the next sound can't take it, even with the same template. The true is stopLast, which
  // silences all that is still in mPlayingList.
  if (!isIdle() && sc->AUS && sc->AUS->volume > 0 && sound && sound->mNextSoundId >= 1)
    PlayAudio(sound->mNextSoundId, sc->GetTransform().Position(), true);
  std::erase(mPlayingList, Ref(sc));
  if (inactive) sc->GetSceneObject().SetActive(false);
  if (isIdle()) return;  // twice there, it would play for two
  std::vector<Ref<SoundCheck>>& idle = mAudioPool[path];
  // With mPoolCount at 5, a source that finds five idle ones is still added and makes six; one
  // that finds six is destroyed.
  std::ssize(idle) > mPoolCount ? sc->GetSceneObject().Destroy() : idle.push_back(sc);
}

}  // namespace game
