-- The artifacts: asleep, or at a level with stars to refine, which all take it to the next one.

local Artifacts, Items, Ui = require 'Artifacts', require 'Items', require 'Ui'

local BREAK_THROUGH, REFINE = 30, 31
local ACHIEVEMENTS = 'achievement_rec'

local chosen = 1

local function price(items, ids)
  local parts = {}
  for _, id in ipairs(ids) do table.insert(parts, id .. ':' .. items[id]) end
  return Items.price(table.concat(parts, ','))
end

local function bonus(star, progress)
  return Items.bonus(StaticDataType.STATIC_DATA_ARTIFACT_PACK, star.PropPackBase + progress)
end

local function show_star(path, star, refined)
  local progress = refined[star.StarID]
  local step = star[progress + 1]
  Ui.text(self, path .. '/Name', Ui.say('Artifact_Star', star.StarID, progress, star.MaxShenLianProgress))
  Ui.show(self, path .. '/Do', step)
  if not step then return Ui.text(self, path .. '/Note', bonus(star, progress)) end
  local chance = math.min(step.BaseSuccessRate + step.FailAddSuccessRate * Artifacts.failures_of(chosen), 100)
  Ui.text(self, path .. '/Note',
    Ui.say('Forge_Step', price(step.ShenLianConsume, step.ShenLianConsumeID), chance, bonus(star, progress + 1)))
  Ui.click(self, path .. '/Do', function() Items.send(REFINE, chosen, star.StarID) end)
end

local function conditions(artifact, level)
  local parts = { Ui.say('Artifact_From', math.max(artifact.UnLockPlayerLevel, level.PlayerLevel)) }
  for _, id in ipairs(artifact.UnLockShenqiLevelID) do
    local reached = Artifacts.growth_of(id)
    table.insert(parts, Ui.say('Artifact_Other', Items.name(AritfactData.mTable[id].Name), reached, artifact.UnLockShenqiLevel[id]))
  end
  for _, achievement in ipairs(artifact.LockTarget) do
    table.insert(parts, Ui.say('Artifact_Other', Items.name(achievement), Ui.record_row(ACHIEVEMENTS, achievement) and 1 or 0, 1))
  end
  return table.concat(parts, ', ')
end

local function draw()
  Ui.rows(self, 'Window/Artifact', AritfactData.mTable, function(path, artifact)
    local setter = self:GetChildObject(path):Get(ItemIconSetter)
    setter:SetIconPath(artifact.Pic)
    Ui.show(self, path .. '/Chosen', artifact.ID == chosen)
    Ui.click(self, path, function()
      chosen = artifact.ID
      draw()
    end)
  end)

  local artifact, level, refined = AritfactData.mTable[chosen], Artifacts.growth_of(chosen)
  local following = artifact[level + 1]
  Ui.picture(self, 'Window/Background', artifact.BackGround)
  Ui.text(self, 'Window/Name', Ui.say(level > 0 and 'Artifact_Level' or 'Artifact_Asleep', Items.name(artifact.Name), level))
  local skill = SkillInfoData.GetSkillInfo(artifact.Skill)
  Ui.text(self, 'Window/Skill', skill and Ui.say('Artifact_Skill', Ui.say(skill.Name)) or '')
  Ui.rows(self, 'Window/Star', artifact[level] or {}, function(path, star) show_star(path, star, refined) end)

  Ui.text(self, 'Window/Level/Name', following and Ui.say('Artifact_Next', level + 1) or '')
  Ui.text(self, 'Window/Level/Note', following and Ui.say('Artifact_Price', conditions(artifact, following),
    price(following.BreakConsume, following.BreakConsumeID)) or Ui.say('Forge_Highest'))
  Ui.show(self, 'Window/Level/Do', following)
  Ui.text(self, 'Window/Level/Do/Text', Ui.say(level > 0 and 'Forge_Raise' or 'Artifact_Wake'))
  Ui.click(self, 'Window/Level/Do', function() Items.send(BREAK_THROUGH, chosen) end)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.view(Items.BAG, draw)
  listening.record(Artifacts.GROWTH, draw)
  listening.record(Artifacts.FAILURES, draw)
  draw()
end)
