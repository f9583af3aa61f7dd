#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "features/character/FashionRows.h"

namespace game {

// The outfits of roles and partners. Unless it says otherwise, an operation that answers through an argument
// leaves it alone when there is no such outfit.
class FashionData : public IConfigData {
 public:
  static inline RowMap<int, FashionItem> mFashionDic;
  static inline std::vector<Own<FashionItem>> mFashionList;                     // repeated ids too
  static inline std::vector<Own<FashionItem>> mAllFashionItem;                  // the first of each outfit
  static inline tsl::ordered_map<int64_t, std::vector<int>> mPatnerFashionDic;  // by partner
  static inline RowMap<int, FashionPartnerInfo> mFashionPartnerDataDic;
  static inline RowMap<int, FashionPartnerPack> mFashonPartnerPackDic;

  // Once in a run, as a boot table and without an object. Only its argument tells it from the virtual Init.
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Woverloaded-virtual"
  static void Init(const Value& unused = {});
#pragma clang diagnostic pop
  void Clear() override;
  static bool DataLoaded();
  static void LoadFashionDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadFashionPartnerDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadFashionPartnerPackDataComplete(const Own<Object>& o, const Value& obj);

  // Roles' outfits.
  static FashionItem* GetFashionItem(int fashionID);
  static FashionItem* GetFashionItemByIDAndColor(int64_t itemID, int color);
  static const std::vector<Own<FashionItem>>& GetAllFashionItems();
  static std::vector<FashionItem*> GetFashionAllColors(int fashionID);
  static const std::vector<int>* GetParts(int fashionID);
  static const std::vector<std::vector<int>>* GetAllSubParts(int fashionID);
  static const std::vector<int>* GetSubPartsByIndex(int fashionID, int index);
  static const std::vector<int>* GetColorPartsByID(int fashionID);

  // Partners' outfits (FashionDataPartners.cpp).
  static int GetPartnerFashionCount(int64_t partnerid);
  static int GetPartnerFashionIdByIndex(int64_t partnerid, int index);
  static bool CheckPartnerHaveFashion(int64_t partnerid, int fashionid);
  static FashionPartnerInfo* GetFashionPartnerInfo(int fashionid);
  static void GetFashionName(int fashionid, Nullable<std::string>& name);
  static void GetFashionDes(int fashionid, Nullable<std::string>& des);
  static void GetFashionHeadPic(int fashionid, Nullable<std::string>& headPic);
  static void GetFashionPartnerPics(int fashionid, Nullable<std::string>& partnerPic);
  static void GetFashionModel(int fashionid, Nullable<std::string>& model);
  static void GetFashionPHBModel(int fashionid, Nullable<std::string>& model);
  static void CheckFashionInit(int fashionid, bool& init);  // false when there is no such outfit
  static void GetFashionPackCount(int fashionid, int& count);
  static std::optional<std::string> GetPartnerFashionPackIdByIndex(int fashionid, int index);
  static int64_t GetPartneFashionItemID(int fashionid);
  static bool CheckPartnerFashionIsHighRes(int fashionid);
  static int GetFashionColorLevel(int fashionid);
  static std::optional<std::string> GetFashionPackPropName(int id);
  static float GetFashionPackPropValue(int id);
  static bool GetFashionPackCallType(int id);

 private:
  OPEN_TO_SCRIPTS;

  static inline bool fashionDataLoaded = false;
};

}  // namespace game
