#pragma once

#include "engine/assets/Asset.h"
#include "engine/audio/SoundEngine.h"
#include "engine/scene/Component.h"
#include "skills/tables/SkillSoundInfo.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;

using StringDelegate = Delegate<void(const std::string& strName)>;

// The banks that are loaded at the start.
class SoundBankUtil : public Asset {
 public:
  std::vector<std::string> mStartGameBank;  // at once
  std::vector<std::string> mCommonBank;     // meanwhile
};

// A talk voice after which another one is due.
class VoiceCheck : public Object {
 public:
  Own<SkillSoundInfo> soundInfo;
  Ref<SceneObject> obj;
  float curTime = 0;
};

// Stands before the sound engine: its banks, volumes and buses, the scene's music, and the events that the
// ids of the sound table stand for.
class WwiseAudioManager : public Component {
 public:
  static inline Ref<WwiseAudioManager> Instance;
  static constexpr const char* mMusicRTPCName = "Music_Volome";
  static constexpr const char* mSFXRTPCName = "SFX_Volome";
  static constexpr const char* mVoiceRTPCName = "Voice_Volome";
  static constexpr const char* mPlayerRTPCName = "Player_Volome";
  static constexpr const char* mUIRTPCName = "UI_Volome";
  static constexpr const char* mTimeOfDayRTPCName = "Time_of_day";

  void OnCreated() override;
  void OnFirstFrame() override;
  void OnFrame() override;
  void OnDestroyed() override;

  // Banks, and plain calls of the engine.
  void LoadSoundBank(const std::vector<std::string>& bankNames, bool isStart);
  void LoadSoundBank(const std::string& name, bool decodeBank, bool saveDecodedBank);
  void LoadBankAsync(const std::string& name, const Delegate<void(SoundEngine::Result)>& callback);
  void UnLoadBank(const std::string& name);
  void SoundBankManager(const std::string& bankName, bool status);
  void RemoveAllBank();  // but the first
  void SetGlobalAudioLitener(bool status);
  uint32_t PostEvent(const std::string& eventName, SceneObject* obj);
  uint32_t PostEvent(uint32_t evenId, SceneObject* obj);
  uint32_t PostEvent(const SoundEvent& soundEvent, SceneObject* gameObject);
  void StopEvent(const SoundEvent& soundEvent, SceneObject* gameObject);
  void StopEvent(const std::string& eventName, SceneObject* gameObject);
  SoundEngine::Result ExecuteActionOnEvent(const std::string& eventName, SoundEngine::Action eventType,
                                           SceneObject* obj);
  void SetState(const std::string& groupName, const std::string& stateName);
  SoundEngine::Result SetSwitch(const std::string& switchGroup, const std::string& swtichState,
                                SceneObject* gameObj);
  SoundEngine::Result SetSwitch(uint32_t switchGroup, uint32_t swtichState, SceneObject* gameObj);
  void PlaySceneBGM(int bgmId);
  void ClearSceneBgm();

  // Volumes and buses (WwiseAudioManagerMixing.cpp). Volumes go from 0 to 1.
  READABLE float MusicVolume() const;
  void SetMusicVolume(float value);
  READABLE bool MuteMusic() const;
  void SetMuteMusic(bool value);
  READABLE float AudioVolume() const;
  void SetAudioVolume(float value);
  READABLE bool MuteAudio() const;
  void SetMuteAudio(bool value);       // stores nothing
  READABLE float VoiceVolume() const;  // of the voice chat; in a room, reading applies it too
  void SetVoiceVolume(float value);
  READABLE bool MuteVoice() const;
  void SetMuteVoice(bool value);
  void InitMusicSwitch();  // these four apply what is stored
  void SetMusicSwitch();
  void SetAudioSwitch();
  void SetVoiceSwitch();
  void SetMusicValue(float value);
  void SetAudioValue(float value);  // also of voices, players and the UI
  void SetVoiceValue(float value);
  void SetPlayerAudioValue(float value);
  void SetUIAudioValue(float value);
  void SetRTPCValueByName(const std::string& name, float value);
  void SetTimeOfDayValue(int value);
  void SetApplicationFocus(bool flag);  // true silences
  void SetBusSwitchStatus(const std::string& eventName);
  void PauseAudio();
  void ResumeAudio();
  void PauseVoice();
  void ResumeVoice();
  void PausePlayerAudio();
  void ResumePlayerAudio();
  void PauseUIAudio();
  void ResumeUIAudio();
  void PauseSceneBGM();
  void ResumeSceneBGM();
  void SetAudioStatus(bool status, bool bgmStatus, bool isCG);  // true pauses
  void SetAllMusicStatus(bool flag, bool bgmStatus, bool isCG);
  void ControllerBGMStatus(bool flag, bool state);  // `flag` holds objects' sounds back, `state` the music
  void StopAudio(SceneObject* obj);
  void StopVoice(SceneObject* obj);
  void StopAMB(SceneObject* obj);
  void SwitchSceneStopAll();
  void ClearAllVoiceAudio();
  void StopAll();

  // The sound table's rows (WwiseAudioManagerSounds.cpp). The callback gets the event's name.
  void PlayAudio(int audioId, SceneObject* soundObj);
  void PlayAudio(int audioId, Transform* soundTrans, bool stopLast, const StringDelegate& callback);
  void PlayAudio(int audioId, IUnitObject* unit, bool stopLast, const StringDelegate& callback);
  void PlayAudio(SkillSoundInfo* audioInfo, SceneObject* obj, bool stopLast, const StringDelegate& callback);
  void PlayExternalAudio(SkillSoundInfo* audioInfo, SceneObject* obj);
  void StopExternal(int soundId, SceneObject* obj);
  IUnitObject* GetUnit(SceneObject* obj) const;  // of a skill's effect, its releaser
  std::string TranslateChannelInside(IUnitObject* iunit, const SkillSoundInfo& audioInfo) const;
  std::string TranslateChannelExternal(IUnitObject* iunit, const SkillSoundInfo* audioInfo) const;
  std::string TranslateSenderType(IUnitObject* iunit, bool ignore) const;  // `ignore`: the role has none
  void PlayTalkVoice(int soundId, SceneObject* obj, bool stopLast);
  void PlayTalkVoice(int soundId, IUnitObject* unit, bool stopLast);
  std::string WithRoleSexGetSoundName(const SkillSoundInfo& audioInfo) const;
  void ClearVoiceAudio();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void StartEngine(const Own<Object>& settings, const Value&);
  HIDDEN void LoadListedBanks(const Own<Object>& list, const Value&);
  HIDDEN std::string ExternalEvent(const SkillSoundInfo& sound, SceneObject* obj) const;
  HIDDEN std::string ChooseVoiceFile(SkillSoundInfo& voice) const;
  HIDDEN SceneObject* MusicObject() const;

  static inline Ref<SoundEngineListener> mGlobalListener;
  std::string WwiseGlobalName = "SoundEngine";
  Ref<SceneObject> mAttachObj;  // sounds without an object of their own come from it
  Own<SoundBankUtil> mCommonSoundBanks;
  Ref<Transform> mBgmOgj;
  std::string mBgmEventName;
  uint32_t mPlayingBgmId = 0;
  std::vector<Own<VoiceCheck>> mVoiceCheck;
  bool needControllerBgm = false;
  bool restoreMute = false;
  std::vector<std::string> mSoundBankList;
};

}  // namespace game
