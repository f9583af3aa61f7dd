-- The videos of a player, whose RGuid is the UI data. They are watched in the browser.

local Ui = require 'Ui'

local VIDEOS = 895

local function picture(path, address) self:GetChildObject(path):Get(HttpGetIma):GetImaData(address) end

local function draw(videos)
  Ui.text(self, 'Window/Name', videos[1] and videos[1].nickname or Ui.say('Video_None'))
  Ui.show(self, 'Window/Head', videos[1])
  if videos[1] then picture('Window/Head', videos[1].avatar) end
  Ui.rows(self, 'Window/Video', videos, function(path, video)
    picture(path .. '/Cover', video.cover)
    Ui.text(self, path .. '/Name', video.video_id)
    Ui.text(self, path .. '/Note', Ui.say('Video_Likes', video.like_count))
    Ui.click(self, path .. '/Watch', function() GameTools.OpenURL(video.download_url) end)
  end)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.message(VIDEOS, function(args)
    local rguid = args:GetInt64(2)
    StoreMoneyData.DrovaneJson(rguid, args:GetString(3))
    if rguid == self.ViewData then draw(StoreMoneyData.ByUidGetDrovaneData(rguid)) end
  end)
  GameCommand.SendCustom(VIDEOS, { self.ViewData })
end)
