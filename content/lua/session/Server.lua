-- Sends what the player asks for by a tap: local Server = require 'Server'. While the server is slow he taps again, which would
-- pay twice or undo what he has just chosen. So the same isn't asked again before it is answered.

local Server = {}

local ANSWERED = 9005  -- comes back when the server has dealt with all that it was sent before
local LONGEST_WAIT = 10  -- seconds; then the answer counts as lost

local now = GameTools.GetRealTimeSceneStartup
local asked = {}  -- when, by the request's text

-- For requests that an operation of the client sends. The text tells them apart.
function Server.once(request, send)
  if asked[request] and now() - asked[request] < LONGEST_WAIT then return end
  asked[request] = now()
  send()
  GameCommand.SendCustom(ANSWERED, { request })
end

local function text_of(value)
  if type(value) ~= 'userdata' or not value.GetCount then return tostring(value) end
  local words = {}
  for place = 0, value:GetCount() - 1 do table.insert(words, value:GetString(place) or value:GetInt64(place)) end
  return table.concat(words, ' ')  -- of a VarList
end

function Server.ask(message, ...)
  local values, words = { ... }, { message }
  for _, value in ipairs(values) do table.insert(words, text_of(value)) end
  Server.once(table.concat(words, ' '), function() GameCommand.SendCustom(message, values) end)
end

-- What is lost with the connection, or answered by another scene.
for _, event in ipairs { 'SceneStartLoading', 'Reconnect' } do
  ClientEventManager.Instance:AddEventListener(event, function() asked = {} end)
end

Server.messages = { [ANSWERED] = function(args) asked[args:GetString(2)] = nil end }

return Server
