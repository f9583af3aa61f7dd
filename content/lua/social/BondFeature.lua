local Bonds, Things, Ui = require 'Bonds', require 'Things', require 'Ui'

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

-- A lesson begins once the other has agreed, and by then the role may be on its way somewhere.
local function attend()
  if Ui.role():QueryPropInt('ChuangongStatus') ~= 0 then Things.stand_still() end
end

return Ui.while_playing(function(listening) listening.property('ChuangongStatus', attend) end, { [Bonds.MESSAGE] = function(args)
  if args:GetInt(2) ~= Bonds.FIREWORKS then return end
  local rocket = MarryData.GetMarryfireworksItem(args:GetInt(3))
  EffectManager.Instance:PlayEffect(Vector3(args:GetFloat(4), args:GetFloat(5), args:GetFloat(6)), tonumber(rocket.Effect))
end })
