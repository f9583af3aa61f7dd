#include "config/binary/TbXml.h"

#include "engine/core/Error.h"

// A table's file: every element is found by its path and read whole. Damage may raise an Error, at any step.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  try {
    auto document = TbXml::Load({reinterpret_cast<const char*>(data), size});
    if (!document || document->nodes().empty()) return 0;
    std::string path(document->nodes()[0]->Name());
    for (int depth = 0; depth < 3; ++depth) {
      for (const TbXmlNode* node : document->docNode().ElementsAt(path)) {
        node->GetText();
        for (std::string_view key : node->GetKeyList()) {
          node->GetIntValue(key);
          node->GetFloatValue(key);
        }
      }
      path += fmt::format("/{}", document->nodes().back()->Name());
    }
  } catch (const engine::Error&) {
  }
  return 0;
}
