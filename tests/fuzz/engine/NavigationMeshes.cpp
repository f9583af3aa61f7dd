#include "engine/navigation/Navigation.h"
#include "engine/navigation/NavigationMesh.h"

// A baked navigation mesh: what is accepted is searched from side to side.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace engine;
  try {
    NavigationMesh mesh({reinterpret_cast<const char*>(data), size}, "");
    NavigationPath path;
    for (float x = -9; x < 10; x += 3) {
      Vector3 from = mesh.NearestPoint({x, 0, -4}, 1000, Navigation::kAllAreas).value_or(Vector3(0));
      mesh.FindPath(from, {-x, 0, 4}, Navigation::kAllAreas, path);
    }
  } catch (const Error&) {
  }
  return 0;
}
