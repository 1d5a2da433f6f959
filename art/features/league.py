"""The badges of the two highest leagues; the lower ones are in icons.py."""
from icons import league_badge, star_outline


def aurora(p):
    p.slab('sun', star_outline(14, .54, .44), .03, .01, corner=.02, at=(0, .04, -.01))
    league_badge(p, 'aurora', '#6F7BFF', '#27E0C8', 9)


ICONS = {'league-ruby': lambda p: league_badge(p, 'ruby', '#F0386B', '#9E1648', 8), 'league-aurora': aurora}
