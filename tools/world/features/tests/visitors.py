"""A second client for whoever has only one: it logs in over the game's socket, and walks where it is told."""
import select
import socket
import struct

import wire
from feature import command
from features.movement import REQUEST_MOVE, WALK
from features.quests import TRANSFER
from session import CHOOSE_ROLE, CUSTOM, LOGIN, READY
from wire import Writer
from world import arguments_of


class Visitor:
    def __init__(self, server, name):
        self.keys, self.unread = server.keys, b""
        self.socket = socket.create_connection(("127.0.0.1", server.game_port))
        self.socket.setsockopt(socket.IPPROTO_TCP, socket.TCP_NODELAY, 1)
        mask = self.keys["token_mask"].to_bytes(4, "little")
        self.write(bytes(byte ^ mask[i % 4] for i, byte in enumerate(self.keys["token"].encode())) + b"\xdd\xdd")
        self.send(Writer([LOGIN]).put("i", 0).text(f"visitor-{name}").text("").text(""))
        self.send(Writer([CHOOSE_ROLE]).text(name))
        self.send(Writer([READY]))

    def receive(self):
        """The messages that have arrived since the last call."""
        while select.select([self.socket], [], [], 0)[0] and (more := self.socket.recv(1 << 16)):
            self.unread += more
        while len(self.unread) >= 8:
            size, serial = struct.unpack_from("<iI", self.unread)
            if len(self.unread) < 4 + size:
                return
            payload, self.unread = self.unread[8:4 + size], self.unread[4 + size:]
            yield wire.cipher(bytes.fromhex(self.keys["key"]), serial.to_bytes(4, "big"), payload)

    def write(self, frame):
        self.socket.sendall(struct.pack("<i", len(frame)) + frame)

    def send(self, message):
        serial = bytes(4)
        self.write(serial + wire.cipher(bytes.fromhex(self.keys["key"]), serial, bytes(message)))

    def send_custom(self, number, *values):
        self.send(arguments_of(Writer([CUSTOM]), [("word", number), *values]))


visitors = {}  # by name


@command("visit")
def visit(session, name):
    """Another account enters the first scene with a role of this name."""
    visitors[name] = Visitor(session.server, name)


@command("visitor walks")
def walk(session, name, start, goal, speed=5):
    """It reports a walk, as a client does."""
    visitors[name].send_custom(REQUEST_MOVE, WALK, *map(float, [*start, *goal, speed]))


@command("visitor reports")
def report(session, name, values):
    """It reports any move: the mode, and that mode's values."""
    visitors[name].send_custom(REQUEST_MOVE, *values)


@command("visitor sends")
def send(session, name, id, values):
    """It sends any custom message."""
    visitors[name].send_custom(id, *values)


@command("visitor goes")
def go(session, name, scene):
    """It travels to another scene."""
    visitors[name].send_custom(TRANSFER, scene)
    visitors[name].send(Writer([READY]))


@command("visitor leaves")
def leave(session, name):
    """Its connection ends."""
    visitors.pop(name).socket.close()
