local Bonds, Ui = require 'Bonds', require 'Ui'

require('MainMenu').add { order = 63, text = 'Bond_Lessons', panel = 'ApprenticePanel' }

local events = ClientEventManager.Instance

events:AddEventListener('SwitchScene', function(mode)
  if mode == SceneMode.MarryScene then Ui.open('MarrySceneTimePanel') end
end)

-- A cup is empty, or the role has asked for one too soon.
events:AddEventListener('MarryDrinkToLua', function()
  if GUIManager.Instance:GetView('MainPanel').marryDrinkState then Bonds.count_drink() else Ui.tip('Bond_NoMoreDrinks') end
end)
