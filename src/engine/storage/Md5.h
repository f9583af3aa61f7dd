#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Markers.h"

struct evp_md_ctx_st;

namespace engine {

// The MD5 of bytes that come in pieces, as 32 lower-case hexadecimal digits.
class HIDDEN Md5 {
 public:
  static std::string Of(std::string_view bytes);
  static std::string OfFile(const std::string& path);  // empty when it can't be read
  // Whether a text is a digest, and whether it is this one; in either case of letters.
  static bool IsDigest(std::string_view text);
  static bool Same(std::string_view digest, std::string_view text);

  Md5();
  void Add(std::string_view bytes);
  std::string Finish();

 private:
  std::unique_ptr<evp_md_ctx_st, void (*)(evp_md_ctx_st*)> mContext;
};

}  // namespace engine
