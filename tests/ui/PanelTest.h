#pragma once

#include "PackedContent.h"
#include "engine/scene/SceneObject.h"
#include "resources/ResourceTest.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelData.h"

namespace game {

// A test with the UI's root, the scripts and the managers that panels and widgets need. It adds templates and
// scripts, which may use the client's looks, and then starts.
class PanelTest : public ResourceTest {
 protected:
  PanelTest();
  ~PanelTest() override;

  // A panel whose root has these children. It has a script when one is given; the row may be changed.
  PanelData& AddPanel(const std::string& name, const std::string& children, const std::string& script = "");
  PanelData& AddRow(const std::string& name);
  void AddFromClient(const std::string& path);  // a file or folder of content/
  void Start();

  // Starts with one panel of these children, and opens it.
  void Show(const std::string& children);
  template <class T = SceneObject>
  T& At(const std::string& path) {  // below the panel that Show has opened
    SceneObject& object = Child(path);
    if constexpr (std::is_same_v<T, SceneObject>) {
      return object;
    } else {
      return *Ref(object.Get<T>());
    }
  }

  // What the scripts have said with note(...) since the last call, and the client events that Hear names.
  std::string Notes();
  void Note(const std::string& text) { mNotes.push_back(text); }
  void Hear(std::initializer_list<const char*> events);

  PackedContent mContent;
  GUIManager& mPanels;

 private:
  SceneObject& Child(const std::string& path);

  std::vector<std::string> mNotes;
};

}  // namespace game
