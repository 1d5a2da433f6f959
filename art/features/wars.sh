#!/bin/sh
# Makes content/pictures/wars: the armies of wars.py and the first pair, each in a white rim that lifts it off its own colour,
# and the shape of the ground's right half. Needs ImageMagick.
set -e
cd "$(dirname "$0")/../.."
art/make feature wars
cd content/pictures
cp features/war-blue.png wars/studs.png
cp features/war-red.png wars/horns.png
for army in studs horns wands jacks chimes blades drums hexes; do
    convert wars/$army.png -bordercolor none -border 8 \
        \( +clone -alpha extract -morphology Dilate Disk:5 -blur 0x0.7 -background white -alpha shape \) +swap -composite -strip wars/$army.png
done
convert -size 540x1080 xc:'#FFFFFF00' -fill white -draw 'polygon 297,0 540,0 540,1080 270,1080 270,470 290,340 255,355 285,210 260,220' -strip PNG32:wars/split.png
