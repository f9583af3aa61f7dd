"""What the role says comes back to it."""
from feature import request
from wire import Writer

CLIENT_SPEECH, SERVER_SPEECH = 10, 120


@request(CLIENT_SPEECH)
def speak(session, body):
    text = body.text()
    session.tell("speech", text=text)
    session.send(Writer([SERVER_SPEECH]).identity(session.role["id"]).text0(text))
