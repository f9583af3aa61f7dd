/*
 * Pins the child named "end" to a point on the model of the effect's sender, every frame. The
 * ISkillEffect that knows the sender is found further up the hierarchy and kept until this
 * component is disabled.
 */
#include "skills/effects/lines/LineEffect4.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "skills/effects/ISkillEffect.h"
#include "units/base/IUnitObject.h"

namespace game {

void LineEffect4::OnEnabled() {
  PATCHABLE(this);
  mEnd = GetTransform().FindChild("end");
}

void LineEffect4::OnDisabled() {
  PATCHABLE(this);
  mSkillEffect = nullptr;
  mEnd = nullptr;
}

void LineEffect4::OnFrame() {
  PATCHABLE(this);
  if (!mSkillEffect) {
    Transform* root = &GetTransform();
    // The effect must sit exactly three levels above; with fewer parents root becomes null and the
    // search is repeated next frame.
    for (int level = 0; root && level < 3; ++level) root = root->Parent();
    if (root) mSkillEffect = root->GetSceneObject().Get<ISkillEffect>();
  }
  if (mSkillEffect && mSkillEffect->Sender() && mSkillEffect->Sender()->ModelObject) {
    mModelPoint = GameDefine::ModelPoint(ModelPoint);
    mRecieverEnd =
        GameDefine::GetModelPoint(mSkillEffect->Sender()->ModelObject->GetTransform(), mModelPoint);
  }
  if (mEnd && mRecieverEnd) mEnd->SetPosition(mRecieverEnd->Position());
}

}  // namespace game
