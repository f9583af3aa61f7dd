#pragma once

namespace game {

// The shapes of the artifacts' rows, for scripts that want objects. The table itself reaches them as
// AritfactData::mTable.

class artData : public Object {
 public:
  int64_t ID = 0;
  int Level = 0;
};
class Unlock : public artData {};    // an artifact and its level
class CostData : public artData {};  // an item and its count

class ArtifactProgressStruct : public Object {
 public:
  int ShenLianProgress = 0;
  std::vector<Own<CostData>> ShenLianConsume;
  int BaseSuccessRate = 0, FailAddSuccessRate = 0;
};

class ArtifactStarStruct : public Object {
 public:
  int StarID = 0, MaxShenLianProgress = 0, UnLockNextPoint = 0;
  std::vector<int> PrevStar, NexStar;
  int64_t PropPackBase = 0;
  std::vector<Own<ArtifactProgressStruct>> artProStruct;
};

class ArtifactLevelStruct : public Object {
 public:
  int Level = 0;
  std::vector<Own<CostData>> BreakConsume;
  std::vector<Own<ArtifactStarStruct>> artStarStruct;
};

class ArtifactStruct : public Object {
 public:
  int ID = 0, UnLockPlayerLevel = 0;
  int64_t Skill = 0;
  Nullable<std::string> Name, PicPath, BackGround;
  std::vector<int> LockTarget;
  std::vector<Own<Unlock>> UnLockShenqiLevel;
  std::vector<Own<ArtifactLevelStruct>> artLevelStruct;
};

}  // namespace game
