/*
 * Brings a picture from a path, a language folder or the shared cache onto the image. SetImagePath
 * looks in the cache first and otherwise goes through Load, as the language paths do directly.
 * Load sends the path and the callback along as the request's user data, and LoadModelComplete
 * shows the picture and then runs that callback. Loaded pictures go into the image's sprite and
 * cached ones into its override sprite, so a loaded one has to clear the override.
 */
#include "ui/widgets/images/UGUIImageLoader.h"

#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"

namespace game {

// A request's user data is its path and its callback.
static void CallBackForPicture(const Value& request) {
  const ValueList& parts = request.AsList();
  // The second part counts only when it holds an object; a request without a callback passes
  // through here without effect.
  if (parts.size() >= 2 && parts[1].GetKind() == Value::Kind::Object) parts[1].As<VoidDelegate>()();
}

void UGUIImageLoader::OnCreated() {
  PATCHABLE(this);
  if (mImage) return;  // it was given a picture before its object was first active
  mImage = GetSceneObject().Get<Image>();
  if (!mDeaultImageName.empty()) LoadDefaultImage();
}

static std::string PathInLanguage(UGUIImageLoader& loader, const std::string& name) {
  // The usual folder is written into the loader's own field and stays there. With no language
  // chosen, the name "a" becomes that folder followed by "zh/a".
  if (loader.mDeaultPath.empty()) loader.mDeaultPath = ResourcesDefine::mDynamicUISpritePath;
  std::string language = PlayerPrefsManager::Instance->SelectLanguage();
  return GameTools::StringBuilder({loader.mDeaultPath, language.empty() ? "zh" : language, "/", name});
}

void UGUIImageLoader::LoadDefaultImage() {
  PATCHABLE(this);
  Load(PathInLanguage(*this, mDeaultImageName), {});
}

void UGUIImageLoader::SetLanguagePath(const std::string& spriteName, const VoidDelegate& callback) {
  PATCHABLE(this, spriteName, callback);
  Load(PathInLanguage(*this, spriteName), callback);
}

void UGUIImageLoader::SetImagePath(const std::string& path, const VoidDelegate& callback) {
  PATCHABLE(this, path, callback);
  // The callback doesn't run either. Since the path is noted before loading, a failed one is tried
  // again only after another path, such as the empty one, was set.
  if (path == mImagePath) return;
  if (!mImage) mImage = GetSceneObject().Get<Image>();
  mImagePath = path;
  // Comes before the checks for an empty or cached path, so that an earlier load still under way
  // is given up in those cases too.
  mPicture.Cancel();
  if (path.empty()) return;
  const Own<Sprite>* cached = Lookup(mCache, path);
  if (!cached) return Load(path, callback);
  // A bad entry is only logged; it is still set, and the callback still runs.
  if (!*cached || (*cached)->Name() == "null")
    LogManager::LogError("UGUIImageLoader SetImagePath() cache is null !!!!, path = ", mImagePath);
  if (mImage) mImage->SetOverrideSprite(*cached);
  callback();
}

void UGUIImageLoader::Load(const std::string& path, const VoidDelegate& callback) {
  if (!mImage) mImage = GetSceneObject().Get<Image>();
  // A request that was overtaken while the loader still exists ends without its callback.
  auto tooLate = [self = Ref(this)](const Own<Object>& picture, const Value& request) {
    if (picture && !self) CallBackForPicture(request);  // who waits for it may have outlived the image
  };
  IResManager::Instance->LoadAsset(path, mPicture.Newest(this, &UGUIImageLoader::LoadModelComplete, tooLate),
                                   ValueList{path, ToValue(callback)}, IResExtend::Png, true, mLoadAsync);
}

void UGUIImageLoader::LoadModelComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (!o) return LogManager::LogError("UGUIImageLoader LoadModelComplete() o is null!!!!", mImagePath);
  if (!obj) return LogManager::LogError("UGUIImageLoader LoadModelComplete() obj is null!!!!");
  if (mImage) {
    mImage->SetOverrideSprite(nullptr);  // a cached picture would stay in front of it
    mImage->SetSprite(Own<Sprite>(dynamic_cast<Sprite*>(o.Get())));
    // Follows SetSprite, as the size is that of the new sprite.
    if (mUseNativeSize) mImage->SetNativeSize();
  }
  CallBackForPicture(obj);
}

Image* UGUIImageLoader::GetImage() const {
  PATCHABLE(this);
  return mImage.Get();
}

void UGUIImageLoader::AdaptImageSize() {
  PATCHABLE(this);
  if (mImage) mImage->SetNativeSize();
}

void UGUIImageLoader::AddCache(const std::string& path, const Own<Sprite>& sprite) {
  PATCHABLE(path, sprite);
  // The first sprite added for a path stays until UnLoad.
  mCache.try_emplace(path, sprite);
}
void UGUIImageLoader::UnLoad() {
  PATCHABLE();
  mCache.clear();
}

}  // namespace game
