"""What the columns of the tables name, and what a row can't do without. The build stops where that is missing.

A column may hold a list. With /2 behind it only every second part is a name, as in "500001,3;500002,1", with /3 every third, and
with /: what stands before a colon, as in "KEY:12:Wave:3,KEY".
0 and -1 name nothing, and "@" begins a condition, as in "@Level]20,KEY". A value such as "Textures/Item/fan" needs no line
here: it begins with a folder of content/.
"""
import os
import pathlib
import re
import xml.etree.ElementTree as ElementTree

from pack import asset_name

# Rows of tables, by their IDs, and assets. The tables of skills go without their "_main" and "_other".
LINKS = {
    "item {} or equipment {}": """
        item.ValidItemId item.Compose/2 item.SelectItem/2 item.ChipId item.AimItem item.CoolDownType equipment.Compose/2
        award.DefaultItemList/3 reward.DefaultItemList/3 quest.itemList/2
        base_area.Award chapter.DropIcons/3 high_tower_floors.DropIcons high_tower_floors.FirstDropIcons charge_shop.ItemList1/3
        artifact.BreakConsume/2 artifact.ShenLianConsume/2 auction_desc.ItemList fashion_weapon.ItemID fashion_jewelry.ItemID
        equip_enchant.ItemID1/2 equip_enchant.ItemID2/2 equip_produce.BasicProduceMaterial/2 equip_produce.AddProduceMeterial/2
        equip_prop_random.EntryMaterialID/2 equip_prop_random.StrengthenMaterialID/2 equip_random_lock.NeedLockItem/2
        equip_strengthen.StrAddengthenMaterialID/2 equip_upgrade_star.MaterialCost/2 equip_random_suit.EquipID
        living_make_plan.CostItem/2 living_make_plan.OutPutItem/2 keepsake.ItemID keepsake_advance.Material/2
        guild_chase.award/3 guild_gather.ItemId hired_killer_level.NeedItem/2 level_award.Award
        ninja_delega.Award ninja_delega.MainRewardItem ninja_delega.CycleAward ninja_delega.ExtraReward/3 ninja_delega_award.ItemList/3
        partner.ChipId partner.ReplaceChipId partner.Consume1/2 partner.Consume2/2 partner.Consume3/2 partner.QualificationCost/2
        partnerupstage.Equip1 partnerupstage.Equip2 partner_skill_level.CostItem/2 skill_anger_cost.CostItem/2
        sevenday_login_award.Awards/2 seven_day_activity_rule.AwardItem social_action_view.ItemId
        zhanling_reward.NormalReward/3 zhanling_reward.HoardReward/3""",
    "item {} or equipment {} or npc {}": "quest_criteria.CollectItemList/2",
    "reward {}": """
        quest.AwardID Partner_Ation_Points.Reward activity_online_reward.rewardId high_tower_floors.FirstAward
        high_tower_floors.NormalAward limit_time_gift_trigger.RewardId mainchapter.DropItem1 mainchapter.DropItem2
        mainchapter.DropItem3 marry_reward.RewardId open_server_fund.RewardID qonda_fund.RewardID sporvek_fund.RewardID
        sign_config.RewardId sign_config.CumulativeID statue.ConsumeAwardID statue.FreeAwardID store_gift.items""",
    "quest {}": "quest.preQuestList quest.postQuestList adventure_manual.ProxyID guild_task.TaskGroup series.FirstQuestList series.LastQuestList",
    "quest_criteria {}": "quest.CriteriaList",
    "talk {}": "quest.AcceptNpcDlgID quest.SubmitNpcDlgID quest_criteria.TalkID quest_group.AcceptNpcDlgID",
    "story {}": """quest_criteria.AcceptTriggerStory quest_criteria.StartStoryID quest_criteria.WaitStoryID quest_criteria.ReachStoryID
        story.NextID marry_npc.StoryID""",
    "npc {} or func_npc {} or world_npc {} or trap_npc {}": """
        func_npc_option.ID quest.AcceptNpc quest.SubmitNpc quest_criteria.TargetNpc quest_criteria.KillNpcList/2
        quest_criteria.FlowNpc quest_criteria.FlowDestoryNpc quest_group.AcceptNpcId quest_group.ShowFlagNpcId
        quest_step.HideNpcList talk.NameID story.NpcId chapterdoor.NpcId client_create_npc.NpcID guild_gather.NpcId
        map_scenes_npclist.NpcId marry_npc.NPC npc_create_event.ConfigID team.NpcId""",
    "talk_content {}": "func_npc.BubbleId",
    "scene {} or scene_battle {}": """
        sceneidcomparision.ID map_scenes_npclist.ID
        quest.SceneID quest.AcceptAreaID quest.SubmitAreaID quest_criteria.SceneID quest_group.AcceptNpcScene
        chapter.SceneId chapter.scene client_create_npc.SceneID high_tower_floors.EntrySceneId map_big_positon.SceneId
        marry_miscellaneou.SceneId ninja_delega.SceneId Partner_Ation.Scene scene.MainId team.SceneId team_scene.scene
        un_follow_area.scene world_boss.LocationScene world_elite.LocationScene world_refresh_location.SceneId""",
    "chapter {}": "chapter.Unlocklevel partner.Battle1/4 partner.Battle2/4 partner.Battle3/4 quest_criteria.PassChapterScene/2",
    "mainchapter {}": "mainchapter.NextLevel",
    "partner {}": """chapter.LockPartner fashion_partner.PartnerId partner_fetter.FetterPartnerId partner_keepsake.PartnerID
        partner_tuji.PartnerId partnerupstage.PartnerId skill_partner_enchance.PartnerID""",
    "partner_skill {}": "partner.skillList partner_captainskill.CaptainSkill partner_skill_feature.SkillId partner_skill_level.SkillId",
    "skill {}": """
        artifact.Skill change_role.Attack01 npc_skill_pak.NormalSkill npc_skill_pak.RandomSkillLib buff.SpecialSkillId
        skill.CoolDownType skill_modify.EffectSkill skill_role_library.SkillGroup1 world_npc.SpecialSkillId""",
    "skill_info {}": """
        change_role.Skill01 change_role.Skill02 change_role.Skill03 change_role.Skill04 change_role.OmegaSkill
        skill_info.PreSkillId skill_info.NextSkillId skill_trick.Skill skill_up_consume.SkillId""",
    "skill_step {}": "skill.Step1 skill.Step2 skill.Step3 skill.Step4",
    "skill_step_params {}": "skill_step.StepParamId",
    "skill_shape {}": "skill.TargetShapeId",
    "skill_effect {}": "skill.SkillHurtEffect",
    "skill_cg {}": """
        skill.BeHurtEffect skill.WarningEffect skill_step.Effect skill_step.Effect1 skill_step.Effect2
        buff.Effect buff.EffectAdd buff.EffectDestroy world_npc.LingDangTriggerEffect""",
    "animator state {}": "skill_step.Action",
    "model's node {}": "fashion_weapon.path equipment.BandTrans",
    "skill_sound {}": "scene.Sound partner.CVpath",
    "magatama {}": "magatama.NextMagatamaId item.InitMagatamaId",
    "ModifyPack/equipment_base {}": "equipment.PropPack",
    "lan/en/queststring {}": """
        quest.Name quest.TitleID quest.UnCompleteDetailsID quest.CompleteInfoID quest.CompleteDetailsID
        quest_criteria.TrackInfoID quest_criteria.PromptMessage quest_criteria.GatherDesc talk.ContentID
        func_npc_option.DefaultTalk/: func_npc_option.BubbleTalk/:
        adventure_manual.Content adventure_manual.Name adventure_manual_diy.Content adventure_manual_diy.Name
        adventure_manual_job_info.Interest adventure_manual_job_info.Rumors quest_adventure.Talk
        quest_answer.Choose quest_answer.Question quest_criteria.PanelDesc quest_criteria.TaskBottomDesc quest_group.name
        quest_group.QuestPanelContent series.SeriesDes series.SeriesTitle""",
    "lan/en/queststring {} and lan/en/uistring {}": "quest.UnAcceptInfoID",  # on the main screen, and in the log
    "lan/en/uistring {}": """
        map_scenes_npclist.NpcName quest.UnAcceptDetailsID skill_info.Name skill_info.SkillInfo
        activity_remind.ActivityName adventure_manual.Describe adventure_manual_diy.Describe adventure_manual_NinjaLevel.Name
        auction_desc.Name auction_genre.Name auction_level.Name award.Name buff.BuffDes buff.Name capacity_weight.Desc
        chapter.BattleInfo chatlimitparam.ChannelName create_role.Bias1 create_role.Bias2 create_role.Name create_role.Text1
        deployment_recommend.String draw_lotterytab.bg_name draw_prize_probability_gain.Name draw_prize_string.Describe
        equip_produce.UIString fashion_partner.Desc1 fashion_partner.Name function_guide_config.Tip Function_UnLock.Des
        guild_big_wage.HintTextId guild_big_wage.NameId guild_build.Des guild_build.Name guild_fast_answer.TextId
        guild_main.BtnLabel guild_main.Name guild_main.Time guild_redpack.Name guild_task.name guild_training.Name
        guild_wage.DescId guild_wage.NameId guild_welfare.BtnLabel guild_welfare.Des guild_welfare.Name itembutton.Des1
        limit_time_gift_trigger.Name link.Des1 losejump.name mainchapter.LockDecs marry_reward.MarryTypeDec
        ninja_delega.ActivityDesc ninja_delega.ActivityName ninja_delega.TimeDesc open_server_fund.ConditionDesc
        Partner_Ation.SceneName partner_captainskill.Desc partner_captainskill.SkillInfo partner_fetter.Desc partner_fetter.Name
        partner_life.life1 partner_life.life2 partner_life.Name partner_life.title1 partner_life.title2 partner_skill.SkillInfo
        partner_skill_level.Desc playerinfo.Name playertext.Text1 playertext.Text3 playertext.Text6 qonda_fund.ConditionDesc
        quest_group.QuestPanelDesc quest_group.QuestPanelTitle rank_btn_conf.Decs1 rank_btn_conf.Decs2 sceneidcomparision.NpcName
        shop_exchange_manage.Decs1 shop_exchange_manage.Decs2 skill.DBM skill_genre.GenreName skill_partner_enchance.NewSkillName
        skill_trick.Name skillequip.Tips social_action_view.BubbleText social_action_view.Name Soon_UnLock.Name
        sporvek_fund.ConditionDesc strong_power_str.PowerStr strong_strategy.Decs1 strong_strategy.Decs2 suit_prop.String
        talk_content.Content team.desc team.maindesc temperament_prop.Name uicapital.panelHelpInfoOfUiString
        uicapital.panelNameOfUIString uitab.panelNameOfUIString vip_rule.Name week_fund.ConditionDesc zhanling_namestring.Desc
        zhanling_namestring.Name zhanling_namestring.TaskCompleted""",
    "lan/en/namestring {}": "sceneidcomparision.Name map_big_positon.Desc item.ID equipment.ID npc.ID func_npc.ID",
    "lan/en/propstring {}_des": "item.ID equipment.ID",
    "uipanel {}": """
        activity_entrance.OpenPanel activity_reward_btn.OpenPanel banner.Panel bonus_reward_btn.OpenPanel function_switch.PanelName
        itembutton.UIPanel link.UIPanel losejump.param ninja_delega.PanelId uicapital.Name uitab.Panel""",
    "sceneidcomparision {}": "scene.ID",
    "mapproperty {}": "scene.MiniMap scene_battle.MiniMap",
    "Prefab/UI/{}": "uipanel.Name",
    "Prefab/Character/Npc/{} or Prefab/Character/Role/{}": """
        npc.Resource npc.ResourceB func_npc.Resource world_npc.Resource world_npc.ResourceB""",
    "Prefab/Character/Weapon/{} and modelviewer {} and fashion_weapon with the ModelID {}": "equipment.Model",
    "Prefab/Character/Weapon/{}": "fashion_weapon.ModelID",
    "Prefab/Character/Partner/{} and Prefab/Character/Partner/{}Talk and modelviewer {}": "partner.model",
    "Prefab/Character/Jewelry/{}": "fashion_jewelry.ModelID",
    "Prefab/Character/FashionColor/{}": "fashion.ColorPath",
    "Prefab/Effect/{} or Prefab/Effect/Low/{} and Prefab/Effect/Mid/{} and Prefab/Effect/High/{}": "skill_cg.Path",
    "Prefab/Sound/{}": "skill_sound.Path",
    "MiniMap/{}": "mapproperty.mapId",
    "Scenes/{} and Scenes/{}/root and Scenes/{}/GameSceneCamera": "scene.Resource scene_battle.Resource",
    "Scenes/{}": "scene.HighResource",
    "Scenes/{}/colliders": "scene.MapPath scene_battle.MapPath",
    "Textures/jiaohu/{}": "quest_criteria.GatherBtnList",
    "Prefab/CopyMap/{}": "mainchapter.ID",
    "Textures/Buff/{}": "buff.Icon",
}
# Columns that a table's rows do nothing without; of A|B one will do. Behind the table may stand which rows are meant. A row that
# is to have none says so: Model="".
REQUIRED = {
    "scene": "ID Resource MapPath SceneType",
    "npc": "ID Script Resource",
    "func_npc": "ID Script Resource",
    "world_npc": "ID Script Resource",
    "func_npc_option BubbleTalk": "Range BubbleSpeak",
    "quest": "ID Type TitleID SceneID AwardID CriteriaList SubmitNpc|LibertySubmit CompleteInfoID CompleteDetailsID",
    "quest AcceptNpc": "AcceptAreaID AcceptNpcPos AcceptNpcDlgID UnAcceptInfoID UnAcceptDetailsID",
    "quest SubmitNpc": "SubmitAreaID SubmitNpcPos SubmitNpcDlgID",
    "quest_criteria": "ID CriteriaType TrackInfoID SceneID",
    "quest_criteria CriteriaType=1": "TargetNpc TargetNpcPos KillNpcList",
    "quest_criteria CriteriaType=2": "TargetNpc TargetNpcPos TalkID",
    "quest_criteria CriteriaType=5": "CollectItemList",
    "quest_criteria CriteriaType=7": "PassChapterScene",
    "quest_criteria CriteriaType=10": "TargetNpc TargetNpcPos CollectItemList",
    "quest_criteria CriteriaType=11": "Position Radius",
    "quest_criteria CriteriaType=15": "Position Radius",
    "quest_criteria CriteriaType=19": "FlowNpc FlowNpcBornPos FlowNpcTargetPos",
    "talk": "ID ContentID",
    "chapter": "ID Name SceneId LevelLimit",
    "item": "ID Photo",
    "equipment": "ID Photo EquipType PropPack Model",
    "fashion_weapon": "Weapon Job ModelID path",
    "skill": "ID Step1",
    "skill BeHurtEffect": "TargetShapeId",
    "skill_step": "ID StepParamId",
    "skill_shape": "ID HitShape",
    "skill_cg": "ID Path",
    "skill_info": "ID MaxLevel",
    "uipanel": "ID Name",
    "sceneidcomparision": "ID Name GroupId",
    "map_scenes_npclist": "ID",
}
PLACES = """
    quest.AcceptNpcPos quest.SubmitNpcPos quest_group.AcceptNpcPos quest_criteria.Position quest_criteria.TargetNpcPos
    map_big_positon.PosId ninja_delega.Pos guild_gather.Pos activity_control.NpcTargetPos""".split()
PLACE = re.compile(r"-?[\d.]+(,-?[\d.]+){2}")
MISTYPED = re.compile(r"(?=.*\d)(?=.*[OolI])[\d.,;:|* OolI-]+")  # 2O0 or 500001,l,1
NAMED_BY = {"uipanel": "name", "mapproperty": "mapid"}  # instead of their ID


def short(table):
    return re.sub("^(skill.*)_(main|other)$", r"\1", table)


def lacking(table, row):
    """The columns that it can't do without."""
    there = {*row.keys(), *(f"{column}={value}" for column, value in row.items())}
    for kind, columns in REQUIRED.items():
        of, *facts = kind.split()
        if of == table and there.issuperset(facts):
            yield from (one for one in columns.split() if there.isdisjoint(one.split("|")))


class Links:
    def __init__(self, tables, content):
        """`tables` has the roots of each table's files, by their paths."""
        self.tables = tables
        self.there = {f"{short(table)} {value}" for table, files in tables.items() for root in files.values()
                      for element in root.iter() for column, value in element.items()
                      if column.lower() == NAMED_BY.get(table, "id")}
        self.there |= {f"animator state {state.get('name')}" for file in content.glob("Animator/*.xml")
                       for state in ElementTree.parse(file).iter("State")}
        self.there |= {f"model's node {name}" for file in content.glob("Looks/*.xml")
                       for parent in ElementTree.parse(file).iter("Object")
                       for name in (parent.get("name"), *(f"{parent.get('name')}/{child.get('name')}" for child in parent))}
        self.there |= {asset_name(pathlib.Path(folder, file).relative_to(content).as_posix())
                       for folder, _, files in os.walk(content) for file in files}
        self.there |= {f"fashion_weapon with the ModelID {model}" for root in tables.get("fashion_weapon", {}).values()
                       for row in root for model in row.get("ModelID", "").split(",")}
        self.panels = [*content.glob("panels/**/*.xml")]
        self.there |= {f"lan/en/uistring {text.get('ID')}" for file in content.glob("Resources/Local/en/*.xml")
                       for text in ElementTree.parse(file).iter("Text")}  # those of the start
        self.path = re.compile(f"(?:{'|'.join(folder.name for folder in content.iterdir() if folder.is_dir())})/[^;,:|]+")
        self.targets = {}
        for target, columns in LINKS.items():
            for column, _, distance in (column.partition("/") for column in columns.split()):
                self.targets[column] = target, distance

    def missing(self, column, value):
        """What there should be for this value and isn't."""
        if "/" in value and (paths := self.path.findall(value)):
            return [path for path in paths if path.lower() not in self.there]
        target, distance = self.targets.get(column, ("", ""))
        if distance == ":":
            value, distance = re.sub(":[^,]*", "", value), ""
        parts = re.split("[;,:|]", value)[::int(distance or 1)] if target else []
        names = [part for part in parts if part not in ("", "0", "-1") and part[0] != "@"]
        return filter(None, (self.missing_of(target.replace("{}", name)) for name in names))

    def missing_of(self, target):
        lacking = [[one for one in choice.split(" and ") if not {one, one.lower()} & self.there] for choice in target.split(" or ")]
        return " or ".join(map(" and ".join, lacking)) if all(lacking) else None

    def faults(self):
        for table, files in self.tables.items():
            for file, root in files.items():
                yield from (f"{file}: {fault}" for fault in self.faults_in(short(table), root))
        for file in self.panels:
            yield from (f"{file}: {fault}" for fault in self.keys_in(file))

    def faults_in(self, table, element, *rows):
        if element.attrib:
            ids = [value for column, value in element.items() if column.lower() == "id"] or element.attrib.values()
            rows += f"{element.tag} {next(iter(ids))}",
        for column, value in element.items():
            yield from (f"{' '.join(rows)}, {column}: there is no {what}" for what in self.missing(f"{table}.{column}", value))
            if not table.startswith("lan/") and MISTYPED.fullmatch(value):
                yield f"{' '.join(rows)}, {column}: {value} has letters among its digits"
            elif f"{table}.{column}" in PLACES and value and not PLACE.fullmatch(value):
                yield f"{' '.join(rows)}, {column}: {value} is no place, such as 8,0,13.5"
        if len(rows) == 1 and element.attrib:
            yield from (f"{rows[0]}: it has no {column}" for column in lacking(table, element))
        for child in element:
            yield from self.faults_in(table, child, *rows)

    def keys_in(self, panel):
        """Its texts that are missing. A fault in the file itself is the packer's."""
        try:
            parts = [*ElementTree.parse(panel).iter("Object")]
        except ElementTree.ParseError:
            return
        for part in parts:
            key = part.get("key", "")
            if key and "$" not in key and f"lan/en/uistring {key}" not in self.there:
                yield f"object '{part.get('name')}', key: there is no lan/en/uistring {key}"
