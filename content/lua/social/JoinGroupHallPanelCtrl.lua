-- What teams are formed for: the player founds one, or has the server find one.

local Team = require 'Team'

function onshow() Team.list_targets(self, { Create = TeamDataProvider.CreateGroup, Match = TeamDataProvider.StartMatch }) end
