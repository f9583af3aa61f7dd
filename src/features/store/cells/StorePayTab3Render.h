#pragma once

#include "features/store/StoreRows.h"
#include "ui/lists/smart/SmartCustomGridItem.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class UGUIImageLoader;

// What is left of a sale, from its largest unit on: days without seconds, or hours, minutes and seconds.
HIDDEN std::string SaleTimeText(int64_t seconds);

// A pack that is sold for money. Its time and its limit share a place, and the panel lets them take turns.
class StorePayTab3Render : public SmartCustomGridItem {
 public:
  HIDDEN static constexpr int kShowTime = 1, kShowLimit = 2;

  StorePayTab3Render() = default;
  StorePayTab3Render(SceneObject* cell, SceneObject* grid);

  Own<StoreMoneyItemLua> data;
  Ref<SceneObject> mObj;
  Ref<SceneObject> GetGameObject() const;

  void setData(const Value& value) override;
  Value getData() override;
  void destroy() override;
  void changeTime(int type);

  void OnClickbuyBtn(SceneObject* go);
  void OnClickIcon(SceneObject* go);

 private:
  OPEN_TO_SCRIPTS;

  void ShowLimit();

  Ref<Text> WIDGET(giftName, "giftName");
  Ref<UGUIImageLoader> WIDGET(Icon, "Head/Icon");
  Ref<Image> WIDGET(buyBtn, "buyBtn/bg");
  Ref<Text> WIDGET(buyBtnText, "buyBtn/num");
  Ref<Text> WIDGET(time, "Time");
  Ref<Text> WIDGET(LimitTex, "LimitTex");
  bool canBuy = false;
};

}  // namespace game
