-- Signs the player in at the user centre, or makes an account there.

local Ui = require 'Ui'

local WITH_ACCOUNT, AS_GUEST, GOOGLE = 1, 2, 1

local function field(name) return self:GetChildObject('Window/' .. name):Get(InputField) end

-- All of them, in a smaller font where they would reach the window.
local function show_notices()
  local LARGEST, SMALLEST, HEIGHT = 26, 14, 112
  local texts = {}
  for _, notice in ipairs(GlobalData.NoticeList or {}) do
    local title, content = notice.title or '', notice.content or ''
    if notice.useCustomSysInfo == '1' then title, content = Ui.say(title), Ui.say(content) end
    content = HttpGetIma.CompileNoticeHTML(content):gsub('\n+$', '')
    table.insert(texts, title .. ': ' .. content)
  end
  local text, all = self:GetChildObject('Notice'):Get(InlineText), table.concat(texts, '\n')
  text.Content, text.FontSize = all, LARGEST
  Ui.shrink(text, SMALLEST, function() return text:TextPreferreHeight(0, all) <= HEIGHT end)
  text.OnWorldClick = function(_, _, address) GameTools.OpenURL(address) end
end

function onshow()
  local login, account, password, mail = LoginManager.Instance, field('Account'), field('Password'), field('Mail')
  local function button(name, request)
    Ui.click(self, 'Window/' .. name, function()
      Login.password = name == 'Login' and password.Content or nil
      Login.wait()
      request()
    end)
  end

  account.Content, password.Content = PlayerPrefsManager.Instance.Account, PlayerPrefsManager.Instance.Password
  show_notices()

  Ui.rows(self, 'Community', Ui.values(GameCommunityData.GameCommunityDataDic), function(row, community)
    Ui.picture(self, row .. '/Icon', community.mIconPath)
    Ui.text(self, row .. '/Text', community.mName)
    Ui.click(self, row, function() GameTools.OpenURL(community.mLinkPath) end)
  end)

  button('Login', function() login:Login(WITH_ACCOUNT, account.Content, password.Content) end)
  button('Register', function()
    Login.registration = { account.Content, mail.Content }
    login:Register(account.Content, password.Content, mail.Content)
  end)
  button('Retrieve', function() login:Retrieve(account.Content, mail.Content) end)
  button('Guest', function() login:Login(AS_GUEST, '', '') end)
  button('Google', function() ChannelMgr.Instance:Login(GOOGLE, '0') end)
end

function start()
  local channel = ChannelMgr.Instance
  channel.TakesLogins = true
  Login.draft = nil  -- the role that another account was about to make
  if GlobalData.SaveBind ~= 0 then channel:ForgetLogin() end  -- a binding that he has left would take the login's place
end

-- He has been let in: what the user centre or a provider still answers counts no more.
function ondestroy()
  ChannelMgr.Instance.TakesLogins = false
  LoginManager.Instance:ForgetRequests()
end
