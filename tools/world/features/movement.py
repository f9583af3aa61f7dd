"""The role goes wherever its client says."""
from feature import request

CLIENT_MOVE = 8

PROPERTIES = {"MoveSpeed": "float"}
ROLE = {"properties": {"MoveSpeed": 5.5}}


@request(CLIENT_MOVE)
def move(session, body):
    mode, count = body.take("B"), body.take("h")
    values = [body.take("f") for _ in range(count)]
    session.tell("move", mode=mode, values=values)
    if count >= 3:
        session.send(session.world.move_object(session.role["id"], values[:3]))
