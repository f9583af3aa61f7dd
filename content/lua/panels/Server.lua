-- Sends what the player asks for by a tap: local Server = require 'Server'. While the server is slow he taps again, which would
-- pay twice, undo what he has just chosen, or hit what the answer has moved under his finger. So a button that has asked for
-- something takes no tap until the player has seen the answer, and nothing is asked again before it is answered. Only where the
-- answer comes at once may he tap on as fast as he likes, for more of the same.

local Server = {}

local ANSWERED = 9005  -- comes back when the server has dealt with all that it was sent before
local LONGEST_WAIT, REACTION = 10, 0.2  -- seconds; after the first an answer counts as lost

local now = GameTools.GetRealTimeSceneStartup
local confirms  -- whether this server knows ANSWERED; for another nobody waits
local asked     -- when, by the request's text
local tapped    -- the last button, its request, and until when another tap on it comes too soon

local function forget() confirms, asked, tapped = false, {}, { free_from = 0 } end
forget()

-- What the buttons of scripts do with a tap (Ui.click).
function Server.tap(button, action)
  local is_soon = button == tapped.button and now() < tapped.free_from
  if is_soon and not tapped.was_prompt then return end
  if not is_soon then tapped = { button = button, free_from = 0 } end
  tapped.takes_only_same = is_soon
  action(button)
end

-- For requests that an operation of the client sends. The text tells them apart.
function Server.once(request, send)
  if not confirms then return send() end
  if asked[request] and now() - asked[request] < LONGEST_WAIT then return end
  if tapped.takes_only_same and now() < tapped.free_from and request ~= tapped.request then return end
  asked[request] = now()
  tapped = { button = tapped.button, request = request, free_from = now() + LONGEST_WAIT }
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

-- With the player's role: what was asked before is lost with the connection, or answered by another scene.
function Server.start()
  forget()
  GameCommand.SendCustom(ANSWERED, { '' })
end

Server.messages = { [ANSWERED] = function(args)
  local request = args:GetString(2)
  local asked_at = asked[request]
  confirms, asked[request] = true, nil
  if asked_at and request == tapped.request then
    tapped.free_from, tapped.was_prompt = now() + REACTION, now() - asked_at < REACTION
  end
end }

return Server
