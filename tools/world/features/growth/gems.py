"""Gems: in the sockets of what the role wears, and several of a kind made into a better one."""
from feature import answer
from features import attributes, items, store
from features.items import EQUIPMENT, REQUEST, SOCKETS, held
from tables import rows, table

PUT_IN, TAKE_OUT, COMBINE = 20, 21, 22

GEMS, PLACES, KINDS = table("magatama"), table("magatama_equip_pos"), table("magatama_pos_types")
COMBINATIONS = {row.get("Level"): row for row in rows("magatama_compose")}

attributes.sources.append(lambda session: [
    attributes.package("magatama_strengthen", GEMS[one[socket]].get("BasicProp"))
    for one in items.worn(session) for socket in SOCKETS if one.get(socket)])


def change_socket(session, place, one, socket, gem):
    """What was in it goes back to the bag."""
    before = one.get(socket)
    if before and not items.has_room(session, before):
        return session.inform("Refused_Room")
    if not gem or items.take(session, gem):
        session.send(session.world.change_item(EQUIPMENT, place, {socket: gem}))
        if before:
            items.give(session, before)
        items.show_gear(session)


@answer(REQUEST, PUT_IN)
def put_in(session, unique, number, gem):
    for place, one in held(session, EQUIPMENT, UniqueID=unique):
        part = items.CATALOGUE[one["ConfigID"]].get("EquipType")
        kind, opens = map(int, PLACES[int(part)].get(f"PosData{number}").split("_"))
        if not items.has_level(session, max(opens, int(GEMS[gem].get("EquipLimitLevel")))):
            return
        if GEMS[gem].get("SubType") not in KINDS[kind].get("Select").split(","):
            return session.inform("Gem_Kind")
        change_socket(session, place, one, SOCKETS[number - 1], gem)


@answer(REQUEST, TAKE_OUT)
def take_out(session, unique, number):
    for place, one in held(session, EQUIPMENT, UniqueID=unique):
        change_socket(session, place, one, SOCKETS[number - 1], 0)


@answer(REQUEST, COMBINE)
def combine(session, unique, gem):
    """Better gems take a piece that is strengthened enough for them."""
    better, row = int(GEMS[gem].get("NextMagatamaId")), COMBINATIONS.get(GEMS[gem].get("MagatamaLevel"))
    for _, one in held(session, EQUIPMENT, UniqueID=unique):
        if better < 0 or row is None:
            return session.inform("Gem_Best")
        if one.get("StrengthenLevel", 0) < int(row.get("StrengthenLevel")):
            return session.inform("Refused_Strengthened", int(row.get("StrengthenLevel")))
        if not items.has_room(session, better):
            return session.inform("Refused_Room")
        if store.charge(session, f"{gem}:{row.get('CostMaNum')}", f"{row.get('CostType')}:{row.get('CostCoin')}"):
            items.give(session, better)
