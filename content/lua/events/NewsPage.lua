-- Events with their ends, and ways to what the tables announce.

local Trade, Ui, Ways = require 'Trade', require 'Ui', require 'Ways'

local function way(name, panel, link)
  local function go() Ways.lead(panel, LinkData.GetItem(link).Params[1]) end
  return { name = Ui.say(name), facts = '', note = '', buttons = { { Ui.say('News_Open'), go } } }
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
