"""What the client's tour can't bring about by taps."""
from feature import answer
from features.chat import CHAT, TEXT, WORLD
from features.visitors import Visitor

TOUR, SECONDS_OF_STAY = 9000, 5


@answer(TOUR, "drop")
def drop(session):
    session.writer.close()


@answer(TOUR, "listen")
def listen(session, name, line):
    """A second client logs in, and answers when that line has reached it."""
    def look(_session, visitor):
        if any(line.encode() in message for message in visitor.receive()):
            visitor.send_custom(CHAT, WORLD, 0, f"{TEXT}I have read: {line}")
            session.later(SECONDS_OF_STAY, lambda _: visitor.socket.close())
        else:
            session.later(0.01, look, visitor)

    look(session, Visitor(session.server, name))
