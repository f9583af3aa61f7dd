#pragma once

#include "config/texts/TextTable.h"

namespace game {

// The names of characters for scripts, always in the default language.
class NameStringData {
 public:
  static void Init();
  static bool HasLoaded();
  static void LoadConfigComplete(const Own<Object>& o, const Value& obj);
  // With "[]" as "<>" and with line breaks; the key itself when there is none.
  static std::string GetText(const std::string& key);

 private:
  OPEN_TO_SCRIPTS;

  static inline TextTable mNameStringDic;
  static inline bool mHasLoaded = false;
};

}  // namespace game
