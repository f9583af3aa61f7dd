/*
 * Reads atlases of pictures from authored text and registers the reader under "SpriteAsset". The
 * text is parsed at once, while the returned maker builds the atlas when it gets the references.
 * It finds the texture and checks the cell size first, because cutting the frames divides by them.
 * Each child element then becomes a group, whose listed cells become its frames.
 */
#include "ui/richtext/SpriteAsset.h"

#include "engine/assets/AssetFormat.h"
#include "engine/assets/AssetReferences.h"
#include "engine/assets/AuthoredElement.h"

namespace game {

namespace {

// Cells count from the upper left, but y grows upwards from the lower edge. In a texture of 256 by
// 128 with cells of 64, number 5 is the second in the second row: min is (64, 0), max is (128,
// 64), and the first uv, the upper left one, is (0.25, 0.5).
Own<SpriteInfor> CutFrame(const AuthoredElement& group, const Own<Texture>& texture, const Vector2& cell,
                          int number) {
  Vector2 whole(texture->Width(), texture->Height());
  // Rounds down, so a strip narrower than a cell at the right or lower edge holds no pictures.
  glm::ivec2 cells(whole / cell);
  if (number < 0 || number >= cells.x * cells.y)
    group.Fail(fmt::format("cells: the texture has no cell {}", number));
  Vector2 min(float(number % cells.x) * cell.x, whole.y - float(number / cells.x + 1) * cell.y),
      max = min + cell;
  auto frame = Make<SpriteInfor>();
  frame->ID = number;
  frame->rect = {min.x, min.y, cell.x, cell.y};
  frame->sprite = Make<Sprite>(texture, frame->rect, frame->pivot, 100, Vector4(0));
  frame->uv = {Vector2(min.x, max.y) / whole, max / whole, Vector2(max.x, min.y) / whole, min / whole};
  return frame;
}

Own<SpriteInforGroup> ReadPictureGroup(const AuthoredElement& atlas, const AuthoredElement& element,
                                       const Own<Texture>& texture, const Vector2& cell) {
  element.Allow({"tag", "cells", "size", "width", "height", "offect"});
  auto group = Make<SpriteInforGroup>();
  group->tag = element.Get("tag", group->tag);
  // The group's own size wins, then the atlas's, then the default of the class.
  group->size = element.Get("size", atlas.Get("size", group->size));
  // Keeps the cell's proportions: cells of 64 by 32 give a width factor of 2 beside the usual
  // height of 1.
  group->width = element.Get("width", cell.x / cell.y);
  group->height = element.Get("height", group->height);
  group->offect = element.Get("offect", group->offect);
  for (int number : element.Get("cells", std::vector<int>())) {
    Own<SpriteInfor> frame = CutFrame(element, texture, cell, number);
    frame->tag = group->tag;
    // The place in the group, whereas ID is the cell in the texture: cells="4;9" gives the indices
    // 0 and 1.
    frame->Index = uint8_t(group->listSpriteInfor.size());
    frame->name = fmt::format("{}_{}", group->tag, frame->Index);
    frame->sprite->SetName(frame->name);
    group->listSpriteInfor.push_back(frame);
  }
  return group;
}

AssetFormat::Maker ReadSpriteAsset(std::string content, const std::string& origin) {
  return [root = AuthoredElement::Parse(content, origin)](
             const Own<AssetReferences>& references) -> Own<Object> {
    root.Allow({"ID", "_IsStatic", "texSource", "cell", "size"});
    auto atlas = Make<SpriteAsset>();
    atlas->ID = root.Get("ID", 0);
    atlas->_IsStatic = root.Get("_IsStatic", false);
    auto name = root.Get("texSource", std::string());
    if (references->Has(name))
      atlas->texSource = Own(static_cast<Texture*>(references->Find(name, typeid(Texture)).Get()));
    if (!atlas->texSource) root.Fail(fmt::format("texSource: there is no texture '{}'", name));
    Vector2 cell = root.Get("cell", Vector2(0));
    // Put as a negation so that NaN fails as well.
    if (!(cell.x >= 1 && cell.y >= 1)) root.Fail("cell: needs a width and a height");
    for (const AuthoredElement& group : root.Children())
      atlas->listSpriteGroup.push_back(ReadPictureGroup(root, group, atlas->texSource, cell));
    return atlas;
  };
}

const AssetFormat kSpriteAssetFormat("SpriteAsset", ReadSpriteAsset);

}  // namespace

}  // namespace game
