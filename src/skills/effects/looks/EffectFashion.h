/*
 * Declares a component that keeps two kinds of state about one dressing: what the sender wears,
 * and what has to be undone on the copy afterwards. UpdateFashion binds an effect and fills both;
 * Clear forgets the outfit and the paint but leaves mPieces for the next UpdateFashion.
 */
#pragma once

#include "engine/core/Nullable.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/Component.h"
#include "resources/LoadRequest.h"

namespace engine {
class Renderer;
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class FashionJewelrysItem;
class GameSceneObj;
class ISkillEffect;

// Dresses the copy of a body in an effect like the effect's sender: in its outfit's colour, with its
// jewellery.
class EffectFashion : public Component {
 public:
  Ref<Transform> mModel;  // the copy; authored
  Ref<ISkillEffect> mISkillEffect;
  std::string mFashionColor;
  // A copy of the loaded material, shared by the nodes that are painted.
  Own<Material> mMatFashionColor;
  int mFashionID = 0, mJob = 0;
  // What is worn now; dropped, as opposed to empty, it tells UpdateFashion that a new sender
  // begins.
  Nullable<std::vector<int>> mJewelryParts;

  void UpdateFashion(ISkillEffect* ise);
  void Clear();

  void LoadFashionColor();
  std::string GetFashionColor();
  void OnLoadFashionColor(const Own<Object>& o, const Value& args);
  void ChangeFashionColor(const Own<Material>& newMat);
  void SetNewMaterial(const std::string& path, const Own<Material>& newMat);

  void LoadJewelry();
  Nullable<std::vector<int>> GetJewlryParts(
      Nullable<std::vector<int>>& putOffParts);  // returns those to put on
  Transform* FindSelfBone(int part) const;
  void OnLoadJewelryComplete(const Own<Object>& o, const Value& args);
  void PutOnJewelry(SceneObject& go, const FashionJewelrysItem& item);

  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN SceneObject* Body() const;
  HIDDEN GameSceneObj* SenderData() const;
  HIDDEN void TakeOffLastSendersJewelry();

  // One entry for each painting, in order, so a renderer may occur more than once.
  HIDDEN std::vector<std::pair<Ref<Renderer>, Own<Material>>> mAuthoredMaterials;
  // Pieces put on so far; an entry may outlive its piece's stay on the body.
  HIDDEN std::vector<Ref<SceneObject>> mPieces;
  HIDDEN LoadRequest mColorLoad;
  HIDDEN std::vector<LoadRequest> mJewelryLoads;
};

}  // namespace game
