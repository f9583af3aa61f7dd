-- Opens the wardrobe, for which the camera turns round to the role's front. With the panel open it wouldn't any more.

local Ui = require 'Ui'

local Wardrobe = {}

function Wardrobe.open()
  CameraManager.Instance:StopCameraAnim()  -- after an arrival that holds it until the role moves
  CameraManager.Instance:ChangeFahionCameraMode()
  Ui.open('ShizhuangPanel')
end

return Wardrobe
