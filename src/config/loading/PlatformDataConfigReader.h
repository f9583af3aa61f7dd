#pragma once

#include "resources/LoadComplete.h"

namespace game {

using ConfigDataProcessor = LoadComplete;

// Lets a distribution channel bring its own version of a table's file: the table's reader gets it after the
// ordinary file, and adds or replaces rows.
class PlatformDataConfigReader {
 public:
  // `fileName` as in LoadConfig. With `useLan` the file of the selected language is taken.
  static void ReaderPlatformConfig(const std::string& fileName, const ConfigDataProcessor& processor,
                                   bool useLan);
  static void OnLoaderComplete(const Own<Object>& o, const Value& obj);

 private:
  OPEN_TO_SCRIPTS;

  static inline ConfigDataProcessor s_Processor;  // of the request that is under way
};

}  // namespace game
