-- The whole game by taps, from the login to the quit. Each station ends when the player sees that it has worked.

local Hands = require 'Hands'
local tap, see, read, rest, wait_for = Hands.tap, Hands.see, Hands.read, Hands.rest, Hands.wait_for

local MENU = 'MainPanel/content/RT/Menu/'
local QUEST = 'MainLeftPanel/content/LT/ShortCut/SCRight/Task/main'
local BUTTONS = 'JoyStickPanel/RB/RB/'
local FOX_TAIL = 500002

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

-- What only the play server can bring about (tools/world/features/tests/tour.py).
local function ask_server(...) GameCommand.SendCustom(9000, { ... }) end

local function log_in()
  Hands.fill_in('LoginPanel/Window/Account', 'player')
  Hands.fill_in('LoginPanel/Window/Password', 'nightingale')
  tap('LoginPanel/Window/Register')  -- no accounts are kept where a script plays
  station('registered')
  tap('LoginPanel/Window/Login')
  see('ServerListPanel')
  station('the servers')
  tap('ServerListPanel/Window/Server1')
end

local function create_a_role()
  tap('LoginRolePanel/New/Random')
  station('a new role')
  tap('LoginRolePanel/New/Create')
  arrive_in(1001)
  station('entered the scene')
end

local function walk()
  local from = role().Position
  Hands.hold('JoyStickPanel/Joystick', 0, -80, 0.8)
  assert(math.abs(role().Position.z - from.z) + math.abs(role().Position.x - from.x) > 2, 'the joystick moves nobody')
  station('a walk')
end

-- The quest's row leads to whom it concerns.
local function talk(last_button)
  rest(1.5)
  tap(QUEST)
  see('TalkDialogPanel')
  station('a talk')
  while not Hands.shows('TalkDialogPanel/Window/Next', last_button) do tap('TalkDialogPanel/Window/Next') end
  tap('TalkDialogPanel/Window/Next')
end

local function do_a_quest()
  talk('Accept')
  wait_for('the story', function() return Hands.can_tap('StoryPlotPanel/Skip') end)
  station('a story')
  tap('StoryPlotPanel/Skip')
  read(QUEST, 'Run to the end of the yard')
  rest(1.5)
  tap(QUEST)
  read(QUEST, 'Report to the gatekeeper')
  talk('Hand in')
  read(QUEST, 'Talk to the gatekeeper')
end

local function fight_in_a_dungeon()
  tap(MENU .. 'Menu_Activities')
  station('the chapters')
  tap('NewNinjaDelegaPanel/content/LC/Content/Group7/type3')
  tap('JuanzhouPanel/content/CC/SubPanels/DungeonPanel/Detail/Img_weituo_bten_3')
  tap('CopyLevelInfoPanel/Window/Enter')
  arrive_in(3001)
  Hands.hold('JoyStickPanel/Joystick', 0, 80, 0.6)
  rest(1)
  tap(BUTTONS .. 'Skill1')
  station('a fight')
  wait_for('the last fox to fall', function()
    for _, button in ipairs { 'Attack', 'Skill2', 'Attack', 'Skill1' } do tap(BUTTONS .. button) end
    return Hands.shows('CopySceneMainPanel', 'is passed')
  end)
  station('a dungeon passed')
end

local function pick_up_the_drops()
  tap(MENU .. 'Bag_Title')
  read('RolePackagePanel/content/RC/Frame/Tween/Package/ScrollView/Viewport/Content/' .. FOX_TAIL, '4')  -- it had one, won one and found two
  station('the bag')
  tap('RolePackagePanel/content/RC/Frame/Tween/Package/Close')
  tap('CopySceneMainPanel/Bar/Leave')
  arrive_in(1001)
end

local function buy()
  local store = 'StorePanel/content/CC/'
  local before = CapitalDataProvider.GetMoneyValueByType(0)
  tap(MENU .. 'Func_Store')
  rest(1)
  tap(store .. 'Storetype1/StoreItemView/Viewport/Content/#2/Frame/buyBtn')
  station('the store')
  tap(store .. 'rightContent/ItemInfo/BuyBtn')
  read('CapitalPanel', tostring(before - 120))
  Hands.tap_place(Vector2(20, 20))  -- beside the pane
  tap(store .. 'Close')
end

-- The friend is a second client, which Friend.lua plays.
local function chat()
  ask_server('invite', 'Friend')
  station('waiting for a friend')
  read('ChatPanel/content/CB/ChatContent/ChatContainer', 'I am here!')
  Hands.open_chat()
  Hands.say('Shall we go?')
  Hands.hear('Gladly!')
  station('a chat with a friend')
  Hands.close_chat()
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
  for _, part in ipairs { log_in, create_a_role, walk, do_a_quest, fight_in_a_dungeon, pick_up_the_drops, buy, chat,
                          lose_the_connection, quit } do
    part()
  end
end
