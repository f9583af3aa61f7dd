#pragma once

#include <string>

#include "engine/core/Delegate.h"

namespace game {

// How the updaters, the channel and the update screen answer the driver of the update.
using UpdateStateDelegate = Delegate<void()>;
using UpdateErrorDelegate = Delegate<void(int error)>;
using WriteErrorDelegate = Delegate<void(int code)>;
using CheckErrorDelegate = Delegate<void(int code)>;
using CheckUpdateDelegate = Delegate<void(bool isNeedUpdate)>;
using ConnectResServerDelegate = Delegate<void(int64_t code)>;  // the failed request's status
using ForceUpdateDelegate = Delegate<void(const std::string& path)>;
using ResUpdateDelegate = Delegate<void()>;  // a button was pressed

}  // namespace game
