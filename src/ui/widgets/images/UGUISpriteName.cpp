/*
 * Changes the image's sprite by name or by index. A name is cut from mAtlas and the texture of the
 * sprite now shown: through AsyncLoadSpriteManager when GroupName is set, otherwise at once and
 * kept in mCache. An index picks from mSprites and needs no atlas.
 */
#include "ui/widgets/images/UGUISpriteName.h"

#include "engine/core/Log.h"
#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "ui/widgets/images/AsyncLoadSpriteManager.h"

namespace game {

bool UGUISpriteName::FindImage() {
  if (!mImage) mImage = GetSceneObject().Get<Image>();
  return bool(mImage);
}

void UGUISpriteName::OnCreated() {
  PATCHABLE(this);
  FindImage();
}

void UGUISpriteName::OnDestroyed() {
  PATCHABLE(this);
  if (mImage) mImage->SetSprite(nullptr);
  mCache.clear();
  mSprites.clear();
}

std::string UGUISpriteName::SpriteName() const {
  PATCHABLE(this);
  return mSpriteName;
}

void UGUISpriteName::SetSpriteName(const std::string& value) {
  PATCHABLE(this, value);
  mSpriteName = value;
  if (!mAtlas) return Log::Information("不加载" + value);
  if (!mImage && GroupName.empty()) mCache.clear();
  // An image without a sprite has no texture to cut from. In that case mLastName stays as it was,
  // so the same name can be set again later.
  if (!FindImage() || !mImage->GetSprite() || mSpriteName == mLastName) return;
  std::string before = std::exchange(mLastName, mSpriteName);
  Own<Texture> texture = mImage->GetSprite()->texture;

  if (!GroupName.empty()) {
    AsyncLoadSpriteManager::SpriteCreateNextCall show(this, &UGUISpriteName::OnSetSpriteCall);
    // The sprite asked for before may not be cut yet, and mustn't replace this one when it is.
    for (const std::string& name : {before, mSpriteName})
      AsyncLoadSpriteManager::RemoveCallback(GroupName, name, show);
    return AsyncLoadSpriteManager::AddNextCall(GroupName, mSpriteName, show, texture, mAtlas);
  }
  if (const Own<Sprite>* cached = Lookup(mCache, mSpriteName)) return mImage->SetSprite(*cached);
  Own<Sprite> sprite = AtlasConfig{texture, mAtlas}.CreateSprite(mSpriteName);
  // The old picture stays, and as mLastName is already set, asking for the same name again does
  // nothing.
  if (!sprite) return;
  mImage->SetSprite(sprite);
  mCache[mSpriteName] = sprite;
}

void UGUISpriteName::OnSetSpriteCall(const Own<Sprite>& sprite) {
  PATCHABLE(this, sprite);
  // AddNextCall passes null at once for a name that it already found missing; the picture then
  // stays.
  if (sprite && mImage) mImage->SetSprite(sprite);
}

int UGUISpriteName::SpriteIndex() const {
  PATCHABLE(this);
  return mSpriteIndex;
}

void UGUISpriteName::SetSpriteIndex(int value) {
  PATCHABLE(this, value);
  mSpriteIndex = value;
  // An index out of range is remembered but changes no picture, and mLastSpriteIndex still holds
  // the one last shown.
  if (value < 0 || value >= std::ssize(mSprites) || !FindImage() || value == mLastSpriteIndex) return;
  mLastSpriteIndex = value;
  mImage->SetSprite(mSprites[value]);
}

}  // namespace game
