/*
 * Holds the image from creation on and, at destruction, releases the texture it shows at that
 * time, provided that is a render target; other textures are left alone.
 */
#include "camera/story/movies/MovieContentCleaner.h"

#include "engine/render/passes/RenderTarget.h"
#include "engine/scene/SceneObject.h"

namespace game {

void MovieContentCleaner::OnCreated() {
  PATCHABLE(this);
  movieContent = Own<RawImage>(GetSceneObject().Get<RawImage>());
}

void MovieContentCleaner::OnDestroyed() {
  PATCHABLE(this);
  if (auto* target = movieContent ? dynamic_cast<RenderTarget*>(movieContent->texture.Get()) : nullptr)
    target->Release();
}

}  // namespace game
