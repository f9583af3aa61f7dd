-- The requests about teams that TeamDataProvider leaves to the scripts.

local TEAM, INVITE = 400, 4

return { invite = function(rguid, name) GameCommand.SendCustom(TEAM, { INVITE, rguid, name }) end }
