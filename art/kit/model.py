"""A model, which is put together from shapes, coloured, shaded and written as a GLB file."""
from contextlib import contextmanager
from dataclasses import dataclass
from pathlib import Path
from random import Random

import bpy
import numpy
from mathutils import Matrix, Vector

from . import light, shapes
from .colour import TRIM, mix, rgb


@dataclass(slots=True)
class Vertex:
    point: Vector
    normal: Vector
    colour: tuple
    lift: float     # share of its ambient occlusion that is left out, from 0 to 1
    bones: dict     # weight of each bone that moves the vertex, for models that bend


class Model:
    """Collects the shapes of a model. Every shape takes the colour of its foot, and these optional values:

    at      where the shape stands, see place()
    top     colour of its upper end; by default, the colour of the foot but a little lighter
    jitter  how much the brightness varies from part to part, for stones, planks and tiles
    flat    True for hard faces, such as those of crystals
    paint   a function that returns the colour of a point of the shape, for patterns; the point isn't placed yet
    """

    def __init__(self, name):
        self.name = name
        self.lift = 0           # set this to .7 while building a face, otherwise a hat would turn it brown
        self.vertices = []
        self.faces = []
        self._places = [Matrix.Identity(4)]
        self._random = Random(name)

    @contextmanager
    def inside(self, at):
        """Places all shapes that are added inside this `with` block relative to the given place."""
        self._places.append(self._places[-1] @ at)
        yield
        self._places.pop()

    # shapes

    def box(self, width, depth, height, colour, bevel=.05, taper=1, cuts=0, **look):
        self._add(shapes.box(width, depth, height, bevel, taper, cuts), colour, **look)

    def cylinder(self, radius, height, colour, radius_top=None, sides=12, bevel=.04, **look):
        radius_top = radius if radius_top is None else radius_top
        self._add(shapes.cylinder(radius, height, radius_top, sides, bevel), colour, **look)

    def ball(self, radius, colour, segments=14, rings=9, warp=None, **look):
        """Adds a ball. `warp` is a function that moves the points of a ball with radius 1, to flatten or cut it."""
        radii = (radius,) * 3 if isinstance(radius, (int, float)) else radius
        self._add(shapes.ball(radii, segments, rings, warp), colour, **look)

    def lathe(self, profile, colour, sides=16, arc=(0, 360), **look):
        self._add(shapes.lathe(profile, sides, arc), colour, **look)

    def tube(self, points, radius, colour, sides=8, steps=4, **look):
        """Adds a tube through the points. `steps` is the number of rings from one point to the next."""
        radii = [radius] * len(points) if isinstance(radius, (int, float)) else radius
        self._add(shapes.tube(points, radii, sides, steps), colour, **look)

    def slab(self, outline, depth, colour, bevel=.03, **look):
        """Adds a flat shape with the given outline, such as a door, a cogwheel or a letter."""
        self._add(shapes.slab(outline, depth, bevel), colour, **look)

    def rock(self, size, colour, seed=0, points=13, bevel=.07, **look):
        size = (size,) * 3 if isinstance(size, (int, float)) else size
        self._add(shapes.rock(size, seed, points, bevel), colour, **look)

    # writing the finished model

    def save(self, folder, occlusion=1.1, ground=True, sway=0):
        """Writes the model.

        occlusion: corners get darker within this many metres.
        ground: True if the model stands on a floor, which hides its underside and darkens its foot.
        sway: how many metres the wind moves the top of a plant. A negative number is for hanging things, whose lower
        end moves.
        """
        self.drop(light.visible(self.vertices, self.faces, ground))
        mesh = self.mesh(occlusion, ground)
        if sway:
            mesh["sway"] = float(sway)
        export(Path(folder) / f"{self.name}.glb", [bpy.data.objects.new(self.name, mesh)], export_extras=bool(sway))
        print(f"{self.name}: {self.triangles()} triangles")

    def mesh(self, occlusion, ground):
        """Returns the shapes as a Blender mesh. The alpha of its colours holds the ambient occlusion."""
        shade = light.occlusion(self.vertices, self.faces, occlusion, ground)
        colours = [(*v.colour, open_sky + (1 - open_sky) * v.lift) for v, open_sky in zip(self.vertices, shade)]
        mesh = bpy.data.meshes.new(self.name)
        mesh.from_pydata([v.point for v in self.vertices], [], self.faces)
        mesh.polygons.foreach_set("use_smooth", [True] * len(self.faces))
        mesh.use_auto_smooth = True
        mesh.normals_split_custom_set_from_vertices([v.normal for v in self.vertices])
        layer = mesh.color_attributes.new("colour", "FLOAT_COLOR", "POINT")
        layer.data.foreach_set("color", numpy.array(colours, numpy.float32).ravel())
        mesh.color_attributes.active_color = layer
        mesh.color_attributes.render_color_index = 0
        return mesh

    def drop(self, kept):
        """Removes all faces except these, and all vertices that they don't use."""
        used = sorted({i for face in kept for i in face})
        place = {old: new for new, old in enumerate(used)}
        self.vertices = [self.vertices[i] for i in used]
        self.faces = [[place[i] for i in face] for face in kept]

    def triangles(self):
        return sum(len(face) - 2 for face in self.faces)

    def weights(self, point):
        """Returns the weights of the bones that move a point. Models that stand still have none."""
        return {}

    def _add(self, shape, colour, at=Matrix.Identity(4), top=None, jitter=0, flat=False, paint=None):
        if flat:
            shapes.split(shape)
        shapes.sort(shape)
        shape.normal_update()
        normals = [Vector() for _ in shape.verts]
        for face in shape.faces:        # large faces count more, which keeps them flat and makes the bevel look round
            for vertex in face.verts:
                normals[vertex.index] += face.normal * face.calc_area()
        to_model = self._places[-1] @ at
        turn = to_model.to_3x3().inverted().transposed()
        mirrored = to_model.determinant() < 0
        heights = [v.co.z for v in shape.verts]
        lowest, height = min(heights), max(max(heights) - min(heights), 1e-5)
        foot, top = rgb(colour), rgb(top) if top else mix(colour, TRIM, .08)
        brightness = 1 + self._random.uniform(-jitter, jitter)
        first = len(self.vertices)

        for vertex, normal in zip(shape.verts, normals):
            point = to_model @ vertex.co
            tone = rgb(paint(vertex.co)) if paint else mix(foot, top, (vertex.co.z - lowest) / height)
            tone = tuple(min(1, c * brightness) for c in tone)
            self.vertices.append(Vertex(point, (turn @ normal).normalized(), tone, self.lift, self.weights(point)))
        for face in shape.faces:
            corners = [first + v.index for v in face.verts]
            start = corners.index(min(corners))
            corners = corners[start:] + corners[:start]
            self.faces.append(corners[::-1] if mirrored else corners)
        shape.free()


def export(path, things, **options):
    """Writes Blender objects into one GLB file, with vertex colours and without materials."""
    path.parent.mkdir(parents=True, exist_ok=True)
    for other in bpy.data.objects:
        if other not in things:
            bpy.data.objects.remove(other)
    for thing in things:
        if thing.name not in bpy.context.scene.collection.objects:
            bpy.context.scene.collection.objects.link(thing)
    bpy.ops.export_scene.gltf(
        filepath=str(path), export_format="GLB", export_materials="NONE", export_colors=True, export_normals=True,
        export_texcoords=False, **{"export_animations": False, **options})
