#pragma once

#include <string>

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class Material;
class Sprite;
class Texture;

// What a UI object shows.
class Graphic : public Component {
 public:
  Color color{1, 1, 1, 1};
  Ref<Material> material;  // its own; absent: the usual look
  bool takesPointer = true;
};

class Image : public Graphic {
 public:
  Ref<Sprite> sprite;
  float fillAmount = 1;
};

class RawImage : public Graphic {
 public:
  Ref<Texture> texture;
};

class Text : public Graphic {
 public:
  enum class Overflow { Wrap, Overflow };

  std::string text;
  int32_t fontSize = 14;
  Overflow horizontalOverflow = Overflow::Wrap;
};

}  // namespace engine
