#pragma once

#include "app/events/Callbacks.h"
#include "engine/assets/Sprite.h"
#include "engine/scene/Component.h"
#include "resources/LoadRequest.h"

namespace engine {
class Image;
}  // namespace engine

namespace game {

// Shows the picture at a resource path on the image beside it: always the one asked for last. A callback runs
// once its picture is shown.
class UGUIImageLoader : public Component {
 public:
  std::string mDeaultImageName;  // of the language's folder, shown when it is created
  std::string mDeaultPath;       // the folder of the languages' folders; empty: the usual one
  bool mUseNativeSize = false;
  bool mLoadAsync = false;

  void OnCreated() override;

  // The path that was asked for before does nothing, nor does the empty one: the picture stays.
  void SetImagePath(const std::string& path, const VoidDelegate& callback = {});
  void SetLanguagePath(const std::string& spriteName, const VoidDelegate& callback = {});
  void LoadDefaultImage();
  void LoadModelComplete(const Own<Object>& o, const Value& obj);
  Image* GetImage() const;
  void AdaptImageSize();

  // Pictures that all loaders show without asking for them, until the level changes.
  static void AddCache(const std::string& path, const Own<Sprite>& sprite);
  static void UnLoad();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Load(const std::string& path, const VoidDelegate& callback);

  static inline std::unordered_map<std::string, Own<Sprite>> mCache;

  Ref<Image> mImage;
  std::string mImagePath;
  HIDDEN LoadRequest mPicture;
};

}  // namespace game
