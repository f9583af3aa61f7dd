#pragma once

#include "app/defines/GameDefine.h"
#include "app/events/Subscriptions.h"
#include "engine/core/Nullable.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "resources/LoadRequest.h"

namespace game {

class IUnitObject;

// Shows what a unit suffers in battle: numbers, the flash of a hurt NPC, the effect of its death, the stone
// look. The server decides the numbers.
class FightComponent : public Component {
 public:
  // A renderer with its own materials, as they were before any effect.
  struct Skin {
    Ref<SkinnedMeshRenderer> renderer;
    std::vector<Own<Material>> materials;
  };

  // ---- Hits (FightComponent.cpp)
  // What is under way: the rim's fading, and that of the outer clothes, out and in. Each frame asks for these
  // first.
  bool mRimFading = false, mWeiyi_Playing = false, mWeiyi_Showing = false;
  Ref<IUnitObject> UnitObject;
  Ref<SceneObject> mDuelEffect;

  void Init();
  void OnFrame() override;
  void Clear();
  // `damage` is negative for health lost. `sender` dealt it; `pSender` is where the skill's stage came from.
  void Hurt(IUnitObject* sender, IUnitObject* pSender, int damage, int damageCate, int type);
  void ChangeHp(IUnitObject* sender, IUnitObject* pSender, int changeHp, int damageCate, int type);
  GameDefine::BloodNpcType GetBloodType(IUnitObject* unit, int changeHp) const;
  void CheckBeLockTargetByHurt(IUnitObject* sender, int damage);
  void PlayDeadEffect();
  void PlayDuelEffect();
  void LoadDuelEffectComplete(SceneObject* go);
  void DestroyDuelEffect();

  // ---- The model's materials (FightComponentLooks.cpp)
  Nullable<std::vector<Skin>> mNpcRenderers, mRoleRenderers;
  // The flash of the rim. The two counters only time it: each loses its Index a frame.
  float mRimIntensity = 0, mRimIntensityMax = 1, mRimIntensityIndex = 0.3f;
  float mRimPower = 0.6f, mRimPowerMax = 2, mRimPowerIndex = 0.15f;
  // The outer clothes, which fade out (Playing) and in (Showing).
  Ref<Transform> mwyTrans;
  Ref<SkinnedMeshRenderer> mWaiyiSmr;
  Own<Material> mWeiyi_mat;
  float mWeiyi_Speed = 0.015f, mWeiyi_Alpha = 0, mWeiyi_AlphaShow = 0;

  void InitRenderer();
  void InitRoleRendererOnPutCloth();
  void OnGameOptionChange(const Value& obj);
  void BeHurtRim();
  void BeHurtRimComplete(const ValueList& args);
  void FadeRim();
  void SetRimValue(bool rim);
  void ResetRim();
  void SetEffectStone(bool stone);
  void LoadStoneMatComplate(const Own<Object>& o, const Value& obj);
  void ResetMat();
  void SetInvisible(bool visible);  // does nothing
  void LoadInvisibleMatComplate(const Own<Object>& o, const Value& obj);
  bool EqualsMat(SkinnedMeshRenderer& renderer, GameDefine::InvisibleMatType type) const;
  void OnPlayWYEffect();
  void OnShowWYEffect();
  void OnUpdateWYHide();
  void OnUpdateWYShow();
  void ResetWaiyi();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ResetCounters();
  HIDDEN bool ShowNumber(IUnitObject& sender, int changeHp, int type);
  HIDDEN std::string RimTimerKey() const;
  HIDDEN void FindOuterClothes(Transform* model);

  HIDDEN Subscriptions mSubscriptions;
  HIDDEN LoadRequest mDuelLoad, mStoneLoad;
};

}  // namespace game
