/*
 * Keeps idle floating numbers for reuse, and the template that their character images are copied
 * from. GetHudBlood takes from the front of the list and FreeBloodNum puts back at its end, so the
 * number idle longest goes out first. A number in use is not in the list, so UnInit does not reach
 * it.
 */
#include "ui/hud/numbers/HUDNumPool.h"

#include "app/defines/GameDefine.h"
#include "app/objects/ScenePart.h"
#include "engine/core/Lists.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "ui/hud/HUDManager.h"
#include "ui/hud/numbers/HUDImageNumber.h"
#include "ui/hud/numbers/HUDNumSpriteName.h"

namespace game {

namespace {

void Keep(Own<Object>& character, const Own<Object>& asset) {
  character = asset;
  auto* object = dynamic_cast<SceneObject*>(asset.Get());
  // The atlas is cut as soon as the template is set, so that copies made from it already have the
  // sprites in their lists.
  if (auto* sprites = object ? object->Get<HUDNumSpriteName>() : nullptr) sprites->CutAtlas();
}

}  // namespace

void HUDNumPool::Init(const Own<Object>& asset) {
  PATCHABLE(this, asset);
  Keep(mBloodNum, asset);
  for (int i = 0; i < CACHE_COUNT; ++i) mListHudImageNumber.push_back(MakeNumber());
}

void HUDNumPool::ReLoad(const Own<Object>& asset) {
  PATCHABLE(this, asset);
  Keep(mBloodNum, asset);
}

void HUDNumPool::UnInit() {
  PATCHABLE(this);
  // The list is emptied first, so a number handed back during the destruction cannot change the
  // list being walked.
  for (const Ref<HUDImageNumber>& number : std::exchange(mListHudImageNumber, {}))
    if (number) number->GetSceneObject().Destroy();
}

HUDImageNumber* HUDNumPool::MakeNumber() {
  Ref<RectTransform> root = HUDManager::Instance->GetHUDNumRoot();
  SceneObject& object = SceneObject::Create("HUDImageNumber", root.Get());
  object.SetLayer(GameDefine::LAYER_UI);
  object.Add<RectTransform>();
  object.Add<CanvasGroup>();
  return &object.Add<HUDImageNumber>();
}

Image* HUDNumPool::GetBloodNum() {
  PATCHABLE(this);
  SceneObject* character = CopyTemplate(mBloodNum.Get());
  return character ? character->Get<Image>() : nullptr;
}

HUDImageNumber* HUDNumPool::GetHudBlood() {
  PATCHABLE(this);
  if (mListHudImageNumber.empty()) return MakeNumber();
  Ref<HUDImageNumber> oldest = mListHudImageNumber.front();
  mListHudImageNumber.pop_front();
  return oldest.Get();
}

void HUDNumPool::FreeBloodNum(HUDImageNumber& bn) {
  PATCHABLE(this, bn);
  // A number listed twice would be handed out to two users.
  if (Contains(mListHudImageNumber, Ref(&bn))) return;
  // With 30 idle this one is still kept, as the 31st; the next is destroyed.
  if (std::ssize(mListHudImageNumber) > MAX_COUNT) return bn.GetSceneObject().Destroy();
  mListHudImageNumber.push_back(&bn);
}

}  // namespace game
