#pragma once

// What nearly every source needs from outside the project. Nothing of ours belongs here: it would rebuild
// all.
#include <algorithm>
#include <array>
#include <atomic>
#include <chrono>
#include <cmath>
#include <coroutine>
#include <cstdint>
#include <cstring>
#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <variant>
#include <vector>

#include <fmt/format.h>
#include <tsl/ordered_map.h>
#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

#include "engine/core/Error.h"
#include "engine/core/ValueConversion.h"
#include "engine/core/math/Math.h"
#include "script/Patchable.h"

// The client's code reads the engine's names as its own; the engine never the client's.
namespace engine {}
namespace game {
using namespace engine;
}
