#include "engine/render/materials/ShaderKeywords.h"

#include <set>

namespace engine {

namespace {

std::set<std::string, std::less<>> gKeywordsOn;

}  // namespace

void ShaderKeywords::Set(std::string_view keyword, bool on) {
  if (on) {
    if (!IsOn(keyword)) gKeywordsOn.emplace(keyword);  // which would allocate even for one that is there
  } else if (auto found = gKeywordsOn.find(keyword); found != gKeywordsOn.end()) {
    gKeywordsOn.erase(found);
  }
}

bool ShaderKeywords::IsOn(std::string_view keyword) {
  return gKeywordsOn.contains(keyword);
}

void ShaderKeywords::Clear() {
  gKeywordsOn.clear();
}

}  // namespace engine
