-- The first tab of the daily activities: how often each of those that count has been done today.

local Ui = require 'Ui'

local function refresh()
  local counted = {}
  for _, state in ipairs(NinjaDelegaDataProvider.GetNinjaDelegaAll({})) do
    if state.requireCount > 0 and state.levelLimit <= RolePropQueryMgr.Level then table.insert(counted, state) end
  end
  Ui.rows(self, 'List/Row', counted, function(path, state)
    local activity = NinjaDelegaData.GetDailyItemByID(state.activityId)
    local allowed = state.requireCount + activity.OtherNum
    Ui.text(self, path .. '/Text', Ui.say('UI_Daily_Task', Ui.say(activity.ActivityName), state.complateCount, allowed))
    local leads_somewhere = activity.PanelName ~= '' or activity.SceneID ~= 0
    Ui.show(self, path .. '/Go', leads_somewhere and state.complateCount < allowed)
    Ui.click(self, path .. '/Go', function() Dungeons.go_to(activity) end)
  end)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.record('ninja_delega_activity_rec', refresh)
  refresh()
end)
