"""The seventh to the twelfth base. Each has its script under art/islands."""
from islands import blossom, candy, dino, pirate, robot, settlers, spooky
from islands.shapes import put

MODELS = candy.MODELS | pirate.MODELS | blossom.MODELS | dino.MODELS | spooky.MODELS | robot.MODELS | settlers.MODELS

# These also stand beside the arena's road, by the dozen.
for name in ('blossom-cherry-tree', 'blossom-bamboo', 'blossom-lotus', 'candy-lollipop', 'candy-cane', 'candy-strawberry', 'candy-float-ring', 'dino-fern', 'dino-turtle', 'dino-serpent',
             'pirate-palm-tree', 'pirate-kraken', 'robot-bulb', 'robot-submarine', 'robot-wind-up-whale', 'spooky-crooked-tree', 'spooky-wisp', 'spooky-ghost-boat'):
    MODELS[name].far = True


def island(p):
    p.cyl('sea', .52, .07, bevel=.02, at=(0, 0, -.42)).cyl('sand', .44, .16, r2=.36, bevel=.05, at=(0, 0, -.38))
    put(p, pirate.palm_tree, (.12, 0, -.28), .44)


ICONS = {'island': island}
