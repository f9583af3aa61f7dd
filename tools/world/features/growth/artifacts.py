"""Artifacts: woken and broken through to higher levels, with stars to refine at each of them."""
import records
from feature import answer
from features import achievements, attributes, items, store
from features.growth import forge
from features.items import REQUEST
from tables import pairs, rows

BREAK_THROUGH, REFINE = 30, 31
GROWTH, FAILURES = "shenqi_grow_rec2", "shenqi_grow_fail_count_rec2"
STARS = 8  # of a level: how far each is refined takes a byte

RECORDS = {GROWTH: ["dword", "dword", "qword"],  # artifact, level, the stars, of which the first has the top byte
           FAILURES: ["dword", "dword"]}  # artifact, the failures since a success

ARTIFACTS = {int(artifact.get("ID")): artifact for artifact in rows("artifact")}


def by(element, column):
    return {int(child.get(column)): child for child in element}


def growth_of(session, artifact):
    """Its level, 0 while it sleeps, and how far its stars are refined."""
    for _, level, stars in (row for row in records.rows(session, GROWTH) if row[0] == artifact):
        return level, list(stars.to_bytes(STARS, "big", signed=True))
    return 0, [0] * STARS


def keep(session, artifact, level, stars):
    records.keep(session, GROWTH, [artifact, level, int.from_bytes(bytes(stars), "big", signed=True)])
    attributes.update(session)


def stars_of(artifact, level):
    return by(by(ARTIFACTS[artifact], "Level")[level], "StarID") if level else {}


def is_full(star, refined):
    return refined[int(star.get("StarID")) - 1] >= int(star.get("MaxShenLianProgress"))


def bonuses(session):
    """Of each star the package of the last step, those of the levels before included."""
    for artifact, reached, _ in records.rows(session, GROWTH):
        _, refined = growth_of(session, artifact)
        for level in range(1, reached + 1):
            for number, star in stars_of(artifact, level).items():
                steps = refined[number - 1] if level == reached else int(star.get("MaxShenLianProgress"))
                if steps:
                    yield attributes.package("artifact_star", int(star.get("PropPackBase")) + steps)


attributes.sources.append(bonuses)


@answer(REQUEST, BREAK_THROUGH)
def break_through(session, artifact):
    """To the next level; to the first one it wakes."""
    row, (level, refined) = ARTIFACTS[artifact], growth_of(session, artifact)
    following = by(row, "Level").get(level + 1)
    if following is None:
        return session.inform("Artifact_Highest")
    if not items.has_level(session, max(int(row.get("UnLockPlayerLevel")), int(following.get("PlayerLevel")))):
        return
    if any(growth_of(session, other)[0] < needed for other, needed in pairs(row.get("UnLockShenqiLevel"))):
        return session.inform("Artifact_NeedsOther")
    for target in filter(None, row.get("LockTarget", "").split(";")):
        if not records.has(session, achievements.CLAIMED_IDS, int(target)):
            return session.inform("Artifact_NeedsDeed")
    if not all(is_full(star, refined) for star in stars_of(artifact, level).values()):
        return session.inform("Artifact_NeedsStars")
    if store.charge(session, following.get("BreakConsume")):
        keep(session, artifact, level + 1, [0] * STARS)


@answer(REQUEST, REFINE)
def refine(session, artifact, number):
    level, refined = growth_of(session, artifact)
    star = stars_of(artifact, level)[number]
    before = [stars_of(artifact, level)[int(other)] for other in star.get("PrevStar", "").split(",") if other]
    if not all(refined[int(other.get("StarID")) - 1] >= int(other.get("UnLockNextPoint")) for other in before):
        return session.inform("Artifact_NeedsStar")
    if is_full(star, refined):
        return session.inform("Forge_Highest")
    step = by(star, "ShenLianProgress")[refined[number - 1] + 1]
    if not store.charge(session, step.get("ShenLianConsume")):
        return
    failures = sum(row[1] for row in records.rows(session, FAILURES) if row[0] == artifact)
    records.remove(session, FAILURES, artifact)
    if forge.succeeds(int(step.get("BaseSuccessRate")) + failures * int(step.get("FailAddSuccessRate"))):
        refined[number - 1] += 1
        keep(session, artifact, level, refined)
    else:
        records.append(session, FAILURES, [artifact, failures + 1])
        session.inform("Forge_Failed")
