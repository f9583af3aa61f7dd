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

  -- From the role's front the boss's camera would slide through the role. Its old place may be wrong by now.
  local eye, role = camera.mCurrentCamerTransform, camera.mRole
  if not (camera.mSetLockBoss and camera.mBoss and eye and role) then return end
  camera:InitLookAtBossOffset()
  camera.offset = eye.Position - role.Position
end

return Wardrobe
