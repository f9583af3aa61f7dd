#!/usr/bin/env python3
"""Compiles the configuration tables from XML into the binary form that the client reads.

tables.py SOURCES RESULTS: for every .xml below the folder SOURCES a .bytes of the same name below RESULTS.

The binary form (src/config/binary/TbXml.h reads it), all numbers little-endian, every section led by its count:
  element shapes  u16 count; each: u16 id, text name, u16 n, n texts (attribute names), n bytes (0: number, 1: text)
  elements        u16 count, the root first; each: u16 id, u16 shape, u16 n, n u16 (children), an i32 for each attribute
                  (its place in the pool of its kind), then a byte 0, or 1 and an i32 (its text's place among the texts)
  texts, numbers  i32 count; each a text
  text            the length of its UTF-8 in groups of 7 bits, the lowest first, 0x80 on all but the last; the UTF-8
"""
import pathlib
import re
import struct
import sys
import xml.etree.ElementTree as ElementTree

NUMBER = re.compile(r"-?\d+(\.\d+)?")


def packed_text(text):
    utf8 = text.encode()
    length = len(utf8)
    prefix = bytearray()
    while length >= 0x80:
        prefix.append(length & 0x7F | 0x80)
        length >>= 7
    return bytes(prefix) + bytes([length]) + utf8


def compile_table(root):
    elements = list(root.iter())
    if len(elements) > 0xFFFF:
        raise ValueError(f"{len(elements)} elements, but the format has room for 65535")

    # A column holds numbers when all of its cells do.
    text_columns = {(element.tag, name) for element in elements for name, value in element.items()
                    if value and not NUMBER.fullmatch(value)}
    shapes, texts, numbers = {}, {}, {}  # each thing to its place in the file
    places = {element: place for place, element in enumerate(elements)}
    nodes = bytearray()
    for place, element in enumerate(elements):
        kinds = tuple((element.tag, name) in text_columns for name in element.keys())
        shape = shapes.setdefault((element.tag, tuple(element.keys()), kinds), len(shapes))
        nodes += struct.pack("<3H", place, shape, len(element))
        nodes += b"".join(struct.pack("<H", places[child]) for child in element)
        for value, is_text in zip(element.attrib.values(), kinds):
            pool = texts if is_text else numbers
            nodes += struct.pack("<i", pool.setdefault(value, len(pool)))
        text = (element.text or "").strip()
        nodes += struct.pack("<Bi", 1, texts.setdefault(text, len(texts))) if text else b"\0"

    result = struct.pack("<H", len(shapes))
    for (tag, names, kinds), place in shapes.items():
        result += struct.pack("<H", place) + packed_text(tag) + struct.pack("<H", len(names))
        result += b"".join(map(packed_text, names)) + bytes(kinds)
    result += struct.pack("<H", len(elements)) + nodes
    for pool in texts, numbers:
        result += struct.pack("<i", len(pool)) + b"".join(map(packed_text, pool))
    return result


def main():
    sources, results = map(pathlib.Path, sys.argv[1:])
    wanted = set()
    for source in sorted(sources.rglob("*.xml")):
        result = results / source.relative_to(sources).with_suffix(".bytes")
        wanted.add(result)
        if result.exists() and result.stat().st_mtime > max(source.stat().st_mtime,
                                                            pathlib.Path(__file__).stat().st_mtime):
            continue
        try:
            compiled = compile_table(ElementTree.parse(source).getroot())
        except (ElementTree.ParseError, ValueError) as error:
            sys.exit(f"{source}: {error}")
        result.parent.mkdir(parents=True, exist_ok=True)
        result.write_bytes(compiled)
    for stale in set(results.rglob("*.bytes")) - wanted:
        stale.unlink()


if __name__ == "__main__":
    main()
