#pragma once

#include <deque>

namespace engine {
class Image;
}  // namespace engine

namespace game {

class HUDImageNumber;

// The floating numbers that are not in use, and the template of their characters.
class HUDNumPool : public Object {
 public:
  void Init(const Own<Object>& asset);
  void ReLoad(const Own<Object>& asset);  // characters that exist keep their sprites
  void UnInit();                          // destroys the idle numbers

  Image* GetBloodNum();  // a new character; null without a template
  HUDImageNumber* GetHudBlood();
  void FreeBloodNum(HUDImageNumber& bn);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static HUDImageNumber* MakeNumber();

  Own<Object> mBloodNum;
  std::deque<Ref<HUDImageNumber>> mListHudImageNumber;
  int MAX_COUNT = 30;    // with more idle ones than this, a number that ends is destroyed
  int CACHE_COUNT = 30;  // made ahead
};

}  // namespace game
