"""The seventh to the twelfth base. Each has its script under art/islands."""
from islands import blossom, candy, dino, pirate, robot, spooky
from islands.shapes import put

MODELS = candy.MODELS | pirate.MODELS | blossom.MODELS | dino.MODELS | spooky.MODELS | robot.MODELS


def island(p):
    p.cyl('sea', .62, .06, bevel=.02).cyl('sand', .52, .18, r2=.44, bevel=.05).cyl('leaf', .4, .12, bevel=.04, at=(0, 0, .14))
    put(p, pirate.palm_tree, (.08, 0, .22), .55)


ICONS = {'island': island}
