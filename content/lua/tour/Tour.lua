-- The whole game by taps, from the login to the quit. Each station ends when the player sees that it has worked.

local Hands = require 'Hands'
local tap, see, read, rest, wait_for = Hands.tap, Hands.see, Hands.read, Hands.rest, Hands.wait_for

local MENU = 'MainPanel/content/RT/Menu/'

-- Says where the tour is, at a moment that is worth a picture.
local function station(name)
  rest(0.5)
  LogManager.Instance:Log({ 'tour: ', name })
  ClientEventManager.Instance:DispatchEvent('TourStation', name)
end

local function role() return UnitObjectManager.Instance.mRoleObject end

local function arrive_in(scene)
  wait_for('scene ' .. scene, function() return GameSceneManager.Instance.SceneId == scene and Hands.can_tap(MENU .. 'Menu_Quit') end)
end

-- What only the play server can bring about (tools/world/features/tour.py).
local function ask_server(what) GameCommand.SendCustom(9000, { what }) end

local function log_in()
  Hands.fill_in('LoginPanel/Window/Account', 'player')
  Hands.fill_in('LoginPanel/Window/Password', 'nightingale')
  tap('LoginPanel/Window/Register')  -- each play server begins without accounts
  station('registered')
  tap('LoginPanel/Window/Login')
  see('ServerListPanel')
  station('the servers')
  tap('ServerListPanel/Window/Server1')
end

local function create_a_role()
  tap('LoginRolePanel/Roles/Role1')
  arrive_in(1001)
  station('entered the scene')
end

local function pass_a_dungeon()
  tap(MENU .. 'Menu_Activities')
  station('the chapters')
  tap('NewNinjaDelegaPanel/content/LC/Content/Group7/type3')
  tap('JuanzhouPanel/content/CC/SubPanels/DungeonPanel/Detail/Img_weituo_bten_3')
  tap('CopyLevelInfoPanel/Window/Enter')
  arrive_in(3001)
  station('a dungeon')
  tap('CopySceneMainPanel/Bar/Leave')
  arrive_in(1001)
end

local function lose_the_connection()
  local before = role().DataObject
  ask_server('drop')
  wait_for('the return', function() return role() and role().DataObject ~= before end)
  arrive_in(1001)
  station('back after a dropped connection')
end

local function quit()
  tap(MENU .. 'Menu_Quit')
  station('the end')
  tap('MessageBoxPanel/Window/Ok')
end

return function()
  for _, part in ipairs { log_in, create_a_role, pass_a_dungeon, lose_the_connection, quit } do part() end
end
