-- Plays on the play server that ./run has started: logs in as a player would in the panels of the login, chooses a role,
-- and tells in the log what is around it.

local session, prefs = NetManager.Instance, PlayerPrefsManager.Instance

local function tell(...) LogManager.Instance:Log({ string.format(...) }) end

local function on(event, listener) ClientEventManager.Instance:AddEventListener(event, listener) end

-- "Gatekeeper (3-1)" of an object, or its identity alone.
local function name_of(ident)
  local object = session.GameClient:GetSceneObj(ident)
  local name = object and object:FindProp('Name') and object:QueryPropString('Name')
  return name and string.format('%s (%s)', name, ident:ToString()) or ident:ToString()
end

-- The events of the objects, until the client has units for them.
local world = {}

function world.register()
  local receiver = session.GameRecv
  receiver:RegisterCallBack(SocketEvent.E_ON_ADD_OBJECT, function(args)
    local ident = args:GetObject(0)
    local object = session.GameClient:GetSceneObj(ident)
    tell('%s is at %.1f, %.1f', name_of(ident), object.m_fPosiX, object.m_fPosiZ)
  end)
  receiver:RegisterCallBack(SocketEvent.E_ON_OBJECT_PROPERTY_CHANGE, function(args)
    tell('%s has another %s', name_of(args:GetObject(0)), args:GetString(1))
  end)
  receiver:RegisterCallBack(SocketEvent.E_ON_REMOVE_OBJECT, function(args)
    tell('%s is gone', args:GetObject(0):ToString())
  end)
end

table.insert(script_managers, world)

on('Connect_Succeed_Msg', function()
  if GlobalData.LoginStr ~= '' then return end  -- the session logs in again by itself
  session.GameSender:Login(GlobalData.UserAccount, '', GlobalData.DeviceUID, 1, '')
end)
on('LoginCreateRolePanel', function() session.GameSender:ChooseRole(session.GameRecv:GetRoleName(0)) end)
on('EntryScene', function()
  tell('entered the scene %s', session.GameClient:GetCurrentScene():QueryPropString('Name'))
end)
on('TextServer_Connect_Failed', function() tell('the play server is not there') end)

-- What the web configuration would say.
GlobalData.HeartBeat, GlobalData.TimeoutBeat = 5, 10
GlobalData.ReConnectInterval, GlobalData.ReConnectCount = 5, 5
GlobalData.UserAccount = 'player'

local server = prefs.Server
server.server_ip = '127.0.0.1'  -- the text server names the port alone
prefs.Server = server
session:InitNetWork()
session:ConnectTo('127.0.0.1', math.tointeger(os.getenv('PLAY_SERVER')), false)
