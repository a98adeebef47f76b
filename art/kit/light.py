"""Finds out how much light reaches each part of a finished model, and which of its faces can never be seen."""
from mathutils import Vector
from mathutils.bvhtree import BVHTree

from .shapes import spread

DARKEST = .35
SPHERE = spread(90)
# Directions around the upward one. Steep directions are more frequent, because more light comes from them.
HALF_SPHERE = [(ray + Vector((0, 0, 1))).normalized() for ray in spread(40)]


def occlusion(vertices, faces, reach, ground):
    """Returns how open each vertex is to the sky: 1 in the open, and less in corners and near the ground."""
    tree = BVHTree.FromPolygons([v.point for v in vertices], faces)
    known = {}

    def open_sky(point, normal):
        side = normal.orthogonal().normalized()
        across = normal.cross(side)
        start = point + normal * .015
        shadow = 0
        for ray in HALF_SPHERE:
            way = side * ray.x + across * ray.y + normal * ray.z
            distance = tree.ray_cast(start, way, reach)[3] or reach
            if ground and way.z < -.02:
                distance = min(distance, max(start.z, 0) / -way.z / 1.4)
            shadow += 1 - distance / reach
        return max(DARKEST, 1 - 1.25 * shadow / len(HALF_SPHERE))

    for vertex in vertices:
        place = (*(round(p, 3) for p in vertex.point), *(round(n, 1) for n in vertex.normal))
        if place not in known:
            known[place] = open_sky(vertex.point, vertex.normal)
        yield known[place]


def visible(vertices, faces, ground):
    """Returns the faces that can be seen from outside. With `ground`, the model stands on a floor that hides its
    underside."""
    tree = BVHTree.FromPolygons([v.point for v in vertices], faces)
    seen = {}

    def free(point, normal):
        start = point + normal * .004
        if ground and start.z < -.002:
            return False
        return any(ray.dot(normal) > -.2 and not (ground and ray.z < 0) and tree.ray_cast(start, ray)[0] is None
                   for ray in SPHERE)

    def corner(index):
        if index not in seen:
            seen[index] = free(vertices[index].point, vertices[index].normal)
        return seen[index]

    def inside(face):
        points = [vertices[i] for i in face]
        middle = sum((v.point for v in points), Vector()) / len(face)
        normal = sum((v.normal for v in points), Vector()).normalized()
        return free(middle, normal) or any(free((middle + v.point) / 2, normal) for v in points)

    return [face for face in faces if any(corner(i) for i in face) or inside(face)]
