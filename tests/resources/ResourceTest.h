#pragma once

#include "EngineTest.h"
#include "engine/scene/SceneObject.h"
#include "resources/IResManager.h"

// A test that runs on the built content, through the resource facade.
class ResourceTest : public EngineTest {
 protected:
  ResourceTest() { engine::SceneObject::Create("Launch").Add<game::IResManager>(); }
};
