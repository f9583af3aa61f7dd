/*
 * Looks the name up in the layout through AtlasManager and makes a sprite of that rectangle and
 * border; without a texture or a layout it gives null.
 */
#include "ui/widgets/images/AtlasConfig.h"

#include "ui/widgets/images/AtlasManager.h"
#include "ui/widgets/images/UVData.h"

namespace game {

Own<Sprite> AtlasConfig::CreateSprite(const std::string& name) const {
  const UVData* part = atlas ? AtlasManager::Instance->GetUVData(atlas.Get(), name) : nullptr;
  if (!part || !texture) return nullptr;
  Rectangle rect{float(part->x), float(part->y), float(part->width), float(part->height)};
  return Make<Sprite>(texture, rect, Vector2(0.5f), 100.0f, part->border);
}

}  // namespace game
