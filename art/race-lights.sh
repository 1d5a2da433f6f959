#!/bin/sh
# The soft glow and the four-pointed star of the space race's sky: white, to be tinted. Needs ImageMagick.
cd "$(dirname "$0")/../content/pictures/race" || exit 1
light() { convert -size "$2x$2" xc:white -alpha set -channel A -fx "xx=abs(2*i/(w-1)-1); yy=abs(2*j/(h-1)-1); $3" -depth 8 -strip "PNG32:$1.png"; }
light glow 192 'max(0,1-xx*xx-yy*yy)^3'
light sparkle 64 'max(0,min(1,(1-xx^0.55-yy^0.55)*14))'
