/*
 * Fills a label's health bar and its shield overlays from the unit's properties. ShowShield
 * chooses between an overlay that extends the health and one that lies over a bar without enough
 * room, so at most one of them is shown. SetUp prepares the two to fill from opposite ends.
 */
#include "ui/hud/parts/HealthBar.h"

#include "app/objects/ScenePart.h"
#include "engine/ui/graphics/Image.h"
#include "session/mirror/GameObj.h"

namespace game {

namespace {

// In doubles, where no sum of what the server sends can overflow.
struct Health {
  explicit Health(const GameObj& unit)
      : now(double(unit.QueryPropInt64(kHp))),
        most(double(unit.QueryPropInt64(kMaxHp)) + double(unit.QueryPropInt64(kMaxHpAdd))) {}
  // A unit without a maximum gets an empty bar instead of a division by zero.
  float Share(double points) const { return most > 0 ? float(points) / float(most) : 0; }

  static inline const std::string kHp = "Hp", kMaxHp = "MaxHp", kMaxHpAdd = "MaxHpAdd";
  double now, most;
};

}  // namespace

void HealthBar::SetUp() const {
  for (int origin : {0, 1}) {
    Image& overlay = *(origin == 0 ? shieldBehind : shieldOver);
    overlay.SetType(Image::Type::Filled);
    overlay.SetFillMethod(Image::Fill::Horizontal);
    overlay.SetFillOrigin(origin);
    overlay.SetFillAmount(1);
  }
}

void HealthBar::ShowHealth(const GameObj& unit) const {
  Health health(unit);
  if (fill) fill->SetFillAmount(health.Share(health.now));
}

void HealthBar::ShowShield(const GameObj& unit, int shield) const {
  if (!shieldBehind || !shieldOver) return;
  Health health(unit);
  bool overflows = shield != 0 && health.now + shield > health.most;
  Activate(shieldBehind, shield != 0 && !overflows);
  Activate(shieldOver, overflows);
  // With 900 of 1000 and a shield of 200 this covers 0.2 of the bar, and the fill stays as it was.
  if (overflows) return shieldOver->SetFillAmount(health.Share(shield));
  double held = std::min(health.now, health.most);
  fill->SetFillAmount(health.Share(held));
  // With 500 of 1000 and a shield of 200 the fill is 0.5 and this overlay reaches to 0.7, so 0.2
  // shows beyond the health.
  if (shield != 0) shieldBehind->SetFillAmount(health.Share(held + shield));
}

void HealthBar::HideShield() const {
  Activate(shieldBehind, false);
  Activate(shieldOver, false);
}

}  // namespace game
