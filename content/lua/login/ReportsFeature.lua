-- What the maker's services are told of the device, of new accounts and of each role's time in the game.

local Ui = require 'Ui'

local is_device_told = false
local playing  -- what was last told of the role in the game

local function on(event, listener) ClientEventManager.Instance:AddEventListener(event, listener) end

local function report(kind, ...)
  local tracker = AppTrackManager.Instance  -- it comes with the update
  if tracker then tracker[kind](tracker, ...) end
end

on('Show_Panel', function(panel)
  if panel ~= 'LoginPanel' or is_device_told then return end
  is_device_told = true
  report 'AppStartCollectData'
end)

on('Register_Succeed', function() report('OnAppTrackRegister', Login.registration) end)
on('Login_Account_Succeed', function(data)
  if data.Register then report('OnAppTrackRegister', { data.Account, '' }) end  -- a provider's first login makes the account
end)

local function take_facts()
  local role = RolePropQueryMgr
  playing = { PlayerPrefsManager.Instance.Account, GlobalData.ServerId, GlobalData.ServerName, role.Name, role.RGuid, role.Job, role.Sex,
              role.Level, GameSceneManager.Instance.SceneId }
end

on('SceneLoaded', function()
  if not Ui.role() then return end
  local has_come = not playing
  take_facts()
  if has_come then report('OnAppTrackLogin', playing) end
end)
Ui.subscriptions().property('Level', function()
  if playing then take_facts() end
end)
Ui.between_roles(function()  -- the role's own properties have gone by now
  if playing then report('OnAppTrackLogout', playing) end
  playing = nil
end)
