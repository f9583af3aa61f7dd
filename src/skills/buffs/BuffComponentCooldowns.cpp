/*
 * Turns the rows of the cooldown record into events for the skill buttons and tells whether a type
 * is still cooling down. RaiseCooldown reports one row that has just changed, while SetSkillCD and
 * VertifySkillCD walk the whole record. All of them read a row into a Cooldown, which takes the
 * server's time along with it.
 */
#include "skills/buffs/BuffComponent.h"

#include "app/defines/ClientConstDefine.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "net/values/ObjID.h"
#include "session/clock/TimeSyncManager.h"
#include "session/mirror/GameSceneObj.h"

namespace game {

namespace {

// A row of the record, in the server's milliseconds.
struct Cooldown {
  enum { kType = 0, kEnd = 2, kLength = 3 };

  Cooldown(const GameSceneObj& role, int row)
      : type(role.QueryRecordInt64(ClientConstDefine::CoolDownRecord, row, kType)),
        end(role.QueryRecordInt64(ClientConstDefine::CoolDownRecord, row, kEnd)),
        length(role.QueryRecordInt64(ClientConstDefine::CoolDownRecord, row, kLength)) {}

  bool IsOfSkill() const { return type >= 20000000 && type <= 30000000; }
  bool IsOfButton() const { return type == 1 || IsOfSkill(); }  // 1 is that of all skills
  // An end of 5000 at 3500 leaves 1500; an end that has passed leaves 0, never less.
  double Left() const { return std::max(double(end) - double(now), 0.0); }
  // So 1000 is shown and 999 isn't. RaiseCooldown doesn't ask this, so a row that has just run out
  // still raises its event.
  bool IsWorthShowing() const { return Left() >= 1000; }

  // A float can't hold the server's time, so the buttons get its last digits.
  void Raise(const std::string& event) const {
    const float shortNow = GameTools::Long2Float(now, 7);
    // The end is the shortened now plus what is left, as shortening the end itself could wrap it.
    // With 9999000 and 2000 left, the event carries 9999 and 10001, not 9999 and 1.
    RaiseEvent(event, ValueList{type, shortNow / 1000, float(shortNow + Left()) / 1000,
                                GameTools::Long2Float(length, 0) / 1000});
  }

  int64_t type, end, length;
  int64_t now = TimeSyncManager::Instance->ServerNowTicks();
};

}  // namespace

void BuffComponent::RaiseCooldown(int row) {
  const Cooldown cooldown(Mirror(), row);
  if (cooldown.IsOfButton()) cooldown.Raise(ClientEventDefine::Role_SkillCD);
}

void BuffComponent::SetSkillCD() {
  PATCHABLE(this);
  bool any = false;
  for (int row = 0; HasRow(ClientConstDefine::CoolDownRecord, row); ++row) {
    const Cooldown cooldown(Mirror(), row);
    if (!cooldown.IsOfButton() || !cooldown.IsWorthShowing()) continue;
    cooldown.Raise(ClientEventDefine::Role_SkillCD);
    any = true;
  }
  // Without arguments, so listeners hear that there is nothing to show.
  if (!any) RaiseEvent(ClientEventDefine::Role_SkillCD);
}

void BuffComponent::VertifySkillCD() {
  PATCHABLE(this);
  for (int row = 0; HasRow(ClientConstDefine::CoolDownRecord, row); ++row) {
    const Cooldown cooldown(Mirror(), row);
    if (cooldown.IsOfSkill() && cooldown.IsWorthShowing()) cooldown.Raise(ClientEventDefine::VertufySkillCD);
  }
}

bool BuffComponent::InSkillCD(int64_t coolDownType) const {
  PATCHABLE(this, coolDownType);
  for (int row = 0; HasRow(ClientConstDefine::CoolDownRecord, row); ++row) {
    const Cooldown cooldown(Mirror(), row);
    // At the very millisecond of its end a cooldown is over.
    if (cooldown.type == coolDownType && cooldown.now < cooldown.end) return true;
  }
  return false;
}

}  // namespace game
