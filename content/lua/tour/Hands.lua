-- What a player can do, for a script that plays in his place: look, wait, tap, type and steer. A widget is named as
-- "LoginPanel/Window/Login"; "#2" in such a path is the second cell of a list. All of it waits over frames, and gives up
-- after a minute.

local Hands = {}

local PATIENCE = 60
local player = SceneObject.Find('UnattendedPlayer'):Get(UnattendedPlayer)
local now = GameTools.GetRealTimeSceneStartup

-- Returns what the condition does, once that is true.
function Hands.wait_for(what, condition)
  local deadline = now() + PATIENCE
  while true do
    local result = condition()
    if result then return result end
    if now() > deadline then error('waited in vain for ' .. what, 0) end
    coroutine.yield()
  end
end

function Hands.rest(seconds)
  local ends = now() + seconds
  Hands.wait_for('time to pass', function() return now() >= ends end)
end

local function shown_child(parent, name)
  local place = tonumber(name:match('^#(%d+)'))
  for index = 0, parent.ChildCount - 1 do
    local child = parent:Child(index)
    if child.SceneObject.IsActive then
      place = place and place - 1
      if place == 0 or child.SceneObject.Name == name then return child end
    end
  end
end

-- Nil unless it is shown.
function Hands.widget(path)
  local names = path:gmatch('[^/]+')
  local panel = GUIManager.Instance:GetView(names())
  local found = panel and panel.InShow and panel.ViewTransform
  for name in names do found = found and shown_child(found, name) end
  return found and found.SceneObject or nil
end

function Hands.see(path) return Hands.wait_for(path, function() return Hands.widget(path) end) end

-- Whether any text below the widget has these words.
function Hands.shows(path, words)
  local function has(object)
    local text = object:Get(Text)
    if text and text.Content:find(words, 1, true) then return true end
    for index = 0, object.Transform.ChildCount - 1 do
      local child = object.Transform:Child(index).SceneObject
      if child.IsActive and has(child) then return true end
    end
  end
  local widget = Hands.widget(path)
  return widget and has(widget)
end

function Hands.read(path, words)
  Hands.wait_for(string.format('"%s" in %s', words, path), function() return Hands.shows(path, words) end)
end

function Hands.can_tap(path)
  local widget = Hands.widget(path)
  return widget and player:CanTap(widget) and widget
end

local function reach(path) return Hands.wait_for('a free ' .. path, function() return Hands.can_tap(path) end) end

function Hands.tap_place(place)
  Pointer.Press(0, place)
  Pointer.Release(0)
  Hands.rest(0.3)  -- a button takes no second tap at once
end

function Hands.tap(path) Hands.tap_place(UnattendedPlayer.MiddleOf(reach(path))) end

function Hands.fill_in(path, text)
  reach(path):Get(InputField).Content = ''
  Hands.tap(path)
  Keyboard.Type(text)
  Hands.rest(0.1)
end

-- Holds a finger on a widget, moved by so many pixels.
function Hands.hold(path, x, y, seconds)
  local middle = UnattendedPlayer.MiddleOf(reach(path))
  Pointer.Press(0, middle)
  for step = 1, 4 do
    coroutine.yield()
    Pointer.Move(0, middle + Vector2(x * step / 4, y * step / 4))
  end
  Hands.rest(seconds)
  Pointer.Release(0)
  Hands.rest(0.1)
end

local CHAT = 'ChatMainPanel/content/LC/ChatMainLeftPanel/'

function Hands.open_chat()
  Hands.tap 'ChatPanel/content/CB/ChatContent/Open'
  Hands.rest(1)  -- it slides in
end

function Hands.say(line)
  Hands.fill_in(CHAT .. 'Say/Input', line)
  Hands.tap(CHAT .. 'Say/Send')
end

function Hands.hear(line) Hands.read(CHAT .. 'ChatMainContainer', line) end

function Hands.close_chat() Hands.tap(CHAT .. 'Close') end

function Hands.quit()
  Hands.tap 'MainPanel/content/RT/Menu/Menu_Quit'
  Hands.tap 'MessageBoxPanel/Window/Ok'
end

function Hands.play(steps)
  local routine = coroutine.create(steps)
  player.onFrame = function()
    if coroutine.status(routine) == 'dead' then return end
    local went_on, why = coroutine.resume(routine)
    if not went_on then player:GiveUp(debug.traceback(routine, 'the tour is stuck: ' .. tostring(why))) end
  end
end

return Hands
