#pragma once

namespace game {

// The requests of the funds. `operType` is a FoundationDef::C2SFoundation.
class FoundationDataProvider {
 public:
  static void QueryFoundation(int operType, int type);      // about a kind of fund
  static void GetFoundationIndex(int operType, int index);  // about a row of one
};

}  // namespace game
