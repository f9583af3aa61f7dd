-- The yard's lanterns burn, but for one that an errand asks the role to light.

local Ui = require 'Ui'

local CRITERIA = { Lantern1 = 30101, Lantern2 = 30201 }
local RECORD, STATE, UNDER_WAY = 'QuestCriteriaRecord', 1, 1

return Ui.while_playing(function(listening)
  local function show()
    for name, criterion in pairs(CRITERIA) do
      local lantern, role, row = SceneObject.Find(name), Ui.record_row(RECORD, criterion)
      local is_out = role and role:QueryRecordByte(RECORD, row, STATE) == UNDER_WAY
      if lantern then lantern.Transform:FindChild('Light/Flame').SceneObject:SetActive(not is_out) end
    end
  end
  listening.event('SceneLoaded', show)
  listening.record(RECORD, show)
end)
