#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

// An achievement. Its name is the character text of its id, its description that of the id with "_des".
class AchievementItem : public Object {
 public:
  int COLUMN(ID);
  std::string COLUMN(AchPic);
  int COLUMN(AcceptJob);
  int COLUMN(AcceptType);
  int COLUMN(Type);
  int COLUMN(Num);      // of stars,
  int COLUMN(Order);    // and how many of them are lit
  int COLUMN(SubType);  // its chain
  int COLUMN(PreList);
  int COLUMN(PostList);
  int COLUMN(Count);
  int COLUMN(AwardId);
  int COLUMN(AppellationId);  // the item of a title that comes with the reward
  std::string COLUMN(ExperiencePic);
};

// A title that a player can wear.
class TitleItem : public Object {
 public:
  int64_t ID = Column("TitleID");
  std::string COLUMN(Name);
  int COLUMN(Type);
  int COLUMN(TitleType);
  int COLUMN(Color);
  int COLUMN(PropPack);
  std::string COLUMN(Describe);
  std::string COLUMN(GetDescribe);
  std::string COLUMN(PhotoPath);  // empty: it shows as a text
  int COLUMN(Subtype);            // whose name goes into the text
  int COLUMN(HaveStudents);       // which student's, from 1
  std::string COLUMN(NotifyDecs);
};

// The achievements and the titles. A channel's file adds to the achievements, but replaces all titles.
class AchievementData : public IConfigData {
 public:
  IN_TIER(AchievementData, Extend, 15);

  static inline RowMap<int, AchievementItem> mAchievementDataDic;
  static inline RowMap<int, AchievementItem> AchievementSubDic;  // the first of each chain
  static inline RowMap<int64_t, TitleItem> TitleDic;

  void Init() override;
  void Clear() override;
  void LoadDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadTitleDataComplete(const Own<Object>& o, const Value& obj);
  static void AddDataData(const TbXmlNode& node);
  static void AddTitleData(const TbXmlNode& node);

  static AchievementItem* GetItem(int ID);
  static TitleItem* GetTitleItem(int64_t ID);
  static std::vector<AchievementItem*> GetAchievementDataList();
};

}  // namespace game
