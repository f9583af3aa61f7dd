"""The role's quests, by the client's own tables: offers, criteria, escorts and rewards."""
import math

import records
from feature import answer, command, on
from features import character, items, movement, store, units
from features.growth import companions
from tables import pairs, rows, table

QUEST, GATHER, ESCORT, TRANSFER = 880, 881, 469, 519
OPEN_WORLD, GUILD_LAND = 1, 18  # the kinds of scenes that a role may travel to by itself
HELD, CRITERIA, OFFERS, SEEN = "QuestRecord", "QuestCriteriaRecord", "QuestAcceptRecord", "QuestRedPointRemoveRecord"
ESCORTS, FINISHED = "QuestFlowNpcRecord", "QuestFinishRecord"
LOOPS, LOOP_OFFERS = "LoopQuestRecord", "LoopQuestCanAcceptRecord"
STATE, CURRENT, PROGRESS, NEEDED, OF_QUEST, OF_LOOP = 1, 3, 2, 3, 4, 6  # columns
UNDER_WAY, DONE = 1, 2
KILL, TALK, COLLECT, PASS, PICK, WORK, REACH, FOLLOW, CATCH = "1", "2", "5", "7", "10", "11", "15", "19", "31"  # "CriteriaType"

units.NPCS.update({2301: {"Name": "Moonleaf", "NpcType": 0},
                   2302: {"Name": "Hermit", "Level": 40, "NpcType": 0},
                   2304: {"Name": "Goro", "Level": 10, "Force": units.MONSTERS}})
# Who comes into the criterion's scene when it begins.
CAST = {10201: [(2301, [-4, 0, 14]), (2301, [-7, 0, 17])], 10301: [(2302, [8, 0, 8])],
        10302: [(2003, [20, 0, -4]), (2003, [23, 0, -1])], 50101: [(2304, [-14, 0, -8])]}
LOOP_STEPS = {1: [301, 302]}  # the quests of each row of quest_group.xml
COINS_OF = {"Copper": 39999911, "Money": 39999911, "Silver": 39999912, "BindGold": 39999913, "Gold": 39999914, "Arean": 39999915,
            "HeroicPoint": 39999916, "HuntPoint": 39999919}  # a reward's columns
OPENS_LOOP = {201: 1}  # which is on offer for good once this quest is finished


def ids(row, column):
    return [int(part) for part in row.get(column, "").split(";") if part]


PROPERTIES = {"TaskTriggerRadius": "float", "AutoQuest": "qword", "Gathering": "byte"}
RECORDS = {HELD: ["qword", "byte", "byte", "qword", "qword", "qword", "dword", "float", "float", "float"],
           CRITERIA: ["qword", "byte", "word", "word", "qword", "dword", "string"],
           OFFERS: ["qword", "qword"], SEEN: ["qword"], ESCORTS: ["qword", "dword", "qword", "float", "float", "float"],
           FINISHED: ["dword", "dword", "byte", "string"],
           LOOPS: ["qword", "dword", "dword", "dword", "dword", "dword", "qword", "dword"],
           LOOP_OFFERS: ["qword", "qword"]}
ROLE = {"records": {OFFERS: [[id, 0] for id, quest in table("quest").items()
                             if quest.get("AcceptNpc") and not ids(quest, "preQuestList")]}}

when_finished = []  # function(session)


def bring_cast(session, criterion):
    scene_id, world = int(table("quest_criteria")[criterion].get("SceneID")), session.world
    for config, position in CAST.get(criterion, []):
        there = world.scenes[scene_id]["objects"]
        if any(one.get("position") == position and not one["properties"].get("Dead") for one in there.values()):
            continue
        one = units.npc(config, position)
        if scene_id == world.scene_id and session.sees_scene:
            session.send_to_all(world.add_object(one))
        else:
            there[world.identify(one)] = one


def begin(session, quest, criterion):
    row = table("quest_criteria")[criterion]
    needed = int((row.get("KillNpcList") or row.get("CollectItemList") or ",1").split(",")[1])
    bring_cast(session, criterion)
    inhabitants = session.world.scenes[int(row.get("SceneID"))]["inhabitants"].values()
    there = {str(one["properties"].get("ConfigID")) for one in inhabitants} | {str(config) for config, _ in CAST.get(criterion, [])}
    if row.get("TargetNpc", "0") not in there | {"0"}:
        session.tell("fault", text=f"criterion {criterion}: neither CAST nor the scene's OBJECTS has its TargetNpc")
    records.append(session, CRITERIA, [criterion, UNDER_WAY, 0, needed, quest, 0, ""])


def under_way(session, *kinds):
    """The criteria of these kinds that the role works on: their ids and their rows of the table."""
    held = ((cells[0], table("quest_criteria")[cells[0]]) for cells in records.rows(session, CRITERIA) if cells[STATE] == UNDER_WAY)
    return [(id, row) for id, row in held if row.get("CriteriaType") in kinds]


def advance(session, criterion):
    cells = records.cells_of(session, CRITERIA, criterion)
    records.change(session, CRITERIA, criterion, PROGRESS, cells[PROGRESS] + 1)
    if cells[PROGRESS] < cells[NEEDED]:
        return
    records.change(session, CRITERIA, criterion, STATE, DONE)
    quest = cells[OF_QUEST]
    steps = ids(table("quest")[quest], "CriteriaList")
    if table("quest")[quest].get("Step") == "true" and criterion != steps[-1]:
        following = steps[steps.index(criterion) + 1]
        records.remove(session, CRITERIA, criterion)
        begin(session, quest, following)
        records.change(session, HELD, quest, CURRENT, following)
    elif all(other[STATE] == DONE for other in records.rows(session, CRITERIA) if other[OF_QUEST] == quest):
        records.change(session, HELD, quest, STATE, DONE)


def drop(session, quest):
    for criterion in ids(table("quest")[quest], "CriteriaList"):
        records.remove(session, ESCORTS, criterion)
    records.remove(session, LOOPS, quest, OF_LOOP)
    records.remove(session, CRITERIA, quest, OF_QUEST)
    records.remove(session, HELD, quest)


def give_reward(session, award, kind="reward"):
    """The other kind, "award", has some more points."""
    row = table(kind)[award]

    def amount(column):
        return math.prod(map(int, row.get(column, "0").split("*")))

    character.learn(session, amount("Exp"))
    if row.get("PartnerExp"):
        companions.share(session, amount("PartnerExp"))
    money = [f"{coin},{amount(column)},0" for column, coin in COINS_OF.items() if row.get(column)]
    store.present(session, ";".join([*money, row.get("DefaultItemList", "")]))


@command("take quest")
def take(session, id, loop=0):
    """The role has this quest, whatever came before it."""
    quest = table("quest")[id]
    steps = ids(quest, "CriteriaList")
    for earlier in [id, *(other for other, row in table("quest").items() if row.get("Type") == quest.get("Type") == "1")]:
        records.remove(session, OFFERS, earlier)
    records.append(session, HELD, [id, UNDER_WAY, 0, steps[0], 0, loop, 0, 0, 0, 0])
    for criterion in steps[:1] if quest.get("Step") == "true" else steps:
        begin(session, id, criterion)
    count_collected(session)


def collected(session):
    """The criteria for which the role collects an item: their cells, and the item."""
    for cells in list(records.rows(session, CRITERIA)):
        row = table("quest_criteria")[cells[0]]
        if row.get("CriteriaType") == COLLECT:
            yield cells, int(row.get("CollectItemList").split(",")[0])


@answer(QUEST, 21)
def count_collected(session):
    """What has left the bag counts no more."""
    for (criterion, _, before, needed, quest, *_), item in collected(session):
        now = min(items.count(session, item), needed)
        if now != before:
            state = DONE if now == needed else UNDER_WAY
            records.change(session, CRITERIA, criterion, PROGRESS, now)
            records.change(session, CRITERIA, criterion, STATE, state)
            records.change(session, HELD, quest, STATE, state)


def take_step(session, loop, done):
    """The quest that follows so many steps of a loop quest, unless those were all."""
    steps = LOOP_STEPS[loop]
    if done < len(steps):
        records.append(session, LOOPS, [loop, 1, 1, done + 1, len(steps), 0, steps[done], 0])
        take(session, steps[done], loop)


@answer(QUEST, 1)
def accept(session, quest, loop):
    if records.has(session, OFFERS, quest):
        take(session, quest)
    elif records.has(session, LOOP_OFFERS, loop) and not records.has(session, LOOPS, loop):
        take_step(session, loop, 0)


@answer(QUEST, 2)
@answer(QUEST, 8)
def hand_in(session, quest, _loop):
    if [quest, DONE] not in (cells[:2] for cells in records.rows(session, HELD)):
        return
    for cells, item in collected(session):
        if cells[OF_QUEST] == quest:
            items.take(session, item, cells[NEEDED])
    give_reward(session, int(table("quest")[quest].get("AwardID")))  # after a fault here the quest is still there
    drop(session, quest)
    records.append(session, FINISHED, [quest, 1, 0, ""])
    for task in rows("adventure_manual"):
        if int(task.get("ProxyID")) == quest:
            store.present(session, task.get("RewardStr"))
    for following in ids(table("quest")[quest], "postQuestList"):
        records.append(session, OFFERS, [following, 0])
    if quest in OPENS_LOOP and not records.has(session, LOOP_OFFERS, OPENS_LOOP[quest]):
        records.append(session, LOOP_OFFERS, [OPENS_LOOP[quest], int(table("quest_group")[OPENS_LOOP[quest]].get("AcceptNpcId"))])
    for loop, steps in LOOP_STEPS.items():
        if quest in steps:
            take_step(session, loop, steps.index(quest) + 1)
    for listener in when_finished:
        listener(session)


@answer(QUEST, 4)
@answer(QUEST, 14)
def give_up(session, quest, _loop):
    if records.has(session, HELD, quest):
        drop(session, quest)
        if table("quest")[quest].get("AcceptNpc"):
            records.append(session, OFFERS, [quest, 0])


@answer(QUEST, 11)
@answer(QUEST, 12)
def note_quest_in_hand(session, quest=0):
    session.change_role(AutoQuest=quest)


@answer(QUEST, 15)
def criterion_met(session, criterion):
    if criterion in dict(under_way(session, TALK, REACH, FOLLOW)):
        advance(session, criterion)


@answer(QUEST, 20)
def offer_seen(session, quest):
    if not records.has(session, SEEN, quest):
        records.append(session, SEEN, [quest])


def count(session, kind, config):
    for criterion, row in under_way(session, kind):
        if int(row.get("TargetNpc")) == config:
            advance(session, criterion)


@on("tick")
def bring_foes_back(session):
    """Another player may have beaten those whom the role is after."""
    here = {one["properties"].get("ConfigID") for one in session.world.objects.values()}
    for criterion, row in under_way(session, KILL, CATCH):
        if session.sees_scene and int(row.get("SceneID")) == session.world.scene_id and int(row.get("TargetNpc")) not in here:
            bring_cast(session, criterion)


def level_passed(session, level):
    for criterion, row in under_way(session, PASS):
        if level in dict(pairs(row.get("PassChapterScene"))):
            advance(session, criterion)


@answer(GATHER, 1)
def begin_gathering(session):
    """Asked for again while the answer is late, by a tap and by the countdown, it begins once."""
    if session.role["properties"].get("Gathering"):
        return
    if not movement.is_busy(session, session.role["id"]):  # the player has been told with the gesture
        session.change_for_all(session.role["id"], Gathering=1)


@answer(GATHER, 3)
@on("leaving")
def end_gathering(session):
    session.change_for_all(session.role["id"], Gathering=0)


@on("beaten")
def drop_what_is_picked(session, _by):
    end_gathering(session)


@answer(GATHER, 2)
def gathered(session, kind, what, _button):
    """Something, or at a place, which the criterion itself names."""
    if not session.role["properties"].get("Gathering"):
        return
    end_gathering(session)
    if str(kind) == PICK:
        count(session, PICK, what)
    elif what in dict(under_way(session, WORK)):
        advance(session, what)


@on("killed")
def killed(session, id):
    for kind in (KILL, CATCH):
        count(session, kind, session.world.objects[id]["properties"].get("ConfigID"))


@answer(ESCORT, 1)
def escort_arrived(session, criterion, scene, npc, *position):
    records.remove(session, ESCORTS, npc, 2)
    records.append(session, ESCORTS, [criterion, scene, npc, *position])


@answer(ESCORT, 2)
@answer(ESCORT, 3)
def escort_gone(session, _criterion, npc, _next=None):
    records.remove(session, ESCORTS, npc, 2)


@answer(TRANSFER)
def transfer(session, scene):
    if scene not in session.world.scenes:
        raise ValueError(f"SCENES lacks {scene}")
    kind = session.world.scenes[scene]["properties"]["SceneType"]
    if kind == OPEN_WORLD or kind == GUILD_LAND and session.role["properties"].get("GuildGuid"):
        session.change_scene(scene)
