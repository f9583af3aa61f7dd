require('MainMenu').add { order = 12, text = 'Wardrobe_Title', open = require('Wardrobe').open }

-- Has the script's part follow the client's own.
local function extend(operation, more)
  local original = Patch.Original(IUnitObject, operation)
  Patch.Set(IUnitObject, operation, function(unit, ...)
    original(unit, ...)
    more(unit)
  end)
end

-- Units leave an outfit's colour to the scripts, and the cuts of each model but the first. Transformed, they wear none.
local function dress(unit)
  if unit.ChangeResource or unit.mFashionID == 0 then return end
  unit:LoadFashionColor()
  unit:OnCutClothes(nil)
end
extend('SetCompleteInfo', dress)
extend('OnPutOnClothes', dress)

-- The first model comes without the jewellery that its unit wears.
extend('InstantiateComplete', function(unit)
  if not unit.ChangeResource then unit:OnJewelry(nil) end
end)

-- The client knows the archer by his body; hers is another.
extend('SetIsArrow', function(unit) unit.mIsArrow = unit.mIsArrow or unit.ModelId == '10020002' end)
