local Bonds, Ui = require 'Bonds', require 'Ui'

require('MainMenu').add { order = 63, text = 'Bond_Lessons', panel = 'ApprenticePanel' }

local events = ClientEventManager.Instance

events:AddEventListener('SwitchScene', function(mode)
  if mode ~= SceneMode.MarryScene then return end
  Ui.close 'MessageBoxPanel'  -- who marries isn't asked any more
  Ui.open 'MarrySceneTimePanel'
end)

-- A cup is empty, or the role has asked for one too soon.
events:AddEventListener('MarryDrinkToLua', function()
  if GUIManager.Instance:GetView('MainPanel').marryDrinkState then Bonds.count_drink() else Ui.tip('Bond_NoMoreDrinks') end
end)

return { messages = { [Bonds.MESSAGE] = function(args)
  if args:GetInt(2) ~= Bonds.FIREWORKS then return end
  local rocket = MarryData.GetMarryfireworksItem(args:GetInt(3))
  EffectManager.Instance:PlayEffect(Vector3(args:GetFloat(4), args:GetFloat(5), args:GetFloat(6)), tonumber(rocket.Effect))
end } }
