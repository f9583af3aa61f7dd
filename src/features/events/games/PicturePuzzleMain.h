#pragma once

#include "engine/scene/Component.h"
#include "resources/LoadRequest.h"

namespace engine {
class RectTransform;
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class ImageClipOper;

// The board of a jigsaw puzzle. Its pieces are its children, authored at their homes.
class PicturePuzzleMain : public Component {
 public:
  bool ValidatePosition(const std::string& sName, const Vector2& vPos) const;  // near enough to its home
  Vector2 GetChildPosition(const std::string& sName) const;
  void RandomPosition();  // scatters the pieces at the side
  void FreezeCells();
  void UnLockCells();
  void GameOver();
  // Notes whether a piece is home, and ends the game when all are.
  void ResetPositionFlag(const std::string& tfName, bool flag, const Vector2& location);

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void PlayPieceEffect(const Vector2& location);
  HIDDEN void Raise(Transform& effect);
  HIDDEN SceneObject* PlaceEffect(const Own<Object>& loaded, Transform& parent);

  float m_ThresholdValue = 5;
  float m_DirtyAreaOffset = 500;
  tsl::ordered_map<std::string, Vector2> m_NameToPosDic;
  std::vector<Ref<RectTransform>> m_Children;
  std::vector<Ref<ImageClipOper>> m_ChildrenOper;
  tsl::ordered_map<std::string, bool> m_ResetPositionFlag;
  Ref<Transform> m_OfOneEffect, m_EffectContainer;
  HIDDEN LoadRequest mPieceEffect, mLastEffect;
};

}  // namespace game
