-- What a learnt skill does, and what its next level costs. Its UI data is the skill's ID.

local Server, SkillBar, Ui = require 'Server', require 'SkillBar', require 'Ui'

local SKILL_BAR, RAISE = 514, 1

-- What its text counts, at that level.
local function power(skill, level)
  local row = SkillInfoData.GetSkillLevel(skill)
  return row and math.floor(row.Params[1].Param + row.Params[1].LevelParam * (level - 1))
end

local function draw()
  local id = self.ViewData
  local skill, level = SkillInfoData.GetSkillInfo(id), SkillBar.level(id)
  local following = SkillInfoData.GetSkillUpConsumeDataById(id, level)
  local can_grow = following and following.LevelUpNRL <= RolePropQueryMgr.Level
  Ui.text(self, 'Window/Name', Ui.say(skill.Name))
  Ui.picture(self, 'Window/Icon', skill.IconPath)
  Ui.text(self, 'Window/Level', Ui.say('Skill_Level', level, skill.MaxLevel, SkillData.GetSkillInfo(id).mConsumeValue[1]))
  Ui.text(self, 'Window/About', Ui.say(skill.SkillInfoId, power(id, level)))
  Ui.text(self, 'Window/Next',
    can_grow and Ui.say('Skill_Next', power(id, level + 1), power(id, level), Ui.money(following.MoneyType, following.MoneyNum))
    or following and Ui.say('Skill_NeedsLevel', following.LevelUpNRL) or Ui.say 'Skill_Highest')
  Ui.show(self, 'Window/Raise', can_grow)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Ui.click(self, 'Window/Raise', function() Server.ask(SKILL_BAR, RAISE, self.ViewData) end)
  listening.record(SkillBar.LEARNT, draw)
  listening.property('Level', draw)
  draw()
end)
