-- What teams are formed for: the player founds one, or has the server find one.

local Ui = require 'Ui'

function onshow()
  local targets = {}
  for _, main_type in ipairs(TeamData.GetTypes()) do
    for _, target in ipairs(TeamData.GetItem(main_type)) do table.insert(targets, target) end
  end

  Ui.rows(self, 'Window/Target', targets, function(row, target)
    local function asking(request)
      return function()
        if RolePropQueryMgr.Level < target.minlevel then return Ui.tip('Team_FromLevel', target.minlevel) end
        request(target.id)
        Ui.close(self.ViewName)
      end
    end
    Ui.text(self, row .. '/Name', Ui.say(target.desc))
    Ui.text(self, row .. '/Note', Ui.say('Team_FromLevel', target.minlevel))
    Ui.click(self, row .. '/Create', asking(TeamDataProvider.CreateGroup))
    Ui.click(self, row .. '/Match', asking(TeamDataProvider.StartMatch))
  end)
end
