/*
 * Changes the sprite of one character image by looking a name up in one of several sets. Sets ties
 * each prefix to its sprite list and its index through member pointers, so the other methods treat
 * all sets alike. CutAtlas fills the lists from an atlas, OnCreated indexes them by sprite name,
 * and SetSpriteName reads both. A sprite added after OnCreated is not in the index and cannot be
 * found.
 */
#include "ui/hud/numbers/HUDNumSpriteName.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "ui/widgets/images/AtlasConfig.h"

namespace game {

std::span<const HUDNumSpriteName::Set> HUDNumSpriteName::Sets() {
  using Self = HUDNumSpriteName;
  static constexpr Set kSets[] = {{"e_", &Self::mSpritesE, &Self::mSpriteEIndexDic},
                                  {"m_", &Self::mSpritesM, &Self::mSpriteMIndexDic},
                                  {"baoji_", &Self::mSpritesBaoji, &Self::mSpritesBaojiIndexDic},
                                  {"pugong_", &Self::mSpritesPugong, &Self::mSpritesPugongIndexDic},
                                  {"shanghai_", &Self::mSpritesShanghai, &Self::mSpritesShanghaiIndexDic},
                                  {"huilan_", &Self::mSpritesHuilan, &Self::mSpritesHuilanIndexDic},
                                  {"zhiliao_", &Self::mSpritesZhiliao, &Self::mSpritesZhiliaoIndexDic},
                                  {"tishu_", &Self::mSpritesTishu, &Self::mSpritesTishuIndexDic},
                                  {"dunshu_", &Self::mSpritesDunshu, &Self::mSpritesDunshuIndexDic},
                                  {"zhandouli_", &Self::mSpritesZhandouli, &Self::mSpritesZhandouliIndexDic},
                                  {"combo_shuzi1_", &Self::mSpritesCombo, &Self::mSpritesComboIndexDic}};
  return kSets;
}

void HUDNumSpriteName::CutAtlas() {
  Image* image = GetSceneObject().Get<Image>();
  if (!mAtlas || !image || !image->GetSprite()) return;
  // Taking the atlas out of the member makes a second call return early. When the image has no
  // sprite yet, the method has already left and the atlas stays for a later call.
  AtlasConfig atlas{image->GetSprite()->texture, std::exchange(mAtlas, nullptr)};
  for (const auto& [name, place] : atlas.atlas->ReadSprites()) {
    for (const Set& set : Sets()) {
      if (!name.starts_with(set.prefix)) continue;
      (this->*set.sprites).push_back(atlas.CreateSprite(name));
      (this->*set.sprites).back()->SetName(name);
    }
  }
}

void HUDNumSpriteName::OnCreated() {
  PATCHABLE(this);
  if (!mImage) mImage = GetSceneObject().Get<Image>();
  for (const Set& set : Sets()) {
    const Sprites& sprites = this->*set.sprites;
    for (int i = 0; i < std::ssize(sprites); ++i)
      if (sprites[i]) (this->*set.indices).emplace(sprites[i]->Name(), i);
  }
}

void HUDNumSpriteName::SetSpriteName(const std::string& prefix, const std::string& name) {
  PATCHABLE(this, prefix, name);
  std::span<const Set> sets = Sets();
  // The prefix only selects the set and must match exactly; the name is the sprite's whole name,
  // as in "e_" with "e_5".
  auto set = std::ranges::find(sets, prefix, &Set::prefix);
  if (!mImage || set == sets.end()) return;
  const Sprites& sprites = this->*set->sprites;
  const Indices& indices = this->*set->indices;
  if (auto found = indices.find(name); found != indices.end() && size_t(found->second) < sprites.size())
    mImage->SetSprite(sprites[found->second]);
}

}  // namespace game
