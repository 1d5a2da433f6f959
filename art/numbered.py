#!/usr/bin/env python3
"""Lays out the numbered bases that follow the ones made by hand: writes their costs, kinds and colours into content/dioramas/progression.json.
The game reads only that file: players are in the middle of it, so look at what changed before you keep it."""
import json
import random
import re

FILE = 'content/dioramas/progression.json'
TOTAL = 26
KINDS = ('plain', 'bay', 'fair', 'kingdom', 'dunes', 'frost', 'stars')
COLOURS = 3
UNREADABLE = {('dunes', 0), ('stars', 1)}  # digits like their ground

# Bricks for the digits, units first, and for the landmark.
FIRST_COSTS, INCREASE, GROWS_UNTIL = (1000, 1200, 1400, 1900), (60, 70, 80, 110), 13
RANDOM_FROM, RANGES = 34, ((1700, 1900), (2000, 2250), (2300, 2600), (3200, 3500))


def costs(n):
    if n >= RANDOM_FROM:
        return [random.randrange(*limits) for limits in RANGES]
    return [first + more * min(n, GROWS_UNTIL) for first, more in zip(FIRST_COSTS, INCREASE)]


random.seed(1)
text = open(FILE).read()
by_hand = json.loads(text)['OldDioramaCount'] + 1
steps, kinds, colour = [], [], None
for n in range(TOTAL - by_hand):
    kind, colour = random.choice([(k, c) for k in KINDS for c in range(COLOURS) if k not in kinds[-4:] and c != colour and (k, c) not in UNREADABLE]) if n else ('plain', 0)
    kinds.append(kind)
    steps.append(f'    {{ "SegmentsResources": {costs(n)}, "DioramaData": "dioramas/number-{kind}", "ColorVariation": {colour} }}')
head, listed, tail = re.fullmatch(r'(.*"DioramaProgressionStep": \[\n)(.*?)(\n  \].*)', text, re.S).groups()
open(FILE, 'w').write(head + ',\n'.join(listed.split(',\n')[:by_hand] + steps) + tail)
