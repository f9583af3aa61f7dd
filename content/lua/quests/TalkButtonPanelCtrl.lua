-- Talks to the NPC nearby, whose id is the UI data.

local Ui = require 'Ui'
local talk_to = require 'NpcTalk'

function onshow() Ui.click(self, 'Talk', function() talk_to(self.ViewData) end) end
