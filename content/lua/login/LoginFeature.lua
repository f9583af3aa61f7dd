-- The way from the login panel into the game: the user centre, a server, the game server's login, a role.

local Ui = require 'Ui'

Login = {}

local session, prefs = NetManager.Instance, PlayerPrefsManager.Instance

local function on(event, listener) ClientEventManager.Instance:AddEventListener(event, listener) end

local WAIT = 'ReconnectionWaitPanel'
local function end_wait() Ui.close(WAIT) end

-- The login panel stays behind all others until a server has let the player in; Escape may close the list of servers.
local function is_outside() return GUIManager.Instance:HasView('LoginPanel') end
local function is_connecting() return Login.server and is_outside() end

local function let_choose_again()
  session:SelfBreakNet()
  session:EndReconnect()  -- or it would log in again by itself
  end_wait()
  Ui.close 'QueuePanel'
end

-- While it waits, the player can tap nothing but the way out. The session watches that no game server keeps him waiting
-- in vain; the user centre has minutes to answer.
function Login.wait()
  Ui.open(WAIT)
  local panel = GUIManager.Instance:GetView(WAIT)
  Ui.show(panel, 'Leave', true)
  Ui.click(panel, 'Leave', function()
    if LoadingManager.Instance.IsLoading then return end  -- the roles come already
    LoginManager.Instance:ForgetRequests()
    if is_outside() then let_choose_again() else session:Back2LoginPanel() end  -- the guide's role leaves the login at once
  end)
end

-- Who gets his place on a full server waits on as after the tap on a server.
local on_queue = Patch.Original(NetManager, 'on_queue')
Patch.Set(NetManager, 'on_queue', function(self, args)
  local was_queued = GUIManager.Instance:HasView 'QueuePanel'
  on_queue(self, args)
  if was_queued and not GUIManager.Instance:HasView 'QueuePanel' then Login.wait() end
end)

local function tell_of_failure()
  let_choose_again()
  Ui.tip('UI_Login_ServerDown')
end

function Login.connect(server)
  LoginManager.Instance:ForgetRequests()  -- a second answer would end the wait and change the account
  Login.server = server
  local chosen = prefs.Server
  chosen.server_name, chosen.server_id, chosen.district_id = server.server_name, server.server_id, server.district_id
  chosen.server_ip, chosen.server_port = server.server_addr, server.server_port
  prefs.Server = chosen
  prefs.SelectServerIp, prefs.SelectServerPort = server.server_addr, server.server_port
  GlobalData.ServerId, GlobalData.ServerName = tostring(server.server_id), server.server_name
  GlobalData.mDistrictId = tostring(server.district_id)
  GlobalData.LoginStr = ''
  Login.wait()
  session:InitNetWork()
  session:ConnectTo(server.server_addr, server.server_port, false)
end

on('Login_Account_Succeed', function(data)
  if not is_outside() then return end  -- a provider has answered twice
  let_choose_again()  -- the publisher's SDK may have changed the account while a server was awaited
  ChannelMgr.Instance.data = data
  prefs.Account, prefs.TempAccount = data.Account, data.Account  -- each account plays the guide's fight once
  GlobalData.UserAccount = data.Prefix .. data.Account
  prefs.Password = data.Password or Login.password or ''
  Login.password = nil
  ClientEventManager.Instance:DispatchEvent('AppTrack_LoginGame')
  Ui.close('ServerListPanel')  -- one that is open has the last account's servers
  Ui.open('ServerListPanel')
end)

on('Register_Succeed', function() Ui.tip('UI_Login_Registered') end)
on('Retrieve_Succeed', end_wait)
on('CloseReconWaitPanel', function()
  if is_outside() or not Ui.is_reconnecting() then end_wait() end
end)

-- Only the first login is ours: with the string that the server gives it then, the session logs in again by itself.
on('Connect_Succeed_Msg', function()
  if not is_connecting() or GlobalData.LoginStr ~= '' then return end
  -- A login that was cancelled may have asked for the guide's role.
  NetManager.loginType, session.mIsTempCreate = LoginSucceedType.loginNormal, false
  session.GameSender:Login(GlobalData.UserAccount, '', GlobalData.DeviceUID, 1, '')
end)
on('TextServer_Connect_Failed', function()
  if is_connecting() then tell_of_failure() end
end)

-- A server that finds the client too old only ends the wait.
local TOO_OLD = 2
local look_for_answer = Patch.Original(NetManager, 'CheckConnectToMember')
Patch.Set(NetManager, 'CheckConnectToMember', function(self)
  local is_too_old = self.miRecieveMemberType == TOO_OLD
  look_for_answer(self)
  if is_too_old and is_connecting() then Ui.tip('UI_Login_TooOld') end
end)

-- The session has given up, or the server wants it no more.
local function tell_and_leave(key)
  session:Back2LoginPanel()
  Login.farewell = key
end
on('Server_Reconnect_Failed', function()
  if is_connecting() then return tell_of_failure() end
  tell_and_leave('UI_Login_ConnectionLost')
end)
on('Server_Kick_Out', function() tell_and_leave('UI_Login_KickedOut') end)
on('Level_Missing', function() tell_and_leave('UI_Login_NoLevel') end)

-- After a long pause the client goes to the login by itself.
local pause = Patch.Original(Main, 'OnPaused')
Patch.Set(Main, 'OnPaused', function(self, is_away)
  pause(self, is_away)
  if self.mPauseOvertime then Login.farewell = 'UI_Login_LongAway' end
end)

-- A server may have made a role for a new player to try. Without one he makes his own.
on('CreateVantorRole', function()
  NetManager.loginType = LoginSucceedType.loginNormal
  GUIManager.Instance:DestroyAllOpenView()
  session:ShowLoginScene(true)
end)

local farewells = { [ErrCode.MGS_ERR_LOGIN_STRING_INVALID] = 'UI_Login_Expired', [ErrCode.CAS_ERR_ACCOUNT_BLOCK] = 'UI_Login_Blocked' }
on('CommonErrorCode', function(code)
  if farewells[code] then return tell_and_leave(farewells[code]) end
  if is_connecting() and code ~= ErrCode.MGS_ERR_KICK_OUT then let_choose_again() end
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
    if session.mbFightServer then return session:Back2LoginPanel() end  -- which knows none of his other roles
    prefs.GuideFight = true  -- or the session would put who leaves the guide's fight into another one
    NetManager.loginType = LoginSucceedType.loginChange
    session.GameSender:CheckedRole()
  end)
end

require('MainMenu').add { order = 98, text = 'Menu_LogOut', open = log_out }
require('MainMenu').add { order = 99, text = 'Menu_Quit', open = GameInstance.QuitGame }
