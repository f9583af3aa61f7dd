-- The role's partners: a list, and the chosen one's model and state.

local Partners, Ui = require 'Partners', require 'Ui'

local PARTNER_MODEL = 3
local FAR_AWAY = Vector3(0, -500, 0)
local listening = Ui.subscriptions()
local viewer, chosen

local function show_state()
  if not chosen then return end
  local state = Ui.say(PartnerBattleDataManager.PartnerIsDead(chosen.itemId) and 'Partner_Fallen' or 'Partner_Resting')
  for _, fighter in ipairs(PartnerBattleDataManager.GetPartnerData()) do
    if fighter.partnerId == chosen.itemId then state = Ui.say('Partner_Fighting', fighter.angleRate) end
  end
  Ui.text(self, 'Window/State', state)
end

local function choose(partner)
  chosen = partner
  viewer:LoadModel(PartnerData.GetPartner(partner.itemId).model, PARTNER_MODEL, FAR_AWAY, false, 0, '', '', 1, -1, -1)
  Ui.text(self, 'Window/Name', Partners.name(partner.itemId))
  Ui.text(self, 'Window/Facts', Ui.say('Partner_Facts', partner.level, partner.star, partner.power))
  show_state()
end

-- It answers a tap with a gesture and its voice.
local function greet()
  local action, voice = PartnerData.GetRandomAction(chosen.itemId), tonumber(PartnerData.GetPartner(chosen.itemId).CVpath)
  if action ~= '' then viewer.Animtor.SceneObject:Get(Animator):Play(action) end
  if voice then GameSoundManager.Instance:PlayAudio(voice, UnitObjectManager.Instance.mRoleObject) end
end

function start()
  viewer = self:GetChildObject('Window/Model'):Get(ModelViewer)
  viewer:Initialize(420, 340, true)
  viewer.onClick = greet
  Ui.click(self, 'Window/Grow', function() Ui.open('PartnerGrowPanel', chosen) end)
end

function onshow()
  local partners = Partners.owned()
  Ui.rows(self, 'Window/Partner', partners, function(path, partner)
    Ui.text(self, path .. '/Text', Partners.name(partner.itemId))
    Ui.click(self, path, function() choose(partner) end)
  end)
  if partners[1] then choose(partners[1]) else viewer:HideModel() end
  listening.clear()
  for _, event in ipairs { 'PartnerBattleChangeEvent', 'PartnerNpcAngerChange', 'PartnerReviveEvent' } do
    listening.event(event, show_state)
  end
end

onhide, ondestroy = listening.clear, listening.clear
