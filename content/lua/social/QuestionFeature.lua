-- What another player asks. The answer goes to the server (tools/world/features/social/questions.py), which passes it on.

local Ui = require 'Ui'

local QUESTION = 9001

return { messages = { [QUESTION] = function(args)
  local title, question, asker, name = args:GetString(2), args:GetString(3), args:GetInt64(4), args:GetString(5)
  Ui.ask_for(name, title, question, function(has_agreed)
    GameCommand.SendCustom(QUESTION, { asker, question, has_agreed and 1 or 0 })
  end)
end } }
