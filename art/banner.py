"""Flat pictures: the tails of the ribbons, the light behind the winners, the marker of the dial, the bricks of the curtain, the sides of a wide page, the icon of the program. Needs python3-pil."""
import math, os
from PIL import Image, ImageChops, ImageDraw

OUT = os.path.join(os.path.dirname(__file__), '..', 'content', 'pictures')
S = 4
INK = (28, 43, 99, 255)


def tail(name, face):
    w, h = 220, 140
    picture = Image.new('RGBA', (w * S, h * S))
    draw = ImageDraw.Draw(picture)
    shape = lambda m: [(x * S, y * S) for x, y in [(m * 1.6, m), (w, m), (w, h - m), (m * 1.6, h - m), (w * 0.24 + m, h / 2)]]
    draw.polygon(shape(0), fill=INK)
    draw.polygon(shape(7), fill=face)
    picture.resize((w, h), Image.LANCZOS).save(f'{OUT}/{name}.png', optimize=True)


def rays(name, reach, fading, n=1024, soft=1.5):
    """They end at reach, counted in half widths, and fade over the last stretch before it. Drawn at 3,600 pixels, only soft edges have no teeth."""
    alpha = Image.new('L', (n, n))
    pixels = alpha.load()
    for y in range(n):
        for x in range(n):
            dx, dy = x - n / 2 + 0.5, y - n / 2 + 0.5
            far, angle = math.hypot(dx, dy), math.degrees(math.atan2(dy, dx)) % 20
            inside = 4.5 - abs(angle - 4.5) if angle <= 14.5 else angle - 20
            edge = min(1, max(0, math.radians(inside) * far / soft + 0.5))
            pixels[x, y] = int(255 * edge * min(1, max(0, (reach - far / (n / 2)) / fading)))
    white = Image.new('RGBA', (n, n), (255, 255, 255, 255))
    white.putalpha(alpha)
    white.save(f'{OUT}/{name}.png', optimize=True)


def marker():
    picture = Image.new('RGBA', (72 * S, 70 * S))
    draw = ImageDraw.Draw(picture)
    draw.polygon([(2 * S, 2 * S), (70 * S, 2 * S), (36 * S, 68 * S)], fill=INK)
    draw.polygon([(13 * S, 8 * S), (59 * S, 8 * S), (36 * S, 53 * S)], fill=(255, 77, 79, 255))
    picture.resize((72, 70), Image.LANCZOS).save(f'{OUT}/marker.png', optimize=True)


def wall():
    """Two rows of bricks that can be laid side by side without end."""
    w, h = 288, 132
    picture = Image.new('RGBA', (w * 2 * S, h * 2 * S), INK)
    draw = ImageDraw.Draw(picture)
    for row in range(2):
        for i in range(-1, 3):
            left, top = i * w + row * w / 2, row * h
            box = lambda l, t, r, b: ((left + l) * S, (top + t) * S, (left + w - r) * S - 1, (top + h - b) * S - 1)
            face = [(59, 134, 255, 255), (70, 145, 255, 255)][(i + row) % 2]
            draw.rounded_rectangle(box(3, 3, 3, 3), 22 * S, fill=(34, 83, 212, 255))
            draw.rounded_rectangle(box(3, 3, 3, 17), 22 * S, fill=(141, 187, 255, 255))
            draw.rounded_rectangle(box(3, 9, 3, 17), 20 * S, fill=face)
    picture.resize((w * 2, h * 2), Image.LANCZOS).save(f'{OUT}/wall.png', optimize=True)


def disc(size=256):
    """White, for a ring that fills like a clock."""
    mask = Image.new('L', (size * S, size * S))
    ImageDraw.Draw(mask).ellipse((0, 0, size * S - 1, size * S - 1), fill=255)
    picture = Image.new('RGBA', (size, size), (255, 255, 255, 255))
    picture.putalpha(mask.resize((size, size), Image.LANCZOS))
    picture.save(f'{OUT}/disc.png', optimize=True)


def wrapping(side=720, size=132):
    """Icons in white, their ink left out, staggered so that the picture can be laid side by side without end."""
    names = 'brick star cards key trophy flag gift shield rocket music heart attack chest bolt home lantern'.split()
    alpha = Image.new('L', (side, side))
    for i, name in enumerate(names):
        icon = Image.open(f'{OUT}/../icons/{name}.png').convert('RGBA').rotate((i * 37) % 50 - 25, Image.BICUBIC, expand=False)
        shape = ImageChops.multiply(icon.convert('L').point(lambda v: min(255, max(0, v - 50) * 3 // 2)), icon.getchannel('A')).resize((size, size), Image.LANCZOS)
        x, y = (i % 4 + i // 4 % 2 / 2) * side / 4 + 24, i // 4 * side / 4 + 24
        for left in (x, x - side):
            alpha.paste(shape, (int(left), int(y)))
    white = Image.new('RGBA', (side, side), (255, 255, 255, 255))
    white.putalpha(alpha.point(lambda v: v // 16 * 17))
    white.save(f'{OUT}/wrapping.png', optimize=True)


def kerb(w=36, h=288, studs=4):
    """A strip with studs, to be laid over any colour."""
    picture = Image.new('RGBA', (w * S, h * S), (14, 27, 77, 150))
    draw = ImageDraw.Draw(picture)
    draw.rectangle((4 * S, 0, (w - 4) * S - 1, h * S), fill=(255, 255, 255, 64))
    for i in range(studs):
        for drop, colour in ((4, (14, 27, 77, 60)), (0, (255, 255, 255, 140))):
            y = (i + 0.5) * h / studs + drop
            draw.ellipse(((w / 2 - 9) * S, (y - 9) * S, (w / 2 + 9) * S, (y + 9) * S), fill=colour)
    picture.resize((w, h), Image.LANCZOS).save(f'{OUT}/kerb.png', optimize=True)


def program_icon():
    mob = Image.open(f'{OUT}/cards/mob.png').convert('RGBA')
    mob = mob.crop(mob.getbbox())
    side = max(mob.size)
    icon = Image.new('RGBA', (side, side))
    icon.paste(mob, ((side - mob.width) // 2, (side - mob.height) // 2))
    icon.save(f'{OUT}/../../src/Game/Tumbrix.ico', sizes=[(n, n) for n in (16, 24, 32, 48, 64, 128, 256)])


tail('ribbon-won', (34, 83, 212, 255))
tail('ribbon-lost', (124, 140, 179, 255))
rays('rays', 1, 0.6)
rays('rays-wide', 2, 1.6)
marker()
wall()
disc()
wrapping()
kerb()
program_icon()
