// A lit niche in the dig game's walls, painted on a square: an arch of stones over a sill.
value vec4 _Stone = vec4(0.3, 0.3, 0.4, 1);
value vec4 _Hollow = vec4(0.5, 0.2, 0.1, 1);
value vec4 _Light = vec4(1, 0.8, 0.4, 1);

#ifdef VERTEX
out vec2 vPlace;

void main()
{
    vPlace = aPosition.xy;
    gl_Position = uView * vec4(placed(aPosition), 1.0);
}
#else
in vec2 vPlace;
out vec4 pixel;

const float RADIUS = 1.45, RIM = 0.42, FLOOR = -1.3, SPRING = 0.2;

float fromArch(vec2 p) { return length(vec2(p.x, max(p.y - SPRING, 0.0))) - RADIUS; }

void main()
{
    vec2 p = vPlace;
    float arch = fromArch(p);
    float sill = length(max(abs(p - vec2(0.0, FLOOR - 0.2)) - vec2(1.95, 0.08), 0.0)) - 0.14;
    float outline = min(sill, max(arch - RIM, FLOOR - p.y));
    if (outline > 0.05)
        discard;

    float glow = 1.0 - smoothstep(0.0, 1.9, length(p - vec2(0.0, -0.3)));
    vec3 colour = mix(_Hollow.rgb * 0.45, _Light.rgb, 0.8 * glow * glow);
    colour *= 1.0 - 0.4 * smoothstep(-0.1, 0.1, fromArch(p + vec2(0.16, 0.26)));

    float along = p.y > SPRING ? atan(p.y - SPRING, abs(p.x)) * 3.5 / 1.5708 : (p.y - SPRING) / 0.75;
    float joint = min(abs(fract(along + 0.5) - 0.5) * 0.7, abs(arch));
    vec3 stone = _Stone.rgb * mix(0.55, 1.35, smoothstep(0.02, 0.045, joint));
    colour = mix(colour, stone, smoothstep(-0.04, -0.02, arch));
    colour = mix(colour, _Stone.rgb * (1.3 + 1.2 * (p.y - FLOOR + 0.2)) * mix(1.0, 0.45, smoothstep(-0.02, 0.01, sill)), step(sill, 0.04));
    colour = mix(colour, _Stone.rgb * 0.5, smoothstep(-0.02, 0.01, outline));
    pixel = vec4(gamma(colour), 1.0);
}
#endif
