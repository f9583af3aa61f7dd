/*
 * Reports a fault as an Error with the section, item and byte reached.
 */
#include "config/binary/BinaryReader.h"

#include "engine/core/Error.h"

namespace game {

void BinaryReader::Fail(std::string_view fault) const {
  throw Error("{} {}, byte {} of {}: {}", section, index, mPosition, mBytes.size(), fault);
}

}  // namespace game
