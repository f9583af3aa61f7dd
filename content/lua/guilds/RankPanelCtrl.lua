-- Who opens the rankings may name the list that they begin with, and a panel to come back to.

function start()
  local wish = IView.GetUIData(self.ViewName)
  if wish then self.tabRecordName, self.panelName = wish.list, wish.opener end
end
