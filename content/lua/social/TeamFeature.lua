local Team, Ui = require 'Team', require 'Ui'

local INVITED = 9001

require('MainMenu').add { order = 61, text = 'Team_Title', panel = 'JoinGroupPanel' }

local function on_invitation(args)
  local leader, name, host = args:GetInt64(2), args:GetString(3), args:GetInt64(4)
  Ui.ask_for(name, 'Team_Title', 'Team_AskToCome', function(has_agreed)
    if has_agreed then Team.join(leader) else GameCommand.SendCustom(INVITED, { host }) end
  end)
end

return { messages = { [INVITED] = on_invitation } }
