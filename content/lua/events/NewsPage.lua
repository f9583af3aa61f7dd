-- Events with their ends, and ways to what the tables announce.

local Trade, Ui = require 'Trade', require 'Ui'

local function way(name, panel, link)
  local place = LinkData.GetItem(link).Params[1]
  return { name = Ui.say(name), facts = '', note = '', buttons = { { Ui.say('News_Open'), function()
    Ui.close('ActivityAnnouncementPanel')
    Ui.open(panel, place and tostring(place))
  end } } }
end

local function draw()
  local lines = {}
  for _, event in ipairs(GlobalData.GetActivityList) do
    -- One without a name is a picture, for which the page has no place.
    if event.activityNameShow and event.activityName and RolePropQueryMgr.Level >= event.limitLevel then
      table.insert(lines, { name = event.activityName, facts = '', buttons = {},
                            note = event.activityTimeShow and Ui.say('Auction_Left', Trade.time_until(event.endTime // 1000)) or '' })
    end
  end
  for _, news in pairs(ActivityAnnouncementData.mActivityAnnouncementItemDic) do
    if news.UnLockId == 0 or UnLockData.GetFuncLockByID(news.UnLockId) then
      table.insert(lines, way(news.Value, LinkData.GetItem(news.linkID).UIPanel, news.linkID))
    end
  end
  if PreferenTialData.GetPreferenTialBtnCount() > 0 then  -- which loads them
    for _, offer in pairs(PreferenTialData.BtndataDic) do table.insert(lines, way(offer.Value, offer.OpenPanelName, offer.LinkID)) end
  end
  return lines
end

return { name = 'News_On', watch = function() end, draw = draw }
