#pragma once

#include <climits>

#include "engine/assets/Sprite.h"
#include "engine/scene/Component.h"

namespace engine {
class Image;
class RectTransform;
}  // namespace engine

namespace game {

class DynamicTextureLoaderManager;

struct ImageNumstruct {
  Ref<Image> image;
  Ref<RectTransform> rectTran;
};

// Shows a number as a row of sprites, in one of three styles.
class CustomImageNumber : public Component {
 public:
  using Style = std::vector<Own<Sprite>>;  // the digits 0 to 9, then the comma

  Style numbers, numbers1, numbers2;
  // With a loader of an atlas beside it, the sprites are those of these names.
  std::vector<std::string> style1Names, style1Names1, style1Names2;
  Color itemColor{1, 1, 1, 1};
  int initSize = 0;  // not read
  // Each digit on a box. The template arranges the boxes.
  bool createNumBg = false;
  Own<Sprite> imgBgSprite;
  Color imgColor{1, 1, 1, 1};
  Vector2 imgBgSize{0};

  void SetNumber(int value);  // the one that it shows does nothing, also in another style
  READABLE int StyleIndex() const;
  void SetStyleIndex(int value);
  void CreateNumberNum(int count);
  void SetImgNumBg();

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void PrepareStyles();
  HIDDEN const Own<Sprite>* SpriteAt(size_t index) const;  // of the style; null when there is none

  Ref<RectTransform> mRT;
  Ref<DynamicTextureLoaderManager> mdtlm;
  std::vector<Style> mStyles;
  bool initStyle = false;
  int mNumStyleIndex = 0;
  std::vector<ImageNumstruct> mImageNums;
  int mSize = 0;
  int mLastNum = INT_MIN;
  std::string mTempStr;
};

}  // namespace game
