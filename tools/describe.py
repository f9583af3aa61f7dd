#!/usr/bin/python3
"""Describes the classes that headers declare, as C++ data for engine/core/classes/ClassInfo.h.

describe.py --output STEM --folders FOLDER... -- COMPILER_FLAG...

Reads the headers that STEM.h includes and describes those of the folders in STEM.inc, written only when its content
changed. STEM.d lists what was read. Headers that don't parse and members that can't be described end the build with a
message.
"""
import argparse
import pathlib
import re
import sys

from clang.cindex import CursorKind as C, Diagnostic, Index, TranslationUnit, TypeKind as T

from description.declarations import (CLASSES, Fault, Undefined, bases, check_visible, derives, described_bases, held,
                                      is_hidden, is_instance, is_object, is_open, is_plain, is_plain_argument,
                                      is_plain_object, is_public, marks, opened_by, qualified, spelled, written)

# The operators that scripts know.
OPERATORS = {"operator+": "__add", "operator-": "__sub", "operator*": "__mul", "operator/": "__div",
             "operator<": "__lt", "operator<=": "__le", "operator()": "__call"}


def property_name(getter):
    """The getter's own name. One can't be called like the type it returns: that of a Transform is GetTransform."""
    kind = getter.result_type.get_canonical()
    while kind.kind in (T.POINTER, T.LVALUEREFERENCE):
        kind = kind.get_pointee()
    bare = getter.spelling.removeprefix("Get")
    return bare if bare == kind.get_declaration().spelling else getter.spelling


def is_getter(member):
    """Scripts read a class's one instance alike whether it is a field or made on demand."""
    is_instance_getter = member.spelling == "Instance" and member.is_static_method() and not list(member.get_arguments())
    return is_instance_getter or "property" in marks(member)


def spanned(kind):
    """The vector that can stand for a std::span of constant elements; None for other types."""
    name = re.match(r"std::span<const (.*)>$", spelled(kind))
    return f"std::vector<{name[1]}>" if name else None


class Parameter:
    """How an argument is passed: its ValueType and the expression that hands it to the operation."""

    def __init__(self, cursor, index):
        check_visible(cursor.type)
        kind = cursor.type.get_canonical()
        reference = kind.kind in (T.LVALUEREFERENCE, T.RVALUEREFERENCE)
        target = kind.get_pointee() if reference else kind
        changed = kind.kind == T.LVALUEREFERENCE and not target.is_const_qualified()
        name = spelled(target)
        self.has_default = any(child.kind.is_expression() for child in cursor.get_children())
        self.present = reference and is_object(target)
        self.out = changed and not self.present
        if self.present:
            self.type, self.code = f"kObjectType<{name}>", f"Target<{name}>(c, {index})"
        elif self.out:
            self.type, self.code = f"kValueType<{name}>", f"In<{name}>(c, {index})"
        elif held(target, "Ref"):
            name = held(target, "Ref")
            self.type, self.code = f"kObjectType<{name}>", f"engine::Ref<{name}>(Pointer<{name}>(c, {index}))"
        elif held(target, "Own"):
            name = held(target, "Own")
            self.type, self.code = f"kObjectType<{name}>", f"Shared<{name}>(c, {index})"
        elif target.kind == T.POINTER:
            pointee = target.get_pointee()
            name = spelled(pointee)
            if pointee.kind == T.CHAR_S:
                self.type, self.code = "kValueType<const char*>", f"In<const char*>(c, {index})"
            elif is_object(pointee):
                self.type, self.code = f"kObjectType<{name}>", f"Pointer<{name}>(c, {index})"
            else:
                raise Fault(f"takes a {cursor.type.spelling}")
        else:
            name = spanned(target) or name
            self.type, self.code = f"kValueType<{name}>", f"In<{name}>(c, {index})"
            if kind.kind == T.RVALUEREFERENCE:
                self.code = f"std::move({self.code})"


class Result:
    """How a result is handed out: its ValueType and the statement around the call."""

    def __init__(self, kind, record):
        kind = kind.get_canonical()
        if spelled(kind) != "engine::Routine":
            check_visible(kind)
        reference = kind.kind in (T.LVALUEREFERENCE, T.RVALUEREFERENCE)
        target = kind.get_pointee() if reference else kind
        name = spelled(target)
        self.in_place = False  # constructed where the caller wants it
        self.pointer = kind.kind == T.POINTER
        if kind.kind == T.VOID:
            self.type, self.code = "kNoType", "{};"
        elif name == "engine::Routine":  # a script that calls it starts it
            if not derives(record, "engine::Component"):
                raise Fault("returns a Routine, which only a component can start", "Make it private or HIDDEN")
            self.type, self.code = "kNoType", "s.Start({});"
        elif held(target, "Ref"):
            self.type, self.code = f"kObjectType<{held(target, 'Ref')}>", "c.result = ToObject(({}).Get());"
        elif held(target, "Own"):
            self.type = f"kOwnerType<{held(target, 'Own')}>"
            self.code, self.in_place = "new (c.result) engine::Own<engine::Object>({});", True
        elif target.kind == T.POINTER:
            pointee = target.get_pointee()
            if pointee.kind == T.CHAR_S:
                self.type, self.code = "kValueType<const char*>", "new (c.result) const char*({});"
                self.in_place = True
            elif is_object(pointee):
                self.type, self.code = f"kObjectType<{spelled(pointee)}>", "c.result = ToObject({});"
            elif pointee.kind == T.RECORD or is_plain(pointee):
                self.type, self.code = f"kValueType<{spelled(pointee)}>", "c.result = (void*)({});"
            else:
                raise Fault(f"returns a {kind.spelling}")
        elif reference:
            object_wanted = is_object(target)
            self.type = f"{'kObjectType' if object_wanted else 'kValueType'}<{name}>"
            self.code = "c.result = ToObject(&({}));" if object_wanted else "c.result = PlaceOf({});"
        elif is_object(target):
            raise Fault("returns an object by value", "Return an Own")
        elif spanned(target):
            self.type, self.in_place = f"kValueType<{spanned(target)}>", True
            self.code = f"auto&& span = {{}}; new (c.result) {spanned(target)}(span.begin(), span.end());"
        else:
            self.type, self.code, self.in_place = f"kValueType<{name}>", f"new (c.result) {name}({{}});", True


class Output:
    """The text of the output file."""

    def __init__(self):
        self.thunks, self.tables, self.classes, self.type_lists = [], [], [], {}

    def list_of(self, parameters):
        if not parameters:
            return "nullptr"
        types = ", ".join(f"&{parameter.type}" for parameter in parameters)
        return self.type_lists.setdefault(types, f"types{len(self.type_lists)}")

    def thunk(self, cursor, start, parameters, statement):
        """A function that calls the operation; `statement` makes the statement from the arguments' text."""
        codes = [parameter.code for parameter in parameters]
        required = sum(not parameter.has_default for parameter in parameters)
        body = start
        for given in range(required, len(parameters)):
            body += f"if (c.count == {given}) {{ {statement(', '.join(codes[:given]))} return; }} "
        body += statement(", ".join(codes))
        name = f"f{len(self.thunks)}"
        place = cursor.location
        self.thunks.append(f'#line {place.line} "{place.file.name}"\nstatic void {name}(Call& c) {{ {body} }}')
        return name

    def operation(self, name, thunk, result_type, parameters, flags):
        def bits(attribute):
            return sum(getattr(parameter, attribute) << i for i, parameter in enumerate(parameters))
        flags = " | ".join(f"OperationInfo::k{flag}" for flag in flags) or "0"
        required = sum(not parameter.has_default for parameter in parameters)
        return (f'{{"{name}", {thunk}, {result_type}, {self.list_of(parameters)}, {len(parameters)}, {required}, '
                f'{flags}, {bits("out")}, {bits("present")}}}')

    def table(self, kind, name, entries):
        if not entries:
            return "{}"
        self.tables.append(f"static inline const {kind} {name}[] = {{\n    " + ",\n    ".join(entries) + "};")
        return name

    def text(self, includes):
        return "\n".join(
            ["// Written by tools/describe.py.", '#include "engine/Description.h"', "", includes] +
            ["#pragma clang diagnostic push", '#pragma clang diagnostic ignored "-Wunused-parameter"'] +
            ["", "namespace engine::description {", "namespace { struct Unit; }", "template <> struct Described<Unit> {"] +
            self.thunks +
            ['#line 1 "the class descriptions"'] +
            [f"static constexpr const ValueType* {name}[] = {{{types}}};" for types, name in self.type_lists.items()] +
            self.tables +
            ["static inline const ClassInfo classes[] = {\n    " + ",\n    ".join(self.classes) + "};",
             "static inline const bool registered [[maybe_unused]] = (ClassInfo::Register(classes), true);"] * bool(self.classes) +
            ["};", "}  // namespace engine::description", "#pragma clang diagnostic pop", ""])


def is_plain_member(member):
    if member.kind in (C.FIELD_DECL, C.VAR_DECL):
        return is_plain(member.type) or is_plain_object(member.type) or member.type.spelling == "const char *const"
    if member.kind != C.CXX_METHOD:
        return False
    result = member.result_type.get_canonical()
    return (spelled(result) == "engine::Routine" or is_plain_argument(result)) and \
        all(is_plain_argument(argument.type) for argument in member.get_arguments())


def members_of(record):
    """What scripts may see of a class, with the members of a template base that it names with `using`."""
    for child in record.get_children():
        if is_public(child) or is_open(record):
            yield from opened_by(child) if child.kind == C.USING_DECLARATION else [child]


class Describer:
    def __init__(self, headers):
        self.headers = headers
        self.output = Output()
        self.faults = []
        self.inner = False  # within a class that isn't public

    def fault(self, cursor, reason):
        place = cursor.location
        self.faults.append(f"{place.file.name}:{place.line}: error: {qualified(cursor)} {reason} (docs/scripts.md)")

    def guarded(self, cursor, describe, *arguments):
        """What `describe` makes of a member. One that can't be described is a fault, unless it isn't public."""
        inner = self.inner or not is_public(cursor)
        try:
            return None if inner and not is_plain_member(cursor) else describe(cursor, *arguments)
        except Fault as fault:
            if not inner:
                self.fault(cursor, fault)
            return None

    def check_templates(self, declarations):
        """Scripts have no templates: one is hidden, or stands beside a plain operation of its name."""
        plain = {child.spelling for child in declarations if child.kind in (C.CXX_METHOD, C.CONSTRUCTOR)}
        for child in declarations:
            is_class = child.kind == C.CLASS_TEMPLATE and any(
                member.kind in (C.CXX_METHOD, C.FUNCTION_TEMPLATE) and is_public(member) for member in child.get_children())
            is_operation = child.kind == C.FUNCTION_TEMPLATE and child.semantic_parent.kind in CLASSES and \
                child.spelling not in plain and not child.spelling.startswith("operator")
            if (is_class or is_operation) and is_public(child) and not self.inner and "hidden" not in marks(child):
                self.fault(child, Fault("is a template, which scripts can't instantiate",
                                        "Mark it HIDDEN; if scripts need it, add a plain class or operation beside it"))

    def scope(self, cursor):
        """The classes and constants of a namespace."""
        constants = []
        for child in cursor.get_children():
            if child.kind == C.NAMESPACE:
                self.scope(child)
            elif child.location.file is None or child.location.file.name not in self.headers:
                continue
            elif child.kind in CLASSES + (C.ENUM_DECL,):
                self.type(child)
            elif child.kind == C.CLASS_TEMPLATE:
                self.check_templates([child])
            elif child.kind == C.VAR_DECL and "hidden" not in marks(child):
                if field := self.guarded(child, self.field, None):
                    constants.append(field)
        if constants:
            name = qualified(cursor).partition("::")[2]
            table = self.output.table("FieldInfo", f"constants{len(self.output.tables)}", constants)
            self.output.classes.append(f'{{"{name}", nullptr, nullptr, {{}}, {table}}}')

    def type(self, cursor):
        if not cursor.is_definition() or is_hidden(cursor) or not cursor.spelling or is_instance(cursor):
            return
        name = qualified(cursor)
        start = f'{{"{name.partition("::")[2]}", &typeid({name}), &ClassOf<{name}>'
        if cursor.kind == C.ENUM_DECL:
            self.output.classes.append(f"{start}, {{}}, {{}}, {{}}, {self.constants([cursor])}}}")
            return
        # Nested types first: a field of one is then found described.
        members = list(members_of(cursor))
        self.check_templates(members)
        for child in members:
            if child.kind in CLASSES + (C.ENUM_DECL,):
                self.nested_type(child)
        self.record(cursor, start, members)

    def constants(self, enumerations):
        rows = [f'{{"{child.spelling}", {child.enum_value if child.enum_value < 2**63 else -1}}}'
                for cursor in enumerations for child in cursor.get_children() if child.kind == C.ENUM_CONSTANT_DECL]
        return self.output.table("ConstantInfo", f"constants{len(self.output.tables)}", rows)

    def nested_type(self, cursor):
        outer = self.inner
        self.inner = outer or not is_public(cursor)
        try:
            if not self.inner or is_object(cursor.type) or is_plain(cursor.type):
                self.type(cursor)
        except Undefined:
            pass  # a source file defines it
        self.inner = outer

    def record(self, cursor, start, members):
        name = qualified(cursor)
        number = len(self.output.classes)
        by_reference = is_object(cursor.type)
        operations, fields, inner_fields, getters, setters = [], [], [], [], {}
        seen = set()
        for child in members:
            if "hidden" in marks(child) or child.spelling == "OnCopied":  # which trusts its argument's class
                continue
            if child.kind in (C.FIELD_DECL, C.VAR_DECL):
                if field := self.guarded(child, self.field, name):
                    (fields if is_public(child) else inner_fields).append(field)
            elif child.kind in (C.CXX_METHOD, C.CONSTRUCTOR):
                is_property = is_getter(child)
                described = self.guarded(child, self.operation, cursor, by_reference, is_property)
                if not described or described[0] in seen:  # a const and a plain version of one operation
                    continue
                (operation, types), text = described
                seen.add((operation, types))
                if is_property:
                    getters.append((child, property_name(child), len(operations)))
                if operation.startswith("Set") and len(types) == 1 and is_public(child):
                    setters.setdefault(operation[3:], len(operations))
                operations.append(text)
        constructed = any(child.kind == C.CONSTRUCTOR for child in cursor.get_children())
        if not constructed and not cursor.is_abstract_record():
            operations.append(self.output.operation(cursor.spelling, f"kMakeDefault<{name}>", f"Made<{name}>()", [],
                                                    ["Constructor"]))
        table = self.output.table("OperationInfo", f"operations{number}", operations)
        for getter, field, index in getters:
            self_type = Result(getter.result_type, cursor).type
            setter = f"&{table}[{setters[field]}]" if field in setters else "nullptr"
            fields.append(f'{{"{field}", &{self_type}, &ClassOf<{name}>, 0, nullptr, &{table}[{index}], {setter}, '
                          f'{str(field not in setters).lower()}}}')
        base_list = self.output.table("ClassInfo* const* const", f"bases{number}",
                                      [f"&ClassOf<{qualified(base)}>" for base in described_bases(cursor)])
        implemented = self.implementation(cursor, members) if by_reference else "nullptr"
        # The constants of an enumeration without a name are the class's own.
        constants = self.constants([child for child in members
                                    if child.kind == C.ENUM_DECL and not child.spelling and is_public(child)])
        self.output.classes.append(
            f"{start}, {base_list}, {self.output.table('FieldInfo', f'fields{number}', fields)}, {table}, {constants}, "
            f"{'nullptr' if by_reference else f'CopiedAs<{name}>()'}, "
            f"{f'Cast<{name}>, CastBack<{name}>' if by_reference else 'nullptr, nullptr'}, "
            f"{f'AddTo<{name}>()' if derives(cursor, 'engine::Component') else 'nullptr'}, {implemented}, "
            f"{self.output.table('FieldInfo', f'inner{number}', inner_fields)}}}")

    def implementation(self, cursor, members):
        """What makes an object through which a script's table implements the interface; null for other classes."""
        name = qualified(cursor)
        operations = [child for child in members if child.kind == C.CXX_METHOD and child.is_virtual_method()]
        is_interface = operations and all(child.is_pure_virtual_method() for child in operations) and \
            all(qualified(base) == "engine::Object" for base in bases(cursor)) and \
            not any(child.kind in (C.FIELD_DECL, C.CONSTRUCTOR) and is_public(child) for child in members)
        results = [child.result_type.get_canonical() for child in operations]
        if not is_interface or any(result.kind in (T.LVALUEREFERENCE, T.POINTER) for result in results):
            return "nullptr"  # nobody would hold what a reference leads to
        lines = []
        for child, result in zip(operations, results):
            types = [written(argument.type) for argument in child.get_arguments()]
            parameters = ", ".join(f"{kind} a{i}" for i, kind in enumerate(types))
            arguments = "".join(f", a{i}" for i in range(len(types)))
            lines.append(f"  {result.spelling} {child.spelling}({parameters}){' const' * child.is_const_method()} "
                         f'override {{ return Answer<{result.spelling}>(*script, "{child.spelling}"{arguments}); }}')
        answered = f"Answered{len(self.output.thunks)}"
        object_base = "" if derives(cursor, "engine::Object") else "engine::Object, "
        self.output.thunks.append(f"struct {answered} : {object_base}{name}, engine::Implemented {{\n" +
                                  "\n".join(lines) + "\n};")
        return f"ImplementAs<{answered}>"

    def field(self, cursor, owner):
        """`owner` is the name of its class, None for a constant of a namespace."""
        check_visible(cursor.type)
        kind = cursor.type.get_canonical()
        if cursor.is_bitfield() or kind.kind in (T.CONSTANTARRAY, T.LVALUEREFERENCE, T.RVALUEREFERENCE):
            raise Fault(f"is a {'bit field' if cursor.is_bitfield() else cursor.type.spelling}")
        text = kind.kind == T.POINTER and kind.get_pointee().kind == T.CHAR_S
        name = "const char*" if text else spelled(kind)
        if kind.kind == T.POINTER and not text and not is_object(kind.get_pointee()):
            raise Fault(f"is a {cursor.type.spelling}")
        place = f"{owner}::{cursor.spelling}" if owner else qualified(cursor)
        where = f"0, PlaceOf({place})" if cursor.kind == C.VAR_DECL else f"offsetof({owner}, {cursor.spelling}), nullptr"
        owner = f"&ClassOf<{owner}>" if owner else "nullptr"
        read_only = str(kind.is_const_qualified() or is_object(kind)).lower()
        called = cursor.spelling.removesuffix("_")  # which a field has whose name means something else in C++
        return f'{{"{called}", &kValueType<{name}>, {owner}, {where}, nullptr, nullptr, {read_only}}}'

    def operation(self, cursor, record, by_reference, is_property):
        """((name, parameter types), OperationInfo), or None for what scripts have no use for."""
        name = qualified(record)
        called = cursor.spelling
        constructor = cursor.kind == C.CONSTRUCTOR
        if called.startswith("operator") and not called[8:9].isalnum() and called[8:9] != "_":
            if called not in OPERATORS:
                return None
            called = OPERATORS[called]
        if cursor.is_copy_constructor() or cursor.is_move_constructor() or cursor.kind == C.CONVERSION_FUNCTION or \
                cursor.availability.name == "NOT_AVAILABLE":  # deleted
            return None
        parameters = [Parameter(child, i) for i, child in enumerate(cursor.get_arguments())]
        key = called, tuple(parameter.type for parameter in parameters)
        if constructor:
            thunk = "nullptr"
            if not record.is_abstract_record() and not derives(record, "engine::Component"):
                thunk = self.output.thunk(cursor, "", parameters, lambda given: f"MakeNew<{name}>(c{', ' * bool(given)}{given});")
            return key, self.output.operation(called, thunk, f"Made<{name}>()", parameters, ["Constructor"])
        result = Result(cursor.result_type, record)
        flags = ["Static"] * cursor.is_static_method() + ["Virtual"] * cursor.is_virtual_method()
        if cursor.is_static_method() and parameters and "extensions" in marks(record):
            flags.append("Extension")
        flags += ["Property"] * is_property + ["Reference"] * (not result.in_place)
        flags += ["Pointer"] * result.pointer + ["Inner"] * (self.inner or not is_public(cursor))
        own = f"s.{name}::{cursor.spelling}"

        def statement(given):
            call = f"s.{cursor.spelling}({given})"
            if cursor.is_static_method():
                call = f"{name}::{cursor.spelling}({given})"
            elif cursor.is_virtual_method() and not cursor.is_pure_virtual_method():
                call = f"c.exact ? {own}({given}) : {call}"
            return result.code.replace("{}", call)

        start = ""
        if not cursor.is_static_method():
            start = f"auto& s = *{'FromObject' if by_reference else 'static_cast'}<{name}{'' if by_reference else '*'}>(c.self); "
        thunk = self.output.thunk(cursor, start, parameters, statement)
        return key, self.output.operation(called, thunk, f"&{result.type}", parameters, flags)


def main():
    arguments = sys.argv[1:]
    flags = arguments[arguments.index("--") + 1:]
    parser = argparse.ArgumentParser()
    parser.add_argument("--output", required=True)
    parser.add_argument("--folders", type=pathlib.Path, nargs="+", required=True)
    options = parser.parse_args(arguments[:arguments.index("--")])

    includes = pathlib.Path(f"{options.output}.h").read_text()
    text = '#include "engine/Description.h"\n' + includes
    unit = Index.create(excludeDecls=True).parse(  # leaves out what the precompiled header declares
        "described.cpp", flags, [("described.cpp", text)],
        TranslationUnit.PARSE_SKIP_FUNCTION_BODIES | TranslationUnit.PARSE_INCOMPLETE)
    errors = [str(diagnostic) for diagnostic in unit.diagnostics if diagnostic.severity >= Diagnostic.Error]
    if errors:
        sys.exit("These headers don't parse on their own, so their classes can't be described:\n" + "\n".join(errors))

    describer = Describer({str(path) for folder in options.folders for path in folder.glob("*.h")})
    for cursor in unit.cursor.get_children():
        if cursor.kind == C.NAMESPACE and cursor.spelling in ("engine", "game"):
            describer.scope(cursor)
    if describer.faults:
        sys.exit("\n".join(describer.faults))

    path = pathlib.Path(f"{options.output}.inc")
    content = describer.output.text(includes)
    if not path.exists() or path.read_text() != content:
        path.write_text(content)
    ours = sorted({name for included in unit.get_includes() if (name := included.include.name).startswith("..")})
    pathlib.Path(f"{options.output}.d").write_text(f"{options.output}.inc: {' '.join(ours)}\n")


main()
