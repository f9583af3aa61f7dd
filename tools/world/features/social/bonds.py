"""Weddings, and lessons between masters and apprentices. Both begin at another player's page.

Whoever belongs to another guild refuses the first time that he is asked, and then agrees."""
import itertools

import records
from feature import answer, on
from features import character, clock, items, movement, quests, store, units
from features.places.fairground import bring_back
from features.social import actions, questions
from features.social.chat import MIKA, belongings, find_player, is_away
from features.social.questions import client_of
from features.units import A_PLAYER, npc
from tables import rows, table
from world import custom

BOND, WED, LEAVE, DRUNK, TEACH, LEARN, CLAIM, DIVORCE, FIREWORKS = 620, *range(1, 9)
LESSON_BUSINESS, STOP = 892, 11
COUPLE, POWER = "CoupleRec", "ChuangongStatus"
TIES, TASKS = "ApprenticeRec", "ApprenticeDailyRec"
MASTER, APPRENTICE = 1, 0  # sides, as apprentice_day.xml has them
POSES = {MASTER: 1, APPRENTICE: 2}
PROPOSAL, OFFERS = "Bond_AskMarry", {MASTER: "Bond_OfferedMaster", APPRENTICE: "Bond_OfferedPupil"}
DONE, CLAIMED = 1, 2
LESSON, QUEST = (1, 3), (2, 4)  # the tasks that are done by one
GARDEN, WEDDING = 4001, 15
DRINK = 4  # a social action

COSTS, RULES = ({row.get("ID"): row for row in rows("apprentice")}[id] for id in ("Master", "Chuangong"))

SCENES = {GARDEN: {"properties": {"SceneType": WEDDING, "Name": "Wedding Garden", "Resource": "10610001"}, "arrival": [38, 0, 38]}}
WEDDINGS = {int(row.get("MarryType")): row for row in rows("marry_miscellaneou")}
PRIZES = {int(row.get("MarryType")): int(row.get("RewardId")) for row in rows("marry_reward")}
ROCKET = rows("marry_fireworks")[0]

units.NPCS.update({2702: {"Name": "Registrar", "NpcType": 0}})
OBJECTS = {GARDEN: [npc(2102, [40, 0, 43]), npc(2702, [float(part) for part in WEDDINGS[1].get("NpcPosition").split(",")])]}
PROPERTIES = {"WeddingDrinkingCount": "dword", "WeddingLastDrinkingTime": "qword", POWER: "dword"}
RECORDS = {COUPLE: ["qword", "string", "dword"],  # the spouse's rguid and name, and the kind of wedding
           TIES: ["qword", "string", "dword"],  # rguid, name, the role's side
           TASKS: ["qword", "dword"]}  # task, state

asked = set()  # who has asked, and who has refused him, by rguids
lessons = clock.Daily()  # by the roles' ids
in_lesson = {}  # the two who are in one, by the rguids of both
rockets = {"next": 0}
rows_to_wait_in = itertools.cycle([38, 36, 34, 32])  # so that no two spouses stand in one place


def agrees(session, player):
    question = session.rguid, player["RGuid"]
    if player.get("GuildName") == session.role["properties"]["GuildName"] or question in asked:
        return True
    asked.add(question)
    session.inform("Bond_Refused", player["Name"])
    return False


@answer(BOND, WED)
def wed(session, rguid, kind):
    """Whoever is married only visits the garden. Who has a client is asked there."""
    if records.rows(session, COUPLE):
        return session.visit_scene(GARDEN)
    partner = find_player(session, "RGuid", rguid)
    if not items.has_level(session, WEDDINGS[kind].get("Level")) or is_away(session, partner):
        return
    if is_married(session, rguid):
        return session.inform("Bond_Taken", partner["Name"])
    if not store.can_pay(session, price_of(kind)):
        return
    if client := client_of(session, rguid):
        questions.ask(session, client, "Bond_Marry", PROPOSAL, accept_proposal, kind)
    elif agrees(session, partner) and marry(session, partner, kind):
        looks = {**A_PLAYER, **{name: partner[name] for name in MIKA if name in partner}}
        bring_back(session.server, GARDEN, {"id": [rguid, 1], "position": [41, 0, next(rows_to_wait_in)], "properties": looks})
        session.visit_scene(GARDEN)


def is_married(session, rguid):
    """Whether he is some role's spouse. Who has no client has no record of it."""
    return any(records.has(world, COUPLE, rguid) for world in session.server.worlds.values() if world.role)


def price_of(kind):
    return f"{store.COPPER}:{WEDDINGS[kind].get('Value')}"


def marry(session, partner, kind):
    """False when the role can't pay for the wedding."""
    if not store.charge(session, money=price_of(kind)):
        return False
    quests.give_reward(session, PRIZES[kind])
    records.append(session, COUPLE, [partner["RGuid"], partner["Name"], kind])
    return True


def accept_proposal(session, host, kind):
    if records.rows(session, COUPLE) or records.rows(host, COUPLE) or not marry(host, session.role["properties"], kind):
        return session.inform("Bond_NoWedding")
    records.append(session, COUPLE, [host.rguid, host.role["properties"]["Name"], kind])
    questions.withdraw(host, session, PROPOSAL)  # if he was asked as well
    for one in (host, session):
        one.visit_scene(GARDEN)  # where the client declines what others still ask


@answer(BOND, LEAVE)
def leave(session):
    session.end_visit()


@answer(BOND, DIVORCE)
def divorce(session):
    if not records.rows(session, COUPLE):
        return
    rguid, _, kind = records.rows(session, COUPLE)[0]
    rules = WEDDINGS[kind]
    if store.charge(session, money=f"{rules.get('ForceDivorceMoneyType')}:{rules.get('ForceDivorceMoneyNum')}"):
        leave_spouse(session)
        be_single(session, rguid)


@on("deleted")
def leave_spouse(session):
    """Who is away hears of it when he plays again."""
    for rguid, *_ in records.rows(session, COUPLE):
        if spouse := belongings(session, find_player(session, "RGuid", rguid)):
            session.server.reach(spouse.world, be_single, session.rguid)
        session.server.remove(session.server.world.scenes[GARDEN]["objects"], (rguid, 1))  # who has no client waits there


def be_single(session, former_spouse):
    if records.has(session, COUPLE, former_spouse):
        records.clear(session, COUPLE)
        session.inform("Bond_Divorced")


@on("deleted")
def leave_pupils(session):
    """And masters."""
    for rguid, *_ in records.rows(session, TIES):
        if other := belongings(session, find_player(session, "RGuid", rguid)):
            session.server.reach(other.world, records.remove, TIES, session.rguid)


@answer(BOND, FIREWORKS)
def light_fireworks(session):
    if clock.now() < rockets["next"]:
        return session.inform("Bond_NoFireworks")
    rockets["next"] = clock.now() + int(ROCKET.get("time"))
    session.send_to_all(custom(BOND, [FIREWORKS, int(ROCKET.get("ID")), *map(float, session.role["position"])]))


@answer(BOND, DRUNK)
def count_drink(session):
    """The client's bar runs also for who was refused the cup, or has put it away."""
    if session.role["properties"].get("ActionState") != DRINK:
        return
    drinks = session.role["properties"].get("WeddingDrinkingCount", 0)
    session.change_role(WeddingDrinkingCount=drinks + 1, WeddingLastDrinkingTime=int(clock.now()))
    actions.play(session, 0)  # the cup is empty


@answer(BOND, TEACH)
def teach(session, rguid):
    give_lesson(session, rguid, MASTER)


@answer(BOND, LEARN)
def learn(session, rguid):
    give_lesson(session, rguid, APPRENTICE)


def accept_offer(session, host, side):
    """Both are told if nothing comes of it."""
    if host.world.scene_id != session.world.scene_id:
        for one, other in ((session, host), (host, session)):
            one.inform("Bond_TooFar", other.role["properties"]["Name"])
    elif not give_lesson(host, session.rguid, side, is_accepted=True) and movement.may_begin(session):
        session.inform("Bond_NoLesson", host.role["properties"]["Name"])


def give_lesson(session, rguid, side, is_accepted=False):
    """The first one with a player ties the two. Who has a client is asked there before that. True when it begins."""
    other = next((one for one in session.world.objects.values() if one["properties"].get("RGuid") == rguid), None)
    role, tie = session.role["properties"], [rguid, other and other["properties"]["Name"], side]
    client, other_side = client_of(session, rguid), APPRENTICE if side == MASTER else MASTER
    if not other or not client and not agrees(session, other["properties"]):
        return
    if session.rguid in in_lesson or rguid in in_lesson:
        return session.inform("Bond_InLesson")
    if not movement.may_begin(session):
        return
    if movement.is_busy(session, other["id"]):
        return session.inform("Bond_HandsFull", other["properties"]["Name"])
    if lessons[role["RGuid"]] >= int(RULES.get("Count")):
        return session.inform("Bond_NoMoreLessons")
    if not any((row[0], row[2]) == (rguid, side) for row in records.rows(session, TIES)):  # he may have another name by now
        if client and not is_accepted:
            return questions.ask(session, client, "Bond_Lessons", OFFERS[side], accept_offer, side)
        if not store.charge(session, money=COSTS.get("Cost")):
            return
        records.append(session, TIES, tie)
        if client:
            records.append(client, TIES, [session.rguid, role["Name"], other_side])
    lessons[role["RGuid"]] += 1
    both = session.role, other
    in_lesson.update({session.rguid: both, rguid: both})
    for one, part in zip(both, (side, other_side)):
        session.server.change(one, **{POWER: POSES[part]})
    clock.after(int(RULES.get("Time")) / 1000, part_ways, session.server, both)
    for one, part in ((session, side), (client, other_side)):
        if one and part == APPRENTICE:
            character.learn(one, int(RULES.get("AwardExp")))
        if one:
            complete(one, LESSON, part)
    return True


def part_ways(server, both):
    for one in both:
        if in_lesson.get(one["properties"]["RGuid"]) is both:  # or it has ended before
            del in_lesson[one["properties"]["RGuid"]]
            server.change(one, **{POWER: 0})


@answer(LESSON_BUSINESS, STOP)
@on("leaving")
def end_lesson(session):
    """A step, a dropped connection or a way elsewhere ends it for both."""
    part_ways(session.server, in_lesson.get(session.rguid, ()))


# The daily tasks, which only those have who are tied to somebody.

@on("new day")
def renew_tasks(session, _is_new_week):
    records.clear(session, TASKS)


def complete(session, tasks, side):
    for id in tasks:
        if table("apprentice_day")[id].get("Type") == str(side) and not records.has(session, TASKS, id):
            records.append(session, TASKS, [id, DONE])


def complete_quest(session):
    for side in {tie[2] for tie in records.rows(session, TIES)}:
        complete(session, QUEST, side)


quests.when_finished.append(complete_quest)


@answer(BOND, CLAIM)
def claim(session, task):
    if [task, DONE] in records.rows(session, TASKS):
        records.change(session, TASKS, task, 1, CLAIMED)
        quests.give_reward(session, int(table("apprentice_day")[task].get("Award")))
