#pragma once

#include "EngineTest.h"
#include "engine/device/Screen.h"
#include "engine/scene/ObjectTree.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

// A test on a canvas named "Canvas" that takes touches. The screen is 1334 by 750, so its middle is kMiddle.
class CanvasTest : public EngineTest {
 protected:
  static inline const engine::Vector2 kMiddle{667, 375};

  ~CanvasTest() override {
    engine::Loop::Reset();
    engine::Screen::SetResolution(1334, 750);
  }

  // Shows a copy of a template, as panels are.
  static engine::SceneObject& Show(const std::string& objects, const std::string& canvasFields = "") {
    std::string xml = "<T><Object name='Canvas'><Canvas " + canvasFields + "/><GraphicRaycaster/>" + objects +
                      "</Object></T>";
    return engine::SceneObject::Copy(*engine::ObjectTree::Parse(xml, "the test")->BuildTemplate());
  }
  template <class T = engine::RectTransform>
  static T& At(const std::string& path) {
    engine::Transform* child = engine::SceneObject::Find("Canvas")->GetTransform().FindChild(path);
    T* found = child ? child->GetSceneObject().Get<T>() : nullptr;
    if (!found) throw engine::Error("what is wanted isn't at '{}'", path);
    return *found;
  }
};

#define EXPECT_CLOSE(vector, ...) \
  EXPECT_LT(glm::distance(vector, __VA_ARGS__), 0.01f) << "it is " << (vector).x << " " << (vector).y
