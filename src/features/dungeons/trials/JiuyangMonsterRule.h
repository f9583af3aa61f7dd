#pragma once

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace engine {
class Transform;
}  // namespace engine

namespace game {

// The rules of a squad of monsters, as scripts hang them into the scene: an object with a child for each.
class JiuyangMonsterRule : public Component {
 public:
  static constexpr const char* TITLE = "Rules";
  int squadID = 0;

  static JiuyangMonsterRule& create(int squadID, const std::vector<std::vector<int>>& rules,
                                    Transform* parent, const std::vector<std::string>& descs);
};

class OptionalRule : public Component {
 public:
  int priority = 0, limitCount = 0, limitTime = 0, refreshtime = 0;
  Nullable<std::string> desc;

  // A rule of fewer than five numbers stays empty.
  static OptionalRule& create(const std::vector<int>& rule, Transform* parent, const std::string& desc);
};

}  // namespace game
