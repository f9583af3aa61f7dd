"""Gift codes. They come by the web, where the client reads no answer: the player hears of it in the game."""
import json

from feature import service
from features import store

GIFTS = {"FOXFIRE": "500003,5,0"}

taken = set()  # by the role's id and code


@service("/cdk")
def redeem(request):
    order = json.loads(request.body)
    request.server.tell("gift code", type=request.headers.get("content-type"), order=order)
    for session in request.server.sessions:
        if session.entered and session.rguid == order["RGuid"]:
            give(session, order["cdk"].upper())
    return {}


def give(session, code):
    if code not in GIFTS:
        session.inform("Code_Unknown", code)
    elif (session.rguid, code) in taken:
        session.inform("Code_Used", code)
    else:
        taken.add((session.rguid, code))
        store.present(session, GIFTS[code])
