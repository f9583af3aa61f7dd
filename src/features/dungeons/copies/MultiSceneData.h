/*
 * Ties the config columns of team copies to row fields and declares the static tables that hold
 * those rows. MultiDataItem is one row; its field initialisers name the column to read and, where
 * needed, a converter. MultiSceneData keeps the rows by 64-bit id and in two further groupings,
 * and static getters answer lookups by copy, scene or NPC. The tables belong to the class, so
 * whichever instance runs Init or Clear acts on the same data.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/ParsedColumns.h"
#include "config/RowMap.h"
#include "config/SharedRows.h"

namespace game {

// A copy that a team enters through a door in an ordinary scene.
class MultiDataItem : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::vector<int64_t>> SceneID = EverySecond(Column("SceneID"));
  int COLUMN(BonusTime);
  int COLUMN(Time);
  Nullable<std::vector<Vector3>> Path = WayIn(Column("AutoPath"));
  int COLUMN(LeaveTime);
  int COLUMN(scene);  // of the door
  Vector3 location = PlaceOnGround(Column("location"));
  int64_t COLUMN(FuncNpcID);
  int COLUMN(MinPlayer);
  int COLUMN(MaxPlayer);
  bool COLUMN(TeamWith).Is(1);
  uint8_t COLUMN(TipStatus);
  // The column is called Temp here, unlike the field, and is compared with 1.
  bool TempPartnerBattle = Column("Temp").Is(1);
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> COLUMN(Photo);
  Nullable<std::string> COLUMN(BattleInfo);
  int64_t PartnerID = Column("Partner");
  Nullable<std::string> COLUMN(LockPartner);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static Nullable<std::vector<int64_t>> EverySecond(const Column& column);
};

class MultiSceneData : public IConfigData {
 public:
  IN_TIER(MultiSceneData, Extend, 34);

  static inline RowMap<int64_t, MultiDataItem> mDataDic;
  static inline tsl::ordered_map<int, SharedRows<MultiDataItem>> mTargetScenceDoor;
  static inline RowGroups<int64_t, MultiDataItem> npcID2CopyIDDic;

  void Init() override;
  void Clear() override;
  static void LoadRandomNameComplete(const Own<Object>& o, const Value& obj);

  static const SharedRows<MultiDataItem>& GetSceneDoors(int sceneId);
  // Despite the name it hands out rows, not ids.
  static const std::vector<Own<MultiDataItem>>* GetMultiIDsByNPC(int64_t npcID);
  static MultiDataItem* GetFuncNpcOpen(int copyId);
  static MultiDataItem* GetItemByID(int64_t id);
  static MultiDataItem* GetItemBySceneID(int sceneID);  // one of the copy's own scenes
  // Takes rows as well, the same list type that GetMultiIDsByNPC points to.
  static bool HasCopyBy(const std::vector<Own<MultiDataItem>>& chapterIDs);
};

}  // namespace game
