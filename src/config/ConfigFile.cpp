/*
 * Loads configuration files, hands each asset to its reader and carries out the steps a reader
 * chains on it. The load functions all end in LoadFile, which logs a reader's exception so that
 * the next file still gets its turn. The reader wraps the asset in a ConfigFile, which parses it
 * when a step first needs the document.
 */
#include "config/ConfigFile.h"

#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "config/loading/CachedConfigs.h"
#include "config/loading/PlatformDataConfigReader.h"
#include "engine/core/Log.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"

namespace game {

namespace {

// A view of the name that LoadFile was given, so whoever needs it after the reader has ended must
// copy it.
std::string_view gConfigBeingRead;

bool ByLanguage(Versions versions) {
  return versions == Versions::Language || versions == Versions::LanguageAndChannel;
}

bool ByChannel(Versions versions) {
  return versions == Versions::Channel || versions == Versions::LanguageAndChannel;
}

void LoadFile(const std::string& name, const LoadComplete& reader, const Value& obj, bool cached) {
  std::string path = GameTools::StringBuilder({ResourcesDefine::mConfigPath, name});
  std::string_view outer = std::exchange(gConfigBeingRead, name);  // a reader may load further files
  try {
    IResManager::Instance->LoadAsset(path, reader, obj, IResExtend::Bytes, cached, false);
  } catch (const std::exception& error) {  // the table keeps the rows before it, and others still load
    Log::Exception(Error("{}: {}", path, error.what()));
  }
  // Also reached after a logged exception, so an outer reader gets its own name back.
  gConfigBeingRead = outer;
}

void LoadFiles(std::initializer_list<ConfigSource> files, bool cached) {
  for (const auto& [name, reader, versions] : files) {
    std::string language = ByLanguage(versions) ? PlayerPrefsManager::Instance->SelectLanguage() : "";
    // With the language "en", "uistring" becomes "lan/en/uistring"; a file without language
    // versions keeps its name.
    LoadFile(LocalizedConfig(name, language), reader, {}, cached);
  }
  // A second pass, so that the channel's versions meet tables which all the regular files have
  // already filled.
  for (const auto& [name, reader, versions] : files)
    if (ByChannel(versions))
      PlatformDataConfigReader::ReaderPlatformConfig(name, reader, ByLanguage(versions));
}

}  // namespace

// An asset of another type becomes null here, which turns the steps into no-ops.
ConfigFile::ConfigFile(const Own<Object>& asset) : mAsset(dynamic_cast<TextAsset*>(asset.Get())) {}

ConfigFile& ConfigFile::Mark(bool& loaded) {
  // An Error in an earlier step skips this one, so a flag marked last stays false after a damaged
  // file.
  if (*this) loaded = true;
  return *this;
}

ConfigFile& ConfigFile::Each(std::string_view path, const std::function<void(const TbXmlNode&)>& take) {
  if (*this) row_place::ForEachElement(Document(), path, take);
  return *this;
}

ConfigFile& ConfigFile::Parse(void (*parse)(const TbXmlNode&, const std::string&), const std::string& path) {
  if (*this) parse(Document(), path);
  return *this;
}

// Needs an asset or an open root. A parsed document belongs to this ConfigFile, so the reference
// must not outlive it.
const TbXmlNode& ConfigFile::Document() {
  if (mRoot) return *mRoot;
  if (!mDocument) mDocument = TbXml::Load(std::string(mAsset->Text()));
  if (!mDocument) mDocument = Make<TbXml>();  // the file is empty
  return mDocument->docNode();
}

void LoadConfig(const std::string& name, const LoadComplete& reader, const Value& obj) {
  LoadFile(name, reader, obj, false);
}

void LoadConfigs(std::initializer_list<ConfigSource> files) {
  LoadFiles(files, false);
}

void LoadCachedConfigs(std::initializer_list<ConfigSource> files) {
  LoadFiles(files, true);
}

std::string_view ConfigBeingRead() {
  return gConfigBeingRead;
}

std::string LocalizedConfig(const std::string& name, const std::string& language) {
  return language.empty() ? name : fmt::format("lan/{}/{}", language, name);
}

}  // namespace game
