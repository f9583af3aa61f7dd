#!/usr/bin/env python3
"""Compresses as QuickLZ 1.5 does, at level 1 to 3, or 0 to store. Run by itself it answers each line, a level and
content in hexadecimal, with the stream in hexadecimal."""
import sys


class Control:
    """Collects the items behind one control word."""

    def __init__(self, out):
        self.out, self.flags, self.items = out, [], bytearray()

    def add(self, is_match, item):
        if len(self.flags) == 31:
            self.flush()
        self.flags.append(is_match)
        self.items += item

    def flush(self):
        word = 1 << 31
        for bit, is_match in enumerate(self.flags):
            word |= is_match << bit
        self.out += word.to_bytes(4, "little") + self.items
        self.flags, self.items = [], bytearray()


def hash_of(level, data, at):
    value = int.from_bytes(data[at:at + 3], "little")
    return (value >> 12 ^ value) & 0xFFF if level == 1 else (value >> 9 ^ value >> 13 ^ value) & 0x7FF


def run_length(data, old, at):
    """How long the match may get: the last four bytes are never part of one."""
    length, limit = 0, min(255, len(data) - 4 - at)
    while length < limit and data[old + length] == data[at + length]:
        length += 1
    return length


def compress(level, data):
    slots = 1 if level == 1 else 4
    places = {}  # by hash, each place in the slot that the decompressor will find it in
    seen = {}
    out, at, literals = bytearray(), 0, 0
    control = Control(out)
    while at < len(data):
        best = (0, 0, 0)
        if at <= len(data) - 11:
            key = hash_of(level, data, at) if level < 3 else data[at:at + 3]
            entry = places.setdefault(key, [None] * slots)
            for slot, old in enumerate(entry):
                if old is None or data[old:old + 3] != data[at:at + 3]:
                    continue
                is_run = level == 1 and old == at - 1 and literals >= 3 and len(set(data[at - 3:at + 3])) == 1
                if at - old > 2 or is_run:
                    best = max(best, (run_length(data, old, at), slot, old))
            entry[seen.get(key, 0) % slots] = at
            seen[key] = seen.get(key, 0) + 1
        length, slot, old = best
        if length < 3 or at - old > 131071:
            control.add(0, data[at:at + 1])
            at, literals = at + 1, literals + 1
            continue
        control.add(1, token(level, length, slot, key, at - old))
        at, literals = at + length, 0
    control.flush()
    return out


def token(level, length, slot, key, distance):
    if level == 1:
        value, size = (key << 4 | length - 2, 2) if length < 18 else (key << 4 | length << 16, 3)
    elif level == 2:
        value, size = (key << 5 | length - 2 << 2 | slot, 2) if length < 10 else (key << 5 | length << 16 | slot, 3)
    elif length == 3 and distance <= 63:
        value, size = distance << 2, 1
    elif length == 3 and distance <= 16383:
        value, size = distance << 2 | 1, 2
    elif length <= 18 and distance <= 1023:
        value, size = distance << 6 | length - 3 << 2 | 2, 2
    elif length <= 33:
        value, size = distance << 7 | length - 2 << 2 | 3, 3
    else:
        value, size = distance << 15 | length - 3 << 7 | 3, 4
    return value.to_bytes(size, "little")


def stream(level, data):
    content = compress(level, data) if level else data
    is_long = len(data) >= 216
    width = 4 if is_long else 1
    sizes = (len(content) + 1 + 2 * width).to_bytes(width, "little") + len(data).to_bytes(width, "little")
    return bytes([0x40 | level << 2 | is_long << 1 | (level > 0)]) + sizes + content


if __name__ == "__main__":
    for line in sys.stdin:
        level, data = line.split()
        print(stream(int(level), bytes.fromhex(data)).hex())
