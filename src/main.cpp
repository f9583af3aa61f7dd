#include "engine/core/Log.h"

int main() {
  engine::Log::Information("hello");
  return 0;
}
