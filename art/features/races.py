"""The empty prize bowl, and the planets of the space race."""
import os, runpy
from types import SimpleNamespace
from toys import *
from arena import *

heroes = SimpleNamespace(**runpy.run_path(os.path.join(os.path.dirname(__file__), 'heroes.py')))
PICTURES = {}


def picture(name, w, h, build):
    def set_up():
        studio(w, h, 24, True, sun=(46, 14, 22), strength=2.5, ambient=.82)
        build()
    PICTURES['race/' + name] = set_up


picture('bowl', 1080, 480, lambda: heroes.race(full=False))
picture('planet-5', 320, 320, lambda: heroes.planet('red', 'redDark', None, 5))
picture('planet-6', 400, 400, lambda: heroes.planet('violet', 'violetDark', 'pink', 6))
picture('planet-7', 320, 320, lambda: heroes.planet('leaf', 'leafDark', None, 7))
picture('planet-8', 400, 400, lambda: heroes.planet('sun', 'sunDark', 'paper', 8))
