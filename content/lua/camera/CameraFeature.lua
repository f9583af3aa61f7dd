-- What the player may do with the camera, and the story that he can watch from the menu.

local Ui = require 'Ui'

local WELCOME, OVER_THE_HEAD = 1001, 1

local camera = CameraManager.Instance
camera.SetMultFiguresZoom = true  -- by two fingers or the wheel
camera.SetVertRotate = true
camera.SetPathAutoRotate = true   -- without it neither a walk nor the reset button turns the camera behind the role

-- Only the 2.5D mode reads a boss's own setting. Without any, the camera is so low that the role hides the boss.
ClientEventManager.Instance:AddEventListener('LoadCameraComplete', function() camera:SetBossCameraConfig(OVER_THE_HEAD) end)

require('MainMenu').add { order = 29, text = 'Menu_Prologue', open = function() Ui.play_story(WELCOME) end }
