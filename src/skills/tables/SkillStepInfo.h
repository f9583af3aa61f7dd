#pragma once

#include "config/Column.h"
#include "skills/tables/ParsedText.h"

namespace game {

// A sound that a step starts so many seconds after its beginning.
struct ISkillStepSound {
  float time = 0;
  int mSoundId = 0;
};

// What replaces a step's effect while the caster has so many layers of a buff.
struct HIDDEN BuffLayerEffect {
  int buffId = 0, layers = 0, effectId = 0;
};

// A row of the table of skill steps.
class SkillStepInfo : public Object {
 public:
  using ByGenre = Nullable<tsl::ordered_map<int, int>>;

  std::string mSkillSound = Column("Sound");  // "TIME,SOUND;TIME,SOUND"; of a plain attack, "SOUND"
  int mSkillStep = Column("ID").Initially(1);
  int mSkillStepParamId = Column("StepParamId").Initially(1);
  std::string mSkillAction = Column("Action");
  int mSkillActionParam = 0;
  int mSkillEffect = Column("Effect");
  int mSkillEffect1 = Column("Effect1");
  int mSkillEffect2 = Column("Effect2");
  // The hit-stop: after a delay, the animations run at this speed for some seconds.
  float mActionDelay = Column("ActionDelay");
  float mActionStop = Column("ActionStop").Or("");
  float mActionStopContinue = Column("ActionStopContinue").Or("");
  float mActionSendDelay = Column("ActionSendDelay");
  std::string mActionPointHurtIndexStr =
      Column("ActionPointHurtIndex");  // the hits that have one; empty: all
  Nullable<std::vector<int>> mActionPointHurtIndexList;
  // The three effects by the caster's "SkillGenre".
  ByGenre mGenEffectDic = Column("GenerEffect").Split(";,").OrNothing();
  ByGenre mGenEffect1Dic = Column("GenerEffect1").Split(";,").OrNothing();
  ByGenre mGenEffect2Dic = Column("GenerEffect2").Split(";,").OrNothing();
  std::string mBuffLayerEffectStr =
      Column("BuffLayerEffect");  // "BUFF_LAYERS,EFFECT" for each of the three, joined by ";"
  Nullable<std::vector<std::string>> mBuffLayerEffectList;

  const std::vector<int>& GetActionPointHurtIndexList();
  const std::vector<std::string>& GetBuffLayerEffectList();

  HIDDEN bool StopsAtHit(int hurtIndex);  // a negative index stands for any hit
  HIDDEN const std::vector<ISkillStepSound>& Sounds() const;
  HIDDEN std::optional<BuffLayerEffect> BuffLayerEffectOf(int slot);  // nothing without a whole entry

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN ParsedText<std::vector<ISkillStepSound>> mSounds;
  HIDDEN std::array<ParsedText<std::optional<BuffLayerEffect>>, 3> mLayerEffects;
};

}  // namespace game
