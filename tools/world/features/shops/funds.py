"""The funds: the opening fund pays on the server's first seven days, the others for levels, hunts and days of play."""
from collections import Counter, defaultdict

import records
from feature import answer, on
from features import clock, store
from tables import table

FUND, ANSWER = 926, 139
OPENING, LEVELS = 1, 4
PRODUCT = "fund_open"
PRICES = {OPENING: "3:680", LEVELS: "3:100"}  # as the setting FundPrice has them
TASKS, OPEN, CAN, CLAIMED = "fund_sporvek_rec", 0, 1, 2
REWARDS = {day: store.reward(row.get("RewardID")) for day, row in table("open_server_fund").items()}

# By id: what counts, how much of it, whether only for who has bought the level fund, and the reward.
GOLD = 39999914
TASK = {id: ("levels", int(row.get("Level")), True, f"{GOLD},{row.get('Money')},0") for id, row in table("level_fund").items()}
for name, counted in {"sporvek_fund": "levels", "qonda_fund": "hunts", "week_fund": "days"}.items():
    for id, row in table(name).items():
        reward = store.reward(row.get("RewardID")) if row.get("RewardID") else f"{GOLD},20,0"
        TASK[id] = counted, int(row.get("TargetValue")), row.get("CheckBuy", counted) in ("levels", "1"), reward

PROPERTIES = {"FundBuyFlag": "dword"}
RECORDS = {TASKS: ["dword", "qword", "dword"]}  # task, how much is done, state
ROLE = {"properties": {"FundBuyFlag": 0}, "records": {TASKS: [[task, 0, OPEN] for task in TASK]}}

hunts, days = Counter(), defaultdict(set)  # by role
claimed = {}  # a bit for each day, by role


def is_bought(session, kind=OPENING):
    return session.role["properties"]["FundBuyFlag"] >> kind & 1


@answer(FUND, 2)
def tell(session, kind):
    session.send_custom(ANSWER, 2, kind, clock.OPENED + 7 * store.DAY, claimed.get(session.rguid, 0))


@answer(FUND, 3)
def claim(session, day):
    role = session.rguid
    if is_bought(session) and clock.now() >= clock.OPENED + (day - 1) * store.DAY and not claimed.get(role, 0) >> day & 1:
        claimed[role] = claimed.get(role, 0) | 1 << day
        store.present(session, REWARDS[day])
        session.send_custom(ANSWER, 3, OPENING, day)


@answer(FUND, 7)
def buy(session, kind):
    if kind in PRICES and not is_bought(session, kind) and store.charge(session, money=PRICES[kind]):
        grant(session, kind)


def grant(session, kind):
    session.change_role(FundBuyFlag=session.role["properties"]["FundBuyFlag"] | 1 << kind)
    follow_tasks(session)


@on("paid")
def hand_over(session, product):
    if product == PRODUCT:
        grant(session, OPENING)


@on("tick")
def follow_tasks(session):
    role = session.role["properties"]
    days[role["RGuid"]].add(clock.today())
    done = {"levels": role["Level"], "hunts": hunts[role["RGuid"]], "days": len(days[role["RGuid"]])}
    for task, (what, target, of_owners, _) in TASK.items():
        _, before, state = records.cells_of(session, TASKS, task)
        if before != done[what]:
            records.change(session, TASKS, task, 1, done[what])
        if state == OPEN and done[what] >= target and (is_bought(session, LEVELS) or not of_owners):
            records.change(session, TASKS, task, 2, CAN)


@on("killed")
def count_hunt(session, _id):
    hunts[session.rguid] += 1
    follow_tasks(session)


@answer(FUND, 4)
@answer(FUND, 5)
@answer(FUND, 6)
def claim_task(session, task):
    if records.cells_of(session, TASKS, task)[2] == CAN:
        records.change(session, TASKS, task, 2, CLAIMED)
        store.present(session, TASK[task][-1])
