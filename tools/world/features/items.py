"""What the role wears and carries. Other features call give, take and count."""
import itertools
from collections import defaultdict

from feature import answer, command, on
from features import attributes, clock
from tables import find, pairs, table, triples

EQUIPMENT, BAG = 1, 2
REQUEST = 516
OPEN, WEAR, TAKE_OFF, SELL, COMBINE, COMPOSE = 1, 2, 3, 4, 12, 13
OPEN_SLOTS, ALL_SLOTS = 60, 80
WEAPON_SLOT = 10
SLOT_OF_TYPE = {"1": WEAPON_SLOT, "3": 3}  # by "EquipType"
# With which a weapon is found.
ENCHANTMENTS, RANDOM = {600003: 2, 600004: 21}, {600001: "5:15,7:12", 600005: "5:15,7:12", 600003: "5:60,6:120,7:22"}
COPPER = 39999911
ARCHER, BOW = 2, 600005
ATTACHMENTS = "attach_rec"
SOCKETS = ["Gem1", "Gem2", "Gem3", "Gem4"]  # the gems in a piece
STEPS = ["StrengthenLevel", "EquipStar", "EnchantLevel", "TimesRolled"]  # by which a piece grows

CATALOGUE = table("item", "equipment")
serials = itertools.count(1)


def stack(item, amount=1, bound=False):
    row = CATALOGUE[item]
    kind = {"Script": "Equipment", "TabType": 1} if row.tag == "equipment" else {
        "Script": row.get("Script", ""), "TabType": int(row.get("TabType", 0))}
    return {"ConfigID": item, "Amount": amount, "BindStatus": int(bound), "UniqueID": f"item-{next(serials)}",
            "EquipStar": int(row.get("EquipDefaultStar", 0)), "EnchantLevel": ENCHANTMENTS.get(item, 0),
            "RandomProps": RANDOM.get(item, ""), **kind}


PROPERTIES = {"ConfigID": "qword", "Amount": "dword", "BindStatus": "dword", "Durability": "dword", "Weight": "double",
              "EquipStar": "dword", "ShenqiLevel": "dword", "SmeltColor": "dword", "SmeltFighting": "dword",
              "Script": "string", "UniqueID": "string", "TabType": "dword", "BagGridCap": "dword", "WeaponID": "qword",
              "WeaponClothing": "dword", "WeaponStar": "dword", "EnchantLevel": "dword", "RandomProps": "string",
              **dict.fromkeys(SOCKETS, "dword")}
ROLE = {"properties": {"BagGridCap": OPEN_SLOTS, "WeaponID": 600001, "WeaponClothing": 1, "WeaponStar": 3}}
VIEWS = {
    EQUIPMENT: {"capacity": 12, "items": {WEAPON_SLOT: stack(600001)}},
    BAG: {"capacity": ALL_SLOTS, "items": {1: stack(500001, 5), 2: stack(500002)}},
}


@on("created")
def arm(session, job, sex):
    if job == ARCHER:
        session.role["properties"]["WeaponID"] = BOW
        session.world.views[str(EQUIPMENT)]["items"][str(WEAPON_SLOT)] = stack(BOW)


def held(session, view=BAG, **wanted):
    """The places and properties of the stacks that have these values."""
    return [(place, one) for place, one in session.world.views[str(view)]["items"].items()
            if all(one.get(name) == value for name, value in wanted.items())]


def worn(session):
    return [one for _, one in held(session, EQUIPMENT)]


def attributes_of(one):
    """What a piece adds as it is found."""
    return attributes.package("equipment_base", CATALOGUE[one["ConfigID"]].get("PropPack"))


attributes.sources.append(lambda session: map(attributes_of, worn(session)))


def has_gems(one):
    return any(one.get(socket) for socket in SOCKETS)


def count(session, item):
    return sum(one["Amount"] for _, one in held(session, ConfigID=item))


def count_spare(session, item):
    """Without the pieces that still have gems."""
    return sum(one["Amount"] for _, one in held(session, ConfigID=item) if not has_gems(one))


def slots(session):
    return session.role["properties"]["BagGridCap"]


def has_level(session, needed):
    """False, after telling the player so, when the role hasn't reached it yet."""
    if session.role["properties"]["Level"] < int(needed):
        return session.inform("Refused_Level", needed)
    return True


lent = set()  # the "UniqueID"s of what shares no stack with the role's own


def stacks_for(session, item, bound=0):
    """Those that take more of it."""
    alike = held(session, ConfigID=item, BindStatus=bound) if CATALOGUE[item].tag == "item" else []
    return [(place, one) for place, one in alike if one["UniqueID"] not in lent]


def has_room(session, item):
    """Whether the bag takes one more."""
    return len(held(session)) < slots(session) or bool(stacks_for(session, item))


def put_in_bag(session, one):
    """False when the bag is full."""
    for place, there in stacks_for(session, one["ConfigID"], one["BindStatus"]) if one["UniqueID"] not in lent else []:
        session.send(session.world.change_item(BAG, place, {"Amount": there["Amount"] + one["Amount"]}))
        return True
    taken = session.world.views[str(BAG)]["items"]
    place = next((place for place in range(1, slots(session) + 1) if str(place) not in taken), None)
    if place:
        session.send(session.world.add_item(BAG, place, one))
    return bool(place)


# By the roles' ids.
waiting = defaultdict(list)  # what the bag has had no room for
told_to_wait = defaultdict(int)  # when


def hand_over(session, one):
    """Puts it in the bag, as soon as that has room. Of all that comes at once, the player is told once."""
    if not put_in_bag(session, one):
        waiting[session.rguid].append(one)
        if clock.now() - told_to_wait[session.rguid] > 1:
            told_to_wait[session.rguid] = clock.now()
            session.inform("Bag_Waits")


@on("tick")
def hand_over_rest(session):
    queue = waiting[session.rguid]
    while queue and put_in_bag(session, queue[0]):
        del queue[0]


@command("give")
def give(session, item, amount=1, bound=False):
    """Puts items in the bag. Money, and what the catalogue lacks, is "earned" instead."""
    if item not in CATALOGUE or CATALOGUE[item].get("Script") == "CapitalItem":
        return session.announce("earned", item, amount)
    is_stack = CATALOGUE[item].tag == "item"
    for _ in range(1 if is_stack else amount):
        hand_over(session, stack(item, amount if is_stack else 1, bound))


def give_all(session, entries, times=1):
    for item, amount, bound in triples(entries):
        give(session, item, amount * times, bound)


def worth(one):
    """Orders pieces by how little they are missed: a loan goes first, and last what the player has made the most of."""
    locked = bool(one.get("LockedProps"))
    return [one.get("UniqueID") not in lent, has_gems(one), locked + sum(one.get(step, 0) for step in STEPS)]


@command("take")
def take(session, item, amount=1, **wanted):
    """Takes items out of the bag, the plainest pieces first; false, and takes none, when it has too few."""
    stacks = sorted(held(session, ConfigID=item, **wanted), key=lambda stack: worth(stack[1]))
    if sum(one["Amount"] for _, one in stacks) < amount:
        return False
    for place, one in stacks:
        if amount >= one["Amount"]:
            session.send(session.world.remove_item(BAG, place))
            amount -= one["Amount"]
        elif amount:
            session.send(session.world.change_item(BAG, place, {"Amount": one["Amount"] - amount}))
            amount = 0
    return True


def part_with(session, item, unique, amount=1):
    """Takes them for good, unless a gem would go with them."""
    if any(has_gems(one) for _, one in held(session, UniqueID=unique)):
        return session.inform("Refused_Gems")
    return take(session, item, amount, UniqueID=unique)


objections = []  # function(session, item), the text that tells why the role has no use for it any more


def has_use(session, item):
    """False, after telling the player why, when the role can't use it any more."""
    for objection in objections:
        if text := objection(session, item):
            return session.inform(text)
    return True


def outgrown(session, item):
    if 0 < int(CATALOGUE[item].get("LimitMaxLevel", 0)) < session.role["properties"]["Level"]:
        return "Refused_Grown"


objections.append(outgrown)
opened = clock.Daily()  # by role and item


@answer(REQUEST, OPEN)
def open_gift(session, view, item, unique, amount, choice=1):
    row, one = CATALOGUE[item], (session.rguid, item)
    allowed = int(row.get("DayLimitCount", 0))
    if not has_level(session, row.get("LimitLevel", 0)) or not has_use(session, item):
        return
    if allowed and opened[one] >= allowed:
        return session.inform("Refused_Today", allowed)
    if not take(session, item, int(row.get("UseNum", 1)), UniqueID=unique):
        return session.inform("Refused_Items")
    opened[one] += 1
    chosen, _, many = row.get("SelectItem", row.get("InitMagatamaId", "")).split(",")[choice - 1].partition(":")
    if not row.get("ValidItemId"):  # that is only lent
        give(session, int(chosen), int(many or 1))
    session.announce("opened", item)


@answer(REQUEST, COMBINE)
def combine(session, view, item, unique, amount):
    """Several pieces make a whole."""
    row = CATALOGUE[item]
    if not has_room(session, int(row.get("ChipId"))):
        return session.inform("Refused_Room")
    if not take(session, item, int(row.get("ChipCount"))):
        return session.inform("Refused_Items")
    give(session, int(row.get("ChipId")))


@answer(REQUEST, COMPOSE)
def compose(session, view, item, unique, amount):
    """Another one, of what it is made of."""
    parts = pairs(CATALOGUE[item].get("Compose"))
    if not has_room(session, item):
        return session.inform("Refused_Room")
    if any(count(session, part) < needed for part, needed in parts):
        return session.inform("Refused_Items")
    for part, needed in parts:
        take(session, part, needed)
    give(session, item)


@answer(REQUEST, SELL)
def sell(session, view, item, unique, amount):
    if has_level(session, CATALOGUE[item].get("SellLevel", 0)) and part_with(session, item, unique, amount):
        give(session, COPPER, amount * int(CATALOGUE[item].get("SellPrice", 0)))


def show_gear(session):
    """After a change of what the role wears."""
    attributes.update(session)
    weapon = session.world.views[str(EQUIPMENT)]["items"].get(str(WEAPON_SLOT), {})
    config = weapon.get("ConfigID", 0)
    own_look = find("fashion_weapon", ItemID=config)  # any other weapon looks like the job's plain one
    look = int(own_look.get("Weapon")) if own_look is not None else session.role["properties"]["Job"] if config else -1
    session.change_for_all(session.role["id"], WeaponClothing=look, WeaponID=config, WeaponStar=weapon.get("EquipStar", 0),
                           EnchantLevel=weapon.get("EnchantLevel", 0))
    attach_gear(session)


def attach_gear(session):
    """Pieces for which the catalogue names a bone hang on that."""
    role, world = session.role["id"], session.world
    attached = [[one["ConfigID"], int(place)] for place, one in held(session, EQUIPMENT) if CATALOGUE[one["ConfigID"]].get("BandTrans")]
    before = list(world.rows_of(role, ATTACHMENTS))
    if attached != before:
        session.send_to_all(*(world.remove_row(role, ATTACHMENTS, 0) for _ in before), world.add_rows(role, ATTACHMENTS, attached))


@answer(REQUEST, WEAR)
def wear(session, view, item, unique, amount):
    if not has_level(session, CATALOGUE[item].get("LimitLevel", 0)):
        return
    if int(CATALOGUE[item].get("Job", 0)) not in (0, session.role["properties"]["Job"]):
        return session.inform("Refused_Job")
    for place, one in held(session, UniqueID=unique):
        slot = SLOT_OF_TYPE[CATALOGUE[item].get("EquipType")]
        session.send(session.world.remove_item(BAG, place))
        if before := session.world.views[str(EQUIPMENT)]["items"].get(str(slot)):
            session.send(session.world.remove_item(EQUIPMENT, slot))
            put_in_bag(session, before)
        session.send(session.world.add_item(EQUIPMENT, slot, one))
        show_gear(session)


@answer(REQUEST, TAKE_OFF)
def take_off(session, view, item, unique, amount):
    for place, one in held(session, EQUIPMENT, UniqueID=unique):
        if not put_in_bag(session, one):
            return session.inform("Refused_Room")
        session.send(session.world.remove_item(EQUIPMENT, place))
        show_gear(session)
