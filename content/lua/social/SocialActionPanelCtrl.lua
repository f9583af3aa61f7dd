-- What the role can do outside fights, alone or with whoever stands next to it.

local Players, Ui = require 'Players', require 'Ui'

local END = 'EndSocialAction'

-- An action that needn't be broken off ends by itself.
local function play(action)
  SocialActionDataProvider.SendPlayAction(action.ID)
  TimerManager.Instance:RemoveTimer(END)
  if action.NeedBreak then return end
  TimerManager.Instance:AddOnceTimer(END, action.ActionEndTime, function() SocialActionDataProvider.SendBreakAction(action.ID) end)
end

function onshow()
  local actions = {}
  for _, list in ipairs { SocialactionsData.GetSingleSocialViewData(), SocialactionsData.GetDoubleSocialViewData() } do
    for _, action in ipairs(list) do table.insert(actions, action) end
  end

  Ui.rows(self, 'Window/Action', actions, function(row, action)
    Ui.text(self, row .. '/Name', Ui.say(action.Name))
    Ui.click(self, row .. '/Play', function()
      if SocialactionsData.CheckIsDoubleAction(action.ID) and #Players.near(action.Distance) == 0 then return Ui.tip('Team_Nobody') end
      play(action)
      Ui.close(self.ViewName)
    end)
    Ui.show(self, row .. '/Stop', action.NeedBreak)
    Ui.click(self, row .. '/Stop', function() SocialActionDataProvider.SendBreakAction(action.ID) end)
  end)
end
