"""The seven shapes, each as a Blender mesh of its own. They stand on z = 0, except for balls, tubes and rocks, whose
middle is at 0."""
from math import cos, pi, radians, sin, sqrt
from random import Random

import bmesh
from mathutils import Vector

CREASE = .3  # radians; flatter edges don't need a bevel
GOLDEN_ANGLE = pi * (3 - sqrt(5))
ASKEW = Vector((1, .7549, .5698))  # a direction in which no two corners of a shape are equally far


def spread(count, lowest=-1):
    """Returns directions that are spread evenly over a sphere, or over the part of it above the given height."""
    heights = [1 - (1 - lowest) * (i + .5) / count for i in range(count)]
    return [Vector((sqrt(1 - z * z) * cos(i * GOLDEN_ANGLE), sqrt(1 - z * z) * sin(i * GOLDEN_ANGLE), z))
            for i, z in enumerate(heights)]


def box(width, depth, height, bevel, taper, cuts):
    mesh = bmesh.new()
    bmesh.ops.create_cube(mesh, size=1)
    for vertex in mesh.verts:
        x, y, z = vertex.co
        narrowing = taper if z > 0 else 1
        vertex.co = (x * width * narrowing, y * depth * narrowing, (z + .5) * height)
    if cuts:
        bmesh.ops.subdivide_edges(mesh, edges=mesh.edges[:], cuts=cuts, use_grid_fill=True)
    creases = [edge for edge in mesh.edges if edge.calc_face_angle(0) > CREASE]
    _bevel(mesh, creases, min(bevel, width * .49, depth * .49, height * .49))
    return mesh


def cylinder(radius, height, radius_top, sides, bevel):
    mesh = bmesh.new()
    bmesh.ops.create_cone(mesh, cap_ends=True, segments=sides, radius1=radius, radius2=radius_top, depth=height)
    bmesh.ops.translate(mesh, verts=mesh.verts, vec=(0, 0, height / 2))
    rims = [e for e in mesh.edges if abs(e.verts[0].co.z - e.verts[1].co.z) < 1e-5]
    _bevel(mesh, rims, bevel)
    return mesh


def ball(radii, segments, rings, warp):
    mesh = bmesh.new()
    bmesh.ops.create_uvsphere(mesh, u_segments=segments, v_segments=rings, radius=1)
    for vertex in mesh.verts:
        point = warp(vertex.co.copy()) if warp else vertex.co
        vertex.co = [p * r for p, r in zip(point, radii)]
    return mesh


def lathe(profile, sides, arc):
    """Turns a profile around the z axis. `profile` lists (radius, height) from bottom to top; a radius of 0 closes
    the shape."""
    mesh = bmesh.new()
    start, end = (radians(angle) for angle in arc)
    closed = end - start > 2 * pi - 1e-4
    columns = sides if closed else sides + 1
    angles = [start + (end - start) * i / sides for i in range(columns)]
    rows = [
        [mesh.verts.new((0, 0, height))] if radius < 1e-4 else
        [mesh.verts.new((radius * cos(a), radius * sin(a), height)) for a in angles]
        for radius, height in profile
    ]
    for low, high in zip(rows, rows[1:]):
        for i in range(sides):
            j = (i + 1) % columns
            corners = [low[i], low[j], high[j], high[i]] if len(low) > 1 and len(high) > 1 else \
                      [low[0], high[j], high[i]] if len(high) > 1 else \
                      [low[i], low[j], high[0]] if len(low) > 1 else []
            if corners:
                mesh.faces.new(corners)
    return mesh


def tube(points, radii, sides, steps):
    """Returns a tube that runs smoothly through the points and has round ends."""
    path, widths = _smooth([Vector(p) for p in points], radii, steps)
    first, last = (path[0] - path[1]).normalized(), (path[-1] - path[-2]).normalized()
    start, end = widths[0], widths[-1]
    path = [path[0] + first * start * .95, path[0] + first * start * .7, *path,
            path[-1] + last * end * .7, path[-1] + last * end * .95]
    widths = [start * .32, start * .72, *widths, end * .72, end * .32]

    mesh = bmesh.new()
    rings, side = [], None
    for i, centre in enumerate(path):
        along = (path[min(i + 1, len(path) - 1)] - path[max(i - 1, 0)]).normalized()
        side = along.orthogonal() if side is None else side - along * side.dot(along)
        side.normalize()
        across = along.cross(side)
        rings.append([mesh.verts.new(centre + (side * cos(a) + across * sin(a)) * widths[i])
                      for a in (2 * pi * j / sides for j in range(sides))])
    for low, high in zip(rings, rings[1:]):
        for i in range(sides):
            j = (i + 1) % sides
            mesh.faces.new((low[i], low[j], high[j], high[i]))
    mesh.faces.new(rings[0][::-1])
    mesh.faces.new(rings[-1])
    return mesh


def slab(outline, depth, bevel):
    """Returns a flat shape. `outline` lists (x, z) points around its front; y = 0 is in the middle of its depth."""
    mesh = bmesh.new()
    front = mesh.faces.new([mesh.verts.new((x, -depth / 2, z)) for x, z in outline])
    back = bmesh.ops.extrude_face_region(mesh, geom=[front])["geom"]
    bmesh.ops.translate(mesh, verts=[v for v in back if isinstance(v, bmesh.types.BMVert)], vec=(0, depth, 0))
    bmesh.ops.recalc_face_normals(mesh, faces=mesh.faces[:])
    _bevel(mesh, [e for e in mesh.edges if e.calc_face_angle(0) > 3 * CREASE], min(bevel, depth * .49))
    return mesh


def rock(size, seed, points, bevel):
    """Returns an irregular stone: the hull around points that are spread loosely over an egg with a flattened
    underside."""
    random = Random(seed)
    mesh = bmesh.new()
    for direction in spread(points):
        x, y, z = (direction + Vector([random.gauss(0, .25) for _ in range(3)])).normalized()
        mesh.verts.new((x * size[0], y * size[1], z * size[2] * (1 if z > 0 else .55)))
    bmesh.ops.convex_hull(mesh, input=mesh.verts[:])
    bmesh.ops.delete(mesh, geom=[v for v in mesh.verts if not v.link_faces], context="VERTS")
    bmesh.ops.dissolve_limit(mesh, angle_limit=radians(14), verts=mesh.verts[:], edges=mesh.edges[:])
    _bevel(mesh, mesh.edges[:], bevel)
    return mesh


def sort(mesh):
    """Sorts the corners and faces of a mesh. Blender's own order depends on its memory, so each run would write a
    different file."""
    def place(vertex):
        """Returns how far a corner is along the sorting direction. It is moved slightly towards its faces, because
        split faces have corners in the same place."""
        return (vertex.co + .001 * sum((f.calc_center_median() for f in vertex.link_faces), Vector())).dot(ASKEW)
    mesh.verts.sort(key=place)
    mesh.faces.sort(key=lambda face: face.calc_center_median().dot(ASKEW))
    mesh.verts.index_update()


def split(mesh):
    """Gives every face corners of its own, so that each face is lit as a flat piece."""
    bmesh.ops.split_edges(mesh, edges=mesh.edges[:])


def _bevel(mesh, edges, width):
    """Rounds the edges with a single segment, which looks perfectly round together with weighted normals."""
    if width > 0 and edges:
        bmesh.ops.bevel(mesh, geom=edges, offset=width, segments=1, affect="EDGES", profile=.5, clamp_overlap=True)


def _smooth(points, radii, steps):
    """Returns points and radii on a smooth curve through all the given ones."""
    ends = [points[0] * 2 - points[1], *points, points[-1] * 2 - points[-2]]
    path, widths = [], []
    for i in range(len(points) - 1):
        before, a, b, after = ends[i:i + 4]
        for step in range(steps):
            t = step / steps
            path.append(.5 * (2 * a + (b - before) * t + (2 * before - 5 * a + 4 * b - after) * t ** 2
                              + (3 * a - before - 3 * b + after) * t ** 3))
            widths.append(radii[i] + (radii[i + 1] - radii[i]) * t)
    return path + [points[-1]], widths + [radii[-1]]
