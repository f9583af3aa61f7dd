/*
 * Turns a ModelPoint into the Transform that stands for it in a given model, and keeps a table of
 * skill ids by slot. GetModelPoint answers the root, the weapons and the specially named points
 * itself and sends the rest to FindBone, which walks kBones. The lookups keep no results, so each
 * call searches the model again and can end in null. The RoleLingdangeSkill methods share one
 * static map and need no instance.
 */
#include "app/defines/GameDefine.h"

#include "engine/scene/Transform.h"

namespace game {

namespace {

// One way to reach a bone. A point may have several rows, which FindBone tries in table order.
struct Bone {
  GameDefine::ModelPoint point;
  std::string_view below;  // a path from the model's root
  std::string_view path;   // goes on from there
};

constexpr std::string_view kBody = "Bone001/Dummy001/Bip001";
constexpr std::string_view kPelvis = "Bone001/Dummy001/Bip001/Bip001 Pelvis";
constexpr std::string_view kChest =
    "Bone001/Dummy001/Bip001/Bip001 Pelvis/Bip001 Spine/Bip001 Spine1/Bip001 Spine2/Bip001 Spine3";

// The bones that stand either directly below the model or at their place in the skeleton.
constexpr Bone kBones[] = {
    {GameDefine::ModelPoint_Bip001, kBody, "Bip001 Pelvis"},
    {GameDefine::ModelPoint_Bip001_L_Thigh, kPelvis, "Bip001 L Thigh"},
    {GameDefine::ModelPoint_Bip001_L_Calf, kPelvis, "Bip001 L Thigh/Bip001 L Calf"},
    {GameDefine::ModelPoint_Bip001_L_Foot, kPelvis, "Bip001 L Thigh/Bip001 L Calf/Bip001 L Foot"},
    {GameDefine::ModelPoint_Bip001_R_Thigh, kPelvis, "Bip001 R Thigh"},
    {GameDefine::ModelPoint_Bip001_R_Calf, kPelvis, "Bip001 R Thigh/Bip001 R Calf"},
    {GameDefine::ModelPoint_Bip001_R_Foot, kPelvis, "Bip001 R Thigh/Bip001 R Calf/Bip001 R Foot"},
    {GameDefine::ModelPoint_Bip001_Spine, kPelvis, "Bip001 Spine"},
    {GameDefine::ModelPoint_Bip001_Spine2, kPelvis, "Bip001 Spine/Bip001 Spine1/Bip001 Spine2"},
    {GameDefine::ModelPoint_Bip001_Spine2, kPelvis, "Bip001 Spine/Bip001 Spine1"},
    {GameDefine::ModelPoint_Bip001_Neck, kChest, "Bip001 Neck"},
    {GameDefine::ModelPoint_Bip001_Head, kChest, "Bip001 Neck/Bip001 Head"},
    {GameDefine::ModelPoint_Bip001_L_UpperArm, kChest, "Bip001 L Clavicle/Bip001 L UpperArm"},
    {GameDefine::ModelPoint_Bip001_L_Forearm, kChest, "Bip001 L Clavicle/Bip001 L UpperArm/Bip001 L Forearm"},
    {GameDefine::ModelPoint_Bip001_L_Hand, kChest,
     "Bip001 L Clavicle/Bip001 L UpperArm/Bip001 L Forearm/Bip001 L Hand"},
    {GameDefine::ModelPoint_Bip001_R_UpperArm, kChest, "Bip001 R Clavicle/Bip001 R UpperArm"},
    {GameDefine::ModelPoint_Bip001_R_Forearm, kChest, "Bip001 R Clavicle/Bip001 R UpperArm/Bip001 R Forearm"},
    {GameDefine::ModelPoint_Bip001_R_Hand, kChest,
     "Bip001 R Clavicle/Bip001 R UpperArm/Bip001 R Forearm/Bip001 R Hand"},
};

// Order is priority: the first path that exists wins, and null means that none did.
Transform* FindFirst(const Transform& model, std::initializer_list<std::string_view> paths) {
  for (std::string_view path : paths)
    if (Transform* found = model.FindChild(path)) return found;
  return nullptr;
}

Transform* FindBone(const Transform& model, GameDefine::ModelPoint point) {
  for (const Bone& bone : kBones) {
    // The loop goes on after a row that finds nothing: that is how ModelPoint_Bip001_Spine2 falls
    // back from Bip001 Spine2 to Bip001 Spine1.
    if (bone.point != point) continue;
    // Tries the bare bone name first: "Bip001 Neck/Bip001 Head" becomes "Bip001 Head". Without a
    // slash rfind gives npos, and npos + 1 wraps to 0, so the whole path is kept.
    if (Transform* found = model.FindChild(bone.path.substr(bone.path.rfind('/') + 1))) return found;
    const Transform* below = model.FindChild(bone.below);
    if (Transform* found = below ? below->FindChild(bone.path) : nullptr) return found;
  }
  return nullptr;
}

}  // namespace

Transform* GameDefine::GetModelPoint(Transform& model, ModelPoint point) {
  PATCHABLE(model, point);
  switch (point) {
    case ModelPoint_Original:
      return &model;
    case ModelPoint_Bip001_Weapon:
      return FindFirst(model, {"WQ", "Bip001 Prop1", "Bip001/WQ/Bone001"});
    case ModelPoint_Bip001_Weapon2:
      // Ends with the three paths of ModelPoint_Bip001_Weapon, so a model with a single weapon
      // gives that one for both points.
      return FindFirst(model,
                       {"WQ_2", "Bip001 Prop2",
                        "Bone001/Dummy001/Bip001/Bip001 Pelvis/Bip001 Spine/Bip001 Spine1/Bip001 Spine2/"
                        "Bip001 Spine3/Gd_jian",
                        "WQ", "Bip001 Prop1", "Bip001/WQ/Bone001"});
    case ModelPoint_Bip001_Bone035:
      return model.FindChild("Bone035");
    case ModelPoint_Bip001_Bone051:
      return model.FindChild("Bone051");
    case ModelPoint_Bip001_10120029_01:
      return model.FindChild("10120029_01");
    case ModelPoint_HitPoint:
      return model.FindChild("Hitpoint");
    default:
      return FindBone(model, point);
  }
}

void GameDefine::RoleLingdangeSkill::AddSkillID(int index, int64_t skillID) {
  PATCHABLE(index, skillID);
  // A slot that is taken gets the new skill but keeps its place in the order that GetSkillIDs
  // returns.
  skillIDIndex[index] = skillID;
}

void GameDefine::RoleLingdangeSkill::RemoveSkillID(int index) {
  PATCHABLE(index);
  // The other slots keep their order, and a slot that isn't there is no error.
  skillIDIndex.erase(index);
}

std::optional<std::vector<int64_t>> GameDefine::RoleLingdangeSkill::GetSkillIDs() {
  PATCHABLE();
  if (skillIDIndex.empty()) return std::nullopt;
  std::vector<int64_t> ids;
  // Goes by insertion, not by slot number: adding 70 to slot 2 and then 50 to slot 0 returns 70,
  // 50.
  for (const auto& [index, skill] : skillIDIndex) ids.push_back(skill);
  return ids;
}

void GameDefine::RoleLingdangeSkill::Clear() {
  PATCHABLE();
  skillIDIndex.clear();
}

}  // namespace game
