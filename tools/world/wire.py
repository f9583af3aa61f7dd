"""The byte forms that the game server and the client exchange."""
import struct

TYPE_CODES = {"bool": 1, "byte": 2, "word": 3, "int": 4, "int64": 5, "float": 6, "double": 7, "text": 8, "object": 10}


class Writer:
    """Little-endian bytes, written field by field; every operation returns the writer."""

    def __init__(self, first=b""):
        self.bytes = bytearray(first)

    def __bytes__(self):
        return bytes(self.bytes)

    def put(self, form, *values):
        self.bytes += struct.pack("<" + form, *values)
        return self

    def text(self, value):
        data = value.encode()
        return self.put("I", len(data) + 1).raw(data + b"\0")

    def text0(self, value):
        return self.raw(value.encode() + b"\0")

    def raw(self, data):
        self.bytes += data
        return self

    def identity(self, identity):
        return self.put("II", *identity)

    def place(self, position, orient):
        return self.put("hhhf", *(round(axis * 100) for axis in position), orient)

    def destination(self, position, orient, speed=0, mode=0, turning=0):
        return self.place(position, orient).put("hhhi", round(speed * 100), round(turning * 100), 0, mode)

    def argument(self, value):
        """A typed argument: an int, a float, a text, or a pair (type name, value)."""
        if isinstance(value, (tuple, list)):
            kind, value = value
        elif isinstance(value, int):
            kind = "int" if -2**31 <= value < 2**31 else "int64"
        else:
            kind = "float" if isinstance(value, float) else "text"
        self.put("B", TYPE_CODES[kind])
        if kind == "text":
            return self.text(value)
        if kind == "object":
            return self.identity(value)
        return self.put({"bool": "i", "byte": "B", "word": "h", "int": "i", "int64": "q", "float": "f", "double": "d"}[kind], value)


class Reader:
    """Reads what the client wrote; a message cut short raises struct.error."""

    def __init__(self, data):
        self.data, self.at = data, 0

    def take(self, form):
        values = struct.unpack_from("<" + form, self.data, self.at)
        self.at += struct.calcsize("<" + form)
        return values[0] if len(values) == 1 else values

    def text(self):
        size = self.take("I")
        data = self.take(f"{size}s")
        return data[:-1].decode()

    def argument(self):
        code = self.take("B")
        if code == 8:
            return self.text()
        return self.take({3: "H", 4: "i", 5: "q", 6: "f", 7: "d", 10: "II"}[code])


def cipher(key, serial_bytes, data):
    """RC4 whose key schedule also adds the four bytes of the frame's serial."""
    state, j = list(range(256)), 0
    for i in range(256):
        j = (j + state[i] + key[i % len(key)] + serial_bytes[i % 4]) & 255
        state[i], state[j] = state[j], state[i]
    result, i, j = bytearray(data), 0, 0
    for n in range(len(result)):
        i = (i + 1) & 255
        a = state[i]
        j = (j + a) & 255
        b = state[j]
        state[i], state[j] = b, a
        result[n] ^= state[(a + b) & 255]
    return bytes(result)


def server_frame(key, serial, payload):
    # The client deciphers with the serial's bytes in the reverse of the order in which they travel.
    enciphered = cipher(key, serial.to_bytes(4, "big"), payload)
    return struct.pack("<iI", len(payload) + 4, serial) + enciphered
