#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

#include "app/defines/GameDefine.h"

namespace game {

class HUDPool;

class HUD;
class IUnitObject;

// Names, health and numbers over the units.
class HUDManager : public Component {
 public:
  static inline Ref<HUDManager> Instance;

  void OnCreated() override;

  using OnLoadEnd = Delegate<void()>;

  void LoadHUDPrefabs(const OnLoadEnd& callback);
  void PreloadHUD();
  void ReloadImageNum();
  void CleanCache();
  void DestroyAllLabels();

  enum class HUDType : int {
    NONE,
    ITEM,
    NPC,
    PLAYER,
    TEAM_PLAYER,
    ENEMY_PLAYER,
    BOSS,
    ROLE,
    MONSTER,
    KILLSTARNPC,
    GUILDWORLDNPC,
    BOSSHUD
  };

  HUD* GetHUDByOwner(IUnitObject* unit);  // only a label that is shown
  void SetHUDState(bool state);
  void ShowBloodNumber(bool isRole, Transform* pos, int num, GameDefine::SKILL_EFFECT_TYPE type,
                       GameDefine::BloodNpcType npcType);
  void ShowHUDEffect(bool isRole, Transform* pos, const std::string& effectType);
  void CameraCullLayer(const std::string& layerName, bool show);
  HUDPool* GetHUD();
  void AddHud(HUD* hud);
  float CameraDistance = 10, NpcNameDistance = 10, FuncIconDistance = 20;
  Ref<HUD> RoleHUD;
};

}  // namespace game
