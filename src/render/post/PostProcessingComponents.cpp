/*
 * Feeds effects to the combined shader or to command buffers. The first two kinds write their
 * values and keywords into a material that the stack then draws with; the third records a blit
 * with a shader of its own.
 */
#include "render/post/PostProcessingComponents.h"

#include "engine/render/materials/Material.h"
#include "engine/render/materials/ShaderProperty.h"
#include "render/RenderTools.h"
#include "render/grading/ImageEffectBehaviour.h"
#include "render/post/PostProcessingProfile.h"

namespace game {

bool UserLutComponent::active() const {
  PATCHABLE(this);
  if (!ImageEffectComponent::active()) return false;
  const UserLutModel::Settings& tables = SettingsOf<UserLutModel>();
  // A table of n slices is n high and n times n wide, so 1024 by 32 fits and 1024 by 16 doesn't.
  return tables.contribution > 0 && tables.lutDay &&
         tables.lutDay->Height() == int(std::sqrt(tables.lutDay->Width()));
}

// Needs active() to have held, since the day table is used without a test.
void UserLutComponent::Prepare(Material& uberMaterial, bool useDayNight) {
  PATCHABLE(this, uberMaterial, useDayNight);
  static const ShaderProperty kParameters("_UserLut_Params");
  const UserLutModel::Settings& tables = SettingsOf<UserLutModel>();
  Vector4 size = SizeVector(*tables.lutDay);
  uberMaterial.SetVector(kParameters, {size.z, size.w, size.y - 1, tables.contribution});
  Blend(uberMaterial, useDayNight, tables.lutDay, tables.lutNight, tables.lutDayRain);
}

void UserLutComponent::DrawDebugView() const {
  PATCHABLE(this);
  DrawTable(*SettingsOf<UserLutModel>().lutDay);
}

KeywordComponent::KeywordComponent(std::string keyword) : mKeyword(keyword) {
  PATCHABLE_CONSTRUCTOR(this, keyword);
}

void KeywordComponent::Prepare(Material& uberMaterial, bool useDayNight) {
  PATCHABLE(this, uberMaterial, useDayNight);
  // This only turns the keyword on; the stack clears the keywords before it prepares each picture.
  uberMaterial.SetKeyword(mKeyword, true);
  firstFrame = false;
}

MomentComponent::MomentComponent(std::string name, CameraMoment moment) : mName(name), mMoment(moment) {
  PATCHABLE_CONSTRUCTOR(this, name, moment);
}

CameraMoment MomentComponent::GetCameraEvent() const {
  PATCHABLE(this);
  return mMoment;
}

std::string MomentComponent::GetName() const {
  PATCHABLE(this);
  return mName;
}

void MomentComponent::PopulateCommandBuffer(CommandBuffer& cb) {
  PATCHABLE(this, cb);
  // Each run clears the flag, so just the first one after a reset gets 0.
  cb.Blit(nullptr, nullptr, &context->materialFactory->Get("Hidden/Post FX/" + mName),
          std::exchange(firstFrame, false) ? 0 : -1);
}

}  // namespace game
