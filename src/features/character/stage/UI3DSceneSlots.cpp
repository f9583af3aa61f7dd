/*
 * Hands calls that name a slot by its index on to the ModelLoaders in mModels, and reports once
 * when a batch of loads has ended. LoadModels starts the loads and leaves its callback with
 * mIsStartUpdate raised; OnFrame then looks at the slots until none is loading and runs the
 * callback. Loaders are looked up through SlotAt, so an index out of range or an empty slot is
 * passed over without a word.
 */
#include "app/objects/TransformEx.h"
#include "engine/scene/SceneObject.h"
#include "features/character/stage/ModelLoader.h"
#include "features/character/stage/ModelLoaderData.h"
#include "features/character/stage/ScreenToWorldPos.h"
#include "features/character/stage/UI3DScene.h"
#include "features/character/viewer/Staging.h"

namespace game {

ModelLoader* UI3DScene::SlotAt(int index) const {
  // A negative index becomes a huge size_t, so the one comparison turns it away too: -1 with three
  // slots gives null.
  return size_t(index) < mModels.size() ? mModels[size_t(index)].Get() : nullptr;
}

void UI3DScene::ForSlots(int index, void (ModelLoader::*operation)()) {
  for (int i = 0; i < std::ssize(mModels); ++i)
    if (ModelLoader* slot = SlotAt(i); slot && (index == i || index == kAllSlots)) (slot->*operation)();
}

void UI3DScene::LoadModels(const std::vector<Own<ModelLoaderData>>& modelsData,
                           const ModelLoadCallBack& arg) {
  PATCHABLE(this, modelsData, arg);
  for (int i = 0; i < std::ssize(modelsData); ++i) {
    Own<ModelLoaderData> data = modelsData[size_t(i)];
    // Entry i belongs to slot i. With four entries and three slots the last entry is dropped, and
    // a null entry leaves its slot as it is.
    if (ModelLoader* slot = SlotAt(i); slot && data)
      slot->LoadModel(data->modelId, data->modelType, data->delay, data->fashionID, data->fashionParts,
                      data->jewelryParts, data->job, data->weaponId, data->fmId, data->pFashionId);
  }
  // Without a new callback, one from an earlier call that still waits is kept, and these loads
  // hold it up as well.
  if (!arg) return;
  mModelLoadCallBack = arg;
  mIsStartUpdate = true;
}

void UI3DScene::OnFrame() {
  PATCHABLE(this);
  FollowAtmosphere();
  // An empty slot counts as finished, or it would hold the callback back for good.
  auto loading = [](const Ref<ModelLoader>& slot) { return slot && slot->IsLoading(); };
  if (!mIsStartUpdate || !mModelLoadCallBack || std::ranges::any_of(mModels, loading)) return;
  // The flag is lowered and the callback taken out of its member before it runs. It may call
  // LoadModels itself, and what that stores must not be wiped afterwards.
  mIsStartUpdate = false;
  std::exchange(mModelLoadCallBack, {})();
}

void UI3DScene::LoadSuffixModel(const std::vector<Own<ModelLoaderData>>& modelsData) {
  PATCHABLE(this, modelsData);
  for (int i = 0; i < std::ssize(modelsData); ++i) {
    Own<ModelLoaderData> data = modelsData[size_t(i)];
    if (ModelLoader* slot = SlotAt(i); slot && data)
      slot->LoadSuffixModel(data->modelId, data->suffix, data->modelType, data->delay, data->fashionID,
                            data->fashionParts, data->jewelryParts, data->job, data->weaponId, data->fmId,
                            "NormalIdle", data->pFashionId);
  }
}

// Gives one and the same model to each filled slot, without naming fashion or jewellery parts; val
// is passed on as the delay.
void UI3DScene::LoadSuffixModel(const std::string& modelID, const std::string& suffix, int modelType,
                                bool val) {
  PATCHABLE(this, modelID, suffix, modelType, val);
  for (int i = 0; i < std::ssize(mModels); ++i)
    if (ModelLoader* slot = SlotAt(i))
      slot->LoadSuffixModel(modelID, suffix, modelType, val, 0, kAbsentText, kAbsentText, 1, -1, -1,
                            "NormalIdle", 0);
}

void UI3DScene::AddModels(int index, const std::string& modelId, const std::string& suffix, int modelType,
                          bool delay, const std::string& actionName, int fashionID,
                          const std::string& fashionParts, const std::string& jewelryParts, uint8_t job,
                          int64_t weaponId, int fmId, int mPFashionid) {
  PATCHABLE(this, index, modelId, suffix, modelType, delay, actionName, fashionID, fashionParts, jewelryParts,
            job, weaponId, fmId, mPFashionid);
  if (ModelLoader* slot = SlotAt(index))
    slot->LoadSuffixModel(modelId, suffix, modelType, delay, fashionID, fashionParts, jewelryParts, job,
                          weaponId, fmId, actionName, mPFashionid);
}

void UI3DScene::RemoveModels(int index) {
  PATCHABLE(this, index);
  ForSlots(index, &ModelLoader::DestroyModel);
}
void UI3DScene::ShowModelLoaders(int index) {
  PATCHABLE(this, index);
  ForSlots(index, &ModelLoader::ShowStatic);
}
void UI3DScene::HideModelLoaders(int index) {
  PATCHABLE(this, index);
  ForSlots(index, &ModelLoader::HideStatic);
}
void UI3DScene::PlayAction(int index, const std::string& actionName) {
  PATCHABLE(this, index, actionName);
  if (ModelLoader* slot = SlotAt(index)) slot->PlayAction(actionName, kAbsentText);
}

void UI3DScene::PlayAction(int idx, const std::string& actionName, const std::string& weaponActionname) {
  PATCHABLE(this, idx, actionName, weaponActionname);
  if (ModelLoader* slot = SlotAt(idx)) slot->PlayAction(actionName, weaponActionname);
}

void UI3DScene::ShowEffect(int pos, Transform& effect, const VoidDelegate& callback) {
  PATCHABLE(this, pos, effect, callback);
  // pos counts from 1, unlike the indexes elsewhere: 1 means slot 0. For 0 or less, or an empty
  // slot, nothing happens and the callback is not run.
  ModelLoader* slot = pos > 0 ? SlotAt(pos - 1) : nullptr;
  if (!slot) return;
  SceneObject* place = slot->CloneObject();
  // A slot whose model has not arrived leaves the effect without a parent; it is still shown and
  // the callback still runs.
  effect.SetParent(place ? &place->GetTransform() : nullptr);
  TransformEx::Init(effect);
  Staging::PutOnLayer(effect.GetSceneObject(), LayerName);
  TransformEx::Show(effect);
  callback();
}

void UI3DScene::SetUIHeadPosition(int index, Transform& uiTransform) {
  PATCHABLE(this, index, uiTransform);
  // The cast turns away negative indexes as in SlotAt. An entry in range is taken to be set.
  if (size_t(index) < mPositions.size()) mPositions[size_t(index)]->SetData(uiTransform);
}

}  // namespace game
