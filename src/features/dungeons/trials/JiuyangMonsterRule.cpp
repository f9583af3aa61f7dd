/*
 * Builds scene objects that carry a squad's rules: a parent with the squad's id, and under it one
 * child for each rule.
 */
#include "features/dungeons/trials/JiuyangMonsterRule.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace game {

JiuyangMonsterRule& JiuyangMonsterRule::create(int squadID, const std::vector<std::vector<int>>& rules,
                                               Transform* parent, const std::vector<std::string>& descs) {
  PATCHABLE(squadID, rules, parent, descs);
  auto& squad = SceneObject::Create(TITLE, parent).Add<JiuyangMonsterRule>();
  squad.squadID = squadID;
  // Rules and descs run in parallel. There must be a text for each rule, as at() throws when one
  // is lacking; surplus texts are ignored.
  for (size_t i = 0; i < rules.size(); ++i)
    OptionalRule::create(rules[i], &squad.GetTransform(), descs.at(i));
  return squad;
}

OptionalRule& OptionalRule::create(const std::vector<int>& rule, Transform* parent, const std::string& desc) {
  PATCHABLE(rule, parent, desc);
  constexpr size_t kNumbers = 5;
  auto& made = SceneObject::Create("Optional Rule", parent).Add<OptionalRule>();
  // The object is already in the scene by now and is returned with its defaults, so {1, 2, 3, 4}
  // leaves even the priority at 0.
  if (rule.size() < kNumbers) return made;
  made.priority = rule[0];
  made.limitCount = rule[1];
  made.limitTime = rule[2];
  made.refreshtime = rule[3];
  made.desc = desc;
  return made;
}

}  // namespace game
