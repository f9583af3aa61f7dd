-- What has been done in the guild, the newest first.

local Guild, Ui = require 'Guild', require 'Ui'

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Guild.follow_log(listening, function(lines)
    Ui.show(self, 'Window/Empty', #lines == 0)
    Ui.rows(self, 'Window/Line', lines, function(row, line)
      Ui.text(self, row .. '/Time', TimeSyncManager.Instance:ConverLocSecsToTimeHM(line.time // 1000))
      Ui.text(self, row .. '/Event', Ui.say('Guild_Log_' .. line.event, line.who, line.number, TextData.GetText(line.what)))
    end)
  end)
end)
