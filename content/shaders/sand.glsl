// The sand of the dig game, seen from the side: wavy layers with pebbles in them, rounded towards its hollows.
value vec4 _Light = vec4(1, 0.8, 0.4, 1);
value vec4 _Dark = vec4(1, 0.7, 0.3, 1);
value vec4 _Hollow = vec4(0.5, 0.2, 0.1, 1);
value vec4 _Turf = vec4(0, 0.6, 0.1, 1);
value vec4 _MapArea = vec4(0, 0, 1, 1);   // the corner of _Hollows in the world, and 1 over its size
picture _Hollows;                         // metres from the nearest hollow, -1 to 1

#ifdef VERTEX
out vec3 vPlace;
out vec4 vOwn;   // walls and grass have a colour of their own, which counts as far as its alpha says

void main()
{
    vPlace = placed(aPosition);
    vec3 wall = mix(_Hollow.rgb * 0.6, _Dark.rgb * 0.75, 0.35 + 0.35 * aNormal.y);
    vOwn = aColour.a < 0.5 ? vec4(_Turf.rgb * aColour.rgb, 1.0) : vec4(wall, 1.0 + aNormal.z);
    gl_Position = uView * vec4(vPlace, 1.0);
}
#else
in vec3 vPlace;
in vec4 vOwn;
out vec4 pixel;

float fromHollow(vec2 p) { return textureLod(_Hollows, (p - _MapArea.xy) * _MapArea.zw, 0.0).r * 2.0 - 1.0; }

vec3 luck(vec2 cell)
{
    vec3 p = fract(cell.xyx * vec3(0.1031, 0.1030, 0.0973) + 0.37);
    p += dot(p, p.yxz + 33.33);
    return fract((p.xxy + p.yzz) * p.zyx);
}

void main()
{
    vec2 p = vPlace.xy;
    float layer = p.y + 0.26 * sin(p.x * 0.75 + p.y * 0.55) + 0.09 * sin(p.x * 1.7 - p.y * 0.9);
    vec3 paint = mix(_Light.rgb, _Dark.rgb, smoothstep(0.265, 0.273, abs(fract(layer / 2.7) - 0.5)));

    // One square of the sand in three has a pebble, light or dark, with a shade below it.
    vec3 r = luck(floor(p / 0.9));
    vec2 off = (fract(p / 0.9) - 0.25 - 0.5 * r.xy) / (0.09 + 0.07 * fract(r.x * 7.0));
    off.y = off.y * 1.4 + off.x * (r.y - 0.5);
    float has = step(r.z, 0.33);
    paint *= 1.0 - 0.16 * has * smoothstep(1.25, 0.85, length(off + vec2(0.15, 0.4)));
    vec3 pebble = (r.z < 0.16 ? vec3(1.0, 0.97, 0.9) : mix(_Dark.rgb, _Hollow.rgb, 0.6)) * (0.95 + 0.1 * off.y);
    paint = mix(paint, pebble, has * smoothstep(1.0, 0.88, length(off)));

    // The light comes from the upper right: a rim that faces it shines, one that turns away darkens.
    float away = fromHollow(p), rim = clamp(1.0 - away / 0.34, 0.0, 1.0);
    float facing = (away - fromHollow(p + vec2(0.05, 0.11))) / 0.12;
    paint = mix(paint, mix(_Dark.rgb, _Hollow.rgb, 0.65), rim * rim * (0.55 - 0.4 * facing));
    paint += 0.22 * rim * (1.0 - rim) * max(facing, 0.0);
    pixel = vec4(gamma(mix(paint, vOwn.rgb, vOwn.a)), 1.0);
}
#endif
