/*
 * Loads an atlas's texture and layout into two static maps that the components share, then cuts
 * sprites from them for the image. The first component to find no texture under its atlas name
 * starts both loads, and the completion handlers fill the maps. DefaultTextureSprite then shows
 * the component's own sprite, and ShareLayout hands the layout to the UGUISpriteName on the same
 * object.
 */
#include "ui/widgets/images/DynamicTextureLoaderManager.h"

#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "ui/widgets/images/AtlasConfig.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

void DynamicTextureLoaderManager::OnCreated() {
  PATCHABLE(this);
  m_SelfImage = GetSceneObject().Get<Image>();
  // The key is the name without the language, so a change of language takes effect only after
  // Clear.
  if (!m_UIAtlasMap.contains(m_UIAtlasName)) {
    std::string language = PlayerPrefsManager::Instance->SelectLanguage();
    std::string path =
        ResourcesDefine::mDynamicAtlasPath + (language.empty() ? "en" : language) + "/" + m_UIAtlasName;
    IResManager& resources = *IResManager::Instance;
    resources.LoadAsset(path, {this, &DynamicTextureLoaderManager::LoadAtlasComplete}, {}, IResExtend::Png,
                        true, false);
    resources.LoadAsset(path + "Conf", {this, &DynamicTextureLoaderManager::LoadAtlasConfigComplete}, {},
                        IResExtend::Asset, true, false);
  }
  m_SpriteScript = GetSceneObject().Get<UGUISpriteName>();
  // This order matters: SetSpriteName, called by ShareLayout, takes its texture from the sprite
  // that the image already shows.
  DefaultTextureSprite();
  ShareLayout();
}

void DynamicTextureLoaderManager::LoadAtlasComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // A load that brings no sprite leaves the key out, so the next component with this atlas name
  // tries again.
  if (auto* sprite = dynamic_cast<Sprite*>(o.Get())) m_UIAtlasMap[m_UIAtlasName] = sprite->texture;
}

void DynamicTextureLoaderManager::LoadAtlasConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (o) m_UIAtlasConfig[m_UIAtlasName] = Own<UGUIAtlas>(dynamic_cast<UGUIAtlas*>(o.Get()));
}

void DynamicTextureLoaderManager::DefaultTextureSprite() {
  PATCHABLE(this);
  if (!m_SelfImage) return;
  if (!m_UIAtlasConfig.contains(m_UIAtlasName)) {
    LogManager::LogError("key not exist:", m_UIAtlasName, " this:", GetSceneObject().Name());
    return;
  }
  // A name that can't be cut leaves the picture as it is.
  if (Own<Sprite> sprite = Cut(m_SpriteName)) m_SelfImage->SetSprite(sprite);
}

void DynamicTextureLoaderManager::SetSprite(const std::string& spriteName, const std::string& atlasName) {
  PATCHABLE(this, spriteName, atlasName);
  m_SpriteName = spriteName;
  DefaultTextureSprite();
  ShareLayout();
}

void DynamicTextureLoaderManager::ShareLayout() {
  PATCHABLE(this);
  if (!m_SpriteScript) return;
  const Own<UGUIAtlas>* layout = Lookup(m_UIAtlasConfig, m_UIAtlasName);
  // With null here, the script's SetSpriteName just remembers the name and logs it.
  m_SpriteScript->mAtlas = layout ? *layout : nullptr;
  std::string shown = m_SpriteScript->SpriteName();
  if (!shown.empty()) m_SpriteScript->SetSpriteName(shown);  // cuts it from the new layout
}

Own<Sprite> DynamicTextureLoaderManager::CreateSprite(const std::string& spriteName) {
  PATCHABLE(this, spriteName);
  return Cut(spriteName);
}

Own<Sprite> DynamicTextureLoaderManager::Cut(const std::string& spriteName) const {
  const Own<Texture>* texture = Lookup(m_UIAtlasMap, m_UIAtlasName);
  const Own<UGUIAtlas>* layout = Lookup(m_UIAtlasConfig, m_UIAtlasName);
  return layout ? AtlasConfig{texture ? *texture : nullptr, *layout}.CreateSprite(spriteName) : nullptr;
}

void DynamicTextureLoaderManager::Clear() {
  PATCHABLE();
  // Loading happens only in OnCreated, so components that already exist can cut nothing until a
  // new one loads their atlas again.
  m_UIAtlasMap.clear();
  m_UIAtlasConfig.clear();
}

}  // namespace game
