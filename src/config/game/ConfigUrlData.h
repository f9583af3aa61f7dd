#pragma once

#include "config/texts/TextTable.h"

namespace game {

// The request paths of the web services, and the ids and keys of outside SDKs. Loaded before all other
// tables.
class ConfigUrlData {
 public:
  static inline TextTable mConfigUrlDataDic;

  static void Init();
  static void LoadUrlDataComplete(const Own<Object>& o, const Value& obj);
  static std::string GetData(const std::string& key);  // empty when there is none
  // A service's address: its root, of the web configuration, and the path under this key.
  static std::string Address(const std::string& root, const std::string& key);
};

}  // namespace game
