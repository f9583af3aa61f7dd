-- What is said when a quest begins: a line of the table "story", and those that follow it.

local Ui = require 'Ui'

local STEP = 0.25  -- seconds

local story, seconds_left

local function say(line)
  story, seconds_left = line, line.Time
  local speaker = line.NpcId == 0 and RolePropQueryMgr.Name or TextData.GetCharacterText(tostring(line.NpcId))
  Ui.text(self, 'Bubble/Name', speaker)
  Ui.text(self, 'Bubble/Line', TextData.GetQuestByLua(line.Content))
  Ui.show(self, 'Bubble', true)
end

local function go_on()
  if not story then return end
  seconds_left = seconds_left - STEP
  if seconds_left > 0 then return end
  local following = story.NextID[1] and StoryData.GetStoryItem(story.NextID[1])
  if following then say(following) else Ui.close(self.ViewName) end
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  story = nil
  listening.event('ShowTalkBubble', say)
  listening.every(STEP, 'Lines', go_on)
end)
