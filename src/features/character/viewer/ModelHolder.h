#pragma once

#include "app/events/Callbacks.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace game {

class AnimatorRecieverComponent;
class FashionAvatarUtil;
class ModelViewerDataItem;

// The base of the components that load a model, now or a moment later, and dress it. docs/models.md tells
// which of them to take.
class ModelHolder : public Component {
 public:
  enum ModelType : int { kRole = 1, kNpc, kPartner, kWeapon };

  HIDDEN ModelHolder();
  ~ModelHolder() override;

  float mDelayTime = 0.2f;  // seconds that a delayed load waits
  Nullable<std::string> LayerName;
  float FieldofView = 0;  // for scripts; no camera follows it

  READABLE float DelayTime() const;
  void SetDelayTime(float value);
  READABLE SceneObject* CloneObject() const;
  void SetCloneObject(SceneObject* value);
  READABLE AnimatorRecieverComponent* Animtor() const;
  void SetAnimtor(AnimatorRecieverComponent* value);

  void OnFrame() override;

 protected:
  OPEN_TO_SCRIPTS;

  static constexpr int64_t kNoWeapon = -1;
  static constexpr int kNotEnchanted = -1;
  static constexpr const char* kIdleAction = "NormalIdle";
  // With the usual delay, a load that counts as having waited so long runs in the next frame.
  static constexpr float kHeadStart = 0.2f;

  // Either way it takes the place of a load that still waits.
  HIDDEN void RunOrDelay(bool delay, std::function<void()> load, float waited = 0);
  HIDDEN void PreloadLook(const std::string& modelID, int fashionID, const std::string& fashionParts,
                          const std::string& jewelryParts, uint8_t job);
  // Without the "Talk" that the panels' variants of models end in. Empty for an unknown type.
  HIDDEN std::string ModelPath(const std::string& modelId, int modelType, const ModelViewerDataItem* row,
                               int partnerFashion) const;
  HIDDEN void Dress(SceneObject& model);
  HIDDEN void ParkPieces();  // jewellery and weapons, before their model goes
  HIDDEN int ViewLayer();    // that of LayerName, which becomes "ModelView" when it is empty
  HIDDEN void MountEffect(SceneObject& effect, Transform* mount);
  HIDDEN void MountEnchantment(SceneObject& effect, Transform& mount);

  Own<FashionAvatarUtil> mAvatar;
  Ref<SceneObject> mClone;
  Ref<AnimatorRecieverComponent> mAnimtor;
  bool mDelay = false;
  float mDeltaTime = 0;
  VoidDelegate mDelayCb;
};

}  // namespace game
