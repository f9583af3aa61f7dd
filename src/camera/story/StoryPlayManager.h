#pragma once

#include "app/events/Subscriptions.h"
#include "camera/story/CGDataItem.h"
#include "engine/scene/Component.h"
#include "resources/LoadComplete.h"

namespace engine {
class Cutscene;
}  // namespace engine

namespace game {

class CGMultipleRoleData;

// Plays the cutscene of a row of the story table, for scripts. It dresses the roles (CutsceneRoles puts them
// in), loads the cutscene behind a panel, and gives the camera and the sounds back at the end.
class StoryPlayManager : public Component {
 public:
  using OnPlayStoryFinish = Delegate<void(int error)>;
  using OnPrepareStory = Delegate<void()>;

  static inline Ref<StoryPlayManager> Instance;

  Ref<SceneObject> CGRole;              // the scripts' own, until the story ends
  OnPlayStoryFinish onPlayStoryFinish;  // with 0, or with 1 when there is no such cutscene
  OnPrepareStory onPrepareStory;        // it is loaded and waits for ManualPlay
  bool mAutoPlay = false;
  Own<SceneObject> mCGObj;  // the template, until it is played
  Ref<Cutscene> mCutscene;
  int mStoryId = 0;
  bool PlayCGing = false;  // from the template's arrival to the end
  bool CGPausing = false;
  std::unordered_map<std::string, Own<CGDataItem>> mModleDic;
  Own<FashionAvatarUtil> mAvatar;
  bool IsCommonCG = false;  // it shows no player
  int needWaitCG = 0;       // the story that waits for the game camera

  READABLE int RoleJob() const;
  float StoryLength() const;
  Cutscene* GetCurrCutScene() const;
  CGDataItem* GetCGModle(const std::string& key) const;

  void Play(int storyId, bool autoPlay);
  void PlayCommonCG(int storyId);
  void ManualPlay();
  void Stop();  // a story that is still loading begins all the same
  void Pause();
  void Resume();
  void PlayReverse();
  void Clear();  // drops the cutscene, and nothing else

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  void OnCameraLoaded(const Value& arg);
  void LoadCGModle();
  void LoadModel(int index, const CGMultipleRoleData& look);
  void LoadModelComplete(const Own<Object>& o, const Value& obj);
  void LoadCGRoleComplete(const Own<Object>& o, const Value& obj);
  void OnStoryLoadEnd(const Own<Object>& o, const Value& obj);
  void PlayEnd();
  void UnLoadCG();

  using Arrival = void (StoryPlayManager::*)(const Own<Object>& o, const Value& obj);
  HIDDEN LoadComplete UnlessReplaced(Arrival arrival);  // for what loads for the current story
  HIDDEN void Begin(int storyId, bool autoPlay);
  HIDDEN void DropCutscene();
  HIDDEN void LoadCutscene(bool inLanguage);
  HIDDEN void GiveUp();
  HIDDEN void ReturnToGame(int ended);
  HIDDEN void DestroyModels();

  HIDDEN Subscriptions mCameraLoaded;
  // Another for each story, and once one is given up. It tells the models that come too late for theirs, and
  // whether the end's callback has begun the next.
  HIDDEN int mCurrentStory = 0;
};

}  // namespace game
