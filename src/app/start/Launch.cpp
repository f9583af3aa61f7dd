/*
 * Starts the update by adding the Updater to the object "Launch", and raises an error when that
 * object doesn't exist.
 */
#include "app/start/Launch.h"

#include "engine/core/Error.h"
#include "engine/scene/SceneObject.h"
#include "update/Updater.h"

namespace game {

void Launch::OnCreated() {
  PATCHABLE(this);
  SceneObject* launch = SceneObject::Find("Launch");
  if (!launch)
    throw Error("the scene \"Updater\" follows the splash scene, which makes the object \"Launch\"");
  launch->Add<Updater>();
}

}  // namespace game
