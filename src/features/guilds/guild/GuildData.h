/*
 * Holds the guild's config tables as static maps, with the loaders that fill them and the lookups
 * that read them. There is one set of rows for the whole program, and callers need no object; just
 * Init and Clear work on an instance, through IConfigData. Rows travel one way: Init pairs config
 * names with loaders, the loaders store rows in the maps, and the lookups hand out plain pointers
 * to them. The definitions are spread over four source files, and the groups of declarations below
 * name theirs.
 */
#pragma once

#include "config/IConfigData.h"
#include "features/guilds/guild/GuildBuildRows.h"
#include "features/guilds/guild/GuildRows.h"
#include "features/guilds/guild/GuildTaskRows.h"
#include "features/guilds/guild/GuildWageRows.h"

namespace game {

// The tables of the guilds. A lookup without a row is answered with null, a list with the rows in the order
// of the file.
class GuildData : public IConfigData {
 public:
  IN_TIER(GuildData, Extend, 40);

  // What the activities in the main panel are known by: GuildMainData::Script.
  static inline const std::string EverydayGift = "EverydayGift";
  // The main page compares these texts with a row's Script exactly, so a change here must be
  // matched in the config.
  static inline const std::string Shop = "Shop";
  static inline const std::string Mission = "Mission";
  static inline const std::string RedPack = "RedPack";
  static inline const std::string Party = "Party";
  // The constant's name and its text differ: a row has to say "Training", and the main page then
  // opens the practice panel.
  static inline const std::string Practice = "Training";
  // The small first letter counts, as the comparison is case-sensitive: a row with "Donation"
  // would go to the scripts instead.
  static inline const std::string donation = "donation";
  // Protect, Strike and Ninja have no branch of their own in GuildMainItemRender::GoToActivity, so
  // a click on them raises "GuildBtnWay" with the row.
  static inline const std::string Protect = "Protect";
  static inline const std::string Strike = "Strike";
  static inline const std::string Ninja = "Ninja";

  static inline RowMap<int64_t, GuildFlagData> mFlagList;
  // By Position, not by an ID.
  static inline RowMap<int64_t, GuildPositionData> mPositionList;
  static inline RowMap<int64_t, GuildMainData> mMainItemList;
  // By the row's ID. A row also lists TaskIds, and those are searched by GetGuildTaskDataByTaskId.
  static inline RowMap<int64_t, GuildTaskData> mTaskItemList;
  static inline RowMap<int64_t, GuildTaskBaseData> mTaskBaseItemList;
  // By training type. An entry gathers the rows of that type by level, so a single row takes two
  // steps: the type here, then the level in TrainList.
  static inline RowMap<int, GuildTrainsData> mTrainsList;
  static inline RowMap<int64_t, GuildTrainPropData> mTrainPropsList;
  static inline RowMap<int64_t, GuildWelfareData> mWelfaresList;
  // By building type, with the rows of that type by level in BuildList. GetGuildBuildData takes
  // both steps at once.
  static inline RowMap<int, GuildBuildsData> mBuildsList;
  static inline RowMap<int, GuildSettingData> mGuildSettingList;  // by the guild's level
  static inline RowMap<int64_t, GuildActiveRedpackData> mGuildActiveRedpackDataList;
  static inline RowMap<int64_t, GuildRedpackData> mGuildRedpackDataList;
  static inline RowMap<int64_t, GuildFastAnswerData> mGuildFastAnswerDataList;
  // By the ID of a group, which has a map of wage items of its own; GetGuildWageList lists those.
  static inline RowMap<int64_t, GuildBigWageData> mGuildBigWageDataList;
  static inline RowMap<int64_t, GuildWageData> mGuildWageDataList;  // by Wages_id
  static inline RowMap<int64_t, GuildGatherData> mGuildGatherDataList;
  static inline RowMap<int64_t, GuildWelcomeItemData> mGuildWelcomeItemDic;
  static inline RowMap<int, GuildDonateItem> mGuildDonateDataDic;
  // A single object and not a map: the rows of guild_chase are merged into it. It is empty until
  // such a file has been loaded, so check it before use.
  static inline Own<GuildChaseItem> mGuildChaseItem;

  void Init() override;  // a table that fails ends it; those before it stay
  void Clear() override;

  // Organisation (GuildData.cpp).
  static std::vector<GuildFlagData*> GetFlagList();
  static GuildFlagData* GetFlagData(int64_t id);
  static GuildPositionData* GetGuildPositionData(int pos);
  static std::vector<GuildPositionData*> GetGuildPositionList();
  static GuildSettingData* GetGuildSetting();  // of level 1
  static std::vector<GuildMainData*> GetMainItemList();
  static std::vector<GuildWelfareData*> GetWelfareItemList();
  static void LoadFlagDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuidPositionDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuidMainItemDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuidWelfareItemDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuidSettingDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuildWelcomeDataComplete(const Own<Object>& o, const Value& obj);

  // Buildings and donations (GuildDataBuildings.cpp).
  static void SetInBuildData(const Own<GuildBuildBaseData>& data);
  // Null both for a type that has no rows and for a level that is missing within a known type.
  static GuildBuildBaseData* GetGuildBuildData(int type, int level);
  // The largest level in the table, or 0 for a type without rows.
  static int GetGuildBuildMaxLevel(int type);
  static std::vector<int> GetGuildBuildTypesData();
  // The live table and not a copy, so a change made through the reference is seen by all other
  // readers.
  static RowMap<int, GuildDonateItem>& GetGuildDonateDataDic();
  static GuildDonateItem* GetGuildDonateData(int id);
  static void LoadGuidBuildDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuild_donateDataComplete(const Own<Object>& o, const Value& obj);

  // Tasks and training (GuildDataTasks.cpp).
  static GuildTaskData* GetGuildTaskData(int64_t id);
  // Searches the rows' TaskIds, whereas GetGuildTaskData goes by the row's own ID. The two ids are
  // not interchangeable.
  static GuildTaskData* GetGuildTaskDataByTaskId(int64_t id);
  static GuildTaskBaseData* GetGuildTaskBaseData(int pos);
  static GuildTrainsData* GetGuildTrainData(int type);
  static GuildTrainPropData* GetGuildTrainPropData(int id);
  static std::vector<GuildTrainsData*> GetGuildTrainList();
  static int GetCanTrainLevel(int roleLevel);  // 0, until a script patches it
  // Files one row under its type and level. The training loader calls it for the rows it reads.
  static void SetInTrainData(const Own<GuildTrainData>& data);
  static void LoadGuidTaskDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuidTaskBaseDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuidTrainDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuidTrainPropDataComplete(const Own<Object>& o, const Value& obj);

  // Red packets, wages, gathering and the chase (GuildDataWages.cpp).
  static GuildActiveRedpackData* GetGuildRedPackActiveData(int64_t id);
  static GuildActiveRedpackData* GetGuildMaxRedPackData();  // with the largest id
  static std::vector<GuildActiveRedpackData*> GetGuildRedPackDataList();
  static GuildRedpackData* GetGuildRedPackData(int64_t id);
  static std::vector<GuildFastAnswerData*> GetGuildFastAnswerList();
  static std::vector<GuildBigWageData*> GetGuildWageItemList();
  static GuildBigWageData* GetGuildWage(int id);
  // No value means that there is no such group; an empty list means a group without items.
  static std::optional<std::vector<GuildBigWageItemData*>> GetGuildWageList(int id);
  static std::vector<GuildWageData*> GetGuildMyWageList();
  // The id is a Wages_id.
  static GuildWageData* GetGuildMyWage(int id);
  static GuildGatherData* GetGatherData(int64_t id);
  static void LoadGuildActiveRedpackDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuildRedpackDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuildFastAnswerDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuildBigWageDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuildWageDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuildGatherDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuild_chaseDataComplete(const Own<Object>& o, const Value& obj);
};

}  // namespace game
