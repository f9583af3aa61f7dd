-- A second player, whom the tour invites to a chat.

local Hands = require 'Hands'

return function()
  for _, way in ipairs { 'LoginPanel/Window/Guest', 'ServerListPanel/Window/Server1', 'LoginRolePanel/Roles/Role1' } do Hands.tap(way) end
  Hands.open_chat()
  Hands.say('I am here!')
  Hands.hear('Shall we go?')
  Hands.say('Gladly!')
  Hands.close_chat()
  Hands.quit()
end
