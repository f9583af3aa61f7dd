/*
 * Stores which mode type belongs to a list's record name.
 */
#include "features/guilds/rankings/RecordToModel.h"

namespace game {

RecordToModel::RecordToModel(const std::string& record_name, const std::string& modeType)
    : record_name(record_name), modeType(modeType) {
  PATCHABLE_CONSTRUCTOR(this, record_name, modeType);
}

}  // namespace game
