"""What the role's gear adds to its properties. Other features put their share into `sources`."""
from collections import Counter

from feature import on
from tables import rows, table

PROPERTIES = dict.fromkeys(["Atk", "Def", "Crit"], "dword")
ROLE = {"properties": {"Atk": 90, "Def": 40, "Crit": 5, "MaxHpAdd": 0}}  # with the gear that a new role has
USUAL = ROLE["properties"]  # also of those who are told no others
POWER = {row.get("ID"): float(row.get("Weight_A")) for row in rows("capacity_weight")}

sources = []  # function(session), for a list of what is added: each a dictionary by property


def package(name, number):
    """A row of one of the tables in ModifyPack; nothing for 0 or None. The tables' first rows are no packages."""
    row = table(name).get(int(number or 0)) if int(number or 0) > 0 else None
    return {} if row is None else {key.removesuffix("Add"): int(value) for key, value in row.items() if key != "ID"}


def power(packages):
    return round(sum(POWER[name] * amount for package in packages for name, amount in package.items()))


def total(session):
    whole = Counter()
    for source in sources:
        for added in source(session):
            whole.update(added)
    whole["FightingCapacity"] = power([whole])
    return whole


@on("entered")
def begin(session):
    session.role.setdefault("gear", total(session))


def update(session):
    """After a change of the gear."""
    before, now = session.role["gear"], total(session)
    session.role["gear"] = now
    changed = {name: session.role["properties"][name] + now[name] - before[name]
               for name in {**before, **now} if now[name] != before[name]}
    if changed:
        session.change_role(**changed)
    if most := changed.get("MaxHp"):
        health = min(session.role["properties"]["Hp"], most)
        session.change_for_all(session.role["id"], Hp=health, HpRatio=health * 100 // most)
