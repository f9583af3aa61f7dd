#pragma once

namespace game {

// A frame of a head or of a chat bubble.
class FrameItemData : public Object {
 public:
  std::string Chart;
};

// The frames that players can wear.
class FrameData {
 public:
  static FrameItemData* GetFrameItemData(int64_t UnicID);
};

}  // namespace game
