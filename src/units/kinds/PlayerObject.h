#pragma once

#include "app/events/Subscriptions.h"
#include "units/base/IUnitObject.h"

namespace engine {
class MeshRenderer;
}  // namespace engine

namespace game {

// The unit of another player. Over the limit of players on the screen it shows a placeholder, without
// components.
class PlayerObject : public IUnitObject {
 public:
  // ---- Creation, frame and end (PlayerObject.cpp)
  Ref<MeshRenderer> mCircleShadowMeshRenderer;
  Ref<SceneObject> mTargetEffect;  // shown while the role locks it
  Ref<engine::Transform> mTargetEffectWhite, mTargetEffectRed;
  Vector3 mTargetOffset{0};
  std::vector<int> mCurrentGrids, mLastGrids;  // the cells that it blocks

  void CreateObject() override;
  void InstantiateComplete(SceneObject* go) override;
  HIDDEN void ModelStands() override;
  void OnUpdate() override;
  void DestroyObject() override;
  void CancelOldGrid();
  void OnFightStateChange(const std::string& propName);
  void OnRoleHideChange(GameSceneObj* sceneObj);
  void OnSitDownChange(GameSceneObj* sceneObj);
  void SetInvisible(bool hidden);
  READABLE SceneObject* TargetEffect() const;
  READABLE Vector3 TargetOffset() const;
  void SetTargetEffect();
  void TargetEffectLoadOver(const Own<Object>& o, const Value& obj);
  void InitTargetEffect(SceneObject& go);
  void SetLockEffectStatus(ClientConstDefine::LOCKEFFECTTYPE status) override;
  void OnLockTarget(const Value& objId);
  void HideEffect(const Value& arg);
  void SetCircleShadowEffect();
  void OnCircleShadowComplete(const Own<Object>& o, const Value& obj);
  void UpdateShadowCircleScale() override;
  void SetShadowCirleStatus(int flag) override;
  void SetCircleShadowVisible(bool flag);

  // ---- The placeholder (PlayerObjectPlaceholder.cpp)
  bool mEmptyResChange = false;               // it is on its way
  int mEmptyResIndex = 0, mEmptyResMax = 60;  // frames of that: done, and in all

  void SetEmptyRes(bool empty);  // after IsEmptyRes has changed; the real model is asked for at once
  void OnEmptyResChange();
  void CheckEmptyRes();  // does nothing; scripts still call it
  void LoadEmptyResModel();
  void LoadEmptyResModelComplete(const Own<Object>& o, const Value& obj);
  void InstantiateEmptyComplete(SceneObject* go);

  // ---- What it plays as it moves (PlayerObjectMoves.cpp)
  void MoveState(bool move) override;
  void DelayStand();
  void CancelInvokeDelay();
  void OnHandstandChange(const std::string& propName);
  HIDDEN void ResumeHandstand();

  // ---- Its label: of a stranger, a mate or an enemy (PlayerObjectLabel.cpp)
  bool mIsSFCampEnemy = false;  // was seen in the other camp of the bell battle,
  bool mIsSetHud = false;       // and the label says so

  void AddHud(const std::string& name, int hp, int maxHp) override;
  void FreeHUD() override;
  void SetChaseHud();
  void SetPkHud();
  void SetVantorBattleHud();
  void SetPVPHud();
  void SetTeamPVPHud();
  void SetTeamCompetitionHud();
  void SetNinJaMultiHud();
  void SetStealthHud();
  void OnChangeSFCamp(const std::string& propName);
  void OnUpdateGuildHostile(GameSceneObj* sceneObj);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowShadow(SceneObject& disc);
  HIDDEN void CountDownToPlaceholder();
  HIDDEN void PlayWalk();

  HIDDEN std::optional<double> mStandTime;  // when DelayStand is due, in game time
  HIDDEN LoadRequest mShadowLoad, mMarkerLoad;
  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
