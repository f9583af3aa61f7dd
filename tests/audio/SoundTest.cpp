/*
 * Plays sounds, music and voices through the running game and checks what can be heard. Rows are
 * put into the static sound table, a manager is asked to play them, and game time is run on until
 * the effect is due. Results are read from the audio sources in the scene or, for sounds that go
 * through the sound engine, from its log of posted events. Voice messages are followed from
 * recording through upload to playback by way of events and callbacks.
 */
#include "world/GameTest.h"

#include "app/events/Subscriptions.h"
#include "audio/GameSoundManager.h"
#include "audio/SoundCheck.h"
#include "audio/VoiceManager.h"
#include "audio/WwiseAudioManager.h"
#include "audio/components/BeHurtSoundCheck.h"
#include "audio/ui/UGUIPlayBGM.h"
#include "audio/ui/UGUIPlaySound.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/SoundEngine.h"
#include "engine/core/text/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "net/values/ObjID.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillSoundInfo.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

class SoundTest : public GameTest {
 protected:
  // Puts a fresh row into the table in place of any with the same id. The table keeps it, and the
  // caller may go on to change it through the reference.
  static SkillSoundInfo& Row(int id, const std::string& path) {
    SkillSoundInfo& row = *(SkillData::mSkillSoundInfoDic[id] = Make<SkillSoundInfo>());
    row.mSoundId = id;
    row.mIsSkillSound = false;
    row.mSkillSoundPath = path;
    return row;
  }

  SceneObject* PlayAndWait(int id) {
    // The sound's object arrives through a callback, perhaps some frames later, so time is played
    // until it is there. If it never comes, the test is marked as failed and the result is null.
    Ref<SceneObject> source;
    Sounds().PlayAudio(id, Vector3(0), false, [&](SceneObject* object) { source = object; });
    EXPECT_TRUE(PlayUntil([&] { return bool(source); }));
    return source.Get();
  }

  static GameSoundManager& Sounds() { return *GameSoundManager::Instance; }

  static SceneObject* Music() {
    // Music is known by its behaviour, a looping source that is playing, because its object is
    // named after the file.
    return Scenes::FindIf([](const SceneObject& object) {
      const AudioSource* source = object.Get<AudioSource>();
      return source && source->loop && source->IsPlaying();
    });
  }

  // The files that were posted, in order.
  static std::string Voices() {
    std::string files;
    // Entries without a playing id didn't start, and those without an external file are no voices;
    // both are passed over.
    for (const SoundEngine::Entry& entry : SoundEngine::Log())
      if (entry.playingId && !entry.externals.empty()) files += entry.externals[0].file;
    return files;
  }
};

TEST_F(SoundTest, AGroupSilencesTheOthersAndALateCancelSparesTheNextSound) {
  Row(1, "Swing").mGroup = 3;
  Row(2, "Swing").mGroup = 4;
  SceneObject* first = PlayAndWait(1);
  // Holds the sound's present use, not just its object. This matters once the object has been
  // handed out again below.
  HeldSound held(first);
  EXPECT_EQ(first->Get<AudioSource>()->volume, 1);
  PlayAndWait(2);
  // The sound of the other group is made silent but not ended.
  EXPECT_EQ(first->Get<AudioSource>()->volume, 0);

  // Long enough for the sounds to end, so that the next one gets the same object again. The old
  // hold must then have no effect on it, while a new hold does stop it.
  Play(1);
  EXPECT_EQ(PlayAndWait(1), first);
  held.Cancel();
  EXPECT_TRUE(first->Get<AudioSource>()->IsPlaying());
  HeldSound(first).Cancel();
  EXPECT_FALSE(first->IsActive());
}

TEST_F(SoundTest, NewMusicBeginsWhenTheOldHasFadedOut) {
  Row(1, "Bgm/Village");
  Row(2, "Bgm/Cave").mVolume = 0.5f;
  // The scene may have music of its own and a pause in force; both are cleared so that only the
  // rows above count.
  Sounds().ClearSceneBg();
  Sounds().SetPauseMusic(false);
  Sounds().PlaySceneBGM(1);
  Play(3);
  Sounds().PlaySceneBGM(2);
  Play(1);
  // A second after the change the old piece is still fading, so it is still the current one.
  EXPECT_EQ(Sounds().BGMusic(), "Prefab/Sound/Bgm/Village");
  Sounds().PauseSceneBGM(0);
  Play(4);
  SceneObject* music = Music();
  ASSERT_TRUE(music);
  EXPECT_THAT(music->Name(), testing::StartsWith("Cave"));
  // The row's 0.5 times the 0.8 at which music plays when its row sets no volume.
  EXPECT_FLOAT_EQ(music->Get<AudioSource>()->volume, 0.4f);

  Row(3, "");  // a row for the sound engine alone
  Sounds().PlaySceneBGM(3);
  EXPECT_TRUE(Sounds().NeedLoadMusic());
}

TEST_F(SoundTest, MusicThatIsTurnedOnAgainComesBackBeforeAndAfterItsFade) {
  Row(1, "Bgm/Village");
  Sounds().ClearSceneBg();
  Sounds().SetPauseMusic(false);
  Sounds().PlaySceneBGM(1);
  Play(3);
  // The first break ends while the fade is still under way, the second well after it. Both must
  // lead back to full music volume.
  for (float secondsOff : {0.3f, 3.f}) {
    Sounds().SetMuteMusic(true);
    Play(secondsOff);
    Sounds().SetMuteMusic(false);
    Play(3);
    ASSERT_TRUE(Music()) << secondsOff;
    EXPECT_FLOAT_EQ(Music()->Get<AudioSource>()->volume, 0.8f);
  }
  // Once cleared, there is nothing left to resume.
  Sounds().ClearSceneBg();
  Sounds().ResumeSceneBGM();
  Play(1);
  EXPECT_FALSE(Music());
}

TEST_F(SoundTest, EachSceneHasItsMusicAndKeepsItWhileItLasts) {
  // The log also holds what was posted before this change of scene, so the first scene's music is
  // expected in it.
  ASSERT_TRUE(GoToScene(1002));
  std::string music;
  for (const SoundEngine::Entry& entry : SoundEngine::Log())
    if (entry.event == "Music_village" || entry.event == "Music_cave")
      music += (entry.action ? "-" : entry.playingId ? "+" : "?") + entry.event;
  // A plus is a start, a minus an action on a running event, and a question mark a post that
  // didn't play. Each piece starts just once, and the old one is stopped before the new one
  // begins.
  EXPECT_EQ(music, "+Music_village-Music_village+Music_cave");
}

TEST_F(SoundTest, TalkVoicesFollowEachOtherUntilOneCutsIn) {
  // Chains the voices 1, 2, 3 at one second each; a next id of 0 ends the chain.
  for (int id : {1, 2, 3}) {
    SkillSoundInfo& voice = Row(id, "");
    voice.mSoundNameArray = {std::to_string(id)};
    voice.mNextSoundId = id < 3 ? id + 1 : 0;
    voice.mSoundTime = 1;
  }
  SceneObject* nobody = nullptr;
  WwiseAudioManager::Instance->PlayTalkVoice(1, nobody, false);
  Play(1.5);
  // After 1.5 seconds the first is over and the second is halfway through.
  EXPECT_EQ(Voices(), "12");
  WwiseAudioManager::Instance->PlayTalkVoice(3, nobody, true);
  Play(3);
  // The voice that cut in also ended the chain. Had the chain gone on, 3 would have followed 2
  // once more and the log would read "1233".
  EXPECT_EQ(Voices(), "123");
}

TEST_F(SoundTest, ASoundIsStoppedByTheEventThatBeganIt) {
  SkillSoundInfo& shout = Row(1, "");
  shout.mSoundEvent = "Hit";
  shout.mSoundNameArray = {"hey"};
  SceneObject& role = UnitObjectManager::Role()->GetSceneObject();
  std::string expected;
  // The event depends on the row: with a file and a type it is made from the type, otherwise it is
  // the row's own event. Stopping has to arrive at the same name, or the sound would go on.
  for (auto [hasFile, type] : {std::pair{true, "shout"}, {true, ""}, {false, "shout"}}) {
    shout.mExternalStatus = hasFile;
    shout.type = type;
    WwiseAudioManager::Instance->PlayAudio(1, &role);
    // A copy, because stopping adds to the log and may move its entries.
    const std::string begun = SoundEngine::Log().back().event;
    WwiseAudioManager::Instance->StopExternal(1, &role);
    const SoundEngine::Entry& last = SoundEngine::Log().back();
    EXPECT_TRUE(last.event == begun && last.action == SoundEngine::Action::Stop) << last.event;
    expected += begun + " ";
  }
  EXPECT_EQ(expected, "Player_Shout Hit Hit ");
}

TEST_F(SoundTest, WhatIsSwitchedOffStaysSilentInPanels) {
  SceneObject& panel = SceneObject::Create("Panel");
  auto& music = panel.Add<UGUIPlayBGM>();
  music.mSound = &panel.Add<AudioSource>();
  for (bool isMute : {true, false}) {
    Sounds().SetMuteMusic(isMute);
    Sounds().SetMuteAudio(isMute);
    auto& sound = panel.Add<SoundController>();
    sound.PlayClip("Sound/ui/click");
    // Any clip will do for the music, so the click just loaded is used again.
    music.mSound->clip = sound.audioClip;
    music.PlayBGM();
    const SceneObject* source = SceneObject::Find("TempAudio");
    EXPECT_EQ(music.mSound->IsPlaying(), !isMute);
    EXPECT_EQ(source && source->Get<AudioSource>()->IsPlaying(), !isMute);
    // Removed at once, so that the next round can't find this round's object.
    if (source) SceneObject::Find("TempAudio")->DestroyNow();
  }
}

TEST_F(SoundTest, DestroyedHitSoundsNoLongerCount) {
  SceneObject& hits = SceneObject::Create("Hits");
  // Three are enough to reach the limit.
  for (int i = 0; i < 3; ++i) BeHurtSoundCheck::Add(hits.Add<BeHurtSoundCheck>());
  EXPECT_TRUE(BeHurtSoundCheck::IsMax());
  // Nothing takes the sounds off the count by hand; being destroyed must be enough.
  hits.DestroyNow();
  EXPECT_FALSE(BeHurtSoundCheck::IsMax());
}

TEST_F(SoundTest, AMessageIsRecordedSentTranscribedAndPlayedAfterOneThatFailed) {
  VoiceManager& voice = *VoiceManager::Instance;
  voice.Init("7", "key", "42");
  std::string uploaded, heard, downloaded, played;
  Subscriptions events;
  // Results are fields parted by semicolons. The third one here is the id that transcription and
  // download need later.
  events.Event("UploadFileComplete", [&](const Value& result) { uploaded = Split(result.AsText(), ';')[2]; });
  events.Event("SpeechToTextComplete", [&](const Value& result) { heard = result.AsText(); });
  voice.mDownloadFileComplete = [&](const std::string& result) { downloaded = Split(result, ';')[1]; };
  voice.mPlayCompleteCallback = [&](const std::string& result) { played = result; };

  voice.StartRecording("a.amr");
  Play(1);
  voice.StopRecording();
  Play(1);
  // This upload fails for want of a file, and the one after it must still go through.
  voice.UploadRecordingFile("missing.amr", 0);
  voice.UploadRecordingFile("a.amr", 0);
  ASSERT_TRUE(PlayUntil([&] { return !uploaded.empty(); }));
  voice.SpeechToText(uploaded, "");
  // The folders in the name are dropped, backslashes included, so the file ends up in the voice
  // folder, as the check on its path shows.
  voice.DownloadRecordedFile(uploaded, "..\\..\\b.amr", 0);
  Play(1);
  EXPECT_THAT(heard, testing::EndsWith("/voice/a.amr;Hello"));
  EXPECT_EQ(downloaded, mFolder / "voice/b.amr");
  voice.PlayRecordedFile(downloaded);
  Play(2);
  EXPECT_EQ(played, "0;" + downloaded);
}

}  // namespace game
