/*
 * Parses a level's path and door position from their strings on first use and keeps the results in
 * mPath and mPos.
 */
#include "features/dungeons/copies/CopyItem.h"

#include "app/helpers/StringParseUntil.h"
#include "engine/core/text/Text.h"

namespace game {

const std::vector<Vector3>* CopyItem::Path() {
  PATCHABLE(this);
  if (!mPath.IsThere() && !pathStr.empty()) {
    mPath.clear();
    for (std::string_view point : Split(pathStr, ';'))
      mPath.push_back(StringParseUntil::ParseStr2Vec3(std::string(point)));
  }
  return mPath.IsThere() ? &mPath : nullptr;
}

Vector3 CopyItem::pos() {
  PATCHABLE(this);
  if (mPos != Vector3(0) || posStr.empty()) return mPos;
  // Two numbers are a point on the ground: "3,4" becomes (3, 0, 4).
  if (Split(posStr, ',').size() != 2) return mPos = StringParseUntil::ParseStr2Vec3(posStr);
  Vector2 onGround = StringParseUntil::ParseStr2Vec2(posStr);
  return mPos = {onGround.x, 0, onGround.y};
}

}  // namespace game
