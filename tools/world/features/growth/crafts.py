"""The role's trades: it makes things of others by a plan, and equipment for its own job."""
import records
from feature import answer, on
from features import clock, items, quests, store
from features.growth import forge
from features.items import REQUEST
from tables import pairs, rows, table

MAKE, MAKE_GEAR, LEARN, COLLECT = range(40, 44)
TRADES, PLANS = "living_pro_rec", "living_plan_rec"
VIGOR, SECONDS_OF_REST = 100, 60  # for each point

PROPERTIES = {"LivingVigor": "dword", "MaxLivingVigor": "dword"}
RECORDS = {TRADES: ["dword", "dword", "dword"],  # trade, level, experience
           PLANS: ["dword", "qword", "qword"]}  # plan, and when its product is done, 0 for none, and it can be made again
ROLE = {"properties": {"LivingVigor": VIGOR, "MaxLivingVigor": VIGOR}, "records": {TRADES: [[1, 1, 0], [2, 1, 0]]}}


rested = {}  # when the roles last got vigour back, by their ids


@on("tick")
def rest(session):
    """Vigour comes back with time, also while the player is away."""
    vigor, now = session.role["properties"]["LivingVigor"], clock.now()
    points = int((now - rested.setdefault(session.rguid, now)) // SECONDS_OF_REST)
    if vigor == VIGOR:
        rested[session.rguid] = now
    elif points:
        rested[session.rguid] += points * SECONDS_OF_REST
        session.change_role(LivingVigor=min(vigor + points, VIGOR))


def spend(session, vigor, *price):
    left = session.role["properties"]["LivingVigor"] - int(vigor or 0)
    if left < 0:
        return session.inform("Craft_Tired")
    if store.charge(session, *price):
        session.change_role(LivingVigor=left)
        return True


def gain(session, trade, experience):
    _, level, before = records.cells_of(session, TRADES, trade)
    needed = next((int(row.get("Exp")) for row in rows("living_skill_lv")
                   if pairs(f"{row.get('SkillType')},{row.get('SkillLv')}") == [(trade, level)]), None)
    if needed is None:  # the highest level
        return
    rises = before + experience >= needed
    records.change(session, TRADES, trade, 1, level + rises)
    records.change(session, TRADES, trade, 2, before + experience - needed * rises)


def keep(session, plan, done=0, rested=0):
    records.keep(session, PLANS, [plan, done, rested])


def taught_by(recipe):
    """The plan for its "AimItem"; None for what is no recipe."""
    aim = int(items.CATALOGUE[recipe].get("AimItem", 0))
    return next((number for number, row in table("living_make_plan").items() if pairs(row.get("OutPutItem"))[0][0] == aim), None)


def is_known(session, recipe):
    if records.has(session, PLANS, taught_by(recipe)):
        return "Craft_Known"


items.objections.append(is_known)


@answer(REQUEST, LEARN)
def learn(session, view, recipe, unique, amount):
    if items.has_use(session, recipe) and items.take(session, recipe, UniqueID=unique):
        keep(session, taught_by(recipe))
        session.inform("Craft_Learnt")


@answer(REQUEST, MAKE)
def make(session, number):
    plan, now = table("living_make_plan")[number], int(clock.now())
    trade, needed, experience, seconds, rest = forge.numbers(
        plan, "SkillType", "ProficiencyLevel", "Proficiency", "MadeTime", "CoolTime")
    if not records.has(session, PLANS, number):
        if int(plan.get("NeedLearn", 0)):
            return session.inform("Craft_Unlearnt")
        keep(session, number)
    _, done, rested = records.cells_of(session, PLANS, number)
    if records.cells_of(session, TRADES, trade)[1] < needed:
        return session.inform("Craft_Level", needed)
    if done or now < rested:
        return session.inform("Craft_Early")
    if not items.has_room(session, pairs(plan.get("OutPutItem"))[0][0]):
        return session.inform("Refused_Room")
    if spend(session, plan.get("ConstVitality"), plan.get("CostItem")):
        gain(session, trade, experience)
        keep(session, number, now + seconds, now + rest)
        if not seconds:
            collect(session, number)


@answer(REQUEST, COLLECT)
def collect(session, number):
    """What is made of a plan, once it is done."""
    plan, (_, done, rested) = table("living_make_plan")[number], records.cells_of(session, PLANS, number)
    [(item, amount)] = pairs(plan.get("OutPutItem"))
    if not done or clock.now() < done:
        return session.inform("Craft_Early")
    if not items.has_room(session, item):
        return session.inform("Refused_Room")
    keep(session, number, rested=rested)
    if not forge.succeeds(int(plan.get("Probability"))):
        return session.inform("Craft_Failed")
    items.give(session, item, amount)
    if plan.get("SpecialEvent") and forge.succeeds(int(plan.get("SpecialProbability"))):
        award = int(plan.get("SpecialEvent"))
        quests.give_reward(session, award, "award")
        session.inform(table("award")[award].get("Name"))


@answer(REQUEST, MAKE_GEAR)
def make_gear(session, kind):
    plans = [row for row in rows("equip_produce") if forge.numbers(row, "EquipType") == [kind]]
    plan = next(row for row in plans if int(row.get("job", 1)) == session.role["properties"]["Job"])
    if len(items.held(session)) >= items.slots(session):
        return session.inform("Refused_Room")
    price = f"{plan.get('BasicProduceMaterial')},{plan.get('AddProduceMeterial', '')}"
    vigor = plans[-1].get("Energy")  # all jobs' plans for a kind take what the last one says
    if spend(session, vigor, price, plan.get("MoneyCost")):
        made = int(plan.get("ID"))
        chance, star = forge.numbers(table("equip_produce_random")[made], "BaseSuccessRatio", "EquipStar")
        if not forge.succeeds(chance):
            return session.inform("Craft_Failed")
        items.put_in_bag(session, {**items.stack(made), "EquipStar": star, "RandomProps": forge.rolled(made, star=star)})
