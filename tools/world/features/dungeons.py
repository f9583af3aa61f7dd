"""The chapters of the story with their levels and star chests, and the daily activities with their awards."""
import copy
import itertools
import time
from collections import Counter

import records
from feature import answer, command, on
from features import clock, quests, skills, store
from features.main_screen import damage_list
from features.social import teams
from features.units import npc
from tables import rows, table

CHAPTER, DAILY = 512, 518
PASSES, CHESTS = "clone_player_pass_history_record", "clone_player_recv_star_record"
ACTIVITIES, AWARDS = "ninja_delega_activity_rec", "ninja_activity_award_rec"
CLAIMABLE, TAKEN, CLOSED = 1, 2, 2
WAR, LOG_IN = 5, 101  # activities
ENTER, LEAVE, TAKE_CHEST, PROGRESS, LEAVE_FOR_QUEST, WEEK = 1, 2, 3, 4, 6, 7  # of CHAPTER
DUNGEON, FOX_HOLLOW, NIGHT_PATH, PRACTICE_YARD, SHRINE = 3001, 3002, 3003, 3201, 2101
FOX, FOX_KING, ALL_STARS, WORTH_OF_ACTIVITY = 2003, 2004, 111, 10
TEAMS, TOWER, PRACTICE, TRIALS = 70401, 70501, 70601, 70801  # the thousands of their levels
STORY, OTHER_TYPES = 2, {TEAMS: 6, TOWER: 7, TRIALS: 20}  # types of the dungeon
CLIENT_FIGHTS = {PRACTICE, TRIALS}  # where the role is alone, its client decides whom it strikes
SHIELD = 100  # of the tower's boss
TEAMS_REWARD = 707
POINTS = 300  # for all foes of a practice
CAST = {}  # who waits in a level where it isn't two foxes, as npc(config, position)

SCENES = {DUNGEON: {"properties": {"SceneType": STORY, "Name": "Dungeon", "Resource": "10620001"}, "arrival": [0, 0, -10]},
          FOX_HOLLOW: {"properties": {"SceneType": STORY, "Name": "Fox Hollow", "Resource": "10620001"}, "arrival": [0, 0, -10]},
          NIGHT_PATH: {"properties": {"SceneType": STORY, "Name": "Bamboo Path", "Resource": "10620001"}, "arrival": [0, 0, -10],
                       "time": "night"},
          PRACTICE_YARD: {"properties": {"SceneType": 34, "Name": "Practice Yard", "Resource": "10620001"}, "arrival": [0, 0, -10]},
          SHRINE: {"properties": {"SceneType": 6, "Name": "Sunken Shrine", "Resource": "10620001"}, "arrival": [0, 0, -10]}}


class Run:
    """Of a team, or of who has none, through a level."""
    def __init__(self, level, cast, foes):
        self.level, self.cast, self.foes = level, cast, foes  # who of the cast still stands
        self.dealt, self.begun = Counter(), clock.now()  # the damage by player

    def points(self):
        return POINTS - POINTS * len(self.foes) // len(self.cast)


runs = {}  # by their scenes, which are copies of those above
copies = itertools.count(1_000_000)

PROPERTIES = {"DailyActivityValue": "dword", "VelishaTrialPassLevel": "dword"}
RECORDS = {PASSES: ["qword", "qword", "byte"], CHESTS: ["qword", "byte", "byte", "byte"],
           ACTIVITIES: ["dword", "dword", "dword", "byte", "dword", "dword", "string", "dword"], AWARDS: ["dword", "dword"]}


def activity(id, done=0, allowed=0, state=0, opens="", day=0):
    return [id, done, allowed, state, 0, 0, opens, day]


def at_its_time(id, done=0):
    """An activity that opens for an hour at each of its times, and counts once."""
    slots = {row.get("Type"): row.get("Time") for row in rows("time_table_base")}
    groups = [group.split("|") for group in table("ninja_delega")[id].get("TimeType").split(";")]
    openings = sorted((int(day), slots[slot]) for days, chosen in groups for day in days.split(",") for slot in chosen.split(","))
    an_hour_ago, now = (time.localtime(clock.now() - ago) for ago in (3600, 0))
    an_hour_ago, now = ((at.tm_wday + 1, time.strftime("%H:%M", at)) for at in (an_hour_ago, now))
    if any(an_hour_ago < each <= now for each in openings):
        return activity(id, done, 1)
    day, opens = next((each for each in openings if each > now), openings[0])
    return activity(id, state=CLOSED, opens=opens, day=day)


ROLE = {"properties": {"DailyActivityValue": 45, "VelishaTrialPassLevel": 2},
        "records": {PASSES: [[70101001, 80, 111]], CHESTS: [[70101000, 0, 0, 0], [70102000, 0, 0, 0]],
                    ACTIVITIES: [activity(73), activity(74), activity(12, 2, 3), activity(43), activity(75), activity(76), activity(4, 1, 4),
                                 activity(8, 0, 1), activity(9, 0, 1), activity(LOG_IN, 1, 1), at_its_time(WAR)],
                    AWARDS: [[20, TAKEN], [40, CLAIMABLE], [60, 0]]}}


@on("created")
def begin_anew(session, *_choices):
    """Who has only just come hasn't passed or done anything yet."""
    role = session.role
    role["properties"].update(DailyActivityValue=WORTH_OF_ACTIVITY, VelishaTrialPassLevel=0)
    role["records"][PASSES] = []
    for cells in role["records"][ACTIVITIES]:
        cells[1] = int(cells[0] == LOG_IN)
    for cells in role["records"][AWARDS]:
        cells[1] = 0


def claim(session, record, key, column, before, after):
    """False for what the role has already, as by a second tap before the answer."""
    cells = records.cells_of(session, record, key)
    if cells[column] == after:
        return False
    if cells[column] != before:
        raise ValueError(f"{record} has {cells}: that can't be claimed")
    records.change(session, record, key, column, after)
    return True


@answer(CHAPTER, TAKE_CHEST)
def take_chest(session, chapter, chest):
    if claim(session, CHESTS, chapter, chest, 0, 1):
        store.present(session, store.reward(table("mainchapter")[chapter].get(f"DropItem{chest}")))


@answer(DAILY, 1)
def claim_award(session, value):
    if not claim(session, AWARDS, value, 1, CLAIMABLE, TAKEN):
        return
    for row in table("ninja_delega_award").values():
        if int(row.get("ActivityValue")) == value:
            store.present(session, row.get("ItemList"))


@command("pass")
def pass_copy(session, level, stars=100):
    """The role has passed a level; `stars` has a digit for each condition."""
    if not records.has(session, PASSES, level):
        records.append(session, PASSES, [level, 60, stars])


def complete(session, activity_id):
    """Counts an activity, which earns the day's awards. False when it is closed, or has been done often enough."""
    _, done, allowed, state, *_ = records.cells_of(session, ACTIVITIES, activity_id)
    row = table("ninja_delega")[activity_id]
    if state == CLOSED or done >= allowed + int(row.get("OtherNum", 0)):
        return False
    most = int(row.get("MaxActivityValue", WORTH_OF_ACTIVITY))
    if row.get("MainType", "").startswith("3-"):  # a copy for one, whose card shows it as what each time is worth
        most *= allowed
    worth = WORTH_OF_ACTIVITY if done * WORTH_OF_ACTIVITY < most else 0
    value = session.role["properties"]["DailyActivityValue"] + worth
    records.change(session, ACTIVITIES, activity_id, 1, done + 1)
    session.change_role(DailyActivityValue=value)
    for needed, state in records.rows(session, AWARDS):
        if needed <= value and not state:
            records.change(session, AWARDS, needed, 1, CLAIMABLE)
    session.announce("daily task")
    return True


@on("ready")
def tell_week(session):
    """Some awards go by it."""
    session.send_custom(CHAPTER, WEEK, clock.week())


def award_of_week(activity_id):
    """They take turns as the drops of the timed tower do."""
    weeks = len({row.get("Week") for row in rows("time_limit_tower_awards")})
    return table("ninja_delega")[activity_id].get("CycleAward").split(";")[clock.week() % weeks]


@on("new day")
def begin_day(session, _is_new_week):
    tell_week(session)
    for record in (ACTIVITIES, AWARDS):
        for id, *_ in records.rows(session, record):
            records.change(session, record, id, 1, 0)
    session.change_role(DailyActivityValue=0)
    complete(session, LOG_IN)


@on("tick")
def open_war(session):
    cells = records.cells_of(session, ACTIVITIES, WAR)
    if cells != (by_now := at_its_time(WAR, cells[1])):
        for column, value in enumerate(by_now):
            records.change(session, ACTIVITIES, WAR, column, value)


def complete_trial(session, level):
    """An activity may lead to a level."""
    for id, activity in table("ninja_delega").items():
        if activity.get("CustomType") == str(level):
            if complete(session, id):
                session.change_role(VelishaTrialPassLevel=session.role["properties"]["VelishaTrialPassLevel"] + 1)


def loot_of(level, is_first):
    """What the client's panels promise for it."""
    kind, number = divmod(level, 1000)
    if kind == TOWER:
        rewards = [table("high_tower_floors")[number].get("FirstAward" if is_first else "NormalAward")]
    elif kind == TEAMS:
        rewards = [TEAMS_REWARD]
    else:
        return table("chapter")[level].get("DropIcons") if level in table("chapter") else ""
    return ";".join(map(store.reward, rewards))


def lowest_level(level):
    """That a role needs for it. The client's panels know it too."""
    kind, number = divmod(level, 1000)
    if kind == TOWER:
        return int(table("high_tower_floors")[number].get("LimitLevel"))
    return int(table("chapter")[level].get("LevelLimit")) if level in table("chapter") else 0


def players_in(session, place):
    return [one for one in session.server.sessions if one.entered and one.world.scene_id == place]


def may_all_go_on(session, place, level):
    """Those who have stayed after the last fight, also who has lost the connection there."""
    roles = [world.role["properties"] for world in session.server.worlds.values() if world.role and world.scene_id == place]
    return not runs[place].foes and all(role["Level"] >= lowest_level(level) for role in roles)


def find_place(session, scene, level):
    """Where the team plays this level or has ended another, or else a place of its own."""
    for one in [session, *teams.mates(session)] if level // 1000 not in CLIENT_FIGHTS else []:
        place = one.world.scene_id
        if place in runs and one.world.scene["ID"] == scene and (runs[place].level == level or may_all_go_on(session, place, level)):
            return place
    place, scenes = next(copies), session.world.scenes
    scenes[place] = {**scenes[scene], "properties": dict(scenes[scene]["properties"]), "objects": {}}
    return place


def scene_of(level):
    if level in table("chapter"):
        return int(table("chapter")[level].get("SceneId"))
    if level in table("multi_scene"):
        return int(table("multi_scene")[level].get("SceneID").split(",")[1])  # as "1,2101"
    return PRACTICE_YARD if level // 1000 == PRACTICE else DUNGEON


@answer(CHAPTER, ENTER)
def enter(session, level):
    """Who comes to a level that his team is playing joins in."""
    kind, number = divmod(level, 1000)
    if kind == TRIALS and records.has(session, PASSES, level):
        return
    if kind == TRIALS or kind == TOWER and table("high_tower_floors")[number].get("isBoss") == "1":
        foes = [{**npc(FOX_KING, [0, 0, -3], Hp=1200, MaxHp=1200), "records": {"damage_absorb_rec": [[1, SHIELD]]} if kind == TOWER else {}}]
    else:
        foes = copy.deepcopy(CAST.get(level)) or [npc(FOX, [x, 0, -4], Hp=80, MaxHp=80) for x in (-1, 1)]
    place = find_place(session, scene_of(level), level)
    inside = [one for one in players_in(session, place) if one is not session]
    if inside and runs[place].foes:
        return session.visit_scene(place)
    objects = {session.world.identify(foe): foe for foe in foes}
    session.world.scenes[place]["objects"] = {**{one.world.role_id: one.role for one in inside}, **objects}
    runs[place] = Run(level, foes, set(objects))
    session.world.scenes[place]["from_level"] = lowest_level(level)
    if kind != PRACTICE:
        session.world.scenes[place]["properties"]["SceneType"] = OTHER_TYPES.get(kind, STORY)
    for one in inside:  # who has stayed after the last fight
        one.send(*one.world.show_objects(foes))
        tell_progress(one)
    session.visit_scene(place)
    role = session.role["properties"]
    if kind == TEAMS and role["RGuid"] == role["LeaderID"]:
        teams.gather(session)


@answer(CHAPTER, LEAVE)
@answer(CHAPTER, LEAVE_FOR_QUEST)
def leave(session):
    session.end_visit()


@on("entering")
def choose_fight_mode(session):
    run = runs.get(session.world.scene_id)
    session.role["properties"]["ClientFightMode"] = int(bool(run) and run.level // 1000 in CLIENT_FIGHTS)


@on("ready")
def tell_progress(session):
    if run := runs.get(session.world.scene_id):
        session.send_custom(CHAPTER, PROGRESS, ("int64", run.level), len(run.foes), run.points())


@on("killed")
def count_kill(session, id):
    run = runs.get(session.world.scene_id)
    if not run or id not in run.foes:
        return
    before = run.points()
    run.foes.remove(id)
    if run.level // 1000 == PRACTICE:
        award_points(session, before, run.points())
    for one in players_in(session, session.world.scene_id):
        if not run.foes:
            finish(one, run.level)
        tell_progress(one)


def award_points(session, before, now):
    """At once, as whoever leaves a practice early keeps what he has reached."""
    reached = [row.get("Reward") for row in table("Partner_Ation_Points").values() if before < int(row.get("Points")) <= now]
    store.present(session, ";".join(map(store.reward, reached)))


def finish(session, level):
    is_first = not records.has(session, PASSES, level)
    pass_copy(session, level, ALL_STARS)
    store.present(session, loot_of(level, is_first))
    quests.level_passed(session, level)
    complete_trial(session, level)


@on("ready")
@on("hit")
def tell_damage(session, *_hit):
    run = runs.get(session.world.scene_id)
    if not run or run.level // 1000 not in (TEAMS, TOWER):  # the client lists it only there
        return
    dealt, players = run.dealt, players_in(session, session.world.scene_id)
    lost = sum(foe["properties"]["MaxHp"] - foe["properties"]["Hp"] for foe in run.cast)
    dealt[session.rguid] += lost - dealt.total()
    roles = [one.role["properties"] for one in players]
    for one in players:
        for foe in run.cast:  # hates whom the damage comes from
            skills.hate(one, foe["id"], [[each.role["id"], dealt[each.rguid], 0] for each in players])
        damage_list(one, [[role["RGuid"], role["Name"], dealt[role["RGuid"]], int(clock.now() - run.begun)] for role in roles])
