"""Paints the pictures from which the game draws the desert's ground: sand ripples, soil, paving and grass.

    art/make textures           (needs numpy and Pillow)

Every picture tiles without a seam. Its columns run along the game's x axis, its rows along z.
The picture of the ripples covers 6 m, all others cover 8 m.
"""
from pathlib import Path

import numpy as np
from PIL import Image, ImageDraw, ImageFilter

TEXTURES = Path(__file__).resolve().parents[2] / "assets" / "textures"
SIZE = 1024


def colour(text):
    return np.array([int(text[i:i + 2], 16) / 255 for i in (1, 3, 5)])


def blend(a, b, amount):
    """Mixes two colours or whole pictures. `amount` is the share of b for every pixel."""
    return a + (b - a) * amount[..., None]


def ramp(start, end, value):
    t = np.clip((value - start) / (end - start), 0, 1)
    return t * t * (3 - 2 * t)


def grid(size=SIZE):
    """Returns the position of every pixel as a share of the picture: u along a row, v from the first row to the
    last."""
    centres = (np.arange(size) + .5) / size
    return np.meshgrid(centres, centres)


def noise(cells, seed):
    """Returns soft random hills from 0 to 1, with `cells` of them along each side."""
    u, v = grid()
    corners = np.random.default_rng(seed).random((cells, cells))
    x, y = u * cells, v * cells
    column, row = x.astype(int), y.astype(int)
    right, down = ramp(0, 1, x - column), ramp(0, 1, y - row)
    at = lambda i, j: corners[(row + j) % cells, (column + i) % cells]
    return (at(0, 0) * (1 - right) + at(1, 0) * right) * (1 - down) + (at(0, 1) * (1 - right) + at(1, 1) * right) * down


def mottle(seed):
    return .5 * noise(5, seed) + .3 * noise(13, seed + 1) + .2 * noise(34, seed + 2)


def save(name, *channels):
    picture = np.dstack(channels)
    TEXTURES.mkdir(parents=True, exist_ok=True)
    Image.fromarray((np.clip(picture, 0, 1) * 255 + .5).astype(np.uint8)).save(TEXTURES / f"{name}.png", optimize=True)
    print(f"{name}: {picture.shape[1]} x {picture.shape[0]}")


def ripple():
    """Paints nine bent waves. Red and green hold x and z of the normal, blue how bright the sun makes the slope."""
    size = 512
    u, v = grid(size)
    turn = 2 * np.pi
    bend = .06 * np.sin(turn * (u + 2 * v)) + .045 * np.sin(turn * (2 * u - v)) + .02 * np.sin(turn * (3 * u + 4 * v))
    wave = (np.sin(turn * (9 * (v + bend) + 3 * u)) * .5 + .5) ** 1.6
    height = wave * (.65 + .35 * np.sin(turn * (u - v) + 1))
    ahead = lambda pixels, axis: np.roll(height, -pixels, axis) - height
    sunny = np.roll(height, (-3, -3), (0, 1)) - height
    save("ripple", .5 - ahead(1, 1) * 4.2, .5 - ahead(1, 0) * 4.2, .5 + sunny * 2.4)


def soil():
    ground = blend(colour("#C98F6B"), colour("#DDA67C"), ramp(.2, .8, mottle(1)))
    u, v = grid()
    random = np.random.default_rng(7)
    for _ in range(46):
        x, y, radius, turn = random.random(), random.random(), random.uniform(.005, .012), random.uniform(0, np.pi)
        across, down = (u - x + .5) % 1 - .5, (v - y + .5) % 1 - .5
        long = across * np.cos(turn) + down * np.sin(turn)
        short = down * np.cos(turn) - across * np.sin(turn)
        distance = np.hypot(long, short * 1.35) / radius
        ground = blend(ground, colour("#B57C5B"), .5 * ramp(1.5, .8, np.hypot(long, short * 1.35) / radius))
        ground = blend(ground, colour("#EBC8A4"), ramp(1.05, .85, distance))
    save("soil", ground)


def paving():
    """Paints flagstones around scattered points. The gaps between them are transparent and show the soil. In the
    second picture, "stones", the colour of each pixel leads to the middle of its flagstone, so that a path can end
    with whole stones. The full range of the colour is 4 m."""
    cells = 9
    u, v = grid()
    x, y = u * cells, v * cells
    column, row = np.floor(x).astype(int), np.floor(y).astype(int)
    random = np.random.default_rng(12)
    points = random.uniform(.2, .8, (cells, cells, 2))
    tone = random.random((cells, cells))

    around = [(i, j) for j in range(-2, 3) for i in range(-2, 3)]
    def to_point(i, j):
        point = points[(row + j) % cells, (column + i) % cells]
        return np.dstack((column + i + point[..., 0] - x, row + j + point[..., 1] - y))
    offsets = np.stack([to_point(i, j) for i, j in around])
    distances = np.linalg.norm(offsets, axis=-1)
    nearest = distances.argmin(0)
    own = np.take_along_axis(offsets, nearest[None, ..., None], 0)[0]

    # The distance to the borders with all neighbours. They are added up softly, which rounds the corners of the stones.
    softness = .06
    crowd = np.zeros_like(u)
    for index, offset in enumerate(offsets):
        between = offset - own
        length = np.linalg.norm(between, axis=-1)
        border = ((offset + own) * .5 * between).sum(-1) / np.maximum(length, 1e-6)
        crowd += np.where(nearest == index, 0, np.exp(-border / softness))
    inside = -softness * np.log(crowd)

    column_of, row_of = np.array(around)[nearest].transpose(2, 0, 1)
    own_tone = tone[(row + row_of) % cells, (column + column_of) % cells]
    stone = blend(colour("#E9CFB4"), colour("#F6E2C8"), own_tone)
    stone = np.where((own_tone > .9)[..., None], colour("#E2C3AB"), stone)
    worn = 1 + .035 * (mottle(20) - .5) + .04 * ramp(.16, .10, inside) - .05 * ramp(.12, .06, inside)
    edge = ramp(.05, .095, inside)
    save("paving", blend(colour("#AD7456"), stone * worn[..., None], edge), ramp(.01, .07, inside))
    to_middle = own[::2, ::2] * 8 / cells      # metres
    save("stones", to_middle / 4 + .5, np.zeros(to_middle.shape[:2]))


def grass():
    """Paints tufts of grass as seen from above: soft, short blades that spread from the middle."""
    dark, light = colour("#A9B85A"), colour("#C3CC6E")
    meadow = blend(dark, light, ramp(.25, .75, mottle(40)))
    canvas = Image.fromarray((meadow * 255).astype(np.uint8)).resize((SIZE * 2, SIZE * 2))
    draw = ImageDraw.Draw(canvas)
    random = np.random.default_rng(41)
    whole = SIZE * 2
    for _ in range(1100):
        middle = random.random(2) * whole
        tone = blend(dark * .94, light * 1.07, random.random(1))[0]
        start = random.uniform(0, 2 * np.pi)
        for blade in range(random.integers(3, 6)):
            angle = start + blade * 1.1 + random.uniform(-.2, .2)
            along = np.array((np.cos(angle), np.sin(angle)))
            across = np.array((-along[1], along[0]))
            length, width = random.uniform(34, 62), random.uniform(6, 9)
            outline = [middle - across * width * .6, middle + along * length * .5 + across * (width - 3),
                       middle + along * length + across * 5, middle + along * length * .5 - across * width, ]
            shade = tuple(int(c * 255) for c in np.clip(tone * random.uniform(.97, 1.03), 0, 1))
            for shift in np.ndindex(3, 3):
                draw.polygon([tuple(p + (np.array(shift) - 1) * whole) for p in outline], fill=shade)
    # with a margin, so that the blur near the edge knows the opposite side
    wide = Image.new("RGB", (whole + 64, whole + 64))
    for shift in np.ndindex(3, 3):
        wide.paste(canvas, tuple(int(s - 1) * whole + 32 for s in shift))
    soft = wide.filter(ImageFilter.GaussianBlur(2.2)).crop((32, 32, whole + 32, whole + 32)).resize((SIZE, SIZE),
                                                                                                    Image.LANCZOS)
    save("grass", np.asarray(soft) / 255)


if __name__ == "__main__":
    for paint in (ripple, soil, paving, grass):
        paint()
