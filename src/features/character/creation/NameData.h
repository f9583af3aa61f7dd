#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"

namespace game {

// The names that are offered for a new role, and the words that no name may hold.
class NameData : public IConfigData {
 public:
  IN_TIER(NameData, Base, 4);

  static inline tsl::ordered_map<int, std::vector<std::string>> mFirstNameData, mSecondNameData;  // by sex
  static inline std::vector<std::string> NoRandomName;     // never offered
  static inline std::vector<std::string> mFliterNameData;  // forbidden words
  static inline std::string mSelectLanguage;               // when the tables were loaded

  void Init() override;
  void Clear() override;
  static void LoadRandomNameComplete(const Own<Object>& o, const Value& obj);
  static void LoadFliterRandomNameComplete(const Own<Object>& o, const Value& obj);
  static void LoadNoRandomNameComplete(const Own<Object>& o, const Value& obj);

  static std::string GetRandomName(int sex);  // one that CanGetName accepts; empty when there is none
  static bool CanGetName(const std::string& name);
};

}  // namespace game
