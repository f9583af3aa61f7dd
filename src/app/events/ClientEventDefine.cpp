#include "app/events/ClientEventDefine.h"

namespace game {

// Made before all else, so that static tables elsewhere can be keyed by these names.
#define EVENT_NAMED(name, text) \
  __attribute__((init_priority(200))) const std::string ClientEventDefine::name = text;
#define EVENT(name) EVENT_NAMED(name, #name)
#include "app/events/ClientEventDefine.def"
#undef EVENT
#undef EVENT_NAMED

}  // namespace game
