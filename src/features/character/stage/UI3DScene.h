#pragma once

#include "app/events/Callbacks.h"
#include "app/events/Subscriptions.h"
#include "engine/core/Nullable.h"
#include "engine/core/math/Colors.h"
#include "engine/core/math/Geometry.h"
#include "engine/scene/Component.h"

namespace engine {
class Atmosphere;
class Camera;
}  // namespace engine

namespace game {

class CelShadingLight;
class ModelLoader;
class ModelLoaderData;
class ModelStaticDataItem;
class PostProcessingProfile;
class ScreenToWorldPos;
class UI3DSceneBuildings;

// A panel's small stage: a camera and a light of its own, and a background whose slots take models. While it
// shows, the world's units and labels are hidden. An index outside the slots does nothing.
class UI3DScene : public Component {
 public:
  using ModelLoadCallBack = VoidDelegate;
  static constexpr int kAllSlots = -1;

  HIDDEN UI3DScene();
  ~UI3DScene() override;

  Rectangle mDefRect{0, 0, 1, 1};  // the camera's part of the screen
  bool mIsCelLight = false;        // hiding doesn't make the main camera's light the active one again
  ModelLoadCallBack mModelLoadCallBack;
  Nullable<std::vector<Own<ModelLoaderData>>> mModelsData;  // for scripts
  Ref<SceneObject> CloneObject;                             // the stage's root
  Nullable<std::string> LayerName;
  float FieldofView = 0;
  bool mIgnoreScreenScale = true;  // false: the models shrink on wide screens

  READABLE std::vector<Ref<ModelLoader>>& Models();
  void SetModels(const std::vector<Ref<ModelLoader>>& value);
  READABLE Camera* ModelCamera() const;
  void SetModelCamera(Camera* value);
  READABLE bool IgnoreScreenScale() const;
  void SetIgnoreScreenScale(bool value);

  // Builds the stage of a row of "modelstatic", in place of an earlier one, and shows it. The slots are there
  // when it returns.
  void Initialize(const std::string& staticId, Transform* parentTrans);
  // The main camera's light returns when every show of every stage has had its hide, or its stage is gone.
  void ShowModels();
  void HideModels();
  void MoveCameraPos(const Vector3& pos);
  void GetBuildings();
  void ReleaseBuildings();
  void ResetCelShadingLight();

  // ---- The slots (UI3DSceneSlots.cpp). The callback runs once all of them have their models.
  void LoadModels(const std::vector<Own<ModelLoaderData>>& modelsData, const ModelLoadCallBack& arg);
  void LoadSuffixModel(const std::vector<Own<ModelLoaderData>>& modelsData);
  void LoadSuffixModel(const std::string& modelID, const std::string& suffix, int modelType,
                       bool val);  // on all
  void AddModels(int index, const std::string& modelId, const std::string& suffix, int modelType, bool delay,
                 const std::string& actionName, int fashionID, const std::string& fashionParts,
                 const std::string& jewelryParts, uint8_t job, int64_t weaponId, int fmId, int mPFashionid);
  // These three also take kAllSlots.
  void RemoveModels(int index);
  void ShowModelLoaders(int index);
  void HideModelLoaders(int index);
  void PlayAction(int index, const std::string& actionName);
  void PlayAction(int idx, const std::string& actionName, const std::string& weaponActionname);
  void ShowEffect(int pos, Transform& effect, const VoidDelegate& callback);  // `pos` counts from 1
  void SetUIHeadPosition(int index, Transform& uiTransform);                  // of an anchor

  void OnCreated() override;
  void OnFrame() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void CreateCamera();
  HIDDEN void CopyImageEffects();
  HIDDEN void SetCameraParameters(float fieldOfView, uint32_t layers);
  HIDDEN void PlaceCamera(const ModelStaticDataItem& row);
  void OnBackgroundLoaded(const Own<Object>& o, const Value& obj);
  HIDDEN void FitToScreen();
  HIDDEN void FollowScreen();
  HIDDEN void TearDown();
  HIDDEN void RegisterLight();
  HIDDEN void UnregisterLight();
  void TakeOverAmbient(const Value& unused);
  HIDDEN void ReplaceAmbient();
  HIDDEN void GiveBackAmbient();
  HIDDEN void FollowAtmosphere();
  HIDDEN ModelLoader* SlotAt(int index) const;
  HIDDEN void ForSlots(int index, void (ModelLoader::*operation)());

  static inline uint32_t mLigntRefCount = 0;  // shows less hides, of all stages
  uint32_t mOwnShows = 0;                     // and of this one
  bool turnOnLight = false;                   // its light is the registered one
  bool inVisible = false;                     // it has hidden the world
  bool mIsStartUpdate = false;                // it waits for the slots
  Ref<CelShadingLight> celShadingLight, mainCelShadingLight;
  Ref<SceneObject> mCameraObj, mBgObj;
  HIDDEN float mScreenShape = 0;  // for which the camera is set
  Ref<Camera> mCamera;
  Own<PostProcessingProfile> imageEffect;
  std::vector<Ref<ModelLoader>> mModels;
  std::vector<Ref<ScreenToWorldPos>> mPositions;
  Ref<UI3DSceneBuildings> buildings;
  Color mSceneAmbient;          // the world's,
  HIDDEN Ref<Atmosphere> mAir;  // which this one had
  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
