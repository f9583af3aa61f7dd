/*
 * Looks up one named text in the built-in asset "Keys" and passes it to Log::Hide before the
 * caller gets it. The asset is loaded and parsed anew at each call.
 */
#include "app/settings/ServiceKeys.h"

#include <nlohmann/json.hpp>

#include "engine/assets/BuiltIn.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/Error.h"
#include "engine/core/Log.h"

namespace game {

std::string ServiceKeys::Get(const std::string& name) {
  Own<Object> asset = BuiltIn::Load("Keys");
  auto* text = dynamic_cast<TextAsset*>(asset.Get());
  if (!text) throw Error("content/Resources/Keys.json is missing");
  // With exceptions off, broken JSON gives a discarded value in which no name is found, so it ends
  // in the error below.
  nlohmann::json keys = nlohmann::json::parse(text->Text(), nullptr, false);
  auto found = keys.find(name);
  std::string secret = found != keys.end() && found->is_string() ? found->get<std::string>() : "";
  if (secret.empty()) throw Error("content/Resources/Keys.json has no text '{}'", name);
  Log::Hide(secret);
  return secret;
}

}  // namespace game
