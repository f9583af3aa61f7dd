/*
 * Loads NPCs, traps and packs of skills, and looks them up by id. The files "npc" and "world_npc"
 * share one map, and the readers of NPCs, traps and doors also note each id in NoShadowNpcData.
 * That makes ids common ground for them all: a trap with the id of an NPC is logged as a repeat,
 * although the two are kept in different maps.
 */
#include "units/tables/NpcData.h"
#include "config/ConfigFile.h"
#include "units/tables/NoShadowNpcData.h"

namespace game {

void NpcData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"npc", LoadNpcComplete},
      {"world_npc", LoadWorldNpcComplete},
      {"trap_npc", LoadTrapNpcComplete},
      {"npc_skill_pak", LoadNpcSkillPakComplete},
      {"door_npc", LoadDoorNpcComplete},
  });
}

void NpcData::Clear() {
  PATCHABLE(this);
  ClearWith(mNpcDic, mTrapNpcDic);
}

void NpcData::LoadNpcComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Empties the map that "world_npc" adds to, so this has to run before LoadWorldNpcComplete, or
  // the world's NPCs would be lost.
  ConfigFile(o).Empty(mNpcDic).Each<NpcItem>("npcs/npc", NoShadowNpcData::AlsoInto(mNpcDic));
}

void NpcData::LoadWorldNpcComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<NpcItem>("world_npcs/world_npc", NoShadowNpcData::AlsoInto(mNpcDic));
}

void NpcData::LoadTrapNpcComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<TrapNpcItem>("trap_npcs/trap_npc", NoShadowNpcData::AlsoInto(mTrapNpcDic));
}

void NpcData::LoadNpcSkillPakComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mNpcSkillPakDic, "npc_skill_paks/npc_skill_pak", &NpcSkillPak::ID);
}

void NpcData::LoadDoorNpcComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Doors get no row here; only their ids and shadows are noted.
  ConfigFile(o).Each("door_npcs/door_npc", [](const TbXmlNode&) { NoShadowNpcData::Note(Column("ID")); });
}

void NpcData::InitNpcSkillPak() {
  PATCHABLE();
}

NpcItem* NpcData::GetNpcItem(int64_t npcId) {
  PATCHABLE(npcId);
  return mNpcDic.Find(npcId);
}

bool NpcData::IsHighRes(int64_t npcId) {
  PATCHABLE(npcId);
  return !GetHighResName(npcId).empty();
}

std::string NpcData::GetHighResName(int64_t configId) {
  PATCHABLE(configId);
  return mNpcDic.Get(configId, &NpcItem::HighResource);
}

int NpcData::GetToolLevelLimit(int64_t npcId) {
  PATCHABLE(npcId);
  // The 0 for an unknown NPC can't be told from a row whose limit is 0.
  return mNpcDic.Get(npcId, &NpcItem::ToolLevelLimit);
}

std::string NpcData::GetNinjaTrainPhotoById(int64_t npcId) {
  PATCHABLE(npcId);
  return mNpcDic.Get(npcId, &NpcItem::NinjaTrainPhoto);
}

std::string NpcData::GetTextPhotoById(int64_t npcId) {
  PATCHABLE(npcId);
  return mNpcDic.Get(npcId, &NpcItem::TextPhoto);
}

std::vector<Own<GatherNpcData>> NpcData::GetNpcItemsByToolType(int ToolType) {
  PATCHABLE(ToolType);
  std::vector<Own<GatherNpcData>> yields;
  for (const NpcItem* npc : AllWhere(mNpcDic, &NpcItem::ToolType, ToolType)) {
    // Each item makes its own entry: NPC 7 with the items 3 and 4 gives two entries, both with
    // npcID 7 and the same proficiency and yield.
    for (int item : npc->Itemid) {
      // Refers to the object itself and not to its slot in the vector, so it doesn't depend on
      // where the vector keeps its elements.
      GatherNpcData& yield = *yields.emplace_back(Make<GatherNpcData>());
      // Nothing is lost by narrowing, since the column was read as an int.
      yield.npcID = int(npc->ID);
      yield.itemID = item;
      yield.Proficiency = npc->Proficiency;
      yield.LowYield = npc->LowYield;
    }
  }
  return yields;
}

TrapNpcItem* NpcData::GetTrapNpcItem(int64_t npcId) {
  PATCHABLE(npcId);
  return mTrapNpcDic.Find(npcId);
}

NpcSkillPak* NpcData::GetNpcSkillPak(int64_t id) {
  PATCHABLE(id);
  return mNpcSkillPakDic.Find(id);
}

}  // namespace game
