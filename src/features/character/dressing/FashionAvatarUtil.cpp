#include "features/character/dressing/FashionAvatarUtil.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void FashionAvatarUtil::PreloadData(const std::string&, int, const std::string&, const std::string&, uint8_t,
                                    const std::string&, int64_t, int) {
  NOT_BUILT_YET();
}

void FashionAvatarUtil::SetModel(SceneObject*) {
  NOT_BUILT_YET();
}

void FashionAvatarUtil::LoadFashion() {
  NOT_BUILT_YET();
}

std::string FashionAvatarUtil::GetModelLoadPath() const {
  NOT_BUILT_YET();
}

void FashionAvatarUtil::PutOnSingleWeapon(int) {
  NOT_BUILT_YET();
}

}  // namespace game
