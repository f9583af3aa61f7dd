#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/core/Markers.h"
#include "engine/core/Object.h"

namespace engine {

class AssetReferences;

// How assets of one kind are made from their files. A kind brings its format in its own source file:
//   static const AssetFormat kFormat("image", ReadImage);
// tools/pack.py tells the format of a file. An XML document that holds no scene objects has the name of its
// root element for its format; without a format of that name it is an asset of that class, whose fields the
// element's attributes set.
class HIDDEN AssetFormat {
 public:
  // Makes the object, once and on the main thread, with the assets that its file refers to.
  using Maker = std::function<Own<Object>(const Own<AssetReferences>& references)>;
  // Reads the file, on any thread. Raises an Error that says what is wrong with it; `origin` names it.
  using Reader = Maker (*)(std::string content, const std::string& origin);

  AssetFormat(std::string_view name, Reader reader);

  static Maker Read(std::string_view format, std::string content, const std::string& origin);
};

}  // namespace engine
