#pragma once

#include <string>

#include "engine/assets/Asset.h"

namespace engine {

// A file kept as it is: a configuration table, a script, a text.
class TextAsset : public Asset {
 public:
  explicit TextAsset(std::string text);

  READABLE const std::string& Text() const { return mText; }  // the file's bytes, whatever they are

 private:
  std::string mText;
};

}  // namespace engine
