-- What the role can do with a member of a lower position, who is the UI data.

local Guild, Ui = require 'Guild', require 'Ui'

local DEPUTY, MEMBER = 2, 5  -- the positions that can be given

local function closing(action)
  return function()
    Ui.close(self.ViewName)
    action()
  end
end

function onshow()
  local member = self.ViewData
  local function appoint(position) return closing(function() Guild.appoint(member.rguid, position) end) end
  Ui.text(self, 'Window/Who', member.name .. '\n' .. Guild.rank(member))
  Ui.show(self, 'Window/Promote', member.position > DEPUTY)
  Ui.show(self, 'Window/Demote', member.position < MEMBER)
  Ui.click(self, 'Window/Promote', appoint(member.position - 1))
  Ui.click(self, 'Window/Demote', appoint(member.position + 1))
  Ui.click(self, 'Window/Dismiss', closing(function()
    Ui.ask('Guild_DismissMember', 'Guild_AskDismissMember', function() Guild.dismiss(member.rguid) end, member.name)
  end))
end
