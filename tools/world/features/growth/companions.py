"""Partners are recruited, raised and bound to each other. Prices, limits and ranges are those of the client's tables."""
import random
from collections import Counter

import records
from feature import answer, on
from features import attributes, items, movement, store, units
from features.growth import forge
from features.partners import PARTNERS
from tables import find, pairs, rows, table

PARTNER = 510  # the client's message
(RECRUIT, FEED, ADD_STAR, TRAIN, ADVANCE, TEACH, RAISE_KEEPSAKE,
 BIND, OPEN_BOND, PLACE, LEAD, CHANGE_SKILL, SET_STAMP, IMPROVE_STAMP, WEAR_OUTFIT) = range(50, 65)
STEPS_OF_A_STAR = 11
UNRAISED = {"MaxHp": units.ALIVE["MaxHp"], **{name: attributes.USUAL[name] for name in ("Atk", "Def", "Crit")}}
STEP = {"MaxHp": 10, "Atk": 2}  # what each step of a star adds
APTITUDES = {"Str": "Atk", "Vit": "MaxHp", "Dex": "Crit", "Int": "Atk"}  # and what they add to
SKILL_POWER = 40  # of each level that a skill has been taught
BONDS, FORMATIONS = "partner_fetter_rec", "PartnerFormationRec"
FORMATION_SKILLS, STAMPS = "deployment_skill_rec", "deployment_rec"

PROPERTIES = {**dict.fromkeys(["Exp", "UpgradeExp"], "qword"), **dict.fromkeys(["Skills", "Keepsakes", "Outfits"], "string"),
              **dict.fromkeys(["Str", "Vit", "Dex", "Int", "Stage", "BondsOpened"], "dword")}
RECORDS = {BONDS: ["qword"], FORMATION_SKILLS: ["dword", "qword"],  # a formation, its skill
           STAMPS: ["dword", "qword"]}  # ten times the formation and the slot, its stamp
ROLE = {"properties": {"BondsOpened": 0, "CurrCaptainPartner": 0, "CurrTransPartner": 0}}

CATALOGUE = table("partner")
NEEDED = {int(row.get("Level")): int(row.get("UpgradeExp")) for row in rows("partner_upgrade_exp")}


def own(session, partner):
    """Its place and its properties."""
    return next(iter(items.held(session, PARTNERS, ConfigID=partner)), (None, None))


def change(session, partner, **values):
    place, one = own(session, partner)
    session.send(session.world.change_item(PARTNERS, place, {**values, **strength(session, {**one, **values})}))
    session.announce("raised", partner)


@on("entered")
def begin(session):
    for _, one in items.held(session, PARTNERS):
        one.update(strength(session, one))


def level_in(text, key):
    """Of "skill:level,skill:level"; what isn't there yet is at its first one."""
    return dict(pairs(text)).get(key, 1)


def with_level(text, key, level):
    return ",".join(f"{one}:{its}" for one, its in {**dict(pairs(text)), key: level}.items())


def aptitude(partner, one, name):
    """What training has brought, or else what every partner of the kind begins with."""
    return one.get(name) or int(CATALOGUE[partner].get(name, 0))


def first_skill(partner):
    return int(CATALOGUE[partner].get("skillList").split(",")[0])


def dressed(one, name, value):
    """A partner's property as its outfit raises it."""
    outfit = table("fashion_partner").get(one.get("PartnerFashionID", 0))
    packs = [table("fashion_partner_pack")[int(pack)] for pack in outfit.get("PropPack").split(",")] if outfit is not None else []
    return int(value + sum(float(pack.get("PropValue")) * (value if pack.get("PropCalType") == "1" else 1)
                           for pack in packs if pack.get("PropName") == name))


def equipment_of(stage):
    return [int(value) for name, value in stage.items() if name.startswith("Equip")]


def gains(one):
    """What has raised it, each with how often or how much of it counts."""
    partner, star = one["ConfigID"], one["Star"] // STEPS_OF_A_STAR + 1
    yield attributes.package("partner_level", CATALOGUE[partner].get("LevelPack")), one["PartnerLevel"]
    yield STEP, one["Star"]
    for name, raised in APTITUDES.items():
        yield {raised: aptitude(partner, one, name)}, float(table("partner_qualification")[partner].get(f"Star{name}Growth{star}", 0))
    for row in rows("partnerupstage"):
        if row.get("PartnerId") == str(partner) and int(row.get("Stage")) <= one.get("Stage", 0):
            for piece in equipment_of(row):
                yield items.attributes_of({"ConfigID": piece}), 1
    for row in rows("partner_keepsake"):
        if row.get("PartnerID") == str(partner):
            keepsake = int(row.get("KeepsakeID"))
            step = find("keepsake_advance", KeepsakeID=keepsake, KeepsakeLv=level_in(one.get("Keepsakes"), keepsake))
            yield attributes.package("partner_keepsake_pack", table("keepsake")[keepsake].get("PropPackage")), float(step.get("PropRatio"))


def strength(session, one):
    """A partner's attributes, and its power with that of its skills and bonds."""
    whole = Counter(UNRAISED)
    for package, factor in gains(one):
        whole.update({name: int(amount * factor) for name, amount in package.items()})
    whole = {name: dressed(one, name, whole[name]) for name in UNRAISED}
    bonds = [table("partner_fetter")[bond] for bond, in records.rows(session, BONDS)]
    return {**whole, "FightingPower": attributes.power([whole])
            + SKILL_POWER * sum(level - 1 for _, level in pairs(one.get("Skills")))
            + sum(int(bond.get("FightPower")) for bond in bonds if str(one["ConfigID"]) in bond.get("FetterPartnerId").split(","))}


def traits(session, partner):
    """What is seen of it in a fight."""
    one = own(session, partner)[1]
    return {"Level": one["PartnerLevel"], **{name: one.get(name, 0) for name in ("PartnerFashionID", *UNRAISED)}}


def power(session, partner):
    """Of its first skill, together with that of the formation."""
    skill, one = first_skill(partner), own(session, partner)[1] or {}
    used = [(skill, level_in(one.get("Skills"), skill))]
    used += [(extra, 1) for formation, extra in records.rows(session, FORMATION_SKILLS)
             if formation == session.role["properties"]["PartnerFormation"]]
    return sum(int(find("partner_skill_level", SkillId=skill, Level=level).get("Formula")) for skill, level in used)


def bonuses(session):
    """What the captain and the bonds bring."""
    if captain := session.role["properties"]["CurrCaptainPartner"]:
        yield attributes.package("partner_attributes", CATALOGUE[captain].get("RoleAttrPack"))
    for bond, in records.rows(session, BONDS):
        yield attributes.package("partner_gain", table("partner_fetter")[bond].get("FetterPack"))
    for _, stamp in records.rows(session, STAMPS):
        yield attributes.package("partner_stamp", table("deployment_upgrade")[stamp].get("Pack"))


attributes.sources.append(bonuses)


def tokens(session, partner, needed):
    """The partner's own, and for the missing ones those that replace them."""
    row = CATALOGUE[partner]
    owned = min(items.count(session, int(row.get("ChipId"))), needed)
    return f"{row.get('ChipId')}:{owned}," + (f"{row.get('ReplaceChipId', row.get('ChipId'))}:{needed - owned}" if needed > owned else "")


def join(session, partner):
    place, outfit = len(items.held(session, PARTNERS)) + 1, find("fashion_partner", PartnerId=partner, isIni=1)
    one = {"ConfigID": partner, "PartnerLevel": 1, "Star": 0, "UpgradeExp": NEEDED[1],
           "PartnerFashionID": 0 if outfit is None else int(outfit.get("ID"))}
    session.send(session.world.add_item(PARTNERS, place, {**one, **strength(session, one)}))


@answer(PARTNER, RECRUIT)
def recruit(session, partner):
    needed = int(CATALOGUE[partner].get("ChipCount", 10))
    if own(session, partner)[1] is None and store.charge(session, tokens(session, partner, needed)):
        join(session, partner)


@on("earned")
def win(session, item, amount):
    """A partner as a prize: each beyond the one that is with the role leaves tokens."""
    if item not in CATALOGUE:
        return
    if own(session, item)[1] is None:
        join(session, item)
        amount -= 1
    if amount:
        items.give(session, int(CATALOGUE[item].get("ChipId")), int(CATALOGUE[item].get("ResolveCount", 10)) * amount)


def highest_level(session, partner):
    """No partner outgrows the role."""
    return min(int(CATALOGUE[partner].get("MaxLevel", 100)), session.role["properties"]["Level"], max(NEEDED) + 1)


def learn(session, partner, experience):
    _, one = own(session, partner)
    level = one["PartnerLevel"]
    experience += one.get("Exp", 0)
    while level < highest_level(session, partner) and experience >= NEEDED[level]:
        experience -= NEEDED[level]
        level += 1
    change(session, partner, PartnerLevel=level, Exp=experience, UpgradeExp=NEEDED.get(level, 0))


@on("risen")
def follow_role(session):
    """They may grow on with what they have learnt meanwhile."""
    for _, one in items.held(session, PARTNERS):
        learn(session, one["ConfigID"], 0)


def in_formation(session):
    """The partners that fight beside the role."""
    formation = records.rows(session, FORMATIONS)[session.role["properties"]["PartnerFormation"] - 1]
    return [partner for partner in formation[2:] if partner]


def share(session, experience):
    """A reward's part for the partners in the formation."""
    for partner in in_formation(session):
        learn(session, partner, experience)


@answer(PARTNER, FEED)
def feed(session, partner, food):
    if own(session, partner)[1]["PartnerLevel"] >= highest_level(session, partner):
        return session.inform("Partner_Highest")
    if store.charge(session, f"{food}:1"):
        learn(session, partner, int(table("partner_item_exp")[food].get("Exp")))


@answer(PARTNER, ADD_STAR)
def add_star(session, partner):
    """A step of a big star takes chips, and the last one a price of its own."""
    _, one = own(session, partner)
    row, step = CATALOGUE[partner], one["Star"] + 1
    star = one["Star"] // STEPS_OF_A_STAR + 1
    if star >= int(row.get("MaxStar", 5)):
        return session.inform("Partner_Highest")
    chips = tokens(session, partner, int(row.get(f"StarUpCount{star}", [2, 5, 10, 15, 0][star - 1])))
    if store.charge(session, row.get(f"Consume{star}") if step % STEPS_OF_A_STAR == 0 else chips):
        change(session, partner, Star=step)


@answer(PARTNER, TRAIN)
def train(session, partner):
    """Its aptitudes grow, each by chance."""
    _, one = own(session, partner)
    row = table("partner_qualification")[partner]
    ranges = {name: (aptitude(partner, one, name), int(row.get(f"Max{name}Quality", 0))) for name in APTITUDES}
    if all(now == most for now, most in ranges.values()):
        return session.inform("Partner_Highest")
    if store.charge(session, CATALOGUE[partner].get("QualificationCost")):
        change(session, partner, **{name: random.randint(min(now + 1, most), most) for name, (now, most) in ranges.items()})


@answer(PARTNER, ADVANCE)
def advance(session, partner):
    """To its next stage, for which it is given equipment."""
    _, one = own(session, partner)
    stage = one.get("Stage", 0) + 1
    row = find("partnerupstage", PartnerId=partner, Stage=stage)
    if row is None:
        return session.inform("Partner_Highest")
    if store.charge(session, ",".join(f"{piece}:1" for piece in equipment_of(row))):
        change(session, partner, Stage=stage)


@answer(PARTNER, TEACH)
def teach(session, partner, skill):
    _, one = own(session, partner)
    level = level_in(one.get("Skills"), skill) + 1
    row = find("partner_skill_level", SkillId=skill, Level=level)
    if row is None:
        return session.inform("Partner_Highest")
    if one["Star"] // STEPS_OF_A_STAR + 1 < int(table("partner_skill")[skill].get("ActRankUpStar", 0)):
        return session.inform("Partner_NeedsStars", table("partner_skill")[skill].get("ActRankUpStar"))
    if one["PartnerLevel"] < int(row.get("LevelUpNRL", 0)):
        return session.inform("Partner_NeedsLevel", row.get("LevelUpNRL"))
    if store.charge(session, row.get("CostItem")):
        change(session, partner, Skills=with_level(one.get("Skills"), skill, level))


@answer(PARTNER, RAISE_KEEPSAKE)
def raise_keepsake(session, partner, keepsake):
    _, one = own(session, partner)
    level = level_in(one.get("Keepsakes"), keepsake) + 1
    row = find("keepsake_advance", KeepsakeID=keepsake, KeepsakeLv=level)
    if row is None:
        return session.inform("Partner_Highest")
    level_needed, stars_needed = forge.numbers(row, "PartnerLv", "Star")
    if one["PartnerLevel"] < level_needed:
        return session.inform("Partner_NeedsLevel", level_needed)
    if one["Star"] // STEPS_OF_A_STAR + 1 < stars_needed:
        return session.inform("Partner_NeedsStars", stars_needed)
    if store.charge(session, row.get("Material")):
        change(session, partner, Keepsakes=with_level(one.get("Keepsakes"), keepsake, level))


BY_LEVEL, FOR_MONEY, AT_MOST = "1", "2", "3"  # how places for bonds open


def conditions(kind):
    return [row for row in rows("fetter_unlock_condition") if row.get("Type") == kind]


@answer(PARTNER, BIND)
def bind(session, bond):
    level, opened = (session.role["properties"][name] for name in ("Level", "BondsOpened"))
    places = sum(level >= int(row.get("Level")) for row in conditions(BY_LEVEL)) + opened
    friends = [int(one) for one in table("partner_fetter")[bond].get("FetterPartnerId").split(",")]
    if any(own(session, friend)[1] is None for friend in friends):
        return session.inform("Partner_NeedsFriends")
    if len(records.rows(session, BONDS)) >= min(places, int(conditions(AT_MOST)[0].get("MaxValue"))):
        return session.inform("Partner_NeedsPlace")
    if not records.has(session, BONDS, bond):
        records.append(session, BONDS, [bond])
        for friend in friends:
            change(session, friend)
        attributes.update(session)


@answer(PARTNER, OPEN_BOND)
def open_bond(session):
    opened = session.role["properties"]["BondsOpened"]
    steps = conditions(FOR_MONEY)
    if opened < len(steps) and store.charge(session, "", f"{steps[opened].get('CapitalType', 0)}:{steps[opened].get('CapitalValue')}"):
        session.change_role(BondsOpened=opened + 1)


@answer(PARTNER, PLACE)
def place(session, partner, formation, position):
    """Who stands there changes places with it, or leaves the formation when it comes from outside."""
    if not items.has_level(session, find("partner_tactical", Type=formation, TacticalID=position).get("UnlockLevel")):
        return
    row, column = records.row_of(session, FORMATIONS, formation), position + 1
    places = records.rows(session, FORMATIONS)[row]
    if partner in places[2:]:
        records.set_cell(session, FORMATIONS, row, places.index(partner, 2), places[column])
    records.set_cell(session, FORMATIONS, row, column, partner)
    session.announce("regrouped")


@answer(PARTNER, LEAD)
def lead(session, partner):
    """It becomes the captain, or is none any more. The role takes the shape of one that lends it."""
    captain = 0 if session.role["properties"]["CurrCaptainPartner"] == partner else partner
    lends = captain and int(CATALOGUE[captain].get("Transfiguration", 0))
    session.change_role(CurrCaptainPartner=captain, CurrTransPartner=captain if lends else 0)
    session.announce("regrouped")
    take_shape(session)
    attributes.update(session)


def take_shape(session):
    """The captain's, once the role has let go of everything. One that lends none ends only another captain's."""
    own = session.role["properties"]
    if movement.has_hold(session, session.role["id"]):
        session.later(1, take_shape)
    elif own["CurrTransPartner"] or own.get("TransfigurationModel") in CATALOGUE:
        session.change_for_all(session.role["id"], TransfigurationModel=own["CurrTransPartner"])


@answer(PARTNER, CHANGE_SKILL)
def change_skill(session, formation):
    """A formation's skill is one of several, each with its weight, and never the same again."""
    row = find("deployment_skill", Type=formation)
    others = [one for one in pairs(row.get("SkillID")) if [formation, one[0]] not in records.rows(session, FORMATION_SKILLS)]
    if not items.has_level(session, row.get("UnLockCondition")):
        return
    if not others:
        return session.inform("Partner_Highest")
    if store.charge(session, "", row.get("ResetCost")):
        skills, weights = zip(*others)
        records.keep(session, FORMATION_SKILLS, [formation, *random.choices(skills, weights)])


@answer(PARTNER, SET_STAMP)
def set_stamp(session, formation, slot, stamp):
    key, needed = formation * 10 + slot, table("deployment")[formation].get("KidUnLockLevel").split(",")[slot - 1]
    if not records.has(session, STAMPS, key) and items.has_level(session, needed) and store.charge(session, f"{stamp}:1"):
        records.append(session, STAMPS, [key, stamp])
        attributes.update(session)


@answer(PARTNER, IMPROVE_STAMP)
def improve_stamp(session, formation, slot):
    """When that fails, some of the material comes back."""
    key = formation * 10 + slot
    row = table("deployment_upgrade")[records.cells_of(session, STAMPS, key)[1]]
    if not int(row.get("Target", 0)):
        return session.inform("Partner_Highest")
    if not store.charge(session, row.get("Upgradecost")):
        return
    if forge.succeeds(float(row.get("Probability")) * 100):
        records.change(session, STAMPS, key, 1, int(row.get("Target")))
        return attributes.update(session)
    items.give(session, pairs(row.get("Upgradecost"))[0][0], int(row.get("ReturnedNum", 0)))
    session.inform("Forge_Failed")


@answer(PARTNER, WEAR_OUTFIT)
def wear_outfit(session, partner, outfit):
    """It keeps those for which it was given an item."""
    _, one = own(session, partner)
    row, had = table("fashion_partner")[outfit], pairs(one.get("Outfits"))
    free = row.get("isIni") == "1" or (outfit, 1) in had
    if free or store.charge(session, f"{row.get('GetWayItem')}:1"):
        change(session, partner, PartnerFashionID=outfit, Outfits=with_level(one.get("Outfits"), outfit, 1))
