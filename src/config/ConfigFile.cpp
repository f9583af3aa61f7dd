#include "config/ConfigFile.h"

#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"

namespace game {

ConfigFile::ConfigFile(const Own<Object>& asset) : mAsset(dynamic_cast<TextAsset*>(asset.Get())) {}

const TbXmlNode& ConfigFile::Document() {
  if (!mDocument) mDocument = TbXml::Load(mAsset->Text());
  if (!mDocument) mDocument = std::make_unique<TbXml>();  // the file is empty
  return mDocument->docNode;
}

void LoadConfig(const std::string& name, const LoadComplete& reader, const Value& obj) {
  std::string path = ResourcesDefine::mConfigPath + name;
  try {
    IResManager::Instance->LoadAsset(path, reader, obj, IResExtend::Bytes, false, false);
  } catch (const std::exception& error) {
    throw Error("{}: {}", path, error.what());
  }
}

std::string LocalizedConfig(const std::string& name, const std::string& language) {
  return language.empty() ? name : fmt::format("lan/{}/{}", language, name);
}

}  // namespace game
