/*
 * Constructs the instance for callers that bring their own function for making renderers. The
 * template overload in the header ends here as well, so both ways share one place of construction.
 */
#include "ui/lists/smart/SmartGridUtil.h"

namespace game {

Own<SmartGridInstance> SmartGridUtil::create(const SmartGridInstance::MakeRenderer& makeRenderer,
                                             SmartGridEx& grid, int nCount, const Value& oPrefabName,
                                             const VoidDelegate& funccallback,
                                             const VoidDelegate& funcfirstSetDataCall) {
  PATCHABLE(makeRenderer, grid, nCount, oPrefabName, funccallback, funcfirstSetDataCall);
  return Make<SmartGridInstance>(makeRenderer, grid, nCount, oPrefabName, funccallback, funcfirstSetDataCall);
}

}  // namespace game
