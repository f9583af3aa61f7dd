#pragma once

namespace game {

// How many the running client has of each thing that could be left behind.
using Census = std::map<std::string, int>;
Census TakeCensus();

}  // namespace game
