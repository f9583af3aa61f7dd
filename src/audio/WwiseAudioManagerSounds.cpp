/*
 * Plays rows of the sound table. An id is looked up, the unit behind the scene object decides
 * which variant of the event is posted, and a row with external status also supplies the file to
 * play. Talk voices share one event and differ by file; if another voice is to follow, an entry in
 * `mVoiceCheck` counts the time in OnFrame and then starts it. Stopping works by event name, so
 * the name must come out the same as when the sound began.
 */
#include "audio/WwiseAudioManager.h"

#include "app/defines/GameDefine.h"
#include "app/log/LogManager.h"
#include "app/tools/ParseNumber.h"
#include "audio/SoundRules.h"
#include "audio/WwiseChannelData.h"
#include "config/game/GameData.h"
#include "engine/core/math/Random.h"
#include "engine/core/text/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "skills/effects/ISkillEffect.h"
#include "skills/tables/SkillData.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

// Since this event serves every talk voice, stopping it on an object ends whichever line is being
// spoken there.
constexpr const char* kTalkEvent = "Drama_voice";
constexpr int kExternalCodec = 2;

// In Wwise an event can leave its source open and receive the file when it is posted. `slot` names
// that open source and has to match the name in the event.
void PostWithFile(const std::string& event, SceneObject* object, const std::string& slot,
                  const std::string& file) {
  SoundEngine::Post(event, object, {{SoundEngine::IdOf(slot), file, kExternalCodec}});
}

}  // namespace

// The effect is asked first, so that a skill's sound counts as its releaser's. The result is null
// if the effect has no releaser.
IUnitObject* WwiseAudioManager::GetUnit(SceneObject* obj) const {
  PATCHABLE(this, obj);
  if (!obj) return nullptr;
  auto* effect = obj->Get<ISkillEffect>();
  return effect ? effect->Releaser.Get() : obj->Get<IUnitObject>();
}

// Unlike the overloads for a transform or a unit, this one also obeys the hold that
// ControllerBGMStatus sets.
void WwiseAudioManager::PlayAudio(int audioId, SceneObject* soundObj) {
  PATCHABLE(this, audioId, soundObj);
  if (!MuteAudio() && !needControllerBgm)
    PlayAudio(SkillData::GetSkillSoundInfo(audioId), soundObj, false, {});
}

void WwiseAudioManager::PlayAudio(int audioId, Transform* soundTrans, bool stopLast,
                                  const StringDelegate& callback) {
  PATCHABLE(this, audioId, soundTrans, stopLast, callback);
  if (MuteAudio()) return;
  PlayAudio(SkillData::GetSkillSoundInfo(audioId),
            soundTrans ? &soundTrans->GetSceneObject() : mAttachObj.Get(), stopLast, callback);
}

void WwiseAudioManager::PlayAudio(int audioId, IUnitObject* unit, bool stopLast,
                                  const StringDelegate& callback) {
  PATCHABLE(this, audioId, unit, stopLast, callback);
  if (MuteAudio()) return;
  SkillSoundInfo* sound = SkillData::GetSkillSoundInfo(audioId);
  // Without a unit there is nothing to check the scope against, so a row that has one isn't
  // played.
  if (!sound || (unit ? SoundRules::IsOutOfScope(*sound, *unit) : sound->mScope)) return;
  SceneObject* object = !unit               ? mAttachObj.Get()
                        : unit->Transform() ? &unit->Transform()->GetSceneObject()
                                            : &unit->GetSceneObject();
  PlayAudio(sound, object, stopLast, callback);
}

void WwiseAudioManager::PlayAudio(SkillSoundInfo* audioInfo, SceneObject* obj, bool stopLast,
                                  const StringDelegate& callback) {
  PATCHABLE(this, audioInfo, obj, stopLast, callback);
  if (!audioInfo || MuteAudio()) return;
  // Comes before the fallback to `mAttachObj`, so an external row without an object stays silent.
  // `stopLast` and the callback don't apply to external rows.
  if (audioInfo->mExternalStatus) return PlayExternalAudio(audioInfo, obj);
  if (!obj) obj = mAttachObj.Get();
  if (stopLast) StopAudio(obj);
  std::string event = TranslateChannelInside(GetUnit(obj), *audioInfo);
  PostEvent(event, obj);
  // Gets the translated name, such as "Boss_Hit", which is the one needed to stop the sound later.
  if (callback) callback(event);
}

void WwiseAudioManager::PlayExternalAudio(SkillSoundInfo* audioInfo, SceneObject* obj) {
  PATCHABLE(this, audioInfo, obj);
  if (!audioInfo || !obj) return;
  std::string file = Random::OneOf(audioInfo->mSoundNameArray);
  PostWithFile(ExternalEvent(*audioInfo, obj), obj, audioInfo->mExternalName, file);
}

// Used for playing and for stopping, so that both arrive at the same name. An empty translation
// falls back to the row's own event.
std::string WwiseAudioManager::ExternalEvent(const SkillSoundInfo& sound, SceneObject* obj) const {
  IUnitObject* unit = GetUnit(obj);
  std::string event = unit ? TranslateChannelExternal(unit, &sound) : "";
  return event.empty() ? sound.mSoundEvent : event;
}

void WwiseAudioManager::StopExternal(int soundId, SceneObject* obj) {
  PATCHABLE(this, soundId, obj);
  const SkillSoundInfo* sound = SkillData::GetSkillSoundInfo(soundId);
  if (!sound) return LogManager::LogError("PlayAudio null:", soundId);
  // The name is worked out anew, not remembered. It matches only while the unit's kind and, for
  // inside events, the scene still give the same result.
  const std::string begun =
      sound->mExternalStatus ? ExternalEvent(*sound, obj) : TranslateChannelInside(GetUnit(obj), *sound);
  ExecuteActionOnEvent(begun, SoundEngine::Action::Stop, obj);
}

std::string WwiseAudioManager::TranslateSenderType(IUnitObject* iunit, bool ignore) const {
  PATCHABLE(this, iunit, ignore);
  if (!iunit) return "";
  // The role is tested first, so that it can't be taken for a "Partner" if AsPlayer holds for it
  // as well.
  if (iunit->AsRole()) return ignore ? "" : "Player";
  if (iunit->AsPlayer() || IsPartner(iunit)) return "Partner";
  return !iunit->AsNpc() ? "" : iunit->IsBoss ? "Boss" : "NPC";
}

// An event "Hit" sent by a boss becomes "Boss_Hit". It stays "Hit" for the role, for a row without
// `Switch`, without a unit, and in scenes whose main id is 998. The banks need an event for each
// prefix that can arise.
std::string WwiseAudioManager::TranslateChannelInside(IUnitObject* iunit,
                                                      const SkillSoundInfo& audioInfo) const {
  PATCHABLE(this, iunit, audioInfo);
  constexpr int kSceneOfPlainEvents = 998;
  std::string sender = iunit ? TranslateSenderType(iunit, true) : "";
  if (sender.empty() || !audioInfo.Switch) return audioInfo.mSoundEvent;
  const GameDefine::SceneInfo* scene = GameData::GetSceneInfo(GameSceneManager::Instance->SceneId);
  if (scene && scene->mMainID == kSceneOfPlainEvents) return audioInfo.mSoundEvent;
  return sender + "_" + audioInfo.mSoundEvent;
}

std::string WwiseAudioManager::TranslateChannelExternal(IUnitObject* iunit,
                                                        const SkillSoundInfo* audioInfo) const {
  PATCHABLE(this, iunit, audioInfo);
  if (!audioInfo || !iunit) return "";
  std::string sender = TranslateSenderType(iunit, false);
  // Only a known sender and a type together lead to the channel table. `mNewplay` keeps the row's
  // own event in spite of both.
  if (sender.empty() || audioInfo->type.empty() || audioInfo->mNewplay) return audioInfo->mSoundEvent;
  return WwiseChannelData::GetExternalChannelEventName(sender, audioInfo->type);
}

void WwiseAudioManager::PlayTalkVoice(int soundId, IUnitObject* unit, bool stopLast) {
  PATCHABLE(this, soundId, unit, stopLast);
  PlayTalkVoice(soundId, unit && unit->Transform() ? &unit->Transform()->GetSceneObject() : mAttachObj.Get(),
                stopLast);
}

void WwiseAudioManager::PlayTalkVoice(int soundId, SceneObject* obj, bool stopLast) {
  PATCHABLE(this, soundId, obj, stopLast);
  if (MuteAudio()) return;
  if (!obj) obj = mAttachObj.Get();
  SkillSoundInfo* voice = SkillData::GetSkillSoundInfo(soundId);
  if (!voice) return LogManager::LogError("PlayAudio null:", soundId);
  // With `stopLast` the voices waiting on all objects are dropped as well. Otherwise only the line
  // on this object is cut off, and entries already waiting still start their next voice.
  if (stopLast) {
    StopVoice(obj);
    ClearVoiceAudio();
  } else {
    ExecuteActionOnEvent(kTalkEvent, SoundEngine::Action::Stop, obj);
  }

  // Must precede the test of `mSoundTime`, because for a voice by job this call fills that field
  // in.
  std::string file = ChooseVoiceFile(*voice);
  if (file.empty()) return;
  if (voice->mNextSoundId > 0 && voice->mSoundTime > 0) {
    VoiceCheck& due = *mVoiceCheck.emplace_back(Make<VoiceCheck>());
    due.soundInfo = ShareOwnership(voice);
    due.obj = obj;
  }
  PostWithFile(kTalkEvent, obj, "External_Source", file);
}

// A voice by job also leaves its length in the row.
std::string WwiseAudioManager::ChooseVoiceFile(SkillSoundInfo& voice) const {
  if (!voice.mUserRoleJob) return voice.mSoundNameArray.at(0);
  std::string entry = WithRoleSexGetSoundName(voice);
  // An entry "vo_a,2.5" gives the file "vo_a" and a length of 2.5. More than two parts are logged
  // but the first two are still used; fewer give no file, and PlayTalkVoice then ends without a
  // follower. The parts point into `entry`, hence the copy that is returned.
  std::vector<std::string_view> parts = Split(entry, ',');
  if (parts.size() != 2) LogManager::LogError("External Audio by role sex error:", voice.mSoundId);
  if (parts.size() < 2) return "";
  voice.mSoundTime = ParseNumber<float>(parts[1]);
  return std::string(parts[0]);
}

std::string WwiseAudioManager::WithRoleSexGetSoundName(const SkillSoundInfo& audioInfo) const {
  PATCHABLE(this, audioInfo);
  const RoleObject* role = UnitObjectManager::Role();
  if (!role || !audioInfo.mJobExternalNames.IsThere()) return "";
  std::vector<std::string_view> entries = Split(audioInfo.mJobExternalNames, ';');
  // Jobs count from 1: with "a,1;b,2;c,3" job 2 gives "b,2", while jobs 0 and 4 give an empty
  // string.
  return role->Job >= 1 && role->Job <= std::ssize(entries) ? std::string(entries[role->Job - 1]) : "";
}

void WwiseAudioManager::ClearVoiceAudio() {
  PATCHABLE(this);
  for (size_t i = mVoiceCheck.size(); i-- > 0 && i < mVoiceCheck.size();) {
    // Holding the entry here keeps it valid while it is erased from the list. The loop's second
    // test guards the index in case the list has become shorter.
    Own<VoiceCheck> ended = mVoiceCheck[i];
    if (ended->obj) ExecuteActionOnEvent(kTalkEvent, SoundEngine::Action::Stop, ended->obj.Get());
    std::erase(mVoiceCheck, ended);
  }
}

// From the end, so that a voice that begins here first counts in the next frame.
void WwiseAudioManager::OnFrame() {
  PATCHABLE(this);
  for (size_t i = mVoiceCheck.size(); i-- > 0 && i < mVoiceCheck.size();) {
    Own<VoiceCheck> due = mVoiceCheck[i];
    due->curTime += float(Time::Delta());
    if (due->curTime < due->soundInfo->mSoundTime) continue;
    // With a length of 2.5 and frames of 1.0 this runs in the third frame, and the next voice
    // counts from 0. `stopLast` is false so that voices waiting on other objects are kept. If the
    // speaker is gone, PlayTalkVoice falls back to `mAttachObj`; if sound is muted, the chain ends
    // here.
    if (due->soundInfo->mNextSoundId != 0) PlayTalkVoice(due->soundInfo->mNextSoundId, due->obj.Get(), false);
    std::erase(mVoiceCheck, due);
  }
}

}  // namespace game
