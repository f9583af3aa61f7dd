/*
 * Compiles a pattern once with PCRE2 and runs searches over it. Copies of a Regex share the
 * compiled code, which matching only reads; what a search finds goes into a Search of its own.
 */
#include "engine/core/text/Regex.h"

// Must stand before the include, as it picks the 8-bit functions.
#define PCRE2_CODE_UNIT_WIDTH 8
#include <pcre2.h>

#include "engine/core/Error.h"
#include "engine/core/text/Text.h"

namespace engine {

namespace {

constexpr uint32_t kOptions =
    PCRE2_UTF | PCRE2_MATCH_INVALID_UTF | PCRE2_DOTALL | PCRE2_DOLLAR_ENDONLY | PCRE2_ALT_BSUX;

PCRE2_SPTR Units(std::string_view text) {
  return reinterpret_cast<PCRE2_SPTR>(text.data());
}

struct Search {
  explicit Search(const std::shared_ptr<void>& compiled)
      : code(static_cast<pcre2_code*>(compiled.get())),
        found(pcre2_match_data_create_from_pattern(code, nullptr), pcre2_match_data_free) {}

  bool Next(std::string_view text, size_t from, uint32_t options = 0) {
    // Negative results are both "no match" and errors. The match data is sized for the pattern, so
    // 0, for too little room, doesn't occur.
    return pcre2_match(code, Units(text), text.size(), from, options, found.get(), nullptr) > 0;
  }

  // Declared before `found`, which is made from it.
  const pcre2_code* code;
  std::unique_ptr<pcre2_match_data, decltype(&pcre2_match_data_free)> found;
};

}  // namespace

Regex::Regex(std::string_view pattern) {
  std::string adapted(pattern);
  // UTF-8 has no surrogates; the characters that need them in UTF-16 are those above U+FFFF.
  ReplaceAll(adapted, "\\p{Cs}", "[\U00010000-\U0010FFFF]");
  int error = 0;
  size_t at = 0;
  pcre2_code* code = pcre2_compile(Units(adapted), adapted.size(), kOptions, &error, &at, nullptr);
  if (!code) {
    PCRE2_UCHAR reason[128];
    pcre2_get_error_message(error, reason, sizeof(reason));
    throw Error("regular expression '{}': {} at {}", pattern, reinterpret_cast<char*>(reason), at);
  }
  mCode = {code, [](void* ended) { pcre2_code_free(static_cast<pcre2_code*>(ended)); }};
  // The result may be ignored: without compiled machine code, PCRE2 interprets the pattern.
  pcre2_jit_compile(code, PCRE2_JIT_COMPLETE);
}

bool Regex::IsMatch(std::string_view text) const {
  return Search(mCode).Next(text, 0);
}

std::vector<Regex::Match> Regex::Matches(std::string_view text) const {
  std::vector<Match> matches;
  Search search(mCode);
  // Empty matches are ruled out because they wouldn't move `from` on. The whole text is passed
  // each time, so that "^" and lookbehinds still see what stands before `from`.
  for (size_t from = 0; search.Next(text, from, PCRE2_NOTEMPTY);) {
    const size_t* bounds = pcre2_get_ovector_pointer(search.found.get());
    Match& match = matches.emplace_back();
    for (uint32_t i = 0; i < pcre2_get_ovector_count(search.found.get()); ++i)
      match.push_back(bounds[2 * i] == PCRE2_UNSET
                          ? std::string_view()
                          : text.substr(bounds[2 * i], bounds[2 * i + 1] - bounds[2 * i]));
    from = bounds[1];
  }
  return matches;
}

}  // namespace engine

#undef PCRE2_CODE_UNIT_WIDTH
