-- Where nobody sits at the client, this taps its way through the login's panels as a player would.

local player = SceneObject.Find('UnattendedPlayer'):Get(UnattendedPlayer)
local ACCOUNT, PASSWORD = 'player', 'nightingale'

-- Waits until nothing covers the widget.
local function reach(panel, path)
  while true do
    local view = GUIManager.Instance:GetView(panel)
    local widget = view and view:GetChildObject(path)
    if widget and player:CanTap(widget) then return widget end
    coroutine.yield()
  end
end

local function tap(panel, path)
  player:Tap(reach(panel, path))
  for _ = 1, 3 do coroutine.yield() end
end

local function fill_in(path, text)
  reach('LoginPanel', path):Get(InputField).Content = ''
  tap('LoginPanel', path)
  Keyboard.Type(text .. '\n')
  for _ = 1, 2 do coroutine.yield() end
end

local steps = coroutine.wrap(function()
  fill_in('Window/Account', ACCOUNT)
  fill_in('Window/Password', PASSWORD)
  tap('LoginPanel', 'Window/Register')  -- each play server begins without accounts
  tap('LoginPanel', 'Window/Login')
  tap('ServerListPanel', 'Window/Server1')
  tap('LoginRolePanel', 'Roles/Role1')
  player.onFrame = nil
end)
player.onFrame = function() steps() end

ClientEventManager.Instance:AddEventListener('EntryScene', function()
  LogManager.Instance:Log({ 'entered the scene ', NetManager.Instance.GameClient:GetCurrentScene():QueryPropString('Name') })
end)
