-- The leader chooses what the team is for, which it needs before it can recruit.

local Team = require 'Team'

function onshow() Team.list_targets(self, { Choose = Team.set_target }) end
