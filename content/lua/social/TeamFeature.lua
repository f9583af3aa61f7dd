local Team, Ui = require 'Team', require 'Ui'

local INVITED = 9001

require('MainMenu').add { order = 61, text = 'Team_Title', panel = 'JoinGroupPanel' }

local function on_invitation(args)
  local leader, name = args:GetInt64(2), args:GetString(3)
  Ui.ask('Team_Title', 'Team_AskToCome', function() Team.join(leader) end, name)
end

return { messages = { [INVITED] = on_invitation } }
