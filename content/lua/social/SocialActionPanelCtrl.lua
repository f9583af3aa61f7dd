-- What the role can do outside fights, alone or with whoever stands next to it.

local Ui = require 'Ui'

local END = 'EndSocialAction'

-- An action that needn't be broken off ends by itself.
local function play(action)
  SocialActionDataProvider.SendPlayAction(action.ID)
  TimerManager.Instance:RemoveTimer(END)
  if action.NeedBreak then return end
  TimerManager.Instance:AddOnceTimer(END, action.ActionEndTime, function() SocialActionDataProvider.SendBreakAction(action.ID) end)
end

function onshow()
  local actions, role = {}, UnitObjectManager.Instance.mRoleObject.DataObject
  for _, list in ipairs { SocialactionsData.GetSingleSocialViewData(), SocialactionsData.GetDoubleSocialViewData() } do
    for _, action in ipairs(list) do table.insert(actions, action) end
  end

  Ui.rows(self, 'Window/Action', actions, function(row, action)
    Ui.text(self, row .. '/Name', Ui.say(action.Name))
    Ui.click(self, row .. '/Play', function()
      play(action)
      Ui.close(self.ViewName)
    end)
    Ui.show(self, row .. '/Stop', action.NeedBreak and role:QueryPropInt('SnsActivity') == action.ID)
    Ui.click(self, row .. '/Stop', function() SocialActionDataProvider.SendBreakAction(action.ID) end)
  end)
end
