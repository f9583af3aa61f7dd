"""What a role looks like: the body that it was made with, and what it has chosen in the wardrobe."""
from feature import answer, on
from features.items import REQUEST

WEAR_LOOK = 10
BODIES = {(1, 1): "10010001", (1, 2): "10020001", (2, 1): "10010002", (2, 2): "10020002"}  # by job and sex


@on("created")
def choose_body(session, job, sex):
    session.role["properties"].update(Job=job, Sex=sex, Resource=BODIES[job, sex], WeaponClothing=job)


@answer(REQUEST, WEAR_LOOK)
def wear_look(session, outfit, cuts, jewelry):
    look = {"clothing": outfit, "tailor": cuts, "jewelry": jewelry}
    session.send_to_all(session.world.change_object(session.role["id"], look))
