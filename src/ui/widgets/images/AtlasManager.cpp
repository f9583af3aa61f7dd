#include "ui/widgets/images/AtlasManager.h"

#include "engine/core/Error.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/TextForm.h"

namespace game {

void AtlasManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

// Reads "name,x,y,width,height,left,bottom,right,top"; the last four are the border.
static std::pair<std::string, Own<UVData>> ReadSprite(const std::string& line) {
  std::vector<std::string_view> fields = Split(line, ',');
  if (fields.size() < 9) throw Error("an atlas's line '{}' has less than 9 fields", line);
  int numbers[8];
  for (int i = 0; i < 8; ++i) numbers[i] = ParseText<int>(fields[i + 1]);
  Own<UVData> sprite = Make<UVData>();
  sprite->x = numbers[0];
  sprite->y = numbers[1];
  sprite->width = numbers[2];
  sprite->height = numbers[3];
  sprite->border = Vector4(numbers[4], numbers[5], numbers[6], numbers[7]);
  return {std::string(fields[0]), sprite};
}

UVData* AtlasManager::GetUVData(UGUIAtlas* atlas, const std::string& name) {
  PATCHABLE(this, atlas, name);
  auto known = UVDic.find(atlas);
  if (known == UVDic.end()) {
    Layout layout{Own<UGUIAtlas>(atlas), {}};
    for (const std::string& line : atlas->UVS)
      if (!layout.sprites.insert(ReadSprite(line)).second)
        throw Error("an atlas has the sprite of '{}' twice", line);
    known = UVDic.emplace(atlas, std::move(layout)).first;
  }
  auto sprite = known->second.sprites.find(name);
  return sprite == known->second.sprites.end() ? nullptr : sprite->second.Get();
}

}  // namespace game
