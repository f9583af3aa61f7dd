-- What the scripts of panels do all the time: local Ui = require 'Ui'. A widget is a panel and a path below it.

local Server = require 'Server'

local Ui = {}

-- The text of a key, with the values in its places {0}, {1}...
function Ui.say(key, ...) return TextData.FormatText(TextData.GetText(key), { ... }) end

function Ui.tip(key, ...) ClientEventManager.Instance:DispatchEvent('TipsPanel_ShowTip', Ui.say(key, ...)) end

function Ui.open(name, data)
  if data ~= nil then IView.SetUIData(name, data) end
  GUIManager.Instance:CreateView(name, true)
end

local NOTICE, QUESTION, REQUEST = 1, 2, 3  -- types of a MessageBoxPanelData

-- Asks the player, and calls agreed() if he does; without that it only tells him. Both texts are keys.
function Ui.ask(title, question, agreed, ...)
  Ui.open('MessageBoxPanel', ClientConstDefine.MessageBoxPanelData(agreed and QUESTION or NOTICE, Ui.say(question, ...), Ui.say(title), nil, agreed, nil))
end

-- Asks where a refusal counts too, mostly for another player, whose question outlives the scene: the answer is true or false.
function Ui.ask_for(other, title, question, answer)
  local function reply(has_agreed) return function() answer(has_agreed) end end
  Ui.open('MessageBoxPanel', ClientConstDefine.MessageBoxPanelData(other and REQUEST or QUESTION, Ui.say(question, other), Ui.say(title), nil,
                                                                   reply(true), reply(false)))
end

function Ui.close(name) GUIManager.Instance:DestroyView(name) end

-- Whether the session waits for a connection, with "ReconnectionWaitPanel", which others then leave open.
function Ui.is_reconnecting() return NetManager.Instance.BeatDuration < 0 end

function Ui.play_story(id)
  local story = StoryData.GetStoryItem(id)
  Ui.close('TalkDialogPanel')  -- which would take the camera back in the middle of it
  Ui.open('StoryPlotPanel', ClientConstDefine.StoryPlotPanelData('', story, story.Type, story.ID, true))
end

local function widget(panel, path)
  return panel:GetChildObject(path) or error(string.format('%s has no %s', panel.ViewName, path), 3)
end

-- Stands in for a panel where a script fills just an object.
function Ui.within(object)
  local function child(_, path)
    local found = object.Transform:FindChild(path)
    return found and found.SceneObject
  end
  return { ViewName = object.Name, GetChildObject = child }
end

function Ui.text(panel, path, text) widget(panel, path):Get(Text).Content = tostring(text) end

-- The same, in a smaller font where it would be wider than its place.
function Ui.fit(panel, path, content, width, largest, smallest)
  local text = widget(panel, path):Get(Text)
  text.Content, text.FontSize = tostring(content), largest
  text.FontSize = math.max(smallest, math.min(largest, math.floor(largest * width / text.PreferredWidth)))
end

-- Makes a text's font smaller until fits() says that it is.
function Ui.shrink(text, smallest, fits)
  while text.FontSize > smallest and not fits() do text.FontSize = text.FontSize - 1 end
end

function Ui.picture(panel, path, image) widget(panel, path):Get(UGUIImageLoader):SetImagePath(image) end
function Ui.show(panel, path, shown) widget(panel, path):SetActive(shown and true or false) end

function Ui.click(panel, path, action)
  UGUIEventListener.Get(widget(panel, path)).onClick = action and function(button) Server.tap(button, action) end
end

-- Puts a frame around a player's head, whose pivot must be its middle; 0 takes it away.
function Ui.frame(panel, path, frame)
  local none = -1
  RankDataProvider.GetFrameTitle(widget(panel, path), frame ~= 0 and frame or none, true)
end

-- Of several buttons, the chosen one is bright.
function Ui.mark(panel, path, chosen)
  widget(panel, path):Get(Image).Color = chosen and Color(1, 1, 1, 1) or Color(0.6, 0.6, 0.6, 1)
end

-- A map's values as a list, in the map's order.
function Ui.values(map)
  local values = {}
  for _, value in pairs(map) do table.insert(values, value) end
  return values
end

-- For a short list that is authored as Row1, Row2...: shows a row for each item, and calls fill(path, item, number).
function Ui.rows(panel, prefix, items, fill)
  local number = 1
  while panel:GetChildObject(prefix .. number) do
    local item = items[number]
    Ui.show(panel, prefix .. number, item ~= nil)
    if item ~= nil then fill(prefix .. number, item, number) end
    number = number + 1
  end
end

-- Writes the names on the buttons prefix1, prefix2... and calls choose(number) for the one that is tapped.
function Ui.choices(panel, prefix, names, chosen, choose)
  Ui.rows(panel, prefix, names, function(path, name, number)
    Ui.text(panel, path .. '/Text', name)
    Ui.mark(panel, path, number == chosen)
    Ui.click(panel, path, function() choose(number) end)
  end)
end

-- For a long list: the content of a scroll view, authored with its first row, gets as many as there are items.
function Ui.list(panel, content, row, height, items, fill)
  local list, first = panel:GetChildRectTransform(content), widget(panel, content .. '/' .. row .. 1)
  list.SizeDelta = Vector2(list.SizeDelta.x, #items * height)
  for number = 2, #items do
    if not panel:GetChildObject(content .. '/' .. row .. number) then
      local copy = SceneObject.Copy(first, list)
      copy.Name = row .. number
      copy:Get(RectTransform).AnchoredPosition = Vector2(0, (1 - number) * height)
    end
  end
  Ui.rows(panel, content .. '/' .. row, items, fill)
end

-- The same in a dialog, whose list is of the look "DialogList".
function Ui.lines(panel, row, items, fill)
  local LIST, HEIGHT = 'Window/List/Viewport/Content', 68
  Ui.list(panel, LIST, row, HEIGHT, items, fill)
end

-- Shows "item,count,bound;item,count,bound" in the objects prefix1, prefix2... of the look "ItemIcon".
function Ui.items(panel, prefix, text)
  local items = {}
  for id, count, bound in text:gmatch('(%d+),?(%d*),?(%d*)') do
    local item = FoundationDef.IconViewData()
    item.itemID, item.num, item.band = tonumber(id), tonumber(count) or 1, bound == '1'
    table.insert(items, item)
  end
  Ui.rows(panel, prefix, items, function(path, item) widget(panel, path):Get(IconComponent):SetData(item) end)
end

-- Plays a sound where the role is. A row has a clip for the one manager, or an event for the other.
function Ui.sound(id)
  local role = UnitObjectManager.Instance.mRoleObject
  GameSoundManager.Instance:PlayAudio(id, role)
  WwiseAudioManager.Instance:PlayAudio(id, role, false, nil)
end

function Ui.money(currency, amount) return amount .. ' ' .. CapitalDataProvider.GetCapitalName(currency) end
function Ui.copper(amount) return Ui.money(0, amount) end

-- The role as the server describes it, with its properties and records; nil before it is in the world.
function Ui.role()
  local unit = UnitObjectManager.Instance.mRoleObject
  return unit and unit.DataObject
end

-- Of one of the role's records, the role and the number of the row that begins with this value. Nothing when there is no such row.
function Ui.record_row(record, key)
  local role = Ui.role()
  if not role or not role:FindRecord(record) then return end
  local read = role:GetRecordColType(record, 0) == VarType.Int64 and role.QueryRecordInt64 or role.QueryRecordInt
  for row = 0, role:GetRecordRows(record) - 1 do
    if read(role, record, row, 0) == key then return role, row end
  end
end

-- The rows that a message has from its value `first` on. The columns are the names of a row's values and how each is read.
function Ui.read_rows(args, first, columns)
  local rows = {}
  for place = first, args:GetCount() - 1, #columns do
    local row = {}
    for number, column in ipairs(columns) do row[column[1]] = args[column[2]](args, place + number - 1) end
    table.insert(rows, row)
  end
  return rows
end

-- All that a script listens to, undone together by clear().
function Ui.subscriptions()
  local self, undo = {}, {}

  function self.event(name, listener)
    ClientEventManager.Instance:AddEventListener(name, listener)
    table.insert(undo, function() ClientEventManager.Instance:RemoveEventListener(name, listener) end)
  end

  function self.message(id, handler)
    CustomSystem.RegistCustomCallback(id, handler)
    table.insert(undo, function() CustomSystem.UnRegistCustomCallback(id, handler) end)
  end

  -- Of the player's role.
  function self.property(name, changed)
    RoleSafeCallbackManager.Instance:BandProp(name, changed, false)
    table.insert(undo, function() RoleSafeCallbackManager.Instance:UnBandProp(name, changed) end)
  end

  function self.record(name, changed)
    local follower = { on_record_add_row = changed, on_record_remove_row = changed, on_record_grid = changed,
                       on_record_single_grid = changed, on_record_clear = changed }
    RoleSafeCallbackManager.Instance:RegisterRecord(name, follower)
    table.insert(undo, function() RoleSafeCallbackManager.Instance:UnRegisterRecord(name, follower) end)
  end

  -- Of one of the server's containers, such as the bag.
  function self.view(id, changed)
    ViewPortManager.Instance:AddViewCallBack(id, changed, false, true)
    table.insert(undo, function() ViewPortManager.Instance:RemoveViewCallBack(id, changed) end)
  end

  -- Calls every so many seconds. Another one of this name takes its place.
  function self.every(seconds, name, action)
    local timer = name .. tostring(self)  -- others may use the name too
    TimerManager.Instance:RemoveTimer(timer, true)
    TimerManager.Instance:AddRepeatTimer(timer, seconds, -1, action)
    table.insert(undo, function() TimerManager.Instance:RemoveTimer(timer, true) end)
  end

  function self.clear()
    while #undo > 0 do table.remove(undo)() end
  end

  return self
end

-- The functions that begin and end it. It may begin anew without an end: a panel that was only moved away is shown again,
-- and the role comes back after a lost connection.
local function listening_from(begin)
  local listening = Ui.subscriptions()
  return function()
    listening.clear()
    begin(listening)
  end, listening.clear
end

-- The callbacks of a panel that listens only while it is shown:
--   onshow, onhide, ondestroy = Ui.while_shown(function(listening)
--     listening.property('Level', refresh)
--     refresh()
--   end)
function Ui.while_shown(show)
  local onshow, clear = listening_from(show)
  return onshow, clear, clear
end

-- The script manager of a feature that listens while the player's role is there; `messages` as in main.lua.
function Ui.while_playing(start, messages)
  local begin, clear = listening_from(start)
  return { start = begin, release = clear, messages = messages }
end

-- For what is kept of a role beyond its scenes and lost connections, and neither the login nor the next role must find.
function Ui.between_roles(forget)
  ClientEventManager.Instance:AddEventListener('Show_Panel', function(panel)
    if panel == 'LoginPanel' or panel == 'LoginRolePanel' then forget() end
  end)
end

return Ui
