"""Makes the art that one feature brings.  art/make feature SCRIPT [NAME ...]

art/features/SCRIPT.py has any of three tables, by name; nothing else lists them:
  MODELS    a Model, as in models.py                                     -> content/models/NAME.toy
  ICONS     a function that fills a Part, as in icons.py                 -> content/icons/NAME.png
  PICTURES  a function that sets up studio, things and camera (scenes.py) -> content/pictures/NAME.png
"""
import os, runpy, sys
ART = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, ART)
import export, icons, kit, models


def file(folder, name):
    path = os.path.join(os.path.dirname(ART), 'content', folder, name)
    os.makedirs(os.path.dirname(path), exist_ok=True)
    return path


def model(name, what):
    export.bake(name, what, file('models', ''))


def icon(name, fill):
    icons.make(fill, file('icons', name + '.png'), samples=32)


def picture(name, set_up):
    path = file('pictures', name + '.png')
    kit.clear()
    set_up()
    kit.render(path)
    kit.shrink(path)


script, *names = kit.arguments()
tables = runpy.run_path(os.path.join(ART, 'features', script + '.py'))
for table, make, common in (('MODELS', model, models.MODELS), ('ICONS', icon, icons.ICONS), ('PICTURES', picture, None)):
    # A script that imports everything from models.py or icons.py has their tables too.
    if tables.get(table) is not common:
        for name, what in tables.get(table, {}).items():
            if name in names or not names:
                make(name, what)
