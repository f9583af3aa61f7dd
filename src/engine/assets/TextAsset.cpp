#include "engine/assets/TextAsset.h"

namespace engine {

TextAsset::TextAsset(std::string text) : mText(std::move(text)) {}

}  // namespace engine
