/*
 * Puts a spawner into the scene for each NPC row that the graphics quality allows. Each gets an
 * object at the row's birthplace and a copy of the row, and from then on decides for itself when
 * its NPC exists.
 */
#include "units/manager/client_npcs/ClientCreateNpcManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "config/game/GameData.h"
#include "engine/scene/SceneObject.h"
#include "units/manager/client_npcs/ClientCreateNpcBehaviour.h"
#include "units/manager/client_npcs/ClientCreateNpcData.h"

namespace game {

namespace {

bool QualityAffords(int weight) {
  std::string quality = PlayerPrefsManager::Instance->GameOptions_Quality();
  // Weight 2 passes on Mid but not on Low; weights other than 1 and 2 pass on any quality.
  if (quality == GameDefine::GameQuality::Low) return weight != 1 && weight != 2;
  return quality != GameDefine::GameQuality::Mid || weight != 1;
}

// Without what only the table's readers need.
Own<ClientCreateNpcInfo> SpawnersCopyOf(const ClientCreateNpcInfo& row) {
  // The resets below must hit a copy, as the row stays in the table, where GetModelScale still
  // reads its scale.
  Own<ClientCreateNpcInfo> copy = Make<ClientCreateNpcInfo>(row);
  copy->AroundPos = Vector3(0);
  copy->AroundSpeed = 0;
  copy->Weight = 0;
  copy->scale = 1;
  return copy;
}

}  // namespace

ClientCreateNpcManager* ClientCreateNpcManager::mInstance() {
  PATCHABLE();
  return Instance.Get();
}

void ClientCreateNpcManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void ClientCreateNpcManager::CreateSceneClientCreateNpc(int sceneId) {
  PATCHABLE(this, sceneId);
  const GameDefine::SceneInfo* scene = GameData::GetSceneInfo(sceneId);
  if (!scene) return;
  // A scene with an mMainID of 1 or more takes the rows listed under that id instead of its own.
  const auto* rows = ClientCreateNpcData::GetNpcListBySceneID(scene->mMainID >= 1 ? scene->mMainID : sceneId);
  if (!rows || rows->empty()) return;

  Transform& parent = SceneObject::Create("ClientCreateNpcGoParent").GetTransform();
  for (size_t i = 0; i < rows->size(); ++i) {
    const ClientCreateNpcInfo* row = (*rows)[i].Get();
    if (!row || !QualityAffords(row->Weight)) continue;
    SceneObject& place = SceneObject::Create("ClientCreateNpcGo", &parent);
    place.GetTransform().SetPosition(row->BornPos);
    auto& spawner = place.Add<ClientCreateNpcBehaviour>();
    spawner.ClientCreateNpcInfo = SpawnersCopyOf(*row);
    // The place in the table's list, so skipped rows leave gaps: without row 1 the spawners have 0
    // and 2.
    spawner.Index = int(i);
  }
}

void ClientCreateNpcManager::UnLoad() {
  PATCHABLE(this);
}

}  // namespace game
