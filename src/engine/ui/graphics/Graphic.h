#pragma once

#include "engine/core/math/Math.h"
#include "engine/render/materials/Material.h"
#include "engine/ui/UiComponent.h"
#include "engine/ui/graphics/VertexMesh.h"

namespace engine {

class Font;
class Texture;

// What a UI object shows, and what a touch finds; an object has one at most. By itself a plain rectangle.
class Graphic : public UiComponent {
 public:
  READABLE const Color& GetColor() const { return mColor; }
  void SetColor(const Color& color);
  void SetAlpha(float alpha);
  Own<Material> material;  // its own; absent: the usual look
  bool takesPointer = true;
  bool maskable = true;

  // Asks for a new mesh, which is built after the frame's calls.
  virtual void SetVerticesDirty();
  void RebuildNow();  // builds it if one is asked for
  READABLE const VertexMesh& Mesh() const { return mMesh; }
  READABLE virtual Texture* MainTexture() const { return nullptr; }  // null: white
  HIDDEN virtual Font* MeshFont() const { return nullptr; }          // whose atlas takes the texture's place

  // Fills an empty mesh. The running mesh effects beside the graphic then get it, in their order.
  virtual void OnPopulateMesh(VertexMesh& mesh);

  HIDDEN void OnCopied(const Component& original) override;
  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;
  HIDDEN void OnResized() override;

 protected:
  // For a graphic that is handed its mesh: it also overrides SetVerticesDirty to do nothing.
  VertexMesh& OwnMesh() { return mMesh; }

  // Stores a setting. When it is new, the mesh is built again, or the layout around it as well.
  template <class T>
  void ChangeMesh(T& setting, const T& value) {
    if (setting == value) return;
    setting = value;
    SetVerticesDirty();
  }
  template <class T>
  void ChangeLayout(T& setting, const T& value) {
    if (setting == value) return;
    setting = value;
    SetVerticesDirty();
    SetLayoutDirty();
  }
  void SetLayoutDirty();

 private:
  Color mColor{1, 1, 1, 1};
  VertexMesh mMesh;
  bool mQueued = false;
};

}  // namespace engine
