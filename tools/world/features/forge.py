"""What the role wears grows, at the price that the client's tables name."""
from feature import answer
from features.items import EQUIPMENT, REQUEST, held, show_weapon, take
from tables import rows

ADD_STAR, ENCHANT = 5, 6
STARS = {int(row.get("StarLevel")): row.get("MaterialCost") for row in rows("equip_upgrade_star")}
ENCHANTMENTS = {int(row.get("Level")): row.get("ItemID1") for row in rows("equip_enchant")}


def grow(session, unique, name, prices):
    for place, one in held(session, EQUIPMENT, UniqueID=unique):
        level = one[name] + 1
        if level in prices and take(session, *map(int, prices[level].split(":"))):
            session.send(session.world.change_item(EQUIPMENT, place, {name: level}))
            show_weapon(session)


@answer(REQUEST, ADD_STAR)
def add_star(session, view, item, unique, amount):
    grow(session, unique, "EquipStar", STARS)


@answer(REQUEST, ENCHANT)
def enchant(session, view, item, unique, amount):
    grow(session, unique, "EnchantLevel", ENCHANTMENTS)
