"""What the role wears grows, is rolled anew or smelted. Prices, chances and limits are those of the client's tables."""
import random
from collections import Counter, namedtuple

from feature import answer, command
from features import attributes, items, store
from features.items import EQUIPMENT, REQUEST, held
from tables import pairs, rows, table

ADD_STAR, ENCHANT, STRENGTHEN, SMELT, ROLL, LOCK = 5, 6, 7, 8, 9, 11
WEAPON = 1  # a part, which is the catalogue's "EquipType"
SOUL, SPLINTER = 500005, 500008
SOULS_OF_A_LEVEL = 6  # what a smelter gathers for each

PROPERTIES = {**dict.fromkeys(["StrengthenLevel", "StrengthenFailed", "StarFailed", "FailedEncNum", "TimesRolled"], "dword"),
              "LockedProps": "string"}  # the random properties that the player keeps, "5,7"
ROLE = {"properties": {"SmeltColor": 0, "SmeltFighting": 0}}  # a smelter's level, and the souls that it has gathered

# Each failure adds `rise` to the chance, and may throw the piece back to the level `fall`. The last three are what it takes.
Step = namedtuple("Step", "items money chance rise fall role_level piece_level strengthened", defaults=[0] * 5)


def by(table_name, *columns):
    return {tuple(int(row.get(column)) for column in columns): row.attrib for row in rows(table_name)}


STRENGTHENINGS = by("equip_strengthen", "EquipPart", "StrengLevel")
STARS = by("equip_upgrade_star", "EquipPart", "StarLevel")
ENCHANTMENTS = by("equip_enchant", "Level")
ROLLS = by("equip_prop_random", "EquipPart", "EquipColor")
LOCKS = {0: {}, **{int(row.get("LockPropNum")): row.attrib for row in rows("equip_random_lock")}}
EXTRAS = by("equip_random_suit", "EquipID", "PropColor")
SMELTERS = by("melting_xianyu", "Level")

lucky = None  # what a test has decided on all chances


@command("luck")
def decide(session, good):
    """From now on all that can fail succeeds, or fails."""
    global lucky
    lucky = good


def succeeds(percent):
    return random.random() * 100 < percent if lucky is None else lucky


def numbers(row, *columns):
    return [int(row.get(column, 0)) for column in columns]


def kind_of(one):
    """Its part and its colour."""
    return tuple(numbers(items.CATALOGUE[one["ConfigID"]], "EquipType", "ColorLevel"))


def strengthening(part, level):
    if row := STRENGTHENINGS.get((part, level)):
        chance = float(table("equip_strengthen_rate")[level].get("StrengthenSuccessRate")) * 100
        return Step(row["StrAddengthenMaterialID"], row["MoneyUnitCost"], chance)


def star(part, level):
    if row := STARS.get((part, level)):
        chance, rise, strengthened = numbers(row, "SuccessRate", "OneFailAddRate", "NeedStrLevel")
        return Step(row["MaterialCost"], row.get("MoneyCost"), chance, rise, strengthened=strengthened)


def enchantment(part, level):
    if part == WEAPON and (row := ENCHANTMENTS.get((level,))):
        return Step(f"{row['ItemID1']},{row.get('ItemID2', '')}", "",
                    *numbers(row, "Rate", "RateUp", "DownLevel", "RuleLevel", "SubmitLevel"))


def grade(property, value):
    """The first of the property's ranges that holds the value, from 1; the last one for a value beyond them all."""
    limits = [float(limit) for limit in table("equip_random_sort")[property].get("Range").split(",")]
    return next((place for place, limit in enumerate(limits) if limit > value), 0) or len(limits)


def bonuses_of(one):
    part, _ = kind_of(one)
    for name, grown, column, steps in [("equipment_strengthen", "StrengthenLevel", "StrengthenPack", STRENGTHENINGS),
                                       ("equipment_star", "EquipStar", "StarModifyPack", STARS)]:
        yield attributes.package(name, steps.get((part, one.get(grown)), {}).get(column))
    if enchanted := ENCHANTMENTS.get((one.get("EnchantLevel"),)):
        first = next(row for row in ENCHANTMENTS.values() if row["StageLevel"] == enchanted["StageLevel"])
        yield attributes.package("equipment_enchant", enchanted["PackageID1"])
        yield attributes.package("equipment_enchant", first.get("PackageID2"))
    for property, value in pairs(one.get("RandomProps")):
        yield {table("equip_random_sort")[property].get("RandomEntry").removesuffix("Add"): value}
        yield attributes.package("equip_random_suit_pack", EXTRAS.get((one["ConfigID"], grade(property, value)), {}).get("PackageID"))


def bonuses(session):
    worn = items.worn(session)
    for one in worn:
        yield from bonuses_of(one)
    suits = Counter(items.CATALOGUE[one["ConfigID"]].get("SuitProp") for one in worn)
    for number, suit in table("suit_prop").items():
        for needed, package in zip(suit.get("SuitPropNum").split(","), suit.get("SuitPropPack").split(",")):
            if suits[str(number)] >= int(needed):
                yield attributes.package("equipment_suit", package)
    strength = sum(one.get("StrengthenLevel", 0) for one in worn)
    steps = {int(step.get("ID")): step.get("EquipStrengthenSuitPack") for step in rows("equip_strengthen_suit")}
    passed = [level for level in steps if level < strength] or [level for level in steps if level == strength]
    if passed:  # a step counts until the next one is passed
        yield attributes.package("equipment_suit", steps[max(passed)])


attributes.sources.append(bonuses)
attributes.sources.append(lambda session: [
    attributes.package("equipment_smelt", SMELTERS.get((session.role["properties"]["SmeltColor"],), {}).get("XianyuPack"))])


def chance_of_property(item, star):
    """That the star brings another random property."""
    row = table("equip_star").get(item)
    chances = row.get("RandomEntryProb").split(",") if row is not None else []
    return int(chances[star - 1]) if star <= len(chances) else 0


def grow(session, unique, grown, failed, step_to):
    for place, one in held(session, EQUIPMENT, UniqueID=unique):
        level, failures = one.get(grown, 0), one.get(failed, 0)
        step = step_to(kind_of(one)[0], level + 1)
        if not step:
            return session.inform("Forge_Highest")
        if not items.has_level(session, step.role_level):
            return
        if int(items.CATALOGUE[one["ConfigID"]].get("Level")) < step.piece_level:
            return session.inform("Refused_Piece", step.piece_level)
        if one.get("StrengthenLevel", 0) < step.strengthened:
            return session.inform("Refused_Strengthened", step.strengthened)
        if not store.charge(session, step.items, step.money):
            return
        if succeeds(step.chance + failures * step.rise):
            change = {grown: level + 1, failed: 0}
            if grown == "EquipStar" and succeeds(chance_of_property(one["ConfigID"], level + 1)):
                own = pairs(one.get("RandomProps"))
                change["RandomProps"] = rolled(one["ConfigID"], own, star=level + 1, least=len(own) + 1)
        else:
            change = {grown: step.fall or level, failed: failures + 1}
            session.inform("Forge_Failed")
        session.send(session.world.change_item(EQUIPMENT, place, change))
        items.show_gear(session)


@answer(REQUEST, STRENGTHEN)
def strengthen(session, view, item, unique, amount):
    grow(session, unique, "StrengthenLevel", "StrengthenFailed", strengthening)


@answer(REQUEST, ADD_STAR)
def add_star(session, view, item, unique, amount):
    grow(session, unique, "EquipStar", "StarFailed", star)


@answer(REQUEST, ENCHANT)
def enchant(session, view, item, unique, amount):
    grow(session, unique, "EnchantLevel", "FailedEncNum", enchantment)


@answer(REQUEST, SMELT)
def smelt(session, view, item, unique, amount):
    """Souls for a piece in the bag, by its level and stars."""
    for _, one in held(session, UniqueID=unique):
        values = numbers(items.CATALOGUE[item], "Level")[0], one["EquipStar"]
        for row in rows("melting_probability"):
            ranges = pairs(row.get("EquipLevel")) + pairs(row.get("EquipStar"))
            if all(least <= value <= most for value, (least, most) in zip(values, ranges)):
                souls, chance = numbers(row, "MeltingSoulNum", "ProduceProbability")
                if not items.part_with(session, item, unique):
                    return
                if not succeeds(chance):
                    items.give(session, SPLINTER)
                    return session.inform("Smelt_Failed")
                items.give(session, SOUL, souls)
                return practise(session, souls)


def practise(session, souls):
    """Who has gathered enough souls is a better smelter."""
    level, gathered = session.role["properties"]["SmeltColor"], session.role["properties"]["SmeltFighting"] + souls
    if (level + 1,) in SMELTERS and gathered >= (level + 1) * SOULS_OF_A_LEVEL:
        level += 1
        session.inform("Smelt_Level", level)
    session.change_role(SmeltColor=level, SmeltFighting=gathered)
    attributes.update(session)


def drawn(free, amount, star, before):
    """So many of the properties that a piece with this star can have, each by its weight: less for what it had before."""
    weights = {}
    for property in free:
        row = table("equip_random_sort")[property]
        least, most = map(int, row.get("EquipStarRange", "0-99").split("-"))
        if least <= star <= most:
            reduction = int(row.get("RandomRatioReduce", 0)) if property in before else 0
            weights[property] = max(int(row.get("RandomRatio", 1)) - reduction, 1)
    chosen = []
    while weights and len(chosen) < amount:
        [one] = random.choices(list(weights), weights.values())
        chosen.append(one)
        del weights[one]
    former = [property for property in before if property in free and property not in chosen]  # when too few suit the star
    return chosen + former[:amount - len(chosen)]


def rolled(item, kept=(), properties=None, star=0, least=0, before=()):
    """Random properties for a piece, with those that it keeps: the others are of these kinds, or else of any."""
    rule = table("equip_produce_random")[item]
    ranges = {int(property): map(int, values.split("-"))
              for property, values, _ in (part.split(":") for part in rule.get("RandomEntryProp").split(","))}
    if properties is None:
        free, (wanted, most, chance) = set(ranges) - set(dict(kept)), numbers(rule, "RandomEntryNum", "MaxEntryNum", "BaseAddEntryRatio")
        wanted += wanted < most and succeeds(chance)
        properties = drawn(sorted(free), max(wanted, least) - len(kept), star, before)
    new = [(property, random.randint(*ranges[property])) for property in properties]
    return ",".join(f"{property}:{value}" for property, value in sorted([*kept, *new]))


def lock_price(session, lock):
    """The lock items that the role has, and the price of those that it lacks."""
    for item, needed in pairs(lock.get("NeedLockItem")):
        owned = min(items.count(session, item), needed)
        return f"{item}:{owned}", f"{store.SILVER}:{(needed - owned) * int(lock.get('LockItemPrice', 99))}"
    return "", ""


def locked_of(one):
    return [int(property) for property in one.get("LockedProps", "").split(",") if property]


@answer(REQUEST, LOCK)
def switch_lock(session, unique, property):
    """Whether a worn piece's property stays when the others are rolled."""
    for place, one in held(session, EQUIPMENT, UniqueID=unique):
        locked, allowed = set(locked_of(one)) ^ {property}, int(ROLLS[kind_of(one)].get("MaxLockProp"))
        if len(locked) <= allowed:
            session.send(session.world.change_item(EQUIPMENT, place, {"LockedProps": ",".join(map(str, sorted(locked)))}))


@answer(REQUEST, ROLL)
def roll(session, unique, anew):
    """Rolls other values for a worn piece's random properties, or with `anew` other properties. The locked ones stay."""
    for place, one in held(session, EQUIPMENT, UniqueID=unique):
        own, row, locked = pairs(one.get("RandomProps")), ROLLS[kind_of(one)], locked_of(one)
        if items.CATALOGUE[one["ConfigID"]].get("Random") == "1":
            return session.inform("Roll_Never")
        [(material, amount)] = pairs(row.get("EntryMaterialID" if anew else "StrengthenMaterialID"))
        lock = LOCKS[len(locked)]
        items_of_lock, silver = lock_price(session, lock)
        if store.charge(session, f"{material}:{amount * int(lock.get('RandItemCostRatio', 1))},{items_of_lock}", silver):
            kept = [(property, value) for property, value in own if property in locked]
            others = None if anew else [property for property, _ in own if property not in locked]
            properties = rolled(one["ConfigID"], kept, others, one["EquipStar"], least=len(own), before=dict(own))
            times = one.get("TimesRolled", 0) + 1
            session.send(session.world.change_item(EQUIPMENT, place, {"RandomProps": properties, "TimesRolled": times}))
            items.show_gear(session)
