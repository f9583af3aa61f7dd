-- The first tab of the daily activities: how often each of those that count has been done today.

local Ui = require 'Ui'

function onshow()
  local counted = {}
  for _, state in ipairs(NinjaDelegaDataProvider.GetNinjaDelegaAll({})) do
    if state.requireCount > 0 then table.insert(counted, state) end
  end
  Ui.rows(self, 'List/Row', counted, function(path, state)
    local name = Ui.say(NinjaDelegaData.GetDailyItemByID(state.activityId).ActivityName)
    Ui.text(self, path .. '/Text', Ui.say('UI_Daily_Task', name, state.complateCount, state.requireCount))
  end)
end
