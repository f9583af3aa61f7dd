#pragma once

#include "units/base/IUnitObject.h"

namespace game {

// Tables of what a kind of unit does when the server changes a property. A handler also runs once as it is
// entered, unless its line says kOnlyChanges:
//
//   RegisterHandlers(*this, {{"Level", &Fish::OnLevelChange}, {"Bait", &Fish::OnBite, kOnlyChanges}});

inline constexpr bool kOnlyChanges = false;

template <class Kind, class Argument>
struct HIDDEN PropertyHandler {
  const char* property;
  void (Kind::*handle)(Argument);
  bool atOnce = true;
};

template <class Kind, class Argument>
using PropertyHandlers = std::initializer_list<PropertyHandler<std::type_identity_t<Kind>, Argument>>;

// Among the unit's own handlers, which take the property's name.
template <class Kind>
void RegisterHandlers(Kind& unit, PropertyHandlers<Kind, const std::string&> handlers) {
  for (const auto& line : handlers) unit.RegistPropChange(line.property, {&unit, line.handle}, line.atOnce);
}

// Among the bound ones, which take the mirrored object and run after those.
template <class Kind>
void BindHandlers(Kind& unit, PropertyHandlers<Kind, GameSceneObj*> handlers) {
  for (const auto& line : handlers)
    BindPropManager::BindProp(&unit, line.property, {&unit, line.handle}, line.atOnce);
}

}  // namespace game
