/*
 * Shows a number with one image per character, from a pool that grows and is never cut while the
 * component lives. SetNumber formats the value, adds missing slots, gives each its sprite and sets
 * them side by side from the left, then puts them on boxes if asked. Sprites come from the
 * template's lists or, with a loader, from names, and are gathered once before the first slot is
 * made.
 */
#include "ui/widgets/texts/CustomImageNumber.h"

#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "ui/widgets/images/DynamicTextureLoaderManager.h"

namespace game {

static Image& AddImageChild(const char* name, RectTransform& parent, const Color& color) {
  SceneObject& child = SceneObject::Create(name, &parent);
  child.SetLayer(parent.GetSceneObject().Layer());
  Image& image = child.Add<Image>();
  image.SetColor(color);
  return image;
}

void CustomImageNumber::OnCreated() {
  PATCHABLE(this);
  mRT = GetSceneObject().Get<RectTransform>();
  mdtlm = GetSceneObject().Get<DynamicTextureLoaderManager>();
  // With a loader, the sprites wait until the first slots are needed.
  if (!mdtlm) PrepareStyles();
}

void CustomImageNumber::OnDestroyed() {
  PATCHABLE(this);
  mStyles.clear();
  mImageNums.clear();
}

void CustomImageNumber::PrepareStyles() {
  if (std::exchange(initStyle, true)) return;
  auto cut = [&](Style& style, const std::vector<std::string>& names) {
    if (!mdtlm) return;
    // A list that the template has filled keeps its length, and only as many names as fit are
    // used.
    if (style.empty()) style.resize(names.size());  // which templates can't
    for (size_t i = 0; i < std::min(style.size(), names.size()); ++i)
      style[i] = mdtlm->CreateSprite(names[i]);
  };
  cut(numbers, style1Names);
  cut(numbers1, style1Names1);
  cut(numbers2, style1Names2);
  // These are copies, so later changes to the three lists don't show.
  mStyles = {numbers, numbers1, numbers2};
}

const Own<Sprite>* CustomImageNumber::SpriteAt(size_t index) const {
  // A negative style becomes a huge size_t in the cast, and fails the same test as one too large.
  if (size_t(mNumStyleIndex) >= mStyles.size() || index >= mStyles[mNumStyleIndex].size()) return nullptr;
  return &mStyles[mNumStyleIndex][index];
}

int CustomImageNumber::StyleIndex() const {
  PATCHABLE(this);
  return mNumStyleIndex;
}
void CustomImageNumber::SetStyleIndex(int value) {
  PATCHABLE(this, value);
  mNumStyleIndex = value;
}

void CustomImageNumber::CreateNumberNum(int count) {
  PATCHABLE(this, count);
  if (!mRT) OnCreated();  // its object hasn't been active yet
  PrepareStyles();
  for (int i = 0; i < count; ++i, ++mSize) {
    Image& image = AddImageChild("ImageNumberItem", *mRT, itemColor);
    RectTransform& slot = image.GetRectTransform();
    // Pivot and anchors at the left middle let SetNumber use x as the distance from the left edge.
    slot.SetPivot({0, 0.5f});
    slot.SetAnchors({0, 0.5f}, {0, 0.5f});
    if (const Own<Sprite>* zero = SpriteAt(0)) {
      image.SetSprite(*zero);
      image.SetNativeSize();
    }
    // Stays hidden until a number needs the slot.
    image.GetSceneObject().SetActive(false);
    mImageNums.push_back({&image, &slot});
  }
}

void CustomImageNumber::SetNumber(int value) {
  PATCHABLE(this, value);
  constexpr size_t kComma = 10;
  // mLastNum starts at INT_MIN, so a first 0 is still drawn.
  if (std::exchange(mLastNum, value) == value) return;
  mTempStr = GameTools::IntMoney2String(value);
  int length = int(mTempStr.size());
  // Counts commas too: "1,234" needs five slots.
  if (mSize < length) CreateNumberNum(length - mSize);

  float x = 0;
  for (int i = 0; i < mSize; ++i) {
    auto [image, slot] = mImageNums.at(i);  // copies: a script's IntParse may change the list
    image->GetSceneObject().SetActive(i < length);
    if (i >= length) continue;
    const Own<Sprite>* sprite = SpriteAt(mTempStr[i] == ',' ? kComma : GameTools::IntParse({mTempStr[i]}));
    // Without a sprite the slot keeps its old picture and place, and takes no width in the row.
    if (!sprite) continue;
    image->SetSprite(*sprite);
    image->SetNativeSize();
    slot->SetAnchoredPosition({x, 0});
    // Uses the sprite's own width, so a narrow comma takes less room than a digit.
    x += slot->SizeDelta().x;
  }
  // The whole width is reckoned from the first slot alone: five characters with a first one 20
  // wide give 100, whatever the others measure.
  mRT->SetSizeDelta(mImageNums.at(0).rectTran->SizeDelta() * Vector2(length, 1));
  SetImgNumBg();
}

static void PutInMiddle(Transform& part) {
  part.SetLocalScale(Vector3(1));
  part.SetLocalPosition(Vector3(0));
}

void CustomImageNumber::SetImgNumBg() {
  PATCHABLE(this);
  if (!createNumBg || !imgBgSprite) return;
  for (auto& [image, slot] : mImageNums) {
    if (!image->GetSceneObject().IsSelfActive()) continue;
    // The parent's name tells whether the slot has its box already, so repeated calls don't nest
    // boxes.
    if (slot->Parent()->GetSceneObject().Name() != "NumBg") {
      Image& box = AddImageChild("NumBg", *mRT, imgColor);
      box.SetSprite(imgBgSprite);
      box.GetRectTransform().SetSizeDelta(imgBgSize);
      slot->SetParent(&box.GetTransform(), false);
      PutInMiddle(box.GetTransform());
    }
    // Needed on every call, since SetNumber has just moved the slot along the row; this centres it
    // in its box again.
    slot->SetPivot(Vector2(0.5f));
    slot->SetAnchors(Vector2(0.5f), Vector2(0.5f));
    PutInMiddle(*slot);
  }
}

}  // namespace game
