// What every shader of the world shares. Light adds up as light does; gamma() makes a colour for the eye at the very end.
uniform mat4 uView, uBack;
uniform vec3 uEye;
uniform vec3 uSun, uSunLight, uSkyLight, uGroundLight;
uniform vec3 uFogColor;
uniform vec4 uFog;     // kind, start, end, density
uniform vec4 uAir;     // seconds, reflections, darkness of shadows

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

float fogAt(vec3 world)
{
    float d = distance(world, uEye);
    if (uFog.x == 0.0) return 0.0;
    if (uFog.x == 1.0) return clamp((d - uFog.y) / max(uFog.z - uFog.y, 0.001), 0.0, 1.0);
    float k = d * uFog.w;
    return 1.0 - exp(uFog.x == 2.0 ? -k : -k * k);
}
