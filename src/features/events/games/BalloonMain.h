#pragma once

#include "engine/scene/Component.h"
#include "resources/LoadRequest.h"

namespace engine {
class Image;
class RectTransform;
class SceneObject;
}  // namespace engine

namespace game {

class BalloonOper;

// The board of the game with shurikens. It makes the targets; scripts place them and tell of hits.
class BalloonMain : public Component {
 public:
  int m_SortIndex = 0;  // hit effects are drawn above it

  void RandomIndex();  // gives each target the place of its own number
  void RandomPosition(int idx, int num, bool get);
  void SetBalloonStatusByIndex(int idx, bool get);
  void SetSortIndex(int index);

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void MakeTargets(const Own<Object>& o, const Value& obj);

  bool m_Inited = false;
  std::vector<Ref<BalloonOper>> m_BalloonContainer;
  std::vector<Ref<RectTransform>> m_BalloonRect;
  int m_InitBalloonNum = 10;
  Vector2 m_Rect{0};
  Ref<Image> m_Image;
  Ref<SceneObject> m_Prefab;
  std::vector<int> m_RandomIndex;
  HIDDEN LoadRequest mTemplate;
};

}  // namespace game
