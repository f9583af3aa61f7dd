-- The draw: the player slides the cards about on their table, taps one, and swipes it away from its prize.

local Ui = require 'Ui'

local DRAW, TICKET = 890, 1
local STAGE = GameObjectLayerManager.LayerMask.Layer_UI3DScene  -- hides the labels over the units
local listening = Ui.subscriptions()
local cards

local function clear_table()
  if cards and not cards:IsNull() then cards:Destroy() end  -- a change of scene ends them too
  cards = nil
end

local function show_price()
  if self:GetChildObject('Prize').IsActive then return end
  local ticket = SmokePreviewData.GetLuck_ticket(TICKET)
  Ui.text(self, 'Hint', Ui.say('Draw_Hint', Ui.money(ticket[1], ticket[2]), CapitalDataProvider.GetMoneyValueByType(ticket[1])))
end

local function deal()
  clear_table()
  IResManager.Instance:LoadAsset('Prefab/UI3DScene/CardTable', function(template) cards = SceneObject.Copy(template) end,
                                 nil, '.prefab', true, false)
  Ui.show(self, 'Prize', false)
  show_price()
end

-- The prize may have been drawn from an earlier table: this one must draw no other meanwhile.
local function show_covered(item, amount)
  if cards then cards.Transform:FindChild('Camera').SceneObject:Get(DrawCardDrag).Enabled = false end
  Ui.show(self, 'Prize', true)
  Ui.items(self, 'Prize/Item', string.format('%d,%d', item, amount))
  Ui.text(self, 'Prize/Name', TextData.GetCharacterText(tostring(item)))
  self:GetChildRectTransform('Prize/Cover').AnchoredPosition = Vector2(0, 0)
  Ui.text(self, 'Hint', '')
end

function onshow()
  listening.clear()
  listening.event('DrawCardDIYFinish', function(place)
    self:GetChildObject('Prize').Transform.Position = place
    GameCommand.SendCustom(DRAW, { TICKET })
  end)
  listening.message(DRAW, function(args)
    if args:GetInt64(2) == 0 then return deal() end
    show_covered(args:GetInt64(2), args:GetInt(3))
  end)
  listening.record('capital_rec', show_price)
  listening.event('SmokeDragEvent', function() Ui.text(self, 'Hint', Ui.say('Store_Bought')) end)
  Ui.click(self, 'Prize/Again', deal)
  Ui.click(self, 'Side/Bowls', function()
    Ui.close(self.ViewName)
    Ui.open('SmokePreviewPanel')
  end)
  GameObjectLayerManager.BranchSetLayer(STAGE, Layers.Number(GameDefine.LayerMask_InVisible))
  deal()
end

function onhide()
  if not cards then return end
  listening.clear()
  GameObjectLayerManager.RecoverLayer(STAGE)
  clear_table()
end

ondestroy = onhide
