/*
 * Reads the current channel's file for a table and hands the result to the caller's processor,
 * which waits in a static meanwhile.
 */
#include "config/loading/PlatformDataConfigReader.h"

#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "config/ConfigFile.h"

namespace game {

void PlatformDataConfigReader::ReaderPlatformConfig(const std::string& fileName,
                                                    const ConfigDataProcessor& processor, bool useLan) {
  PATCHABLE(fileName, processor, useLan);
  // Without a channel the processor isn't called at all.
  if (GlobalData::ChannelName.empty()) return;
  std::string language = useLan ? PlayerPrefsManager::Instance->SelectLanguage() : "";
  s_Processor = processor;
  struct Forget {
    ~Forget() { s_Processor = nullptr; }
  } afterwards;  // also when the file is damaged
  // OnLoaderComplete has to run before LoadConfig returns, since the processor is forgotten at the
  // end of this scope.
  LoadConfig(fmt::format("Channel/{}/{}", GlobalData::ChannelName, LocalizedConfig(fileName, language)),
             OnLoaderComplete);
}

void PlatformDataConfigReader::OnLoaderComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  s_Processor(o, obj);
}

}  // namespace game
