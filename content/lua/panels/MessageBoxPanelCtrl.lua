-- Tells the player something, or asks. Its UI data is a ClientConstDefine.MessageBoxPanelData.

local QUESTION = 2  -- any other type can't be cancelled

function onshow()
  local data = self.ViewData
  local ok, cancel = self:GetChildRectTransform('Window/Ok'), self:GetChildObject('Window/Cancel')
  local function answer_with(call)
    return function()
      GUIManager.Instance:DestroyView(self.ViewName)  -- first: the call may ask the next question
      if call then call(data.msg_arg) end
    end
  end

  self:GetChildText('Window/Title').Content = data.msg_title
  self:GetChildText('Window/Info').Content = data.msg_info
  UGUIEventListener.Get(ok.SceneObject).onClick = answer_with(data.msg_ok_call)
  UGUIEventListener.Get(cancel).onClick = answer_with(data.msg_cancel_call)
  if data.msg_type ~= QUESTION then
    cancel:SetActive(false)
    ok.AnchoredPosition = Vector2(0, ok.AnchoredPosition.y)
  end
end
