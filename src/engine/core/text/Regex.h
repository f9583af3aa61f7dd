#pragma once

#include <memory>
#include <string_view>
#include <vector>

namespace engine {

// A regular expression in Perl's dialect, over UTF-8 texts. \d, \w and \s stand for ASCII, a dot for any
// character, and \p{Cs} for the characters that UTF-16 writes as surrogates.
class Regex {
 public:
  explicit Regex(std::string_view pattern);  // raises an Error for a malformed one

  bool IsMatch(std::string_view text) const;  // anywhere in it

  // Parts of the searched text: the whole match, then its groups; empty for a group that took no part.
  using Match = std::vector<std::string_view>;
  std::vector<Match> Matches(std::string_view text) const;

 private:
  std::shared_ptr<void> mCode;
};

}  // namespace engine
