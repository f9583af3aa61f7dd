#pragma once

#include "actions/gear/IAttachment.h"

namespace engine {
class Animator;
}

namespace game {

// An attachment whose model has an animator of its own.
class WeaponAttachment : public IAttachment {
 public:
  Ref<Animator> mWeaponAnimator;

  void OnInit(int64_t unitId, int64_t attachId, IUnitObject* owner) override;
  void PlayAction(const std::string& actionName) override;
  void OnDestroy() override;
};

}  // namespace game
