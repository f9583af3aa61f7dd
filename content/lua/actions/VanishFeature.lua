-- How a stunt hides its caster and calls it back.

Patch.Set(IUnitObject, 'OnInvisiable', function(unit) unit:ShowModel(false, HiddenBy.Clip) end)
Patch.Set(IUnitObject, 'OnVisiable', function(unit) unit:ShowModel(true, HiddenBy.Clip) end)
