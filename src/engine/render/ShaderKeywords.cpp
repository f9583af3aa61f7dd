/*
 * Keeps the keywords that are on in one set for the whole program; a name that isn't in it is off.
 */
#include "engine/render/ShaderKeywords.h"

#include <set>

namespace engine {

namespace {

std::set<std::string, std::less<>> gOn;

}  // namespace

void ShaderKeywords::Set(std::string_view keyword, bool on) {
  if (on) {
    gOn.emplace(keyword);
  } else if (auto found = gOn.find(keyword); found != gOn.end()) {
    gOn.erase(found);
  }
}

bool ShaderKeywords::IsOn(std::string_view keyword) {
  return gOn.contains(keyword);
}

}  // namespace engine
