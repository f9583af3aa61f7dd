-- Opens the wardrobe, for which the camera turns round to the role's front. With the panel open it wouldn't any more.

local Ui = require 'Ui'

local Wardrobe = {}

local boss -- that the camera has let out of sight meanwhile

function Wardrobe.open()
  local camera = CameraManager.Instance
  if camera.mBoss then
    boss, camera.mBoss = camera.mBoss, nil
    camera:ChangeCameraMode(camera.mLastCameraMode, true)
  end
  camera:StopCameraAnim()  -- after an arrival that holds it until the role moves
  camera:ChangeFahionCameraMode()
  Ui.open('ShizhuangPanel')
end

function Wardrobe.leave()
  local camera = CameraManager.Instance
  camera:ResetCamera()
  if boss and not boss:IsNull() and not boss.IsDead then camera.mBoss = camera.mBoss or boss end
  boss = nil
end

return Wardrobe
