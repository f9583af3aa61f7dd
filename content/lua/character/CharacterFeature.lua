require('MainMenu').add { order = 12, text = 'Wardrobe_Title', panel = 'ShizhuangPanel' }

-- Units leave the colour of their outfits to the scripts: it is due with each model, and when "clothing" changes.
for _, operation in ipairs { 'SetCompleteInfo', 'OnPutOnClothes' } do
  local original = Patch.Original(IUnitObject, operation)
  Patch.Set(IUnitObject, operation, function(unit, ...)
    original(unit, ...)
    if unit.mFashionID > 0 then unit:LoadFashionColor() end
  end)
end

-- They also get their first model without the jewellery that they wear.
local place = Patch.Original(IUnitObject, 'InstantiateComplete')
Patch.Set(IUnitObject, 'InstantiateComplete', function(unit, model)
  place(unit, model)
  if not unit.ChangeResource then unit:OnJewelry(nil) end
end)
