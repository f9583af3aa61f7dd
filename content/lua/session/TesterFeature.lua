-- The keys of testers. A developer's script lets one in: GMManager.Instance.GMAccess = true, until the next login.

local Ui = require 'Ui'

local tools, camera = GMManager.Instance, CameraManager.Instance
local PANEL = 'GMPanel'

local function set_free_camera(free)
  tools.cameraMode = free and GMManager.CameraMode.Camera or GMManager.CameraMode.Normal
  camera:StopFollow(free)
end

local function is_camera_free() return tools.cameraMode == GMManager.CameraMode.Camera end

-- Nobody else could bring the panels back.
local function end_all()
  Ui.close(PANEL)
  if is_camera_free() then set_free_camera(false) end
  if tools.curHideUIMode == GMManager.HideUIMode.ShowAll then return end
  local had_access = tools.GMAccess
  tools.GMAccess, tools.curHideUIMode = true, GMManager.HideUIMode.ShowAll
  tools:SetUIRootVisible(tools.curHideUIMode)
  tools.GMAccess = had_access
end

local function each_frame()
  if not GMManager.IsGMOrWhiteList() or RoleControlManager.Instance:IsFocusOnInput() then return end
  if Keyboard.WentDown(tools.gmPanelKeyCode) then
    if GUIManager.Instance:InShow(PANEL) then Ui.close(PANEL) else Ui.open(PANEL) end
  end
  if Keyboard.WentDown(tools.invisibleUIKeyCode) then tools:SwitchNextUIMode() end
  if Keyboard.WentDown(tools.changeCameraModeKeyCode) then set_free_camera(not is_camera_free()) end
  if is_camera_free() then camera:GMCameraMove() end
end

-- Everybody else is spared the work of each frame.
local LOOK, KEYS = 0.5, 'TesterKeys'  -- seconds, a timer
local was_let_in = false
local function look_for_access()
  local is_let_in = GMManager.IsGMOrWhiteList()
  if is_let_in == was_let_in then return end
  was_let_in = is_let_in
  if is_let_in then return TimerManager.Instance:AddRepeatTimer(KEYS, 0, -1, each_frame) end
  TimerManager.Instance:RemoveTimer(KEYS, true)
  end_all()
end

local manager = Ui.while_playing(function(listening) listening.every(LOOK, 'TesterAccess', look_for_access) end)
local stop_listening = manager.release
function manager.release()
  stop_listening()
  TimerManager.Instance:RemoveTimer(KEYS, true)
  was_let_in = false
  end_all()
end
return manager
