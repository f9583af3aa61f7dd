"""What the client's tour can't bring about by taps."""
from feature import answer

TOUR = 9000


@answer(TOUR, "drop")
def drop(session):
    session.writer.close()
