/*
 * Takes a story from loading through playing back to the game. Play first asks for the models of
 * the roles, while PlayCommonCG goes straight to the cutscene; both meet in LoadCutscene and
 * OnStoryLoadEnd. ManualPlay then starts a copy, at once or when it is called after
 * onPrepareStory, and PlayEnd clears up. They share mCurrentStory, a counter that rises with each
 * start and each GiveUp: loads and endings compare it with the number they began with, so that
 * they don't touch a newer story.
 */
#include "camera/story/StoryPlayManager.h"

#include "actions/gear/WeaponComponent.h"
#include "app/defines/GameDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "audio/GameSoundManager.h"
#include "camera/CameraManager.h"
#include "camera/story/CGMultipleRoleDataManager.h"
#include "camera/story/CutsceneRoles.h"
#include "camera/story/StoryData.h"
#include "camera/story/components/CGEventRecieverComponent.h"
#include "config/RowIn.h"
#include "engine/core/text/Text.h"
#include "engine/cutscene/Cutscene.h"
#include "engine/render/Camera.h"
#include "engine/render/Layers.h"
#include "engine/scene/LoopLists.h"
#include "platform/channel/ChannelMgr.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

constexpr const char* kLoadingMoviePanel = "LoadingMoviePanel";

// With Lan 1, the language "de" and the path "x" this gives "Cutscene/Lan/de/x"; an unset language
// counts as "en". Other rows keep their path.
Nullable<std::string> PathInLanguage(const StoryItem& row) {
  if (row.Lan != 1) return row.Path;
  std::string language = PlayerPrefsManager::Instance->SelectLanguage();
  return fmt::format("Cutscene/Lan/{}/{}", language.empty() ? "en" : language, row.Path);
}

std::string ModelPathOfLook(FashionAvatarUtil& avatar, int job, int clothing, const std::string& tailor,
                            const std::string& jewelry, const std::string& modelId) {
  // PreloadData has to come first, since GetModelLoadPath takes no look and answers for the one
  // that the avatar holds.
  avatar.PreloadData(modelId, clothing, tailor, jewelry, uint8_t(job), GameDefine::LayerMask_Effect, 0, 0);
  return avatar.GetModelLoadPath();
}

}  // namespace

void StoryPlayManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  CutsceneRoles::Install();
}

void StoryPlayManager::OnDestroyed() {
  PATCHABLE(this);
  // The waiting handler is bound to this object and mustn't outlive it.
  mCameraLoaded.Clear();
}

int StoryPlayManager::RoleJob() const {
  PATCHABLE(this);
  GameSceneObj* role = UnitObjectManager::RoleData();
  // Job 1 stands in while there is no role data.
  return role ? role->QueryPropInt("Job") : 1;
}

float StoryPlayManager::StoryLength() const {
  PATCHABLE(this);
  return mCutscene ? mCutscene->length : 0;
}

Cutscene* StoryPlayManager::GetCurrCutScene() const {
  PATCHABLE(this);
  return mCutscene.Get();
}

CGDataItem* StoryPlayManager::GetCGModle(const std::string& key) const {
  PATCHABLE(this, key);
  return LookupRow(mModleDic, key);
}

void StoryPlayManager::Play(int storyId, bool autoPlay) {
  PATCHABLE(this, storyId, autoPlay);
  constexpr int kTrackedStory = 2007, kSexWithoutOutfits = 4;
  if (!Camera::Main()) {
    needWaitCG = storyId;
    // Clearing first leaves one handler however often Play is called without a camera; the last
    // story asked for is the one that waits.
    mCameraLoaded.Clear();
    return mCameraLoaded.Event("LoadCameraComplete", {this, &StoryPlayManager::OnCameraLoaded});
  }
  IsCommonCG = false;
  if (!UnitObjectManager::RoleData()) return;
  GameSoundManager::Instance->UpdateMuteAudio = true;
  CameraManager::Instance->StopAllCameraAnimation();
  Begin(storyId, autoPlay);
  if (storyId == kTrackedStory) ChannelMgr::Instance->LogEvent("CG 2", {}, 1);
  const RoleObject& role = *Ref(UnitObjectManager::Role());
  const GameSceneObj& data = *role.DataObject();
  const int job = role.Job, sex = role.Sex, clothing = data.QueryPropInt("clothing");
  const Nullable<std::string> tailor = data.QueryPropString("tailor"),
                              jewelry = data.QueryPropString("jewelry"),
                              modelId = data.QueryPropString("Resource");
  // Slot 0 must be stored before LoadCGModle, which loads a model for each look that it finds.
  CGMultipleRoleDataManager::SetUIData(0, job, sex, clothing, tailor, jewelry, modelId,
                                       data.QueryPropInt("WeaponClothing"),
                                       role.WeaponComponent ? role.WeaponComponent->GetWeaponFmId() : 0);
  LoadCGModle();

  if (!mAvatar) mAvatar = Make<FashionAvatarUtil>();
  // Sex 4 has a fixed prefab, for job 1 the one that ends in "CGRole_14"; for the others the path
  // follows from the outfit.
  std::string path = sex == kSexWithoutOutfits
                         ? fmt::format("{}CGRole_{}{}", ResourcesDefine::mCutscene_Role, job, sex)
                         : ModelPathOfLook(*mAvatar, job, clothing, tailor, jewelry, modelId);
  OpenPanel(kLoadingMoviePanel);
  IResManager::Instance->LoadAsset(path, UnlessReplaced(&StoryPlayManager::LoadCGRoleComplete), {},
                                   IResExtend::Prefab, false, true);
}

void StoryPlayManager::OnCameraLoaded(const Value& arg) {
  PATCHABLE(this, arg);
  if (needWaitCG <= 0) return;
  mCameraLoaded.Clear();
  // The number is taken out before the call, because Play stores it anew if there is still no main
  // camera.
  Play(std::exchange(needWaitCG, 0), true);
}

void StoryPlayManager::PlayCommonCG(int storyId) {
  PATCHABLE(this, storyId);
  GameSoundManager::Instance->UpdateMuteAudio = true;
  if (CameraManager::Instance && CameraManager::Instance->mCurrentCamera)
    CameraManager::Instance->StopAllCameraAnimation();
  Begin(storyId, true);
  // This spares OnStoryLoadEnd its demand for a role, so such a story can play without one.
  IsCommonCG = true;
  OpenPanel(kLoadingMoviePanel);
  LoadCutscene(false);
}

// In place of one that still plays.
void StoryPlayManager::Begin(int storyId, bool autoPlay) {
  // The old cutscene goes while mStoryId still names it, since UnLoadCG finds the file to release
  // by that number.
  if (mCutscene) DropCutscene();
  DestroyModels();
  // Loads that the former story asked for now carry an outdated number and are dropped when they
  // arrive.
  ++mCurrentStory;
  CGPausing = false;
  mStoryId = storyId;
  mAutoPlay = autoPlay;
}

LoadComplete StoryPlayManager::UnlessReplaced(Arrival arrival) {
  // The number is captured by value when the load is asked for. If story 5 asks and 6 begins
  // meanwhile, 5 no longer equals mCurrentStory and the handler isn't called.
  return {this, [this, arrival, story = mCurrentStory](const Own<Object>& o, const Value& obj) {
            if (story == mCurrentStory) (this->*arrival)(o, obj);
          }};
}

void StoryPlayManager::LoadCGModle() {
  PATCHABLE(this);
  // The slots must be filled without gaps: with looks in 0 and 2 the size is 2, so only 0 and 1
  // are asked for.
  for (int slot = 0; slot < int(CGMultipleRoleDataManager::mRoleInfoData.size()); ++slot)
    if (auto* look =
            CGMultipleRoleDataManager::GetUIData(CGMultipleRoleDataManager::kKey + std::to_string(slot)))
      LoadModel(slot, *look);
}

void StoryPlayManager::LoadModel(int index, const CGMultipleRoleData& look) {
  PATCHABLE(this, index, look);
  Own<CGDataItem> item = Make<CGDataItem>();
  item->key = CGDataItem::kKey + std::to_string(index);
  item->avatar = Make<FashionAvatarUtil>();
  item->avatar->PutOnSingleWeapon(int(look.weaponId));
  std::string path =
      ModelPathOfLook(*item->avatar, look.job, look.clothing, look.tailor, look.jewelry, look.modelId);
  // The item travels with the load and comes back to LoadModelComplete as its second argument.
  IResManager::Instance->LoadAsset(path, UnlessReplaced(&StoryPlayManager::LoadModelComplete),
                                   Own<Object>(item), IResExtend::Prefab, false, true);
}

void StoryPlayManager::LoadModelComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  constexpr float kOutOfSight = -3000;
  auto* original = dynamic_cast<SceneObject*>(o.Get());
  Own<CGDataItem> item = RowIn<CGDataItem>(obj);
  // Without an entry in mModleDic, SetModelData leaves the group its authored actor.
  if (!original || !item) return;
  SceneObject& model = SceneObject::Copy(*original);
  // The item owns the template but only refers to the copy, which is why DestroyModels has to
  // destroy the copy itself.
  item->originalModle = Own<SceneObject>(original);
  item->modle = &model;
  model.GetOrAdd<CGEventRecieverComponent>();
  if (item->avatar) {
    item->avatar->SetModel(&model);
    item->avatar->LoadFashion();
  }
  Transform& place = model.GetTransform();
  // The copy waits far below the scene until a cutscene uses it.
  place.SetLocalPosition({place.LocalPosition().x, kOutOfSight, place.LocalPosition().z});
  GameTools::SetLayer(place, Layers::Number("CGNpc"));
  mModleDic[item->key] = item;
}

// The own role's model is loaded once more only so that the slots' models, asked for before, are there by
// now.
void StoryPlayManager::LoadCGRoleComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // A failed load is only logged; the cutscene follows all the same, as this model isn't used.
  if (!o) {
    GUIManager::Instance->DestroyView("LoadingPanel");
    LogManager::LogError("LoadCGRole error:");
  }
  LoadCutscene(true);
}

void StoryPlayManager::LoadCutscene(bool inLanguage) {
  StoryItem* row = StoryData::GetStoryItem(mStoryId);
  if (!row) {
    LogManager::LogError("story.xml has no row ", mStoryId);
    // Passing on null closes the panels and reports the failure through the same path as a failed
    // load.
    return OnStoryLoadEnd(nullptr, {});
  }
  IResManager::Instance->LoadAsset(inLanguage ? PathInLanguage(*row) : row->Path,
                                   UnlessReplaced(&StoryPlayManager::OnStoryLoadEnd), row, IResExtend::Prefab,
                                   false, true);
}

void StoryPlayManager::OnStoryLoadEnd(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Set ahead of the checks; each way out through GiveUp takes it back.
  PlayCGing = true;
  GUIManager::Instance->DestroyView("LoadingPanel");
  GUIManager::Instance->DestroyView(kLoadingMoviePanel);
  // The role may have gone while the cutscene was loading.
  if (!IsCommonCG && !UnitObjectManager::Role()) return GiveUp();
  auto* original = dynamic_cast<SceneObject*>(o.Get());
  if (!original || !original->Get<Cutscene>()) {
    // GiveUp comes before the report, so that a handler which starts another story doesn't have it
    // cleared away afterwards.
    GiveUp();
    return onPlayStoryFinish(1);
  }
  if (!mAutoPlay && !onPrepareStory) return GiveUp();  // its panel has closed meanwhile
  mCGObj = Own<SceneObject>(original);
  mAutoPlay ? ManualPlay() : onPrepareStory();
}

void StoryPlayManager::ManualPlay() {
  PATCHABLE(this);
  if (!mCGObj) return;
  // The exchange lets the template go once it is copied, and makes a second call do nothing.
  // OnStoryLoadEnd has made sure that it has a Cutscene.
  mCutscene = SceneObject::Copy(*std::exchange(mCGObj, nullptr)).Get<Cutscene>();
  mCutscene->Play({this, &StoryPlayManager::PlayEnd});
  RaiseEvent("StartPlayCG");
}

void StoryPlayManager::PlayEnd() {
  PATCHABLE(this);
  if (mCutscene) {
    // The game camera is matched while the cutscene's object still exists, as it may go on from
    // one of its shots.
    CameraManager::Instance->SynchronousCGCamera(mStoryId);
    DropCutscene();
  }
  // A handler of onPlayStoryFinish may start the next story, which raises the counter. The flags
  // and models then belong to that one, and the rest of the clearing up is left out.
  const int ended = mCurrentStory;
  LoopLists::Guarded([this] { onPlayStoryFinish(0); });
  ReturnToGame(ended);
  if (ended != mCurrentStory) return;
  CGPausing = IsCommonCG = false;
  DestroyModels();
}

// Needs a cutscene to be there. mCutscene is emptied before the object is destroyed, so whatever
// runs meanwhile finds none.
void StoryPlayManager::DropCutscene() {
  std::exchange(mCutscene, nullptr)->GetSceneObject().Destroy();
  UnLoadCG();
}

void StoryPlayManager::GiveUp() {
  // Models still on their way are dropped through this; otherwise they would enter mModleDic after
  // DestroyModels had emptied it.
  ++mCurrentStory;
  PlayCGing = IsCommonCG = false;
  GameSoundManager::Instance->UpdateMuteAudio = false;
  DestroyModels();
}

void StoryPlayManager::ReturnToGame(int ended) {
  CGRole = nullptr;
  // The time scale goes back to 1 even if another story has begun, but the flags below are left to
  // that story.
  GameTools::SetTimeScale(1);
  if (ended != mCurrentStory) return;
  PlayCGing = false;
  GameSoundManager::Instance->UpdateMuteAudio = false;
  // A cutscene that was loaded but not started is let go too, so a later ManualPlay does nothing.
  mCGObj = nullptr;
}

void StoryPlayManager::DestroyModels() {
  for (const auto& [key, item] : std::exchange(mModleDic, {}))
    if (item && item->modle) item->modle->Destroy();
}

void StoryPlayManager::UnLoadCG() {
  PATCHABLE(this);
  const StoryItem* row = StoryData::GetStoryItem(mStoryId);
  // Only cutscenes that exist per language are released, and only while CacheRelease is on.
  if (!GlobalData::CacheRelease || !row || row->Lan != 1) return;
  std::string path = LowerCase(PathInLanguage(*row));
  IResManager::Instance->RemoveRefCount(path, 1);
  IResManager::Instance->UnLoad(path);
}

void StoryPlayManager::Stop() {
  PATCHABLE(this);
  const int ended = mCurrentStory;
  // Stopping can run PlayEnd, which empties mCutscene and may let a handler begin another story.
  // The reference kept here tells whether the old cutscene is still the current one.
  if (Ref<Cutscene> stopped = mCutscene) {
    CGPausing = false;
    stopped->Stop();
    if (mCutscene && mCutscene == stopped) DropCutscene();  // it wasn't under way, so PlayEnd hasn't run
  }
  // `ended` was read before the stop, so a story that began during it keeps its flags and its
  // loaded cutscene.
  ReturnToGame(ended);
}

void StoryPlayManager::Pause() {
  PATCHABLE(this);
  if (!mCutscene) return;
  CGPausing = true;
  mCutscene->Pause();
  RaiseEvent("MovieInCGPauseEvent", true);
}

void StoryPlayManager::Resume() {
  PATCHABLE(this);
  if (!mCutscene) return;
  CGPausing = false;
  mCutscene->Resume();
  RaiseEvent("MovieInCGPauseEvent", false);
}

void StoryPlayManager::PlayReverse() {
  PATCHABLE(this);
  if (mCutscene) mCutscene->PlayReverse();
}

// Drops the playing cutscene and the loaded one without calling PlayEnd or onPlayStoryFinish from
// here.
void StoryPlayManager::Clear() {
  PATCHABLE(this);
  if (mCutscene) mCutscene->GetSceneObject().Destroy();
  mCGObj = nullptr;
  mCutscene = nullptr;
}

}  // namespace game
