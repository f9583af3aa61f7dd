#pragma once

#include "engine/scene/Component.h"

namespace game {

class VarList;

// The custom messages that the core of the client answers: skills and effects of units, control and options,
// and the return to the choice of role.
class ServerCustomMsgManager : public Component {
 public:
  static inline Ref<ServerCustomMsgManager> Instance;

  void Init();
  void Uninit();  // but for the system information, which stays registered

  void OnSystemInfo(const VarList& args);
  void OnPlayerAction(const VarList& args);
  void OnPlayerSwitchLocation(const VarList& args);
  void OnSkillSuccess(const VarList& args);
  void OnEffectCreate(const VarList& args);
  void OnMutiSkillCallback(const VarList& args);
  void OnStopSocialAtion(const VarList& args);
  void OnCancelSkill(const VarList& args);
  void OnSyncIK(const VarList& args);
  void OnChangeResource(const VarList& args);
  void OnPlayerPlayAction(const VarList& args);
  void OnGuildHistileCallBack(const VarList& args);
  void OnGetScreenNum(const VarList& args);
  void OnSkillConsume(const VarList& args);
  void OnpPartnerPlayCallback(const VarList& args);
  void OnReChooseRole(const VarList& args);
  // Registered by nobody here.
  void OnUnitObjectSituDead(const VarList& args);
  void OnUnitSituDead(const VarList& args);

  void OnCreated() override;
};

}  // namespace game
