#!/usr/bin/env python3
"""Sees to the PATCHABLE lines, by which scripts replace the client's operations: patchable.py [--fix]

Every public operation that a source file of the client defines has one, see src/script/Patchable.h. Without --fix
the missing and wrong ones are listed and the exit code tells whether there are any. The files are read as
clang-format lays them out. Operations that tables (.def files) define aren't seen.
"""
import pathlib
import re
import subprocess
import sys

SOURCES = pathlib.Path(__file__).parent.parent / "src"
NOT_THE_CLIENTS = {"engine", "script", "net"}  # the network library's operations can't be replaced
STATEMENT = re.compile(r"\n  PATCHABLE(?:_CONSTRUCTOR|_ROUTINE)?\([^;]*;")


def split_parameters(text):
    """The parameters of "int a, const std::map<int, int>& b = {}"."""
    parameters, depth, start = [], 0, 0
    for at, character in enumerate(text):
        depth += (character in "<({[") - (character in ">)}]")
        if character == "," and depth == 0:
            parameters.append(text[start:at])
            start = at + 1
    return [part.strip() for part in parameters + [text[start:]] if part.strip() not in ("", "void")]


def split_name(parameter):
    """("const Value&", "value") of "const Value& value = {}"; the name may be empty."""
    parameter = re.sub(r"\s*=.*", "", parameter, flags=re.S)
    named = re.match(r"(.*[\s&*>])(\w+)$", parameter, re.S)
    if not named or named[2] in ("int", "float", "bool", "double", "const", "char") or named[1].strip() == "const":
        return re.sub(r"\s", "", parameter), ""
    return re.sub(r"\s", "", named[1]), named[2]


def closing(text, at):
    """Where the bracket that opens at `at` closes."""
    depth = 0
    for end in range(at, len(text)):
        depth += (text[end] == "(") - (text[end] == ")")
        if depth == 0:
            return end
    return len(text)


def declarations(header):
    """Yields (class, operation, parameter types, parameter names, is static) for what scripts may replace."""
    text = re.sub(r"//[^\n]*|/\*.*?\*/|^\s*#[^\n]*(?:\\\n[^\n]*)*", "", header.read_text(), flags=re.S | re.M)
    # From the outermost: indentation, name, whether scripts may replace its operations, whether it stands among public
    # members.
    classes = []
    public, statement, start, body = False, "", 0, None
    for line in text.split("\n"):
        indentation = len(line) - len(line.lstrip())
        if body is not None:  # within an operation that the header defines
            if line.startswith(" " * body + "}"):
                body = None
            continue
        if classes and line.startswith(" " * classes[-1][0] + "};"):
            public, statement = classes.pop()[3], ""
            continue
        if re.match(r"\s*(public|protected|private):$", line):
            public, statement = "public" in line, ""
            continue
        start = start if statement else indentation
        statement = f"{statement} {line.strip()}".strip()
        opened = re.match(r"(class|struct) ((?:[A-Z]+ )*)(\w+)( final)?( :[^;{]*)? \{$", statement)
        if opened:
            open_to_scripts = not {"HIDDEN", "UNPATCHABLE"} & set(opened[2].split())
            classes.append((start, opened[3], open_to_scripts and (not classes or public and classes[-1][2]),
                            public))
            public, statement = opened[1] == "struct", ""
        elif statement.endswith((";", "}", "{")):
            declared = re.match(r"([^(=]*?)(\w+)\(", statement)
            if declared and classes and public and classes[-1][2] and \
                    not re.search(r"\b(HIDDEN|friend|template|operator|using)\b", declared[1]):
                parameters = statement[declared.end():closing(statement, declared.end() - 1)]
                parts = [split_name(part) for part in split_parameters(parameters)]
                yield ("::".join(name for _, name, *_ in classes), declared[2], tuple(part[0] for part in parts),
                       [part[1] for part in parts], "static" in declared[1].split())
            if classes and statement.endswith("{"):
                body = start
            statement = ""


def known_operations():
    known = {}
    for header in SOURCES.rglob("*.h"):
        if header.relative_to(SOURCES).parts[0] in NOT_THE_CLIENTS:
            continue
        for owner, operation, types, names, is_static in declarations(header):
            known.setdefault((owner, operation), []).append((types, names, is_static))
    return known


DEFINITION = re.compile(r"^(?!\s|template|namespace|//|#|\})([^\n(=]*?)((?:\w+::)+)(\w+)\(", re.M)


class Definition:
    """An operation's definition in a source file: text[start:opening] is its signature, text[opening:end] its body."""

    def __init__(self, text, found):
        self.start = self.end = found.start()
        self.returns, self.owner, self.operation = found[1].split(), found[2].removesuffix("::"), found[3]
        self.name = f"{self.owner}::{self.operation}"
        parameters_end = closing(text, found.end() - 1)
        self.parameters = split_parameters(text[found.end():parameters_end])
        opening = re.compile(r"[^;]*?\{(?=\n|\}\n)").match(text, parameters_end)
        if opening:
            self.opening = opening.end()
            self.end = self.opening if text[self.opening] == "}" else text.find("\n}", self.opening)

    def line(self, known):
        """The line that it needs; empty for one that scripts don't replace. Names what the line has to hand over."""
        parts = [split_name(part) for part in self.parameters]
        types = tuple(kind for kind, _ in parts)
        overloads = [one for one in known.get((self.owner, self.operation), []) if len(one[0]) == len(types)]
        exact = [one for one in overloads if one[0] == types]
        if not exact and len(overloads) != 1:
            return ""
        _, declared_names, is_static = (exact or overloads)[0]
        names = [] if is_static else ["this"]
        for index, (_, name) in enumerate(parts):
            if not name:
                name = declared_names[index] or f"argument{index + 1}"
                self.parameters[index] += f" {name}"
            names.append(name)
        kind = "_CONSTRUCTOR" if self.owner.split("::")[-1] == self.operation else \
            "_ROUTINE" if self.returns[-1:] == ["Routine"] else ""
        return f"\n  PATCHABLE{kind}({', '.join(names)});"


def corrected(text, known):
    """The source's text with the right lines, and the definitions that had others."""
    faults, pieces, done = [], [], 0
    for found in DEFINITION.finditer(text):
        definition = Definition(text, found)
        if found.start() < done or definition.end <= definition.start:
            continue
        body = text[definition.opening:definition.end]
        line = "" if "NOT_BUILT_YET();" in body else definition.line(known)
        current = STATEMENT.search(body)
        if re.sub(r"\s", "", current[0] if current else "") == re.sub(r"\s", "", line):
            continue
        faults.append((text.count("\n", 0, found.start()) + 1, definition.name, bool(line)))
        body = STATEMENT.sub("", body, count=1)
        body = body + line if "_CONSTRUCTOR" in line else line + body
        if line and text[definition.end] == "}":  # it was empty, on one line
            body += "\n"
        parameters_end = closing(text, found.end() - 1)
        pieces += [text[done:found.end()], ", ".join(definition.parameters), text[parameters_end:definition.opening], body]
        done = definition.end
    return "".join(pieces) + text[done:], faults


def main():
    fix = "--fix" in sys.argv[1:]
    known = known_operations()
    changed = []
    for source in sorted(SOURCES.rglob("*.cpp")):
        if source.relative_to(SOURCES).parts[0] in NOT_THE_CLIENTS:
            continue
        text = source.read_text()
        result, faults = corrected(text, known)
        if not faults:
            continue
        changed.append(source)
        if fix:
            source.write_text(result)
            continue
        for line, operation, wanted in faults:
            print(f"src/{source.relative_to(SOURCES)}:{line}: {operation} "
                  f"{'needs its' if wanted else 'can do without the'} PATCHABLE line; tools/patchable.py --fix sees to it")
    if fix and changed:
        subprocess.run(["clang-format-14", "-i", *changed], check=True)
        print(f"corrected {len(changed)} files")
    sys.exit(bool(changed) and not fix)


main()
