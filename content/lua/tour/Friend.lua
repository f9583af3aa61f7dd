-- A second player, whom the tour invites to a chat.

local Hands = require 'Hands'

return function()
  Hands.tap('LoginPanel/Window/Guest')
  Hands.tap('ServerListPanel/Window/Server1')
  Hands.fill_in('LoginRolePanel/New/Name', 'Hoshi')
  Hands.tap('LoginRolePanel/New/Create')
  Hands.open_chat()
  Hands.say('I am here!')
  Hands.hear('Shall we go?')
  Hands.say('Gladly!')
  Hands.close_chat()
  Hands.quit()
end
