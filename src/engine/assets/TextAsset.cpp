#include "engine/assets/TextAsset.h"

#include "engine/assets/AssetFormat.h"

namespace engine {

TextAsset::TextAsset(std::string text) : mText(std::move(text)) {}

static const AssetFormat kTextFormat("text",
                                     [](std::string content, const std::string&) -> AssetFormat::Maker {
                                       return [content = std::move(content)](auto&) mutable {
                                         return Make<TextAsset>(std::move(content));
                                       };
                                     });

}  // namespace engine
