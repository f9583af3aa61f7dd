/*
 * Holds what a record wrapper needs whatever its item type: the record's name, handlers that do
 * nothing until a subclass overrides them, and the way to the player's object, which is looked up
 * through the mirror on each call.
 */
#include "session/role/ARecord.h"

#include "session/mirror/GameClient.h"
#include "units/shared/Surroundings.h"

namespace game {

ARecord::ARecord(const std::string& recordName) : m_recordName(recordName) {}

const std::string& ARecord::RecordName() const {
  return m_recordName;
}

void ARecord::on_record_add_row(const std::string&, int, int) {}
void ARecord::on_record_remove_row(const std::string&, int) {}
void ARecord::on_record_remove_row_before(const std::string&, int) {}
void ARecord::on_record_single_grid(const std::string&, int, int) {}
void ARecord::on_record_clear(const std::string&) {}

const GameObj* ARecord::Player() {
  const GameClient* mirror = MirrorNow();
  return mirror ? mirror->GetCurrentPlayer() : nullptr;
}

}  // namespace game
