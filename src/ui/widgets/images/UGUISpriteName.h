#pragma once

#include "engine/assets/Sprite.h"
#include "engine/scene/Component.h"
#include "ui/widgets/images/UGUIAtlas.h"

namespace engine {
class Image;
}  // namespace engine

namespace game {

// Shows a sprite on the image beside it: one of an atlas by its name, or one of a list by its index. For
// names, the image must already show a sprite of the atlas, whose texture the others are cut from.
class UGUISpriteName : public Component {
 public:
  Own<UGUIAtlas> mAtlas;
  std::string GroupName;  // whose sprites are cut one a frame, for all; empty: it cuts its own at once
  std::vector<Own<Sprite>> mSprites;

  READABLE std::string SpriteName() const;
  void SetSpriteName(const std::string& value);  // an unknown name leaves the sprite
  READABLE int SpriteIndex() const;
  void SetSpriteIndex(int value);  // so does an index beyond the list

  void OnCreated() override;
  void OnDestroyed() override;
  void OnSetSpriteCall(const Own<Sprite>& sprite);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN bool FindImage();

  Ref<Image> mImage;
  std::unordered_map<std::string, Own<Sprite>> mCache;
  std::string mSpriteName, mLastName;
  int mSpriteIndex = 0, mLastSpriteIndex = -1;
};

}  // namespace game
