#pragma once

#include "engine/scene/SceneObject.h"

// The steps of a player in the store, for either kind of client.
template <class Client>
class Shopper : public Client {
 protected:
  static std::string At(const std::string& path) { return "StorePanel/content/CC/" + path; }
  static std::string Pane(const std::string& path) { return At("rightContent/ItemInfo/" + path); }

  // And waits for what comes of it.
  void Press(const std::string& path) {
    this->TapWhenFree(path);
    this->Play(0.6);
  }

  void OpenStore() {
    Press("MainPanel/content/RT/Menu/Func_Store");
    ASSERT_TRUE(this->Await(At("TabLay/1/Checkmark")));
    this->Play(0.6);
  }

  // The cells that a list shows, each named after its place from 1 on, so that a path finds it.
  int NumberCells(const std::string& list) {
    engine::SceneObject* content = this->Widget(At(list + "/Viewport/Content"));
    int shown = 0;
    for (int i = 0; content && i < content->GetTransform().ChildCount(); ++i) {
      engine::SceneObject& cell = content->GetTransform().Child(i).GetSceneObject();
      cell.SetName(cell.IsActive() ? std::to_string(++shown) : "idle");
    }
    return shown;
  }
  std::string Cell(const std::string& list, int place, const std::string& path) {
    NumberCells(list);
    return At(fmt::format("{}/Viewport/Content/{}/{}", list, place, path));
  }
};
