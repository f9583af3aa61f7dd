#pragma once

#include <unordered_map>

#include "engine/assets/Sprite.h"
#include "engine/scene/Component.h"
#include "ui/widgets/images/UGUIAtlas.h"

namespace engine {
class Image;
}  // namespace engine

namespace game {

// Sits on each character of a floating number, and picks its sprite by name: the prefix of a set and the
// character. The sets are authored as lists, or cut from an atlas whose texture the image shows.
class HUDNumSpriteName : public Component {
 public:
  using Sprites = std::vector<Own<Sprite>>;

  Ref<Image> mImage;
  Sprites mSpritesBaoji, mSpritesPugong, mSpritesShanghai, mSpritesHuilan, mSpritesZhiliao, mSpritesTishu,
      mSpritesDunshu, mSpritesZhandouli, mSpritesCombo;
  Sprites mSpritesE, mSpritesM;  // words, over others and over the own side
  Own<UGUIAtlas> mAtlas;

  void OnCreated() override;
  void SetSpriteName(const std::string& prefix, const std::string& name);  // an unknown one leaves the sprite

  HIDDEN void CutAtlas();  // once, in the template: its copies share the sprites

 private:
  OPEN_TO_SCRIPTS;

  using Indices = std::unordered_map<std::string, int>;
  struct HIDDEN Set {
    std::string_view prefix;
    Sprites HUDNumSpriteName::*sprites;
    Indices HUDNumSpriteName::*indices;
  };

  HIDDEN static std::span<const Set> Sets();

  Indices mSpritesBaojiIndexDic, mSpritesPugongIndexDic, mSpritesShanghaiIndexDic, mSpritesHuilanIndexDic,
      mSpritesZhiliaoIndexDic, mSpritesTishuIndexDic, mSpritesDunshuIndexDic, mSpritesZhandouliIndexDic,
      mSpritesComboIndexDic, mSpriteEIndexDic, mSpriteMIndexDic;
};

}  // namespace game
