/*
 * Declares the data of what UI objects show: images, raw textures and texts share the colour,
 * material and pointer flag of their base and add their own content.
 */
#pragma once

#include <string>

#include "engine/assets/Sprite.h"
#include "engine/core/Math.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace engine {

// What a UI object shows.
class Graphic : public Component {
 public:
  Color color{1, 1, 1, 1};
  // Null unless one is set, so users of this field must allow for its absence.
  Own<Material> material;  // its own; absent: the usual look
  bool takesPointer = true;
};

class Image : public Graphic {
 public:
  Own<Sprite> sprite;
  float fillAmount = 1;
};

class RawImage : public Graphic {
 public:
  Own<Texture> texture;
};

class Text : public Graphic {
 public:
  enum class Overflow { Wrap, Overflow };

  std::string text;
  int32_t fontSize = 14;
  Overflow horizontalOverflow = Overflow::Wrap;
};

}  // namespace engine
