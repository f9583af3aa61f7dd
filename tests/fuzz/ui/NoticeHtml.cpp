/*
 * Compiles arbitrary bytes as a notice's HTML while the log is silenced, then puts the former sink
 * back.
 */
#include "ui/widgets/help/NoticeHtml.h"

#include "engine/core/Log.h"

// The HTML of a notice.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  Log::Sink sink = Log::Redirect([](LogChannel, std::string_view) {});
  std::string picture;
  NoticeHtml::Compile(std::string(data, data + size), picture);
  Log::Redirect(std::move(sink));
  return 0;
}
