#pragma once

#include <string>
#include <unordered_map>

#include "engine/assets/Sprite.h"
#include "engine/core/Value.h"
#include "engine/scene/Component.h"
#include "ui/widgets/images/UGUIAtlas.h"

namespace engine {
class Image;
}

namespace game {

class UGUISpriteName;

// Shows a sprite of an atlas that is loaded on demand, in the player's language, on the image beside it:
// texts drawn as pictures and the like. The first component that names an atlas loads it for all.
class DynamicTextureLoaderManager : public Component {
 public:
  std::string m_UIAtlasName;
  std::string m_SpriteName;
  Ref<Image> m_SelfImage;
  Ref<UGUISpriteName> m_SpriteScript;  // gets the layout, so that it can show the atlas's sprites by name
  static inline std::unordered_map<std::string, Own<Texture>> m_UIAtlasMap;
  static inline std::unordered_map<std::string, Own<UGUIAtlas>> m_UIAtlasConfig;

  void OnCreated() override;

  void DefaultTextureSprite();
  void SetSprite(const std::string& spriteName,
                 const std::string& atlasName);             // of its own atlas all the same
  Own<Sprite> CreateSprite(const std::string& spriteName);  // null when the atlas hasn't got it
  static void Clear();  // the atlases load afresh, perhaps in another language

  void LoadAtlasComplete(const Own<Object>& o, const Value& obj);
  void LoadAtlasConfigComplete(const Own<Object>& o, const Value& obj);

 private:
  OPEN_TO_SCRIPTS;

  void ShareLayout();
  HIDDEN Own<Sprite> Cut(const std::string& spriteName) const;
};

}  // namespace game
