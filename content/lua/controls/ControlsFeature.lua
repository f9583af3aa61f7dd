local SkillBar, Ui = require 'SkillBar', require 'Ui'

require('MainMenu').add { order = 11, text = 'SkillBar_Title', panel = 'SkillBarPanel' }

-- The fight panel fills its main slots from the genre's row.
local row_of = Patch.Original(SkillData, 'GetSkillGenreInfo')
local usual = {}  -- the rows' own skills, by genre
Patch.Set(SkillData, 'GetSkillGenreInfo', function(genre)
  local row = row_of(genre)
  if not row then return end
  usual[genre] = usual[genre] or { row.Skill01, row.Skill02, row.Skill03, row.Skill04 }
  for slot, skill in ipairs(SkillBar.skills(genre) or usual[genre]) do row['Skill0' .. slot] = skill end
  return row
end)

-- The press of a skill checks only its stamina. Automatic fighting can tell whether the energy is there.
local ENERGY = 3  -- a "ConsumeType"
local function has_energy(id)
  local skill = SkillData.GetSkillInfo(id)
  for _, kind in ipairs(skill and skill.mConsumeType or {}) do
    if kind == ENERGY then return UnitObjectManager.Instance.mRoleObject.AutoFightComponent:GetConsume(id) end
  end
  return true
end
local has_stamina = Patch.Original(JoyStickPanel, 'CheckStamina')
Patch.Set(JoyStickPanel, 'CheckStamina', function(panel, id)
  if has_energy(id) then return has_stamina(panel, id) end
  Ui.tip 'Skill_NoEnergy'
  return false
end)

-- Who steers, jumps or casts gives up what holds the role. The client says so in each frame until that has ended.
local WORLD, STAND_UP, GIVE_UP_WORK, SECONDS_TO_ANSWER = 467, 4, 10, 1
local function stop_on(event, stop)
  local asked = 0
  ClientEventManager.Instance:AddEventListener(event, function()
    local now = GameTools.GetRealTimeSceneStartup()
    if now - asked < SECONDS_TO_ANSWER then return end
    asked = now
    stop()
  end)
end
stop_on('Break_SitState', function() GameCommand.SendCustom(WORLD, { STAND_UP }) end)
stop_on('Break_BattleSeal', function() GameCommand.SendCustom(WORLD, { GIVE_UP_WORK }) end)
for _, event in ipairs { 'Break_Summon', 'Break_Gather', 'MarryDrinkEnd' } do
  stop_on(event, function()
    SocialActionDataProvider.SendPlayAction(0)
    UnitObjectManager.Instance:SetGathering(false)  -- else a short push would only end the pose
  end)
end
