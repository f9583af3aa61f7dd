-- The quest log's class does the work; it hears of the quest records from here.

function recordaddrow(...) self:recordaddrow(...) end
function recordremoverow(...) self:recordremoverow(...) end
function recordgrid(...) self:recordgrid(...) end
function recordsinglegrid(...) self:recordsinglegrid(...) end
