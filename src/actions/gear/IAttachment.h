#pragma once

#include "engine/core/Value.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class EquipDataItem;
class IUnitObject;

// The model of a piece of equipment, on a bone of a unit's model.
class IAttachment : public Object {
 public:
  Ref<IUnitObject> UnitObject;
  int AttachType = 0;  // the equipment's type
  std::string mAttachPath;
  Ref<SceneObject> mAttachModel;
  Ref<EquipDataItem> mEquipDataItem;

  // Null for an unknown piece, and for a weapon, which is part of the model.
  static Own<IAttachment> CreateAttachment(int64_t unitId, int64_t attachId, IUnitObject* owner);

  READABLE int64_t UID() const;
  READABLE int64_t AttachID() const;  // the equipment's id

  virtual void OnInit(int64_t unitId, int64_t attachId, IUnitObject* owner);
  virtual void PlayAction(const std::string& actionName);
  virtual void SetActive(bool active);
  virtual void OnDestroy();
  void LoadmAttachModelComplete(const Own<Object>& o, const Value& obj);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Transform* Bone() const;

  int64_t mUID = 0, mAttachID = 0;
};

}  // namespace game
