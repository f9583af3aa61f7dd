-- Opens the wardrobe, for which the camera turns round to the role's front. With the panel open it wouldn't any more.

local Ui = require 'Ui'

local Wardrobe = {}

local follows_bosses -- the player's setting, which doesn't count meanwhile

function Wardrobe.open()
  local camera = CameraManager.Instance
  follows_bosses = follows_bosses or camera.mSetLockBoss
  camera.mSetLockBoss = false
  if camera.mCameraMode == CameraMode.CameraMode_LockTarget then camera:ChangeCameraMode(camera.mLastCameraMode, true) end
  camera:StopCameraAnim()  -- after an arrival that holds it until the role moves
  camera:ChangeFahionCameraMode()
  Ui.open('ShizhuangPanel')
end

function Wardrobe.leave()
  local camera = CameraManager.Instance
  camera:ResetCamera()
  camera.mSetLockBoss = camera.mSetLockBoss or follows_bosses
  follows_bosses = nil
end

return Wardrobe
