"""Places in a model."""
from math import radians

from mathutils import Euler, Matrix, Vector


def place(x=0, y=0, z=0, rx=0, ry=0, rz=0, scale=1):
    """Returns a place in metres that is turned by degrees, first around x, then y, then z. `scale` is one number or
    three."""
    if isinstance(scale, (int, float)):
        scale = (scale, scale, scale)
    turn = Euler((radians(rx), radians(ry), radians(rz)), "XYZ")
    return Matrix.LocRotScale(Vector((x, y, z)), turn, Vector(scale))
