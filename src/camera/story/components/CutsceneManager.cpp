/*
 * Loads a prefab by its path, copies it, puts the role's model into the copy's cutscene and plays
 * it. The copy lasts until the cutscene's end callback destroys it.
 */
#include "camera/story/components/CutsceneManager.h"

#include "app/objects/ScenePart.h"
#include "engine/cutscene/Cutscene.h"
#include "engine/scene/SceneObject.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

void CutsceneManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void CutsceneManager::Play(const std::string& path) {
  PATCHABLE(this, path);
  if (path.empty()) return;
  // The role is looked up again only when none is held. Without one the cutscene still plays, with
  // its group "Role" left as it is.
  if (!mRoleObject) mRoleObject = UnitObjectManager::Role();
  IResManager::Instance->LoadAsset(path, {this, &CutsceneManager::OnLoaded}, {}, IResExtend::Prefab, true,
                                   false);
}

void CutsceneManager::OnLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  SceneObject* copy = CopyTemplate(o.Get());
  if (!copy) return;
  mCutscene = copy->Get<Cutscene>();
  if (!mCutscene) return;
  if (mRoleObject) mCutscene->SetGroupActor("Role", mRoleObject->ModelObject.Get());
  // The callback holds its own copy, so a later Play that replaces mCutscene does not change which
  // object is destroyed.
  mCutscene->Play({copy, [copy] { copy->Destroy(); }});
}

}  // namespace game
