#pragma once

#include "app/events/Subscriptions.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "session/hubs/IRecord.h"

namespace engine {
class Animator;
class Material;
class Renderer;
}  // namespace engine

namespace game {

class IUnitObject;

// The weapons in a model's hands: the clips show and hide them, and a player's shows its enchantment ("FM")
// or else its stars.
class WeaponComponent : public Component, public IRecord {
 public:
  Ref<IUnitObject> UnitObject;
  Nullable<std::vector<Ref<Transform>>> mWeaponTransformList;  // the left hand's first; from Init to Clear
  Ref<Transform> MainWeapon;
  Ref<SceneObject> mFMEffect, mStarEffect;
  Ref<Transform> mWQTrans;      // gets the stars' effect, or an enchantment's material
  Ref<Transform> mWQEnChTrans;  // gets an enchantment's effect
  Ref<Animator> mJZAnimator;    // of the weapon's rig
  Ref<Transform> mJzTrans;

  void Init();
  void Clear();
  void ChangeWeapon();
  void PlayWeaponAnimator(const std::string& name, const std::string& action);
  void OnArrowJZEvent(const std::string& actionName);
  void ShowWeapon(const std::string& name);  // and hides the others
  void HideAllWeapon();

  void ShowWeaponEffect();  // SetWeaponFM, once the own role's equipment has come
  Routine DelaySetWeaponFM();
  void SetWeaponFM();
  void SetWeaponTran();
  void CreateFMEffect(const std::string& fmId, bool isEffObj);
  void CreateStarEffect(int star);
  void LoadFMEffectComplete(const Own<Object>& o, const Value& obj);
  void LoadStarEffectComplete(const Own<Object>& o, const Value& obj);
  void SetFMEffectShow(bool show);  // true hides it: the unit passes whether it is dead
  SceneObject* GetWeaponFMEffect() const;
  int64_t GetWeaponFmId() const;  // -1 for none

  void on_record_table(int nRecordCount) override;
  void on_record_add_row(const std::string& strRecordName, int nRow, int nRows) override;
  void on_record_remove_row(const std::string& strRecordName, int nRow) override;
  void on_record_remove_row_before(const std::string& strRecordName, int nRow) override;
  void on_record_grid(const std::string& strRecordName, int nCount) override;
  void on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) override;
  void on_record_clear(const std::string& strRecordName) override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void FindWeapons(std::string_view hand, std::string_view prefix);
  HIDDEN void OnEnchantRecordChange(const std::string& record);
  HIDDEN void EndEffects();

  HIDDEN Ref<Renderer> mPainted;  // by an enchantment
  HIDDEN Own<Material> mPlainMaterial;
  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
