// What every shader of the world shares. Light adds up as light does; gamma() makes a colour for the eye at the very end.
// A shader is one file with both halves, told apart by VERTEX. "value float _Fade = 1;" declares a value that each drawn copy
// has for itself and that the game sets by name; "picture _Main;" a texture of the material. Both halves read them.
uniform mat4 uView, uBack;
uniform vec3 uEye;
uniform vec3 uSun, uSunLight, uSkyLight, uGroundLight;
uniform vec3 uFogColor;
uniform vec4 uFog;     // kind, start, end, density
uniform vec4 uAir;     // seconds, reflections, darkness of shadows, 1 if things throw them
uniform mat4 uSunView;
uniform sampler2DShadow uShadows;

#ifdef VERTEX
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec4 aNormal;
layout(location = 2) in vec4 aColour;   // light, and how solid
layout(location = 3) in vec4 aToy;      // side, open to the sky, building order, glow
layout(location = 4) in vec2 aPoint;
layout(location = 5) in vec4 aRow0;
layout(location = 6) in vec4 aRow1;
layout(location = 7) in vec4 aRow2;

vec3 placed(vec3 p) { vec4 q = vec4(p, 1.0); return vec3(dot(aRow0, q), dot(aRow1, q), dot(aRow2, q)); }

// A building up to its fill: what is not laid yet shrinks to a point, posts end where the work goes on.
vec3 laid(vec3 p, float fill)
{
    if (aToy.z <= fill) return p;
    return aNormal.w > 0.5 ? vec3(p.x, p.y * fill / aToy.z, p.z) : vec3(0.0);
}

vec3 turned(vec3 n) { return normalize(vec3(dot(aRow0.xyz, n), dot(aRow1.xyz, n), dot(aRow2.xyz, n))); }
#endif

vec3 gamma(vec3 light) { return pow(clamp(light, 0.0, 1.0), vec3(1.0 / 2.2)); }

// Half of it reaches round to the dark side: soft, like a toy under a window.
vec3 lightOn(vec3 normal)
{
    float lit = 0.5 + 0.5 * dot(normal, uSun);
    return uSunLight * lit * lit + mix(uGroundLight, uSkyLight, 0.5 + 0.5 * normal.y);
}

// In a corner light comes back from its neighbours, and takes their colour: sand gets browner there, not grey.
vec3 openTo(float sky, vec3 paint)
{
    return max(vec3(sky), ((sky * (2.0404 * paint - 0.3324) + (0.6417 - 4.7951 * paint)) * sky + 2.7552 * paint + 0.6903) * sky);
}

#ifdef VERTEX
// Paint under the sun. Plastic: a soft spot of light, and a bright edge where it mirrors the sky.
vec3 plastic(vec3 paint, vec3 normal, vec3 eye)
{
    float glow = aToy.w < 1.0 ? aToy.w : 0.0;
    vec3 light = paint * mix(lightOn(normal) * openTo(aToy.y, paint), vec3(1.15), glow);
    float spot = max(dot(normal, normalize(uSun + eye)), 0.0), edge = 1.0 - max(dot(normal, eye), 0.0);
    spot *= spot; spot *= spot; spot *= spot; spot *= spot;
    return light + uAir.y * aToy.y * (0.22 * spot * uSunLight + 0.16 * edge * edge * edge * uSkyLight);
}
#endif

#ifdef NO_SHADOWS
// Nothing changes from pixel to pixel then, so the corners do all the work.
vec4 inSun(vec3 world, vec3 normal) { return vec4(0.0); }
vec3 shadowAt(vec4 p) { return vec3(1.0); }
vec3 atCorner(vec3 light) { return gamma(light); }
vec3 atPixel(vec3 paint, vec4 sun) { return paint; }
#else
// Where a corner lies in the sun's picture, and how much of the sun it could get: what turns away from it is dark already.
vec4 inSun(vec3 world, vec3 normal)
{
    return vec4((uSunView * vec4(world + normal * 0.06, 1.0)).xyz * 0.5 + 0.5, uAir.w * clamp(dot(normal, uSun) * 3.0, 0.0, 1.0));
}

// Multiplies with the light. Shadows are warm, because the ground shines into them.
vec3 shadowAt(vec4 p)
{
    vec2 off = abs(p.xy - 0.5);
    if (p.w <= 0.0 || max(off.x, off.y) > 0.499) return vec3(1.0);
    float r = 1.1 / float(textureSize(uShadows, 0).x);
    p.z -= 0.6 * r + 0.0008;
    float lit = 0.25 * (texture(uShadows, p.xyz + vec3(r, 0.4 * r, 0.0)) + texture(uShadows, p.xyz + vec3(-0.4 * r, r, 0.0))
        + texture(uShadows, p.xyz + vec3(-r, -0.4 * r, 0.0)) + texture(uShadows, p.xyz + vec3(0.4 * r, -r, 0.0)));
    return mix(vec3(1.0), vec3(1.0) - uAir.z * vec3(1.65, 1.85, 2.0), p.w * (1.0 - lit));
}

// What a solid thing's corner hands on, and what its pixel makes of that.
vec3 atCorner(vec3 light) { return light; }
vec3 atPixel(vec3 paint, vec4 sun) { return gamma(paint * shadowAt(sun)); }
#endif

float fogAt(vec3 world)
{
    float d = distance(world, uEye);
    if (uFog.x == 0.0) return 0.0;
    if (uFog.x == 1.0) return clamp((d - uFog.y) / max(uFog.z - uFog.y, 0.001), 0.0, 1.0);
    float k = d * uFog.w;
    return 1.0 - exp(uFog.x == 2.0 ? -k : -k * k);
}
