-- Sends what the player asks for by a tap: local Server = require 'Server'. While the server is slow he taps again, which would
-- pay twice, undo what he has just chosen, or hit what the answer has moved under his finger. So a button that has asked for
-- something takes no tap until the player has seen the answer, and nothing is asked again before it is answered.

local Server = {}

local ANSWERED = 9005  -- comes back when the server has dealt with all that it was sent before
local LONGEST_WAIT, REACTION = 10, 0.2  -- seconds; after the first an answer counts as lost

local now = GameTools.GetRealTimeSceneStartup
local asked = {}  -- when, by the request's text
local tapped = { free_from = 0 }  -- the last button, its request, and from when on it takes another tap

local function is_awaited(request) return asked[request] and now() - asked[request] < LONGEST_WAIT end

-- What the buttons of scripts do with a tap (Ui.click).
function Server.tap(button, action)
  if button == tapped.button and (is_awaited(tapped.request) or now() < tapped.free_from) then return end
  tapped = { button = button, free_from = 0 }
  action(button)
end

-- For requests that an operation of the client sends. The text tells them apart.
function Server.once(request, send)
  if is_awaited(request) then return end
  asked[request], tapped.request = now(), request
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

Server.messages = { [ANSWERED] = function(args)
  local request = args:GetString(2)
  asked[request] = nil
  if request == tapped.request then tapped.free_from = now() + REACTION end
end }

return Server
