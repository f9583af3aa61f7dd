/*
 * Runs short Lua snippets against a client that has entered the game, to check what scripts see of
 * the C++ classes. The game is entered once, then the snippets run in the order of the list, so
 * they share the client's tables and singletons. A snippet holds its own checks as Lua asserts,
 * and a failed one comes back to C++ as an Error that is reported together with the snippet's
 * text. Several snippets are about the difference between nil and an empty text, which has to
 * survive the way between the two languages.
 */
#include "Lua.h"
#include "app/scripting/LuaManager.h"
#include "session/SessionTest.h"

namespace game {
namespace {

class ClientForScriptsTest : public SessionTest {};

// Some expected values are worked out by hand. 90000 seconds are one day of 86400 and 3600 more,
// thus day 1 and hour 1; 400 days after the start of 1970 lie in 1971, as 1970 has 365. The
// separator 59 is the code of ';'. Splitting '131' at '3' leaves two numbers, 1 and 1. DefValueDic
// is expected not to store a value equal to its default, so key 1 is absent yet reads as '', and a
// second Add for key 2 leaves the first value.
TEST_F(ClientForScriptsTest, ScriptsUseTheRunningClient) {
  // Ends the test when the game can't be entered, since the snippets reach for what is there only
  // afterwards, such as item 500001 or the receiver of NetManager.
  ASSERT_TRUE(EnterGame());
  // The snippets are raw strings, so C++ leaves backslashes alone and Lua reads '\250' as the
  // decimal byte 250, the id that the handler is added under. In an ordinary literal C++ would
  // take it as octal, 168. A snippet that changes shared state should put it back, as later ones
  // read the same client: FightServerId ends as nil, and item 500001 returns to mItemDic before
  // the exporter snippet walks all rows.
  for (const char* code : {
           R"(local host = LuaManager.Instance
              host:AddUITable('Shop', {price = 3})
              assert(host:GetPanelLuaValue('Shop', 'price') == 3 and host:GetPanelLuaValue('None', 'price') == nil)
              assert(host:GetGlobalLuaValue('print') == print and host:GetGlobalLuaValue('none') == nil)
              assert(host:GetUILua('None') == nil and host:HasUILua('None') and host:LoadLua('None') == nil))",
           R"(assert(UIPanelData.GetUIPanelName(64000) == nil and UICapitalData.GetUICapitalType(-1) == nil)
              assert(GlobalData.GetUIAssociated('None') == nil and IResManager.Instance:GetVideoPath('none') == nil)
              assert(FashionData.GetFashionPackPropName(-1) == nil and GameObj().Ident == nil)
              assert(ClientConstDefine.MessageBoxPanelData(2, 'info', nil, nil, nil, nil).msg_title == nil))",
           R"(assert(GlobalData.FightServerId == nil and GlobalData.ChannelName == '')
              GlobalData.FightServerId = '7'
              assert(GlobalData.FightServerId == '7')
              GlobalData.FightServerId = nil
              assert(GlobalData.FightServerId == nil))",
           R"(local npc = SceneObject.Create('npc'):Add(NpcObject)
              npc.Script = nil  -- by its setter
              assert(npc.Script == nil)
              npc.Script = ''
              assert(npc.Script == ''))",
           R"(assert(GlobalData.Languages == nil)
              GlobalData.Languages = {}
              table.insert(GlobalData.Languages, 'en')
              assert(table.remove(GlobalData.Languages) == 'en' and #GlobalData.Languages == 0)
              GlobalData.Languages = nil
              assert(GlobalData.Languages == nil))",
           R"(local row = SkillInfo()
              assert(row.mSkillStepType == nil and row.mSubParam == nil and row.mSkillSteps == nil)
              row.mSubParam = ''
              assert(row.mSubParam == '' and IBuff().BuffDesc == nil)
              assert(SkillData.GetSkillInfo(20010121).mSubParam == ''))",
           R"(assert(GameTools.GetPlayerModel(9, 1) == '')
              local kind = CreateRoleItem()
              CreateRoleData.mConfigDic[91] = kind
              assert(GameTools.GetPlayerModel(9, 1) == nil)
              kind.Model = ''
              assert(GameTools.GetPlayerModel(9, 1) == ''))",
           R"(local cache = CacheManager.Instance
              cache:AddStaticCacheObject('kept', Material(), 1)
              assert(cache.mStaticCacheDic.kept.path == 'kept' and cache.mCacheObjectDic.kept == nil))",
           R"(local follower = {on_record_clear = function() end}
              RecordSystem.RegistRecordCallback('bag', follower, '5-5')
              local followers = RecordSystem.mRecords['5-5'].bag
              assert(#followers == 1)
              RecordSystem.UnRegistRecordCallback('bag', followers[1], '5-5')
              assert(RecordSystem.mRecords['5-5'] == nil))",
           R"(local record = GameRecord(2)
              record:SetColType(1, VarType.String)
              assert(record.colTypes[0] == 0 and record.colTypes[1] == VarType.String)
              assert(GameProperty(Var(VarType.Int, 5)):getPropValueString() == ''))",
           "assert(IGameObj == GameObj and IGameReceiver.GetRoleCount and IGameClient() and IGameSock ~= "
           "GameSock)",
           R"(local camera = SceneObject.Create('camera'):Add(Camera)
              assert(not pcall(camera.Attach, camera, CameraMoment.AfterEffects, nil))
              camera:Render())",
           // Its type is an alias of another folder, for a class that is only declared there.
           "assert(SceneObject.Create('panel'):Add(MainFightPanel).mOtherBuffCDArr)",
           R"(local row = ItemData.mItemDic[500001]
              assert(row == ItemData.GetItem(500001))
              ItemData.mItemDic[500001] = nil
              collectgarbage()
              assert(ItemData.GetItem(500001) == nil and row.ID == 500001)
              ItemData.mItemDic[500001] = row)",
           // A character is a text of one, or its number.
           R"(local parse = StringParseUntil
              assert(#parse.ParseStr2List('a;3;b', ';') == 3 and #parse.ParseStr2IntList('131', '3') == 2)
              assert(#parse.ParseStr2List('a;b', 59) == 2 and not pcall(parse.ParseStr2List, 'a;b', ';;'))
              assert(GameTools.MyOnValidateInput('', 0, '忍') == 0x5FCD))",
           R"(local rare = DefValueDic('')
              rare:Add(1, '') rare:Add(2, 'first') rare:Add(2, 'second')
              assert(not rare:Has(1) and rare:GetValue(1) == '' and rare:GetValue(2) == 'first')
              assert(ItemData.sEffectID:GetValue(500001) == 'HP'))",
           R"(local pool = ObjectPool()
              pool.OnCreateNewObject = function() return {} end
              local spare = pool:GetCacheInstance()
              pool:FreeCacheInstance(spare) pool:FreeCacheInstance(spare)
              assert(pool:GetCacheInstance() == spare and pool:GetCacheInstance() ~= spare))",
           R"(local exporter = ItemDataTransfer.Instance
              exporter.m_bNeedGenerate = true
              for _, row in pairs(ItemData.mItemDic) do exporter:ConfigToLuaTable(row) end
              local rows = load(exporter:LuaHeader('Items') .. exporter:LuaContent('Items', 0) .. exporter:LuaFeet('Items'))()
              assert(rows[500002].SellPrice == 12 and rows[500002].InstanceNumber == nil)
              ItemDataTransfer.Release())",
           R"(local rect = SceneObject.Create('rect'):Add(RectTransform)
              rect:SetPosition(1, 2, 3)
              rect:SetPosition(-1, 5, -1) -- as for any transform, -1 keeps an axis
              assert(rect.LocalPosition == Vector3(1, 5, 3)))",
           R"(local day, hour = TimeSyncManager.Instance:ConvertSecondToDate(90000)
              assert(day == 1 and hour == 1 and TimeSyncManager.Instance:GetCurDaySurplus().TotalSeconds <= 86400)
              assert(TimeSyncManager.Instance:ConvertSecsToDateTime(400 * 86400).Year == 1971)
              LogManager.Instance:LogException(select(2, pcall(error, 'caught'))))",
           R"(GlobalData.AddPreLoadNameRes('hall', 'floor')
              table.insert(GlobalData.GetInstNameResList('hall'), 'roof')
              assert(#GlobalData.GetInstNameResList('hall') == 2))",
           R"(local received
              local receiver = NetManager.Instance.GameRecv
              receiver.m_RecvHandle:AddEvent(250, function(id, message) received = message end)
              receiver:ProcessMsg('\250new')
              assert(received == '\250new'))",
           R"(local session = NetManager.Instance
              local mirror = session.GameClient
              session.GameClient = GameClient()
              collectgarbage()
              assert(session.GameClient:GetCurrentScene() == nil)
              session.GameClient = mirror)",
       }) {
    // The try stands inside the loop, so one failing snippet doesn't keep the later ones from
    // running.
    try {
      // Two snippets call collectgarbage to test ownership: a row taken out of mItemDic must live
      // on through the local that holds it, and a GameClient made in Lua through the field it was
      // assigned to.
      Lua(code);
    } catch (const Error& error) {
      // All snippets fail at this same place in the C++ code, so the message needs the snippet's
      // text to tell which one it was.
      ADD_FAILURE() << error.what() << "\n" << code;
    }
  }
}

}  // namespace
}  // namespace game
