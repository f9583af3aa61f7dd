-- The role's partners: a list, and the chosen one's model and state.

local Items, Partners, Ui = require 'Items', require 'Partners', require 'Ui'

local PARTNER_MODEL, WEAR_OUTFIT, FIGHTING = 3, 64, 1
local FAR_AWAY = Vector3(0, -500, 0)
local viewer, chosen

local function show_state()
  if not chosen then return end
  local buttons = GUIManager.Instance:GetView('JoyStickPanel')
  local place = buttons and buttons:GetPartnerIndex(chosen.itemId) or 0  -- in the formation, else 0
  local is_barred = place > 0 and buttons['mBanPartner' .. place] or
    PartnerSceneLockData.GetPartnerByScene(GameSceneManager.Instance.SceneId, chosen.itemId) ~= 0
  local state = Ui.say(is_barred and 'Partner_Barred' or PartnerBattleDataManager.PartnerIsDead(chosen.itemId) and 'Partner_Fallen' or 'Partner_Resting')
  for _, fighter in ipairs(PartnerBattleDataManager.GetPartnerData()) do  -- also those of the former formation
    if place > 0 and fighter.partnerId == chosen.itemId and RolePropQueryMgr.LogicState == FIGHTING then
      state = Ui.say('Partner_Fighting', fighter.angleRate)
    end
  end
  Ui.text(self, 'Window/State', state)
end

-- What an outfit adds, such as "Attack +5 %".
local function bonus(outfit)
  local parts = {}
  for place = 0, FashionData.GetFashionPackCount(outfit, 0) - 1 do
    local pack = tonumber(FashionData.GetPartnerFashionPackIdByIndex(outfit, place))
    local value, is_share = FashionData.GetFashionPackPropValue(pack), FashionData.GetFashionPackCallType(pack)
    table.insert(parts, ('%s +%.0f%s'):format(Items.property(FashionData.GetFashionPackPropName(pack)), is_share and value * 100 or value,
                                              is_share and ' %' or ''))
  end
  return table.concat(parts, ', ')
end

-- The button offers the outfit after the one that the partner wears.
local function show_outfit(partner, worn)
  local count, following = FashionData.GetPartnerFashionCount(partner.itemId), 0
  for place = 0, count - 1 do
    if FashionData.GetPartnerFashionIdByIndex(partner.itemId, place) == worn then following = (place + 1) % count end
  end
  local outfit = count > 0 and FashionData.GetPartnerFashionIdByIndex(partner.itemId, following)
  Ui.show(self, 'Window/Outfit', outfit and outfit ~= worn)
  if not outfit then return end
  local is_kept = (',' .. partner.viewObj:QueryPropString('Outfits')):find((',%d:'):format(outfit), 1, true)
  local item = is_kept and 0 or FashionData.GetPartneFashionItemID(outfit)
  Ui.text(self, 'Window/Outfit/Text', Ui.say('Partner_Outfit', Ui.say(FashionData.GetFashionName(outfit, '')), bonus(outfit)) ..
    (item > 0 and '\n' .. Items.price(item .. ':1') or ''))
  Ui.click(self, 'Window/Outfit', function() Partners.send(WEAR_OUTFIT, partner.itemId, outfit) end)
end

local function choose(partner)
  chosen = partner
  for row, one in ipairs(Partners.owned()) do Ui.mark(self, 'Window/Partner' .. row, one.itemId == partner.itemId) end
  local worn = PartnerManager.Instance:GetPartnerFashionId(partner.itemId)
  local outfit, model = FashionData.GetFashionPartnerInfo(worn), PartnerData.GetPartner(partner.itemId).model
  if outfit then model = outfit.SuitIndex .. '/' .. outfit.Model end
  viewer:LoadModel(model, PARTNER_MODEL, FAR_AWAY, false, 0, '', '', 1, -1, -1)
  show_outfit(partner, worn)
  Ui.text(self, 'Window/Name', Partners.name(partner.itemId))
  Ui.text(self, 'Window/Facts', Ui.say('Partner_Facts', partner.level, partner.star, partner.power))
  show_state()
end

-- It answers a tap with a gesture and its voice.
local function greet()
  if not chosen then return end
  local action, voice = PartnerData.GetRandomAction(chosen.itemId), tonumber(PartnerData.GetPartner(chosen.itemId).CVpath)
  if action ~= '' then viewer.Animtor.SceneObject:Get(Animator):Play(action) end
  if voice then Ui.sound(voice) end
end

function start()
  viewer = self:GetChildObject('Window/Model'):Get(ModelViewer)
  viewer:Initialize(420, 340, true)
  viewer.onClick = greet
  Ui.click(self, 'Window/Grow', function() Ui.open('PartnerGrowPanel', chosen) end)
end

-- The list, and the chosen one as it is now.
local function refresh()
  local partners = Partners.owned()
  Ui.rows(self, 'Window/Partner', partners, function(path, partner)
    Ui.text(self, path .. '/Text', Partners.name(partner.itemId))
    Ui.click(self, path, function() choose(partner) end)
  end)
  chosen = chosen and PartnerManager.Instance:GetPartnerData(chosen.itemId) or partners[1]
  if chosen then return choose(chosen) end
  viewer:HideModel()
  Ui.show(self, 'Window/Outfit', false)
  for _, text in ipairs { 'Name', 'Facts', 'State' } do Ui.text(self, 'Window/' .. text, '') end
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  chosen = nil
  refresh()
  listening.view(Partners.VIEW, refresh)
  for _, event in ipairs { 'PartnerBattleChangeEvent', 'PartnerNpcAngerChange', 'PartnerReviveEvent' } do
    listening.event(event, show_state)
  end
  listening.property('LogicState', show_state)
  listening.record('PartnerFormationRec', show_state)
end)
