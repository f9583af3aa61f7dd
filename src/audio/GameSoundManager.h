#pragma once

#include "app/timing/DelayCall.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace engine {
class AudioSource;
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;
class SkillSoundInfo;
class SoundCheck;

// Plays the sounds that have a template of their own, from a pool of sources, and fades the music in and out.
// Callers give the same id to WwiseAudioManager next.
class GameSoundManager : public Component {
 public:
  static inline Ref<GameSoundManager> Instance;
  static constexpr float mReduceSpeed = 0.05f;

  bool UpdateMuteAudio = false;  // while a cutscene plays
  Ref<AudioSource> AudioS;       // for the UI's sounds
  bool mReduce = false;          // the music fades out

  void OnCreated() override;
  void OnUpdate();
  void Clear();  // forgets the sources and the music, without ending them

  // Sounds. The callback gets the source's object once it plays; see HeldSound.
  void PlayAudio(int soundId, IUnitObject* iobj, bool stopLast = false,
                 const GameObjectDelegate& callback = {});
  void PlayAudio(int soundId, IUnitObject* iobj, float volume, bool stopLast,
                 const GameObjectDelegate& callback);
  void PlayAudio(int soundId, const Vector3& vec, bool stopLast = false,
                 const GameObjectDelegate& callback = {});
  void StopAllAudio();  // they play on in silence
  void AddPool(SoundCheck* sc, bool inactive);

  // Music (GameSoundManagerMusic.cpp). What is asked for begins when the music before has been faded out.
  void PlaySceneBGM(int bgmId);
  void LoadingSceneBGM(int bgmId);
  void PauseSceneBGM(float speed);  // the volume that it loses 20 times a second; 0: the usual
  void ResumeSceneBGM();
  void ClearSceneBg();
  READABLE bool PauseMusic() const;  // a pause comes without a fade
  void SetPauseMusic(bool value);
  READABLE const std::string& BGMusic() const;
  READABLE bool NeedLoadMusic() const;

  // Settings (GameSoundManagerSettings.cpp). The first three are the game's factors, which can't be set.
  READABLE float SceneBGSoundDel();
  void SetSceneBGSoundDel(float value);
  READABLE float SkillSoundDel();
  void SetSkillSoundDel(float value);
  READABLE float UISoundDel();
  void SetUISoundDel(float value);
  READABLE bool MuteMusic() const;
  void SetMuteMusic(bool value);
  READABLE float MusicVolume() const;
  void SetMusicVolume(float value);
  READABLE bool MuteAudio() const;
  void SetMuteAudio(bool value);
  READABLE float AudioVolume() const;
  void SetAudioVolume(float value);
  READABLE bool MuteVoice() const;
  void SetMuteVoice(bool value);
  READABLE float VoiceVolume() const;  // in a room, reading applies it too
  void SetVoiceVolume(float value);

 private:
  OPEN_TO_SCRIPTS;

  struct HIDDEN Sound {
    std::string path;
    Vector3 position;
    float volume;
    int group;
    bool isSkill;
    GameObjectDelegate callback;
    int id;
  };

  void CheckSoundLevelData();
  void CheckAudioGroup(int group);
  void PlayAudio(const SkillSoundInfo& info, const Vector3& pos, float volume, int group, bool isSkill,
                 bool stopLast, const GameObjectDelegate& callback);
  void LoadSoundComplete(const Own<Object>& o, const Value& obj);
  HIDDEN const SkillSoundInfo* FindSound(int soundId, bool zeroIsNone);
  HIDDEN void PlayRow(const SkillSoundInfo& sound, const Vector3& pos, float volume, bool stopLast,
                      const GameObjectDelegate& callback);
  HIDDEN void Begin(SoundCheck& source, const Sound& sound);

  void LoadMusicComplete(const Own<Object>& o, const Value& obj);
  void OnTickFunc(const ValueList& args);
  HIDDEN void RequestMusic(int bgmId);
  HIDDEN void LoadWaitingMusic();
  HIDDEN void DropMusic();
  HIDDEN void FadeIn();
  HIDDEN void FadeOut();

  static inline Ref<AudioSource> mSceneBgSound;
  std::map<std::string, std::vector<Ref<SoundCheck>>> mAudioPool;  // by template
  std::vector<Ref<SoundCheck>> mPlayingList;
  int mPoolCount = 5;  // one more is kept
  Ref<SceneObject> mSceneBgObj;
  float mSceneBgVolume = 1;
  std::string mSceneSoundPath;
  Ref<Transform> mParent;  // ends with the first scene; later sources stand at the root
  Own<DelayCall> mDC;
  bool mAdd = false;                 // the music fades in
  HIDDEN bool mHasFadedOut = false;  // and comes back when it is resumed
  Nullable<std::string> waitingPath;
  float waitingVolume = 1;
  float reduceSpeed = 0.03f;
  bool mIsLoop = false;
  bool mSoundLevelDataInited = false;
  float mSceneBGSoundDel = 0, mSkillSoundDel = 0, mUISoundDel = 0;
  bool isPauseMusic = false;
};

}  // namespace game
