"""The battle pass: it rises with monsters beaten and the week's tasks, rewards its levels, and sells levels and treasures."""
import datetime
import math

import records
from feature import answer, on
from features import clock, store
from tables import rows, table

PASS = 660
CLAIM, BUY_LEVELS, BUY_TREASURES = range(1, 4)
TASKS, REWARDS, OFFERS = "ZhanlingTaskRec", "ZhanlingRewardRec", "ZhanlingBuyLevelRec"
HUNT, DANCE = 1, 5  # kinds of tasks
EXP_OF_KILL = 25
TURN_OF_WEEK = 5 * 3600  # on a Monday
SEASON = 1

RULE = {name: int(value) for name, value in rows("zhanling_rule")[SEASON - 1].items() if value.isdigit()}
LEVELS = {int(row.get("Level")): row for row in rows("zhanling_reward") if row.get("Season") == str(SEASON)}
LAST = max(LEVELS)
TRACKS = "NormalReward", "HoardReward"  # who hasn't bought the treasures has only the first

PROPERTIES = dict.fromkeys(["ZhanlingSeason", "ZhanlingLevel", "ZhanlingExp", "ZhanlingWeekExp", "ZhanlingHoard"], "dword")
RECORDS = {TASKS: ["dword", "dword"],  # task, how much is done
           REWARDS: ["dword", "dword"],  # what is claimed: level, track
           OFFERS: ["qword", "dword"]}  # offer, times bought
ROLE = {"properties": {"ZhanlingSeason": SEASON, "ZhanlingLevel": 1, "ZhanlingExp": 75, "ZhanlingWeekExp": 0, "ZhanlingHoard": 0},
        "records": {TASKS: [[task, 0] for task in table("zhanling_task")], REWARDS: [], OFFERS: []}}

weeks = {}  # in which the roles were here last


def rise(session, levels, exp):
    """At the last level all is earned."""
    level = session.role["properties"]["ZhanlingLevel"] + levels
    session.change_role(ZhanlingExp=exp if level < LAST else RULE["Exp"], ZhanlingLevel=min(level, LAST))


def earn(session, exp):
    """A week brings no more than the rule allows."""
    own = session.role["properties"]
    exp = min(exp, RULE["WeekMaxExp"] - own["ZhanlingWeekExp"])
    session.change_role(ZhanlingWeekExp=own["ZhanlingWeekExp"] + exp)
    rise(session, *divmod(own["ZhanlingExp"] + exp, RULE["Exp"]))


def go_on_with(session, kind):
    for number, task in table("zhanling_task").items():
        done, needed = records.cells_of(session, TASKS, number)[1], int(task.get("MaxSchedule"))
        if int(task.get("TaskID")) == kind and done < needed:
            records.change(session, TASKS, number, 1, done + 1)
            if done + 1 == needed:
                earn(session, int(task.get("TaskExp")))


@on("killed")
def hunt(session, _id):
    earn(session, EXP_OF_KILL)
    go_on_with(session, HUNT)


@on("gesture")
def dance(session):
    place, radius = table("zhanling_namestring")[DANCE].get("TaskConditions").split(";")
    if math.dist(map(float, place.split(",")), session.role["position"]) <= float(radius):
        go_on_with(session, DANCE)


@on("tick")
def begin_week(session):
    role, week = session.rguid, datetime.date.fromtimestamp(clock.now() - TURN_OF_WEEK).isocalendar()[:2]
    before, weeks[role] = weeks.get(role, week), week
    if before != week:
        session.change_role(ZhanlingWeekExp=0)
        for task in table("zhanling_task"):
            records.change(session, TASKS, task, 1, 0)


@answer(PASS, CLAIM)
def claim(session, level):
    own = session.role["properties"]
    if level not in LEVELS or level > own["ZhanlingLevel"]:
        return
    due = {track: reward for track, column in enumerate(TRACKS[:1 + own["ZhanlingHoard"]])
           if (reward := LEVELS[level].get(column)) and [level, track] not in records.rows(session, REWARDS)}
    for track in due:
        records.append(session, REWARDS, [level, track])
    if due:
        store.present(session, ";".join(due.values()))


@answer(PASS, BUY_LEVELS)
def buy_levels(session, number):
    offer, own = table("zhanling_buylevel")[number], session.role["properties"]
    levels = int(offer.get("Level"))
    if 0 < int(offer.get("LimitCount")) <= store.bought(session, number, OFFERS) or own["ZhanlingLevel"] + levels > LAST:
        return session.inform("UI_Store_Tips_02")
    if store.charge(session, money=f"{store.GOLD}:{offer.get('Price')}"):
        store.count_purchase(session, number, 1, OFFERS)
        rise(session, levels, own["ZhanlingExp"])


@answer(PASS, BUY_TREASURES)
def buy_treasures(session, with_levels):
    price, levels = (RULE["SpecialHoardPrice"], RULE["SpecialHoardLevel"]) if with_levels else (RULE["NormalHoardPrice"], 0)
    own = session.role["properties"]
    if own["ZhanlingLevel"] + levels > LAST:
        return session.inform("UI_Store_Tips_02")
    if not own["ZhanlingHoard"] and store.charge(session, money=f"{store.GOLD}:{price}"):
        session.change_role(ZhanlingHoard=1)
        rise(session, levels, own["ZhanlingExp"])
        store.present(session, rows("zhanling_rule")[SEASON - 1].get("BaseReward"))
