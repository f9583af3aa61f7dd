-- The faces: the large ones are typed into the line, whose input field is the UI data; the small ones show over the
-- role's head, once it has the item that unlocks them.

local Chat, Items, Partners, Ui = require 'Chat', require 'Items', require 'Partners', require 'Ui'

local SMALL_FACES = 'EmojiMini'

local function is_unlocked()
  local pack = EmojiData.ParseEmojiDataToLua()[SMALL_FACES]
  return pack.UnLockState or Items.count(tonumber(pack.UnLockItem)) > 0
end

local function send_link(...)
  Ui.close(self.ViewName)
  Chat.send_link(ChatDataprovider.currentChannel, ...)
end

function onshow()
  local field, weapon = self.ViewData, RolePropQueryMgr.WeaponID
  Ui.show(self, 'Window/Place', GameTools.IsBigWorldScene())  -- nobody can follow to another
  Ui.click(self, 'Window/Place', function()
    local scene, place = GameSceneManager.Instance.SceneId, UnitObjectManager.Instance.mRoleObject.Position
    send_link('Chat_Here', TextData.GetCharacterText('Scene_' .. scene), ChatHrefEnum.PositionType,
              string.format('%d;%.0f;%.0f;%.0f', scene, place.x, place.y, place.z))
  end)
  Ui.show(self, 'Window/Weapon', weapon ~= 0)
  Ui.click(self, 'Window/Weapon', function()
    send_link('Chat_ThisWeapon', Items.name(weapon), ChatHrefEnum.PropEquipType, tostring(weapon))
  end)
  local partner = Partners.owned()[1]
  Ui.show(self, 'Window/Partner', partner)
  Ui.click(self, 'Window/Partner', function()
    send_link('Chat_ThisPartner', Partners.name(partner.itemId), ChatHrefEnum.PartnerType, tostring(RolePropQueryMgr.RGuid))
  end)
  for face = 1, Chat.FACES do
    Ui.click(self, 'Window/Faces/Typed' .. face .. '/Tap', function()
      field.Content = field.Content .. '#' .. face
      Ui.close(self.ViewName)
    end)
    Ui.click(self, 'Window/Faces/Shown' .. face .. '/Tap', function()
      if not is_unlocked() then return Ui.tip('Chat_FacesLocked') end
      if Chat.show_face(face) then Ui.close(self.ViewName) end
    end)
  end
end
