"""The role's trades: it makes things of others by a plan, and equipment for its own job."""
import records
from feature import answer, on
from features import items, store
from features.growth import forge
from features.items import REQUEST
from tables import pairs, rows, table

MAKE, MAKE_GEAR = 40, 41
TRADES = "living_pro_rec"
VIGOR = 100

PROPERTIES = {"LivingVigor": "dword", "MaxLivingVigor": "dword"}
RECORDS = {TRADES: ["dword", "dword", "dword"]}  # trade, level, experience
ROLE = {"properties": {"LivingVigor": VIGOR, "MaxLivingVigor": VIGOR}, "records": {TRADES: [[1, 1, 0], [2, 1, 0]]}}


@on("entered")
def rest(session):
    """A new scene refreshes the role."""
    if session.role["properties"]["LivingVigor"] < VIGOR:
        session.change_role(LivingVigor=VIGOR)


def spend(session, vigor, *price):
    left = session.role["properties"]["LivingVigor"] - int(vigor or 0)
    if left < 0:
        return session.inform("Craft_Tired")
    if store.charge(session, *price):
        session.change_role(LivingVigor=left)
        return True


def learn(session, trade, experience):
    _, level, before = records.cells_of(session, TRADES, trade)
    needed = next((int(row.get("Exp")) for row in rows("living_skill_lv")
                   if pairs(f"{row.get('SkillType')},{row.get('SkillLv')}") == [(trade, level)]), None)
    if needed is None:  # the highest level
        return
    rises = before + experience >= needed
    records.change(session, TRADES, trade, 1, level + rises)
    records.change(session, TRADES, trade, 2, before + experience - needed * rises)


@answer(REQUEST, MAKE)
def make(session, number):
    plan = table("living_make_plan")[number]
    trade, needed, experience, chance = forge.numbers(plan, "SkillType", "ProficiencyLevel", "Proficiency", "Probability")
    if records.cells_of(session, TRADES, trade)[1] < needed:
        return session.inform("Craft_Level", needed)
    [(item, amount)] = pairs(plan.get("OutPutItem"))
    if not items.has_room(session, item):
        return session.inform("Refused_Room")
    if spend(session, plan.get("ConstVitality"), plan.get("CostItem")):
        learn(session, trade, experience)
        if not forge.succeeds(chance):
            return session.inform("Craft_Failed")
        items.give(session, item, amount)
        if plan.get("SpecialEvent") and forge.succeeds(int(plan.get("SpecialProbability"))):
            award = table("award")[int(plan.get("SpecialEvent"))]
            items.give(session, items.COPPER, int(award.get("Money")))
            items.give_all(session, award.get("DefaultItemList"))
            session.inform(award.get("Name"))


@answer(REQUEST, MAKE_GEAR)
def make_gear(session, kind):
    plans = [row for row in rows("equip_produce") if forge.numbers(row, "EquipType") == [kind]]
    plan = next(row for row in plans if int(row.get("job", 1)) == session.role["properties"]["Job"])
    if len(items.held(session)) >= items.OPEN_SLOTS:
        return session.inform("Refused_Room")
    price = f"{plan.get('BasicProduceMaterial')},{plan.get('AddProduceMeterial', '')}"
    vigor = plans[-1].get("Energy")  # all jobs' plans for a kind take what the last one says
    if spend(session, vigor, price, plan.get("MoneyCost")):
        made = int(plan.get("ID"))
        chance, star = forge.numbers(table("equip_produce_random")[made], "BaseSuccessRatio", "EquipStar")
        if not forge.succeeds(chance):
            return session.inform("Craft_Failed")
        items.put_in_bag(session, {**items.stack(made), "EquipStar": star, "RandomProps": forge.rolled(made)})
