/*
 * Drives the role's buffs and skills with whatever values the input gives. Each round takes a byte
 * to choose between a hate list, a record with one row and a cast, and all three draw their values
 * from the same Input, so a round starts where the last one stopped. The role, its records and the
 * skill tables live on between rounds, so earlier rounds can influence later ones.
 */
#include "actions/animator/AnimatorComponent.h"
#include "engine/animation/Animator.h"
#include "fuzz/driver/FuzzBytes.h"
#include "net/values/VarList.h"
#include "session/mirror/GameRecord.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/effects/EffectManager.h"
#include "skills/tables/SkillData.h"
#include "units/LiveScene.h"

namespace game::skill_rows {

// Has no fields of its own, so it is still an aggregate and is filled through its base, which
// explains the nested braces where it is made.
struct Input : FuzzBytes {
  // Of any type, with a leaning to those that mean something.
  void AddValue(VarList& list) {
    switch (Take<uint8_t>() % 8) {
      case 0:
        return list.AddObject({Take<uint8_t>() % 4u, 1});
      case 1:
        return list.AddByte(Take<uint8_t>());
      case 2:
        return list.AddInt(Take<int32_t>());
      case 3:
        return list.AddInt64(Take<int64_t>());
      case 4:
        // Gives 30000000 to 30000019, numbers that eight random bytes would hardly ever hit.
        return list.AddInt64(30000000 + Take<uint8_t>() % 20);
      case 5:
        return list.AddInt64(Take<int8_t>());
      case 6:
        return list.AddFloat(Take<float>());
      default:
        return list.AddString(Text());
    }
  }

  std::string Text() {
    // Separators stand here more than once so that they are drawn more often, which makes lists of
    // numbers likely.
    constexpr std::string_view kLetters = "0123456789,,,;;._-e ";
    std::string text(Take<uint8_t>() % 24, ' ');
    for (char& letter : text) letter = kLetters[Take<uint8_t>() % kLetters.size()];
    return text;
  }
};

// Sends up to 15 values as a hate list and then asks for the percentage, so that the stored list
// is used and not just read.
void SendHate(Input& input, RoleObject& role) {
  VarList message;
  message.Add(0, 0);
  for (int values = input.Take<uint8_t>() % 16; values > 0; --values) input.AddValue(message);
  role.BuffComponent->on_update_hateData(message);
  role.BuffComponent->GetHatePercent();
}

// The record gets one row, whose columns have the types of their values.
void SendRow(Input& input, RoleObject& role) {
  const std::string name =
      std::array{"buff_rec", "cool_down_rec", "damage_absorb_rec"}[input.Take<uint8_t>() % 3];
  // A record that the role lacks is added first, since the next line dereferences what it finds.
  if (!role.DataObject()->FindRecord(name)) role.DataObject()->AddRecord2Set(name, Make<GameRecord>());
  GameRecord& record = *role.DataObject()->GetGameRecordByName(name);
  // The old rows are replaced, so the new one has index 0, which the notices below name.
  record.rowSet = {Make<VarList>()};
  record.colTypes.clear();
  // There are 0 to 8 columns, and the types are cleared and set again to agree with the values now
  // in the row.
  for (int column = 0, columns = input.Take<uint8_t>() % 9; column < columns; ++column) {
    input.AddValue(*record.rowSet[0]);
    record.colTypes[column] = record.rowSet[0]->GetType(column);
  }
  BuffComponent& buffs = *role.BuffComponent;
  // The component is told by hand, and only once the row is complete. The clearing comes last,
  // after cooldowns and an update have worked with the row.
  buffs.on_record_add_row(name, 0, 1);
  buffs.on_record_single_grid(name, 0, 0);
  buffs.SetSkillCD();
  buffs.OnUpdate();
  buffs.on_record_clear(name);
}

// Any skill, with any texts in any of its steps.
void Cast(Input& input, RoleObject& role) {
  std::vector<SkillInfo*> skills = SkillData::mSkillInfoDic.List();
  SkillInfo& skill = *skills[input.Take<uint8_t>() % skills.size()];
  SkillStepInfo* step = SkillData::GetSkillStepInfo(skill.StepId(1 + input.Take<uint8_t>() % 3));
  // A skill may lack the chosen step or its parameters. It is then left before any of its texts is
  // changed.
  SkillStepParamInfo* times = step ? SkillData::GetSkillStepParamInfo(step->mSkillStepParamId) : nullptr;
  if (!times) return;
  // The texts are written through the pointers that SkillData gave, not to copies made here, so
  // later casts can meet them again.
  skill.mSubParam = input.Text();
  for (std::string* text : {&step->mSkillSound, &times->BlurTime, &times->ShakeCamera, &times->RangeParam,
                            &times->HurtParams, &times->mSendTime, &times->mHurtRange})
    *text = input.Text();
  step->mBuffLayerEffectList = {input.Text()};
  EffectManager& effects = *EffectManager::Instance;
  effects.PlaySkill(role, skill, 1, nullptr, role.Position(), 1);
  // 45 frames of a thirtieth make 1.5 seconds, in which the steps can start and follow each other.
  for (int frame = 0; frame < 45; ++frame) {
    role.AnimatorComponent->mAnimator->Update(1 / 30.0f);  // chains follow it
    effects.UpdateSkill();
    // The owning copy keeps the step alive even if OnStateChange takes it out of the list.
    if (frame == 20 && !effects.mSkillSteps.empty()) Own<ISkillStep>(effects.mSkillSteps[0])->OnStateChange();
  }
  while (!effects.mSkillSteps.empty()) effects.RemoveSkillStep(effects.mSkillSteps[0].Get());
}

}  // namespace game::skill_rows

// Hate lists, rows of buffs, cooldowns and shields with any types, and casts whose rows have any texts.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  using namespace skill_rows;
  static LiveScene* own = nullptr;  // a test brings its own client
  if (!UnitObjectManager::Role()) {
    // Made once and kept for the life of the process, because building a client for each input
    // would be slow.
    own = new LiveScene;
    own->AddNpc(3, own->kFox, {10, 0, 14});
    own->Play(4);  // until the server has told its time
  }
  Input input{{{data, size}}};
  while (!input.rest.empty()) {
    try {
      // All three share one signature, so a byte can index them: 7 leaves 1 and picks SendRow.
      // That byte is always taken, so the loop ends even if the call throws.
      std::array{SendHate, SendRow, Cast}[input.Take<uint8_t>() % 3](input, *UnitObjectManager::Role());
    } catch (const Error&) {
      // It is refused.
    }
    // Runs after refused rounds too, so the scene has to go on with whatever they left behind.
    if (own) own->Frame();
  }
  if (own) own->ForgetLog();
  return 0;
}
