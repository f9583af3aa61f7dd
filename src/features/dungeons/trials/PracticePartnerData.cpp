/*
 * Finds the practice that belongs to the current scene and grades scores against the bands of its
 * difficulty. One table gives the practices, the other the bands, grouped by difficulty. The
 * "current" getters first look up the practice by scene, then take its difficulty to the bands.
 * Without a practice the difficulty is -1.
 */
#include "features/dungeons/trials/PracticePartnerData.h"

#include "config/ConfigFile.h"
#include "engine/core/Lookup.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

const PartnerAtion* CurrentPractice() {
  return FirstWhere(PracticePartnerData::mPracticePartnerDic, &PartnerAtion::Scene,
                    GameSceneManager::Instance->SceneId);
}

using Bands = std::span<const Own<PartnerAtionPoint>>;

// The span only views the stored rows, so do not keep it across a reload or Clear. An unknown
// difficulty gives an empty span.
Bands BandsOf(int difficulty) {
  const auto* bands = Lookup(PracticePartnerData::mPartnerAtionPointDic, difficulty);
  return bands ? *bands : Bands();
}

int LevelIn(Bands bands, int score) {
  // Walks down from the top band, which needs Points to rise. With bands at 10, 20 and 30, a score
  // of 25 is below 30 but not below 20, so the level is 2.
  int level = int(bands.size());
  while (level > 0 && score < bands[level - 1]->Points) --level;
  return level;
}

bool ReachesAny(Bands bands, int score) {
  return !bands.empty() && score >= bands[0]->Points;
}

}  // namespace

void PracticePartnerData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"Partner_Ation", LoadPracticePartnerDataComplete},
      {"Partner_Ation_Points", {this, &PracticePartnerData::LoadPartnerAtionPointDataComplete}},
  });
}

void PracticePartnerData::Clear() {
  PATCHABLE(this);
  ClearWith(mPracticePartnerDic, mPartnerAtionPointDic);
}

void PracticePartnerData::LoadPracticePartnerDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mPracticePartnerDic, "Object/Property", &PartnerAtion::ID);
}

void PracticePartnerData::LoadPartnerAtionPointDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Only this handler marks the data as loaded; the one for the practices does not.
  ConfigFile(o)
      .Reload(mPartnerAtionPointDic, "Object/Property", &PartnerAtionPoint::Difficulty)
      .Mark(mLoaded);
}

PartnerAtion* PracticePartnerData::GetPartnerAtionBySceneId(int sceneId) {
  PATCHABLE(sceneId);
  return FirstWhere(mPracticePartnerDic, &PartnerAtion::Scene, sceneId);
}

int PracticePartnerData::GetCurType() {
  PATCHABLE();
  return FieldOr(CurrentPractice(), &PartnerAtion::Type, -1);
}

int PracticePartnerData::GetCurDifficulty() {
  PATCHABLE();
  return FieldOr(CurrentPractice(), &PartnerAtion::Difficulty, -1);
}

int PracticePartnerData::GetCopyTime() {
  PATCHABLE();
  // The default of 1000 makes this 1 second in a scene without a practice. Whole division drops
  // the rest, so 1500 also gives 1.
  return FieldOr(CurrentPractice(), &PartnerAtion::Time, 1000) / 1000;
}

int64_t PracticePartnerData::GetItemId() {
  PATCHABLE();
  return FieldOr(CurrentPractice(), &PartnerAtion::Item);
}

int PracticePartnerData::GetCurrentSocreLevel(int score) {
  PATCHABLE(score);
  return LevelIn(BandsOf(GetCurDifficulty()), score);
}

int PracticePartnerData::GetNextScore(int argument1, int score) {
  PATCHABLE(argument1, score);
  Bands bands = BandsOf(GetCurDifficulty());
  // The level, counted from 1, is also the index of the band after it. With bands at 10, 20 and
  // 30, a score of 5 has level 0, is raised to 1 and gives 20; 25 gives 30; 35 has level 3, is cut
  // to 2 and gives 30. A single band gives its own Points.
  return bands.empty() ? 0
                       : bands[std::min(std::max(LevelIn(bands, score), 1), int(bands.size()) - 1)]->Points;
}

bool PracticePartnerData::IsReachLowestScore(int difficult, int score) {
  PATCHABLE(difficult, score);
  return ReachesAny(BandsOf(difficult), score);
}

bool PracticePartnerData::IsReachLowestScore(int score) {
  PATCHABLE(score);
  return ReachesAny(BandsOf(GetCurDifficulty()), score);
}

}  // namespace game
