#include "ui/widgets/images/PictureOrNone.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "ui/widgets/images/UGUIImageLoader.h"

namespace game {

void ShowPictureOrNone(UGUIImageLoader& icon, const std::string& path) {
  icon.SetImagePath("");  // so that the same one is shown again
  // A loader that hasn't been active yet doesn't know its image.
  auto* image = icon.GetSceneObject().Get<Image>();
  if (!image) return;
  image->SetAlpha(0);
  icon.SetImagePath(path, {image, [image] { image->SetAlpha(1); }});
}

}  // namespace game
