"""Tools hang in the right hand: their grip is at 0, they point forward (-y), and up stays up."""
from kit import *


def tool(name, build):
    model = Model(name)
    build(model)
    return model


def pickaxe(model):
    model.tube([(0, .20, 0), (0, -.3, 0), (0, -.78, 0)], [.045, .042, .05], WOOD, sides=7, steps=1, top=WOOD_LIGHT)
    model.tube([(0, -.58, .44), (0, -.70, .22), (0, -.74, 0), (0, -.70, -.22), (0, -.58, -.44)], [.018, .062, .085, .062, .018], STEEL, sides=7, steps=3, top=STEEL_LIGHT)
    model.box(.15, .17, .17, GOLD, at=place(0, -.73, -.085), bevel=.035, top=GOLD_LIGHT)


def hoover(model):
    with model.inside(place(0, .14, 0, rx=90)):
        model.cylinder(.085, .42, "#EDE2D4", bevel=.03, top=TRIM)
        model.cylinder(.10, .08, TEAL, at=place(z=.12), bevel=.025)
        model.lathe([(.08, .38), (.10, .42), (.12, .52), (.20, .66), (.225, .70)], "#FFB52E", sides=14, top="#FF9A2A")
        model.lathe([(.21, .69), (.255, .70), (.265, .74), (.255, .79), (.215, .80), (.19, .77)], TRIM, sides=14)
        model.lathe([(.20, .78), (.10, .66), (0, .62)], "#6B3550", sides=14)


def tools():
    return [tool("pickaxe_1", pickaxe), tool("hoover_1", hoover)]
