#include "platform/reporting/QXUploadInfoCollector.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

QXUploadInfoCollector& QXUploadInfoCollector::Instance() {
  NOT_BUILT_YET();
}

void QXUploadInfoCollector::Clear() {
  NOT_BUILT_YET();
}

void QXUploadInfoCollector::UploadRoleInfo(const std::string& action) {
  PATCHABLE(this, action);
}

}  // namespace game
