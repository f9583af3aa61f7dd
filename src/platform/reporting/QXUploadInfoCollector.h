#pragma once

#include "engine/core/Object.h"

namespace game {

// What the platform is told about the role.
class QXUploadInfoCollector : public Object {
 public:
  static QXUploadInfoCollector& Instance();
  void Clear();
  void UploadRoleInfo(const std::string& action);
};

}  // namespace game
