-- The way from the login panel into the game: the user centre, a server, the game server's login, a role.

local Ui = require 'Ui'

Login = {}

local session, prefs = NetManager.Instance, PlayerPrefsManager.Instance

local function on(event, listener) ClientEventManager.Instance:AddEventListener(event, listener) end

-- While it waits, the player can tap nothing.
local WAIT = 'ReconnectionWaitPanel'
function Login.wait() Ui.open(WAIT) end
local function end_wait() Ui.close(WAIT) end

-- Only the first login is ours: with the string that the server gives it then, the session logs in again by itself.
local function is_ours() return Login.connecting and GlobalData.LoginStr == '' end

local function end_login()
  Login.connecting = false
  end_wait()
  Ui.close 'QueuePanel'
end

local function tell_of_failure()
  if not is_ours() then return end
  end_login()
  Ui.tip('UI_Login_ServerDown')
end

local LONGEST_WAIT = 20  -- seconds
local function end_vain_wait()
  if not is_ours() or not GUIManager.Instance:HasView(WAIT) then return end
  session:SelfBreakNet()
  tell_of_failure()
end

local function limit_wait()
  TimerManager.Instance:RemoveTimer('LoginWait', true)
  TimerManager.Instance:AddOnceTimer('LoginWait', LONGEST_WAIT, end_vain_wait)
end

function Login.connect(server)
  local chosen = prefs.Server
  chosen.server_name, chosen.server_id, chosen.district_id = server.server_name, server.server_id, server.district_id
  chosen.server_ip, chosen.server_port = server.server_addr, server.server_port
  prefs.Server = chosen
  prefs.SelectServerIp, prefs.SelectServerPort = server.server_addr, server.server_port
  GlobalData.ServerId, GlobalData.ServerName = tostring(server.server_id), server.server_name
  GlobalData.mDistrictId = tostring(server.district_id)
  GlobalData.LoginStr = ''
  Login.connecting = true
  session.BeatDuration = 0  -- the end of an earlier session has set it so that a failure to connect isn't told
  Login.wait()
  session:InitNetWork()
  session:ConnectTo(server.server_addr, server.server_port, false)
  limit_wait()
end

on('Login_Account_Succeed', function(data)
  end_wait()
  ChannelMgr.Instance.data = data
  prefs.Account = data.Account
  GlobalData.UserAccount = data.Prefix .. data.Account
  prefs.Password = data.Password or Login.password or ''
  Login.password = nil
  ClientEventManager.Instance:DispatchEvent('AppTrack_LoginGame')
  Ui.open('ServerListPanel')
end)

on('Register_Succeed', function() Ui.tip('UI_Login_Registered') end)
on('Retrieve_Succeed', end_wait)
on('CloseReconWaitPanel', end_wait)

on('Connect_Succeed_Msg', function()
  if is_ours() then session.GameSender:Login(GlobalData.UserAccount, '', GlobalData.DeviceUID, 1, '') end
end)
on('TextServer_Connect_Failed', tell_of_failure)
on('OnLoginQueue', function() TimerManager.Instance:RemoveTimer('LoginWait', true) end)  -- the player can leave it
on('ReconnectCount', function()
  if is_ours() then limit_wait() end  -- the connection was lost in the queue
end)

on('OnApplicationResume', function()
  if TimerManager.Instance:HasTimer('LoginWait') then limit_wait() end  -- an answer may have come during the pause
end)

-- The session has given up, or the server wants it no more.
local function tell_and_leave(key)
  session:Back2LoginPanel()
  Login.farewell = key
end
on('Server_Reconnect_Failed', function() tell_and_leave('UI_Login_ConnectionLost') end)
on('Server_Kick_Out', function() tell_and_leave('UI_Login_KickedOut') end)

local farewells = { [ErrCode.MGS_ERR_LOGIN_STRING_INVALID] = 'UI_Login_Expired', [ErrCode.CAS_ERR_ACCOUNT_BLOCK] = 'UI_Login_Blocked' }
on('CommonErrorCode', function(code)
  if farewells[code] then return tell_and_leave(farewells[code]) end
  local is_entering = is_ours() or GUIManager.Instance:HasView('ServerListPanel')  -- or by a role that the session has chosen
  if not is_entering or code == ErrCode.MGS_ERR_KICK_OUT then return end
  session:SelfBreakNet()  -- the login was refused, and after a reconnect would be again
  end_login()
end)

on('Show_Panel', function(name)
  if name ~= 'LoginPanel' or not Login.farewell then return end
  Tips.shown = {}  -- one may say the same
  Ui.tip(Login.farewell)
  Login.farewell = nil
end)

-- Back to the choice of role, from which it is one more step to the login.
local function log_out()
  Ui.ask('Menu_LogOut', 'Menu_AskLogOut', function()
    Ui.close 'MessageBoxPanel'  -- refuses what others still ask, while the server knows the role
    NetManager.loginType = LoginSucceedType.loginChange
    session.GameSender:CheckedRole()
  end)
end

require('MainMenu').add { order = 98, text = 'Menu_LogOut', open = log_out }
require('MainMenu').add { order = 99, text = 'Menu_Quit', open = GameInstance.QuitGame }
