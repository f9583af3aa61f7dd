#pragma once

#include "engine/scene/Component.h"
#include "units/manager/client_npcs/ClientCreateNpcData.h"

namespace game {

class IUnitObject;

// Makes its NPC when the role comes near, and removes it when the role has gone, unless it patrols.
class ClientCreateNpcBehaviour : public Component {
 public:
  Own<game::ClientCreateNpcInfo> ClientCreateNpcInfo;
  int Index = 0;          // among the scene's rows
  bool mCreated = false;  // also when that has failed
  Ref<IUnitObject> mNpc;

  void OnFrame() override;
  void OnDestroyed() override;
  void CheckCreated();
  void AddObj();
  void RemoveObj();

 private:
  OPEN_TO_SCRIPTS;

  Ref<IUnitObject> mRole;  // who was near when it was made
};

}  // namespace game
