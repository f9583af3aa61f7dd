"""The packer's step that turns an authored <NavigationMesh from="..."/> into a baked one."""
import hashlib
import pathlib
import subprocess
import xml.etree.ElementTree as ElementTree

# The baker knows the engine's components only, and needs only these.
NEEDED = {"Transform", "BoxCollider", "SphereCollider", "CapsuleCollider", "MeshCollider", "NavigationArea"}
RECIPE = pathlib.Path(__file__).parents[2] / "src/engine/navigation"


class BakingFault(Exception):
    """Why a mesh can't be baked."""


def copy_colliders(source, into):
    for child in source:
        if child.tag == "Object":
            kept = {name: value for name, value in child.attrib.items() if name != "layer"}
            copy_colliders(child, ElementTree.SubElement(into, "Object", kept))
        elif child.tag in NEEDED:
            into.append(child)


def bake(asset, assets, baker, folder):
    """The file in `folder` with the baked mesh. It is named by all that went into it, and so baked only once."""
    def find(name):
        if name.lower() not in assets:
            raise BakingFault(f"there is no asset '{name}'")
        return assets[name.lower()]

    template = ElementTree.Element("Template")
    everything = ElementTree.SubElement(template, "Object")
    for name in ElementTree.parse(asset.path).getroot().get("from", "").split(";"):
        copy_colliders(find(name).document(), everything)
    colliders = ElementTree.tostring(template)
    meshes = {name: find(name).path
              for name in sorted({mesh.get("Mesh", "").lower() for mesh in template.iter("MeshCollider")})}

    inputs = [asset.path, *meshes.values(), RECIPE / "NavigationBaker.cpp", RECIPE / "NavigationBaker.h",
              RECIPE / "BakedNavigation.cpp"]
    baked = folder / (hashlib.md5(colliders + b"".join(path.read_bytes() for path in inputs)).hexdigest() + ".bytes")
    if not baked.exists():
        if not baker:
            raise BakingFault("the packer needs --baker")
        run = subprocess.run([baker, asset.path, *(part for mesh in meshes.items() for part in mesh)],
                             input=colliders, capture_output=True)
        if run.returncode != 0:
            raise BakingFault(run.stderr.decode(errors="replace"))
        folder.mkdir(parents=True, exist_ok=True)
        baked.with_suffix(".new").write_bytes(run.stdout)
        baked.with_suffix(".new").replace(baked)
    return baked
