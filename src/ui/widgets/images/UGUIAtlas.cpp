/*
 * Turns the text lines of a layout into rectangles and borders by sprite name.
 */
#include "ui/widgets/images/UGUIAtlas.h"

#include "engine/core/text/Text.h"
#include "engine/core/text/TextForm.h"

namespace game {

void UGUIAtlas::InitSerialize() {
  PATCHABLE(this);
  if (Serialized) return;
  UVDic = ReadSprites();
  // Set last, so that an Error while reading leaves the layout unmarked.
  Serialized = true;
}

UGUIAtlas::Sprites UGUIAtlas::ReadSprites() const {
  Sprites sprites;
  for (const std::string& line : UVS) {
    std::vector<std::string_view> fields = Split(line, ',');
    if (fields.size() < 9) throw Error("an atlas's line '{}' has less than 9 fields", line);
    // The line "a,0,10,32,16,1,2,3,4" gives sprite a at x 0 and y 10, 32 wide and 16 high, with
    // the border 1, 2, 3, 4.
    auto number = [&](int field) { return ParseText<int>(fields[field]); };
    Own<UVData> sprite = Make<UVData>();
    sprite->x = number(1);
    sprite->y = number(2);
    sprite->width = number(3);
    sprite->height = number(4);
    sprite->border = Vector4(number(5), number(6), number(7), number(8));
    if (!sprites.emplace(fields[0], sprite).second)
      throw Error("an atlas has the sprite of '{}' twice", line);
  }
  return sprites;
}

}  // namespace game
