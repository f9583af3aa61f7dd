#include "engine/assets/AssetFormat.h"

#include "engine/core/Error.h"

namespace engine {

static std::unordered_map<std::string_view, AssetFormat::Reader>& Readers() {
  static auto& readers = *new std::unordered_map<std::string_view, AssetFormat::Reader>;
  return readers;
}

AssetFormat::AssetFormat(std::string_view name, Reader reader) {
  Readers()[name] = reader;
}

AssetFormat::Maker AssetFormat::Read(std::string_view format, std::string content,
                                     const std::string& origin) {
  auto reader = Readers().find(format);
  if (reader == Readers().end()) throw Error("{}: there is no asset format '{}'", origin, format);
  return reader->second(std::move(content), origin);
}

}  // namespace engine
