-- Photographs. A finger turns the camera, or wipes the rain off the lens; the ring zooms.

local Ui = require 'Ui'

local ZOOM, THUMB = 0.15, 'Tools/Zoom/Thumb'
local shooting = false

local function set_wiping(on) PlayerPrefsManager.Instance.IsGoBlowRainState = on end
local function offer_joystick(on) ClientEventManager.Instance:DispatchEvent('PaiZhaoCreateJoyStickEvent', on and 0 or 1) end

function start()
  Ui.click(self, 'Tools/Wipe', function()
    set_wiping(not PlayerPrefsManager.Instance.IsGoBlowRainState)
    Ui.show(self, 'Tools/Wipe/On', PlayerPrefsManager.Instance.IsGoBlowRainState)
  end)
  Ui.click(self, 'Tools/Shoot', function()
    shooting = true
    Ui.show(self, 'Tools', false)
  end)
end

function onshow() offer_joystick(false) end

function onhide()
  CameraManager.Instance:CameraMoveEnd()  -- the pad leaves the last tilt on, and the camera would keep it
  set_wiping(false)
  offer_joystick(true)
end
ondestroy = onhide

function update()
  if shooting then
    shooting = false
    GameTools.CaptureScreen()
    return Ui.show(self, 'Tools', true)
  end
  local radius = self:GetChildObject('Tools/Zoom'):Get(ScrollCircle).mRadius
  if radius == 0 then return end  -- the ring hasn't had its first frame
  local pull = self:GetChildRectTransform(THUMB).AnchoredPosition.y / radius
  if math.abs(pull) < 0.05 then return end
  CameraManager.Instance:SetCameraAct(CameraAction.CameraAction_None)
  CameraManager.Instance:SetCameraSize(pull * ZOOM)
end
