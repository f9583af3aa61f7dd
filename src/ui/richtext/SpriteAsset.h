#pragma once

#include <array>
#include "engine/assets/Sprite.h"

namespace game {

// A frame of a picture.
class SpriteInfor : public Object {
 public:
  int ID = 0;
  std::string name;
  Vector2 pivot{0.5f};
  Rectangle rect;
  Own<Sprite> sprite;
  std::string tag;
  std::array<Vector2, 4> uv{};  // upper left, upper right, lower right, lower left
  uint8_t Index = 0;
};

// A picture that a tag names.
class SpriteInforGroup : public Object {
 public:
  std::string tag;
  std::vector<Own<SpriteInfor>> listSpriteInfor;
  float width = 1, height = 1;  // factors of the size
  float size = 40;
  Vector2 offect{0};  // of the picture from the room that is kept for it
};

enum class AssetType : int32_t { EmojiMini, Emoji, System, Money };  // as scripts count the atlases

// An atlas of pictures for rich text. Its texture is a grid of cells, counted in rows from the upper left:
//
//   <SpriteAsset ID="0" texSource="Textures/Emoji/Faces" cell="64 64" size="32">
//     <Group tag="emoji_01" cells="0;1"/>
//
// A group may also give its size, width, height and offect.
class SpriteAsset : public Asset {
 public:
  int ID = 0;  // the number in its tags
  bool _IsStatic = false;
  Own<Texture> texSource;
  std::vector<Own<SpriteInforGroup>> listSpriteGroup;
};

}  // namespace game
